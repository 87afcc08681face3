// What the firm register says of the current firm, on one card that can be printed.
#include "libs/forms/form_name.h"
#include "libs/report/form_report.h"
#include "libs/session/values.h"

class Info : public FormReport
{
public:
    Info()
        : FormReport("Info")
    {
        const Values& firm = values();
        display(firm.zimeok, "Naziv");
        display(firm.zimeok1);
        display(firm.zadresaok, "Ulica");
        display(firm.zmestook, "Mesto");
        display(firm.zpib, "PIB");
        display(firm.zmatbroj, "Maticni broj");
        display(firm.zsifradel, "Sifra delatnosti");
        display(firm.zregistar, "Broj registra");
        display(firm.zpepdv, "Broj PE PDV");
        column().display(firm.zzirook, "Tekuci racuni");
        for (const auto* racun :
             {&firm.zziroracun2, &firm.zziroracun3, &firm.zziroracun4, &firm.zziroracun5, &firm.zziroracun6})
            display(*racun);
        display(firm.zemail, "E- mail");
        display(firm.zweb, "Web");
        display(firm.ztelefonok, "Telefon");
    }

private:
    void ereport(const QString& kind) override { drukaj(kind, "INFO", {"IZVESTAJ", values()}); }
};

FORM("info", Info);
