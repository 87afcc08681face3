// OPJ-4: incomes from letting movable things.
#include "libs/forms/form_name.h"
#include "opj_forms.h"

namespace
{

class Opj4List : public IncomeList<OPJ004>
{
public:
    Opj4List()
        : IncomeList("Obrazac OPJ4 - Davanje u zakup pokretnih stvari", "OPJ4")
    {
        amount(table.iznos1, "Iznos za ispl.1");
        amount(table.porez1, "Porez1");
        amount(table.prihod1, "Prihod1");
        editedBy<TaxedIncomeEdit<OPJ004, 20>>();

        below().heading("POKRETNE STVARI");
        below().figure("Iznos za isplatu", table.iznos1).picture(wholeDinars);
        showSet(table.trosk1, table.por1, table.osnovica1, table.porez1, table.prihod1);
        below().column().heading("NEPOKRETNOSTI");
        below().figure("Iznos za isplatu", [this] { return table.prihod2 - table.porez2; }).picture(wholeDinars);
        showSet(table.trosk2, table.por2, table.osnovica2, table.porez2, table.prihod2);
    }

private:
    void showSet(Number& trosk, Number& por, Number& osnovica, Number& porez, Number& prihod)
    {
        below().figure("Normirani troskovi (%)", trosk).length(11);
        below().figure("Porez (%)", por).length(11);
        below().figure("Osnovica", osnovica).picture(wholeDinars);
        below().figure("Porez", porez).picture(wholeDinars);
        below().figure("Ukupno", prihod).picture(wholeDinars);
    }
};

} // namespace

FORM("opj004", Opj4List);
