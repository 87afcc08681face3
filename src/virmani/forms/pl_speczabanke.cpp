// The dialogs that print who gets what at which bank, and write the same lists as files.
#include "izbor_korekcije.h"
#include "izlaz/forms/sme_da_izadje.h"
#include "libs/dialogs/door.h"
#include "libs/forms/form_name.h"
#include "libs/report/form_report.h"
#include "libs/session/values.h"
#include "obracuni/forms/run_list.h"
#include "platform/os/files.h"
#include "schema/of_firms.h"
#include "virmani/speczabanke.h"
#include <QDir>
#include <QFileInfo>

namespace
{

class SpecifikacijaIsplata : public FormReport
{
protected:
    SpecifikacijaIsplata(const QString& caption, Speczabanke::Racuni racuni)
        : FormReport(caption)
        , racuni(racuni)
    {
        korekcija.showIn(*this);
        if (!isText())
            tick("Izvoz u EXCEL", wanted.zExel);
        column();
        run.showIn(*this, {.needed = true});
    }

private:
    bool isText() const { return racuni == Speczabanke::banke325; }

    void ereport(const QString& kind) override
    {
        Speczabanke payouts(values().data, run, racuni, korekcija.chosen());
        Primedbe found = primedbe(values().data, run, {.isplate = true});
        found.tekst << payouts.razlikaOdNaloga();
        if (!smeDaIzadje(windowTitle(), found))
            return;
        drukaj(kind, racuni == Speczabanke::posebni ? "speczabanke2" : "speczabanke", payouts.report());
        if (isText() || wanted.zExel)
            writeFiles(payouts);
    }

    void writeFiles(Speczabanke& payouts)
    {
        const QString ofRun = QString("%1/%2/%3/%4")
                                  .arg(listFolders.of(run.ok), QString::number(run.godina.toInt()),
                                       partOfPath(run.mesec), QString::number(run.brdok.toInt()));
        const QString folder = QFileInfo(files::find(ofRun)).absoluteFilePath();
        inform(QDir::toNativeSeparators(folder));
        const auto written = isText() ? payouts.writeTextLists(folder) : payouts.writeSheets(folder);
        if (!written.failures.isEmpty())
            refuse(written.failures.join('\n'), "Greska");
        if (racuni != Speczabanke::posebni)
            inform((isText() ? "Broj formiranih datoteka= " : "Broj formiranih EXCEL tabela= ") +
                   QString::number(written.files));
    }

    const Speczabanke::Racuni racuni;
    IzborKorekcije korekcija;
    RunList run;
    struct : Row {
        YesNo zExel{this, "zExel"};
    } wanted;
};

template <Speczabanke::Racuni which> struct SpecifikacijaRacuna : SpecifikacijaIsplata {
    SpecifikacijaRacuna()
        : SpecifikacijaIsplata(captions[which], which)
    {
    }
    static constexpr const char* captions[] = {"Specifikacija za banke", "Specifikacija posebnih racuna za isplatu",
                                               "Specifikacija za OTP banku u TXT formatu"};
};

} // namespace

FORM("pl_speczabanke", SpecifikacijaRacuna<Speczabanke::redovni>);
FORM("pl_speczabanke2", SpecifikacijaRacuna<Speczabanke::posebni>);
FORM("pl_speczabanke3", SpecifikacijaRacuna<Speczabanke::banke325>);
