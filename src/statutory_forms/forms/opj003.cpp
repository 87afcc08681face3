// OPJ-3: incomes from capital.
#include "libs/forms/form_name.h"
#include "opj_forms.h"

namespace
{

const IncomeKinds capitalIncomes{
    {"3001", "1. Prihodi od kapitala - kamata"},
    {"3002", "2. Dividende i udeli u dobiti"},
    {"3003", "3. Prihod od izdavanja sopstvenih nepokretnosti"},
    {"3004", "4. Prihod od investicione jedinice"},
};

class EditOpj3 : public TaxedIncomeEdit<OPJ003, 25>
{
public:
    EditOpj3() { askKind(capitalIncomes); }

private:
    bool proveraunosa() override { return mustHaveKind() && TaxedIncomeEdit::proveraunosa(); }
};

class Opj3List : public IncomeList<OPJ003>
{
public:
    Opj3List()
        : IncomeList("Obrazac OPJ3", "OPJ3", capitalIncomes)
    {
        amount(table.iznos1, "Iznos za ispl.1");
        amount(table.porez1, "Porez1");
        amount(table.prihod1, "Prihod1");
        amount(table.iznos2, "Iznos za ispl.2");
        amount(table.porez2, "Porez2");
        amount(table.prihod2, "Prihod2");
        editedBy<EditOpj3>();
    }
};

} // namespace

FORM("opj003", Opj3List);
