// NZ-1: the month's maternity pay, as a register that can be corrected before it is printed.
#include "libs/forms/form_name.h"
#include "naknade_list.h"

namespace
{

class EditNz1 : public NaknadaEdit<KAD720>
{
public:
    EditNz1()
    {
        static const QString picture = "999,999,999";
        box("Porez", row.porez).picture(picture);
        box("Doprinosi", row.dop).picture(picture);
        box("Neto", row.neto).picture(picture);
        figure("Ukupne obaveze", row.zaisplatu).picture(picture);
    }
};

class Nz1List : public NaknadeList<KAD720>
{
public:
    Nz1List()
        : NaknadeList("Obrazac NZ-1", "NZ1")
    {
        amount(table.bruto, "Bruto");
        amount(table.osnpor, "Por.osnovica");
        amount(table.porez, "Porez");
        amount(table.neto, "Neto naknade");
        amount(table.dop, "Doprinosi");
        amount(table.zaisplatu, "Ukupne baveze");
        editedBy<EditNz1>();
    }

private:
    void preracunaj() override { formNz1(values().data, values().zok, month); }
};

} // namespace

FORM("kad720", Nz1List);
