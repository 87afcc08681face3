// The forms of a run for reliefs and subsidies: INSZ with the code of a relief, ZSD and ZSP.
#include "izvestaj_firme.h"
#include "izvestaji/obrazac_insz.h"
#include "izvestaji/obrazac_zsd.h"
#include "libs/dialogs/door.h"
#include "obracuni/forms/run_list.h"

namespace
{

template <class Line> class ObrazacOlaksice : public IzvestajFirme
{
protected:
    using Fill = std::function<void(const Folder&, const LD200&, Work<Line>&)>;

    ObrazacOlaksice(const QString& caption, const QString& layout, Fill fill, const QString& ola = {})
        : IzvestajFirme(caption)
        , layout_(layout)
        , ola_(ola)
        , fill_(std::move(fill))
    {
        run_.showIn(*this, {.kinds = {"", "A", "K"}});
    }

private:
    void ereport(const QString& kind) override
    {
        Work<Line> rows;
        fill_(values().data, run_, rows);
        if (rows.first())
            stampaj(kind, layout_, report::Data(rows).with(run_).value("zOla", ola_));
        else
            say("NEMA PODATAKA ZA PRIKAZ");
    }

    RunList run_;
    const QString layout_, ola_;
    const Fill fill_;
};

struct PlInsz : ObrazacOlaksice<INSZ_M> {
    explicit PlInsz(const QString& ola)
        : ObrazacOlaksice(
              "Obrazac INSZ-M", layoutOf(ola),
              [ola](auto& data, auto& run, auto& rows) { Obracun_INSZ(data, run, ola, rows); }, ola)
    {
    }
    static QString layoutOf(const QString& ola)
    {
        return ola == "01" ? "INSZ_P" : ola == "02" ? "INSZ_M" : ola == "03" ? "INSZ_I" : "INSZ";
    }
};

struct PlZsd : ObrazacOlaksice<SUBVENCIJE> {
    PlZsd()
        : ObrazacOlaksice("Obrazac ZSD", "ZSD", obrazac_zsd)
    {
    }
};

struct PlZsp : ObrazacOlaksice<SUBVENCIJE> {
    PlZsp()
        : ObrazacOlaksice("Obrazac ZSP", "ZSP", obrazac_zsp)
    {
    }
};

FORM("pl_insz", PlInsz, QString);
FORM("pl_zsd", PlZsd);
FORM("pl_zsp", PlZsp);

} // namespace
