// The firm's vehicles, and those of workers who travel in their own.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/lookups/izbor.h"
#include "putni_nalozi/troskovi_puta.h"
#include "schema/maticni.h"

class EditVozilo : public EditForm<TRA120>
{
public:
    EditVozilo()
    {
        // No key: two vehicles may bear one code.
        box("Sifra", row.sifvoz).digits().required().openIf([this] { return zahtev == unos; });
        box("Naziv / marka vozila", row.naziv);
        box("Tip vozila", row.tip).oneOf({"P", "T"});
        remark("P - putnicko  T - teretno");
        box("Broj registracije", row.brreg).capitals();
        box("Godina proizvodnje", row.godpro).digits();
        box("Datum nabavke", row.datnab).digits();
        remark("godina");
        box("Sektor", row.sector, izbor::sector);
        box("Status vozila", row.status).oneOf({"S", "P", "N"}).then([this] {
            if (row.status == nacin::sluzbeno)
                row.vlasnik.clear();
        });
        remark("S-sluzbeno P-privatno N-nije vise u upotrebi");
        box("Prosecna potrosnja goriva", row.pros_pot).picture("99.99");
        remark("LIT/100 Km");
        box("Vlasnik privatnog vozila", row.vlasnik, izbor::radnik).openIf([this] {
            return row.status == nacin::privatno;
        });
        box("Datum registracije", row.datreg);
    }
};

class Vozila : public ListForm<TRA120>
{
public:
    Vozila()
        : ListForm("VOZILA")
    {
        sektor.follow(table, sektor.kad100, table.ok, table.sector);
        vlasnik.follow(table, vlasnik.kad120, table.ok, table.vlasnik);
        column(table.sifvoz, "Sifra");
        column(table.naziv, "NAZIV");
        column(table.tip, "TIP");
        column(table.brreg, "Reg.broj");
        column(sektor.naziv, "Sektor");
        column("Vlasnik", [this] { return (vlasnik.ime + " " + vlasnik.prezime).trimmed(); });
        column(table.godpro, "God.proizv").blankZero();
        column(table.datreg, "Dat.reg");
        editedBy<EditVozilo>();
    }

private:
    Open<KAD100> sektor{values().data};
    Open<KAD120> vlasnik{values().data};
};

FORM("tr120", Vozila);
