// The taxes and contributions that one tax category pays, and by how much they are reduced or subsidised.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/lookups/izbor.h"
#include "schema/maticni.h"

class EditDopStavke : public EditForm<KAD420>
{
public:
    EditDopStavke()
    {
        box("Sifra dazbine", row.sifdop, izbor::sifdop).openKey();
        box("Status", row.status).oneOf({"N", ""}).zahtevaj_enter();
        remark("N - Obracunava se ali se ne naplacuje");
        box("Procenat(%)", row.procenat).picture("999.99");
        box("% umanjenja", row.prc_umanji).picture("999.99");
        box("Subvencija", row.prc_subv).picture("999.99");
    }
};

class DopStavke : public ListForm<KAD420>
{
public:
    explicit DopStavke(const KAD410& kategorija)
        : ListForm("TARIFE POREZA I DOPRINOSA - STAVKE")
    {
        only(kategorija.vpd);
        dazbina_.follow(table, dazbina_.kad430, table.sifdop);
        above().heading("Tarifa:  " + kategorija.vpd + "  " + kategorija.naziv);
        column(table.vpd, "VPD");
        column(table.sifdop, "Sif");
        column(dazbina_.naziv, "Naziv");
        column(table.kolona, "Kolona").centre();
        column(table.status, "Status").centre();
        column(table.prc_umanji, "% umanjenja").picture("999.99");
        column(table.prc_subv, "% subvencije").picture("999.99");
        editedBy<EditDopStavke>();
    }

private:
    Open<KAD430> dazbina_{values().data};
};

FORM("kad420", DopStavke, KAD410);
