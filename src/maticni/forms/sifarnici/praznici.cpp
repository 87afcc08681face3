// State and religious holidays, each with its day in each year: hours on these days are paid as holiday hours.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "schema/obracuni.h"

class EditPraznici : public EditForm<LD910>
{
public:
    EditPraznici()
    {
        box("Datum", row.datum).key();
        box("Naziv praznika", row.naziv);
    }
};

class Praznici : public ListForm<LD910>
{
public:
    Praznici()
        : ListForm("PRAZNICI")
    {
        column(table.datum, "Datum");
        column(table.naziv, "Naziv praznika");
        editedBy<EditPraznici>();
    }
};

FORM("praznici", Praznici);
