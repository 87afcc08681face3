// The dialog that prints the order for the tax and contributions of an income paid outside the payroll.
#include "libs/forms/form_name.h"
#include "libs/grid/pick_list.h"
#include "libs/session/values.h"
#include "schema/eporezi.h"
#include "stampa_virmana.h"
#include "virmani/vir_zarade.h"

class VirmaniZaPrihode : public StampaVirmana
{
public:
    VirmaniZaPrihode()
        : StampaVirmana("Virmani za porez i doprinose na dodatne prihode")
    {
        header.setRange(values().zok);
        // A run's return has its number, and one that was entered by hand has no year.
        header.setFilter([this] { return header.brdok == 0 && header.godina != 0; });
        auto* list = new PickList(*this, header,
                                  {Column(header.brojpu, "Broj PU"), Column(header.ovp, "OVP").centre(),
                                   Column(header.dat_pla, "Dat.plac.").width(11), Column(header.opis, "Opis").width(24),
                                   Column(header.bop_iznos, "Iznos").picture(amountPicture).blankZero()},
                                  true);
        list->keepsRow = true;
    }

private:
    Nalozi generate() override
    {
        header.reread();
        if (header.bop_prima.isEmpty())
            throw ErrorForUser("Prvo unesite podatke za placanje ove prijave (PPP-PD prijave).");
        return Vir_prihoda(values().data, header);
    }

    Open<PPPPD10> header{values().data};
};

FORM("pl_vir_prihodi", VirmaniZaPrihode);
