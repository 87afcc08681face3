// The municipalities, and which branch of the health insurance fund each belongs to.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/lookups/izbor.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"

class EditOpstine : public EditForm<KAD250>
{
public:
    EditOpstine()
    {
        box("Opstina", row.ops).key().digits();
        box("Naziv", row.naziv);
        box("Filijala", row.filijala, izbor::filijala);
    }
};

class Opstine : public ListForm<KAD250>
{
public:
    Opstine()
        : ListForm("OPSTINE")
    {
        column(table.ops, "SIFRA");
        column(table.naziv, "NAZIV OPSTINE");
        column(table.filijala, "FILIJALA");
        editedBy<EditOpstine>();
        usedIn<F130, KAD100>("podacima o firmama");
        usedIn<KAD120, KAD920, LD210>("podacima o radnicima i saradnicima");
    }
};

FORM("opstine", Opstine);
