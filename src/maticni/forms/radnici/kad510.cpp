// The accounts to which workers are paid: those of all of them, and those of one.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/lookups/izbor.h"
#include "maticni/tekuci_racun.h"
#include "schema/maticni.h"

class EditRacuni : public EditForm<KAD510>
{
public:
    explicit EditRacuni(const bool& isOfOne)
    {
        if (!isOfOne)
            box("Radnik", row.sifra, izbor::radnik);
        box("Banka", row.sifbank, izbor::banka);
        box("Tekuci racun", row.tr);
        tick("Aktivan ?", row.aktivan);
        tick("Poseban racun?", row.tiptr);
        box("Deo plate (%)", row.prc).picture("999");
    }
};

class Racuni : public ListForm<KAD510>
{
public:
    Racuni()
        : ListForm(caption)
    {
        radnik_.follow(table, radnik_.kad120, table.ok, table.sifra);
        column(radnik_.sifra, "Sif.rad");
        column(radnik_.ime, "Ime");
        column(radnik_.prezime, "Prezime");
        kolone();
    }

    explicit Racuni(const KAD120& radnik)
        : ListForm(caption)
        , isOfOne_(true)
    {
        only(radnik.ok, radnik.sifra);
        above().heading("Sifra:  " + radnik.sifra + "    Ime i prezime:  " + radnik.ime + " " + radnik.prezime);
        kolone();
    }

private:
    static constexpr const char* caption = "TEKUCI RACUNI ZA ISPLATU PRIMANJA";

    void kolone()
    {
        banka_.follow(table, banka_.kad290, table.sifbank);
        column(table.sifbank, "Banka");
        column(banka_.naziv, "Naziv banke");
        column(table.tr, "Tekuci racun");
        column(table.prc, "(%)").picture("999");
        column(table.aktivan, "Aktivan?");
        column(table.tiptr, "Poseban?");
        column("Ok?", [this] { return TestTR(table.tr); });
        editedBy<EditRacuni>(isOfOne_);
    }

    const bool isOfOne_ = false;
    Open<KAD120> radnik_{values().data};
    Open<KAD290> banka_{values().data};
};

FORM("kad510t", Racuni);
FORM("kad510r", Racuni, KAD120);
