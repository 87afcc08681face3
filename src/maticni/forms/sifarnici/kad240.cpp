// The kinds of deductions from net pay: loans, union dues and others.
#include "libs/dialogs/servisna_lozinka.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/obustave.h"

class EditVrsteObustava : public EditForm<KAD240>
{
public:
    EditVrsteObustava()
    {
        box("Vrsta obustave", row.vob).key().capitals();
        box("Naziv", row.naziv);
        tick("Fiksni iznos?", row.fixiznos);
    }
};

class VrsteObustava : public ListForm<KAD240>
{
public:
    VrsteObustava()
        : ListForm("VRSTE OBUSTAVA")
    {
        column(table.vob, "VOB").right();
        column(table.naziv, "Naziv");
        column(table.fixiznos, "Fiksni iznos?");
        editedBy<EditVrsteObustava>();
        usedIn<KRE220, KRE240, LD240>("obustavama radnika");
    }

protected:
    bool load() override { return servisna_lozinka() && ListForm::load(); }
};

FORM("kad240", VrsteObustava);
