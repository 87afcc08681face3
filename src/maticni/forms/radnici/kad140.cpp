// The family that is insured through a worker.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/lookups/izbor.h"
#include "schema/maticni.h"

class EditOsiguranici : public EditForm<KAD140>
{
public:
    EditOsiguranici()
    {
        box("Ime", row.ime);
        box("Prezime", row.prezime);
        box("Ime oca", row.imeoca);
        box("Srodstvo", row.srodstvo);
        box("Pol", row.pol).oneOf({"M", "Z", ""}).zahtevaj_enter();
        remark("M, Z");
        box("JMBG", row.jmbg);
        box("Br. LK", row.lk);
        box("Datum rodjenja", row.datr);
        box("Mesto rodjenja", row.mestor);
        box("Br. zdravstv. knjizice", row.id_broj);
        box("Opstina stanovanja", row.ops, izbor::ops).moze_bezsifre();
        box("Ulica i broj", row.adresa);
        box("Od datuma", row.datdoso)
            .check([this] { return row.datdoso <= QDate::currentDate(); }, "Datum ne moze biti posle danasnjeg");
        box("Datum prestanka", row.datotiso);
    }
};

class Osiguranici : public ListForm<KAD140>
{
public:
    explicit Osiguranici(const KAD120& radnik)
        : ListForm("ZDRAVSTVENI OSIGURANICI")
    {
        only(radnik.ok, radnik.sifra);
        above().heading("SIfra:  " + radnik.sifra + "    Ime i prezime:  " + radnik.ime + " " + radnik.prezime);
        column(table.id_broj, "ID BROJ");
        column(table.ime, "Ime");
        column(table.prezime, "Prezime");
        column(table.srodstvo, "Srodstvo");
        column(table.datdoso, "Od datuma");
        column(table.datotiso, "Do datuma");
        editedBy<EditOsiguranici>();
    }
};

FORM("kad140", Osiguranici, KAD120);
