// The payroll list of a run: one line for each worker.
#include "izvestaji/platnispisak.h"
#include "libs/forms/form_name.h"
#include "libs/lookups/izbor.h"
#include "libs/report/drukaj.h"
#include "libs/report/form_report.h"
#include "libs/session/values.h"
#include "obracuni/forms/run_list.h"

class PlSpisak : public FormReport
{
public:
    PlSpisak()
        : FormReport("Platni spisak")
    {
        run.showIn(*this);
        column().tick("Po radnim jedinicama", wanted.razdvoji_rj);
        tick("Sortirano po prezimenu", wanted.sort_prezime);
        box("Sektor", wanted.zzzSector, izbor::sector).moze_bezsifre().hint("Prazno: svi sektori");
    }

private:
    void ereport(const QString& kind) override
    {
        PlatniSpisak spisak(values().data, run,
                            {.sector = wanted.zzzSector,
                             .poSektorima = wanted.razdvoji_rj,
                             .redosled = wanted.sort_prezime ? Redosled::poPrezimenu : Redosled::poUnosu});
        drukaj(kind, wanted.razdvoji_rj ? "platnispisak_rj" : "platnispisak",
               spisak.data().value("zzzSector", QString(wanted.zzzSector)));
    }

    RunList run;
    struct : Row {
        YesNo razdvoji_rj{this, "razdvoji_rj"};
        YesNo sort_prezime{this, "sort_prezime"};
        Text zzzSector{this, "zzzSector", 3};
    } wanted;
};

/// For the list of runs, which shows it without asking anything.
static bool prikaziPlatniSpisak(const Argument& run)
{
    PlatniSpisak spisak(values().data, run.as<LD200>(), {.poSektorima = false, .redosled = Redosled::poSifri});
    drukaj("EKRAN", "platnispisak", spisak.data());
    return true;
}

FORM("pl_spisak", PlSpisak);
PROCEDURE("platnispisak", prikaziPlatniSpisak);
