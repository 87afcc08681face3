// The annual M-4 data of the workers ("R") or the owners ("P"): worked out, corrected, printed and filed.
#include "libs/dialogs/attempt.h"
#include "libs/dialogs/notices.h"
#include "libs/forms/form_name.h"
#include "m4_list.h"
#include "statutory_forms/m4_godisnji.h"
#include "upisano.h"

namespace
{

class PodaciM4 : public ListaM4
{
public:
    explicit PodaciM4(const QString& kind)
        : ListaM4(obrazacM4(kind) == "P" ? "Obrazac M4-SP , M4-K/SP" : "Obrazac M4 , M4-K", obrazacM4(kind), true)
    {
        const QString ofOwners = obrazac == "P" ? "/SP" : "";
        asked.zakoga = svi;
        asked.izvestaj = obrazac == "P" ? pojedinacni : kumulativ;
        above()
            .column()
            .options("&Radnici", asked.zakoga, {{svi, "1.Za sve radnike"}, {aktivni, "2. Za aktivne sa 31.12.xxxx"}})
            .then([this] { run([this] { preracunaj(); }); });
        above().column().options("&Obrazac", asked.izvestaj,
                                 {{pojedinacni, "M4" + ofOwners}, {kumulativ, "M4-K" + ofOwners}});

        const auto print = [this] { stampaj(Izvestaj(asked.izvestaj.toInt()), true); };
        button("Preracunaj", "baza", [this] {
            if (leaveControl())
                preracunaj();
        });
        markButtons();
        button("Stampaj", "print", print);
        button("S&nimi podatke", "folder", [this] { salji(); });
        akcija("1.Prikaz/Stampa", print);
        akcija("2.Snimi podatke", [this] { salji(); });
    }

private:
    enum { svi = 1, aktivni };

    GodisnjiM4 year() const { return {values().data, values().zok, egodina, obrazac}; }

    bool load() override
    {
        if (!ListaM4::load())
            return false;
        firm.warnOfWrongPib();
        if (table.mayChange())
            attempt([this] { year().tidy(); });
        return true;
    }

    void preracunaj()
    {
        if (!kontrola_pristupa(akcijaIspravi))
            return;
        showYear(); // without his filter
        if (!mayFormAnew(table))
            return;
        QStringList notices;
        attempt([&] {
            const Waiting waiting("Preracunavanje podataka za M4");
            notices = year().preracunaj(asked.zakoga.toInt() == aktivni);
        });
        showYear();
        table.first();
        showNotices(windowTitle(), notices);
    }

    struct : Row {
        Number zakoga{this, "ZAKOGA", 1};
        Number izvestaj{this, "IZVESTAJ", 1};
    } asked;
};

} // namespace

FORM("kad090", PodaciM4, QString);
