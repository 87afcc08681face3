// The offices of the health fund.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "schema/maticni.h"

class EditFilijale : public EditForm<KAD270>
{
public:
    EditFilijale()
    {
        box("Filijala", row.filijala).key().digits();
        box("Naziv", row.naziv);
        box("Adresa", row.adresa);
    }
};

class Filijale : public ListForm<KAD270>
{
public:
    Filijale()
        : ListForm("FILIJALE")
    {
        column(table.filijala, "SIFRA").right();
        column(table.naziv, "NAZIV");
        column(table.adresa, "ADRESA");
        editedBy<EditFilijale>();
    }
};

FORM("kad270", Filijale);
