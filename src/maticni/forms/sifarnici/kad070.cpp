// The cost centres of a firm, by which its payroll can be divided.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"

class EditObracunskaMesta : public EditForm<KAD070>
{
public:
    EditObracunskaMesta()
    {
        box("Obracunsko mesto", row.cc).key().digits();
        box("Naziv", row.naziv);
    }
};

class ObracunskaMesta : public ListForm<KAD070>
{
public:
    ObracunskaMesta()
        : ListForm("Obracunsko mesto")
    {
        column(table.cc, "Obracunsko mesto");
        column(table.naziv, "Naziv");
        editedBy<EditObracunskaMesta>();
        usedIn<KAD120, LD210>("podacima o radnicima");
    }
};

FORM("kad070", ObracunskaMesta);
