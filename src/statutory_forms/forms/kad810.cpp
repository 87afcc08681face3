// OZ-10: the month's sick pay that the health fund is asked to pay back.
#include "libs/forms/form_name.h"
#include "naknade_list.h"

namespace
{

class EditOz10 : public NaknadaEdit<KAD810>
{
public:
    EditOz10()
    {
        display(row.porez, "Porez");
        display(row.dop1, "Doprinosi na teret zaposlenih");
        display(row.dop2, "Doprinosi na teret poslodavaca");
        display(row.neto, "Neto");
        column().heading("Broj dana za koji je isplacena naknada zbog:");
        box("Bolesti", row.dd1);
        box("Povrede na radu", row.dd2);
        box("Profesionalne bolesti", row.dd3);
        box("Nege clana porodice", row.dd4);
        box("Izolacije i pracenja", row.dd5);
        box("Davalac tkiva i organa", row.dd6);
        box("Odrzavanje trudnoce", row.dd7);
        heading("Naknada obracuna za vreme");
        box("Od", row.datod), beside().box("Do", row.datdo);
        tick("Da li je prva isplata", row.prva);
    }
};

class Oz10List : public NaknadeList<KAD810>
{
public:
    Oz10List()
        : NaknadeList("Obrazac OZ-10", "OZ_10")
    {
        int reason = 0;
        for (const Number* days : {&table.dd1, &table.dd2, &table.dd3, &table.dd4, &table.dd5, &table.dd6, &table.dd7})
            column(*days, QString("D%1").arg(++reason)).blankZero();
        amount(table.bruto, "Bruto");
        amount(table.dop1, "Dop.iz nakn");
        amount(table.dop2, "Dop.na.nakn");
        amount(table.porez, "Porez");
        amount(table.neto, "Neto naknade");
        column("Za isplatu", [this] { return table.bruto + table.dop2; }).picture(amountPicture).blankZero();
        editedBy<EditOz10>();
    }

private:
    void preracunaj() override { formOz10(values().data, values().zok, month); }
};

} // namespace

FORM("kad810", Oz10List);
