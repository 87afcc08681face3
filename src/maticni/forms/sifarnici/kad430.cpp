// Taxes and contributions. The pay is calculated with their dated rates (kad450.cpp).
#include "libs/dialogs/servisna_lozinka.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"

class EditDazbine : public EditForm<KAD430>
{
public:
    EditDazbine()
    {
        box("Sifra dazbine", row.sifdop).key().digits();
        box("Naziv", row.naziv);
        box("Procenat", row.procenat).picture("999.99");
        box("Vrsta", row.nateret).oneOf({"Z", "P", "T"}).zahtevaj_enter();
        remark("Z-Na teret zaposlenog\nP-Na teret poslodavca\nT-Porez na zarade");
        tick("Po opstinama ?", row.po_opst).passedOver();
    }
};

class Dazbine : public ListForm<KAD430>
{
public:
    Dazbine()
        : ListForm("SIFARNIK POREZA I DOPRINOSA")
    {
        column(table.sifdop, "SIFRA");
        column(table.naziv, "NAZIV");
        column(table.procenat, "%").picture("999.99");
        column("Vrsta", [this] {
            return table.nateret == "Z"   ? "Na teret zaposlenog"
                   : table.nateret == "P" ? "Na teret poslodavca"
                   : table.nateret == "T" ? "Porez na zarade"
                                          : "";
        });
        column(table.po_opst, "PO OPSTINAMA?");
        stavke("", [this] { openForm("kad450", table); });
        editedBy<EditDazbine>();
        usedIn<KAD420>("tarifama poreza i doprinosa");
        usedIn<LD230>("obracunima plata");
        takesAlong<KAD450>();
    }

protected:
    bool load() override { return servisna_lozinka("ADMINISTRATIVNA_LOZINKA") && ListForm::load(); }
};

FORM("kad430", Dazbine);
