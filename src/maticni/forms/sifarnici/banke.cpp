// The banks that hold the workers' accounts.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"

class EditBanke : public EditForm<KAD290>
{
public:
    EditBanke()
    {
        box("Sifra banke", row.sifbank).key().digits();
        box("Naziv", row.naziv);
        box("Mesto", row.mesto);
        box("Tekuci racun", row.ziroracun);
    }
};

class Banke : public ListForm<KAD290>
{
public:
    Banke()
        : ListForm("BANKE")
    {
        column(table.sifbank, "SIFRA");
        column(table.naziv, "NAZIV");
        column(table.mesto, "MESTO");
        column(table.ziroracun, "TEKUCI RACUN");
        editedBy<EditBanke>();
        usedIn<KAD510, LD250>("racunima radnika");
    }
};

FORM("banke", Banke);
