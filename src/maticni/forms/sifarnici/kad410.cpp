// Tax categories of workers. What each of them pays stands in its lines (kad420.cpp).
#include "libs/dialogs/servisna_lozinka.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"

class EditKategorije : public EditForm<KAD410>
{
public:
    EditKategorije()
    {
        box("Sifra tarife", row.vpd).key();
        box("Opis tarife", row.naziv);
        display(row.zstopa, "Zbirna stopa");
        box("Status", row.status).zahtevaj_enter();
        remark("N - neaktivan");
        box("Napomena", row.napomena);
    }
};

class Kategorije : public ListForm<KAD410>
{
public:
    Kategorije()
        : ListForm("PORESKE KATEGORIJE RADNIKA")
    {
        column(table.vpd, "VPD");
        column(table.ola, "OLA");
        column(table.naziv, "Naziv");
        column(table.zstopa, "Zbirno(%)").picture("999.99");
        column(table.status, "Status");
        column(table.napomena, "Napomena");
        stavke("", [this] { openForm("kad420", table); });
        editedBy<EditKategorije>();
        usedIn<KAD610>("siframa placanja");
        usedIn<KAD120, LD210>("podacima o radnicima");
        takesAlong<KAD420>();
    }

protected:
    bool load() override { return servisna_lozinka("ADMINISTRATIVNA_LOZINKA") && ListForm::load(); }
};

FORM("kad410", Kategorije);
