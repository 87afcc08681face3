// The rates of one tax or contribution, each from the day on which it came into force, latest first.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "schema/maticni.h"

class EditStope : public EditForm<KAD450>
{
public:
    EditStope()
    {
        box("Od Datuma", row.oddatuma).openKey();
        box("Procenat", row.procenat).picture("999.99");
        box("Procenat 2", row.procenat_2).picture("999.99");
    }
};

class Stope : public ListForm<KAD450>
{
public:
    explicit Stope(const KAD430& dazbina)
        : ListForm("SIFARNIK POREZA I DOPRINOSA - PERIOD")
    {
        only(dazbina.sifdop);
        above().heading("Por/Dop  " + dazbina.sifdop + "  " + dazbina.naziv);
        column(table.oddatuma, "Od Datuma");
        column(table.procenat, "%").picture("999.99");
        column(table.procenat_2, "%2").picture("999.99");
        editedBy<EditStope>();
    }
};

FORM("kad450", Stope, KAD430);
