// The journal group and the account that belong to each OPJ form.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "schema/statutory_forms.h"

namespace
{

class EditOpjCode : public EditForm<OPJ000>
{
public:
    EditOpjCode()
    {
        box("Sifra", row.sifra).key();
        box("Opis", row.opis);
        box("Obrazac", row.opj);
        box("Gr.Nal", row.vd);
        box("Konto", row.kontotr);
    }
};

class OpjCodes : public ListForm<OPJ000>
{
public:
    OpjCodes()
        : ListForm("Obrazac OPJ")
    {
        column(table.sifra, "Sifra");
        column(table.opis, "Opis");
        column(table.opj, "Obrazac");
        column(table.vd, "Gr.Nal");
        column(table.kontotr, "Konto");
        freeze(3);
        editedBy<EditOpjCode>();
    }
};

} // namespace

FORM("opj000", OpjCodes);
