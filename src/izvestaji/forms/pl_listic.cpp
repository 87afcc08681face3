// The payslips of a run, and the list of what its workers' pay is made of.
#include "izvestaji/obrazac_listic.h"
#include "libs/forms/form_name.h"
#include "libs/lookups/izbor.h"
#include "libs/report/form_report.h"
#include "libs/session/values.h"
#include "obracuni/forms/run_list.h"

class PlListic : public FormReport
{
public:
    PlListic()
        : FormReport("Isplatni listici")
    {
        run.showIn(*this);
        column().box("Kopija:", druk.zbrkopija).check([this] { return druk.zbrkopija >= 1; }, "Od 1 do 999");
        box("Od :", druk.zodstrane).length(4).hint("Prva strana");
        box("Do:", druk.zdostrane).hint("Poslednja strana");
        auto& radnik = box("&Radnik", wanted.zzzRadnik, izbor::radnik).moze_bezsifre();
        radnik.passedOver().hint("Prazno: svi radnici");
        box("Sektor", wanted.zzzsector, izbor::sector).moze_bezsifre().hint("Prazno: svi sektori");
        tick("Iskljuci one koji se salju Mejlom", wanted.zEmajlom);
    }

private:
    void ereport(const QString& kind) override
    {
        Listici listici(values().data, run,
                        {.sifra = wanted.zzzRadnik, .sector = wanted.zzzsector, .bezMejla = wanted.zEmajlom});
        if (const QString layout = layoutListica(values().izgledlistica.toInt()); !layout.isEmpty())
            drukaj(kind, layout, listici.data());
    }

    RunList run;
    struct : Row {
        Text zzzRadnik{this, "zzzRadnik", 7};
        Text zzzsector{this, "zzzsector", 3};
        YesNo zEmajlom{this, "zEmajlom"};
    } wanted;
};

class SpecListic : public FormReport
{
public:
    SpecListic()
        : FormReport("Struktura zarade radnika")
    {
        run.showIn(*this);
    }

private:
    void ereport(const QString& kind) override { drukaj(kind, "SPEC_LISTIC", Listici(values().data, run).data()); }

    RunList run;
};

FORM("pl_listic", PlListic);
FORM("spec_listic", SpecListic);
