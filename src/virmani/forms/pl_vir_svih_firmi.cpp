// The dialogs that print payment orders for all firms at once: their owners' month, and a quarter's local tax.
#include "libs/forms/form_name.h"
#include "libs/lookups/period.h"
#include "libs/session/values.h"
#include "stampa_virmana.h"
#include "virmani/vir_resenja.h"

namespace
{

struct PeriodVirmana : Row {
    PeriodVirmana() { zgodina = values().zposlgodina; }

    Number zgodina{this, "zgodina", 4};
    Text zmesec{this, "zmesec", 2};
    Text zkvartal{this, "zkvartal", 2};
    YesNo samoTekuca{this, "IZABERISVE"};
};

class VirmaniPoResenjuSvih : public StampaVirmana
{
public:
    VirmaniPoResenjuSvih()
        : StampaVirmana("Virmani za porez i doprinose vlasnika PO RESENJU ZA SVE FIRME")
    {
        namesFirm = false;
        box("GODINA", period.zgodina);
        choice("MESEC", period.zmesec, izbor::mesec());
    }

private:
    bool isForAllFirms() const override { return true; }
    Nalozi generate() override { return Vir_po_resenju_svi(values().data, period.zgodina.toInt(), period.zmesec); }

    PeriodVirmana period;
};

class VirmaniZaLokalnuTaksu : public StampaVirmana
{
public:
    VirmaniZaLokalnuTaksu()
        : StampaVirmana("Virmani za  Lokalnu taksu (FIRMARINA)")
    {
        box("GODINA", period.zgodina);
        box("Kvartal", period.zkvartal);
        remark("1,2,3,4");
        tick("Samo za tekucu firmu", period.samoTekuca);
    }

private:
    bool isForAllFirms() const override { return !period.samoTekuca; }
    Nalozi generate() override
    {
        const QString firma = period.samoTekuca ? QString(values().zok) : QString();
        return Vir_lok_taksa(values().data, period.zgodina.toInt(), period.zkvartal, firma);
    }

    PeriodVirmana period;
};

} // namespace

FORM("pl_vir_po_resenju_svi", VirmaniPoResenjuSvih);
FORM("pl_vir_lok_taksa", VirmaniZaLokalnuTaksu);
