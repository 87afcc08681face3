// A budget user's codes of the budget classification.
#include "libs/forms/form_name.h"
#include "libs/forms/row_dialog.h"
#include "schema/obracuni.h"
#include "schema/row_of_firm.h"

class ParametriBudzeta : public RowDialog<LD800>
{
public:
    ParametriBudzeta()
        : RowDialog("PARAMETRI  BUDZETSKIH KORISNIKA")
    {
        findOrAddRowOfFirm(stored, values().zok);
        row.take(stored);
        box("Funkcija", row.funkcija);
        box("Program", row.program);
        box("Projekat", row.projekat);
        box("Izvor finansiranja", row.izvor);
    }
};

FORM("parametri3", ParametriBudzeta);
