// The sectors of a firm, to which its workers belong.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/lookups/izbor.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"

class EditSektori : public EditForm<KAD100>
{
public:
    EditSektori()
    {
        box("Sektor", row.sector).key().digits();
        box("Naziv", row.naziv);
        box("Opstina", row.ops, izbor::ops);
        box("Registarski broj", row.regbr);
    }
};

class Sektori : public ListForm<KAD100>
{
public:
    Sektori()
        : ListForm("SEKTORI")
    {
        opstina_.follow(table, opstina_.kad250, table.ops);
        column(table.sector, "Sektor");
        column(table.naziv, "Naziv");
        column(table.ops, "OPS");
        column(opstina_.naziv, "Opstina");
        column(table.regbr, "Reg.broj");
        editedBy<EditSektori>();
        usedIn<KAD120, LD210>("podacima o radnicima");
    }

private:
    Open<KAD250> opstina_{values().data};
};

FORM("sektori", Sektori);
