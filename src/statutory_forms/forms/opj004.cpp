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
        showFigure("Iznos za isplatu", wholeDinars, [this] { return double(table.iznos1); });
        showSet(table.trosk1, table.por1, table.osnovica1, table.porez1, table.prihod1);
        below().column().heading("NEPOKRETNOSTI");
        showFigure("Iznos za isplatu", wholeDinars, [this] { return table.prihod2 - table.porez2; });
        showSet(table.trosk2, table.por2, table.osnovica2, table.porez2, table.prihod2);
    }

private:
    void showFigure(const QString& label, const QString& picture, std::function<double()> value)
    {
        below().display([=] { return pictureOf(value(), picture).trimmed(); }, 12, label).setAlignment(Qt::AlignRight);
    }

    void showSet(Number& trosk, Number& por, Number& osnovica, Number& porez, Number& prihod)
    {
        showFigure("Normirani troskovi (%)", "999.99", [&] { return double(trosk); });
        showFigure("Porez (%)", "999.99", [&] { return double(por); });
        showFigure("Osnovica", wholeDinars, [&] { return double(osnovica); });
        showFigure("Porez", wholeDinars, [&] { return double(porez); });
        showFigure("Ukupno", wholeDinars, [&] { return double(prihod); });
    }
};

} // namespace

FORM("opj004", Opj4List);
