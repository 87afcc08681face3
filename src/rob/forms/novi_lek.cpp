// The form in which a medicine is entered or corrected. The boxes for medicines open it, and write the row.
#include "libs/lookups/in_place.h"
#include "rob/lookups/izbor_rob.h"

class NoviLek : public EditForm<LEK120>
{
public:
    NoviLek()
    {
        box("Sifra", row.sifra).digits().openIf([this] { return isNew(); });
        box("Naziv", row.naziv).required();
        box("Vrsta", row.tip).capitals();
        box("Jedinica mere", row.jm).length(3);
        box("Poreska tarifa", row.tarifa, izbor::tarifa);
        box("Cena (bez PDV)", row.cena).picture("999,999.99");
        box("Barcode", row.barcode).zahtevaj_enter();
        box("Kataloski broj", row.katbr);
    }

private:
    bool proveraunosa() override { return mustIn(row.naziv, !row.naziv.isEmpty(), "Unesite naziv!"); }
};

EDIT_FORM("novi_lek", NoviLek);
