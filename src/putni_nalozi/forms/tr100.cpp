// The routes of business trips, and how long they are.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "schema/putni_nalozi.h"

class EditRelacijaPuta : public EditForm<TRA100>
{
public:
    EditRelacijaPuta()
    {
        // No key: two routes may bear one code.
        box("Sifra relacije", row.sifrel).digits().required().openIf([this] { return zahtev == unos; });
        box("Relacija", row.relacija);
        box("Rastojanje (km)", row.km).picture("99,999");
    }
};

class RelacijePuta : public ListForm<TRA100>
{
public:
    RelacijePuta()
        : ListForm("RELACIJE")
    {
        column(table.sifrel, "Sif.rel");
        column(table.relacija, "Relacija");
        column(table.km, "KM").picture("999,999");
        editedBy<EditRelacijaPuta>();
    }
};

FORM("tr100", RelacijePuta);
