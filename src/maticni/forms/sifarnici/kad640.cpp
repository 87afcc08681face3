// The marks of enhanced service of a catalogue: work for which more months of insurance count than were worked.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "schema/maticni.h"

class EditBeneficiraniStaz : public EditForm<KAD640>
{
public:
    EditBeneficiraniStaz()
    {
        box("Beneficirani staz", row.ben).key().zahtevaj_enter();
        box("Opis", row.naziv);
    }
};

class BeneficiraniStaz : public ListForm<KAD640>
{
public:
    explicit BeneficiraniStaz(const KAD600& katalog)
        : ListForm("BENEFICIRANI STAZ")
    {
        only(katalog.katalog);
        above().heading("Katalog  " + katalog.katalog);
        column(table.ben, "Sif");
        column(table.naziv, "Naziv");
        column(table.status, "Status");
        column(table.meseci, "Meseci");
        column(table.koef, "Koef.");
        editedBy<EditBeneficiraniStaz>();
        usedIn<KAD610, KAD710>("siframa placanja");
    }
};

FORM("kad640", BeneficiraniStaz, KAD600);
