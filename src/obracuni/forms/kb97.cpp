// A calculator: the control number of a payment reference. It stores nothing.
#include "libs/forms/dialog.h"
#include "libs/forms/form_name.h"
#include "obracuni/kb97_2.h"
#include "platform/tables/rows/row.h"
#include <QPushButton>

class KontrolniBroj : public Dialog
{
public:
    KontrolniBroj()
        : Dialog("Izracunavanje kontrolnog broja (97)")
    {
        kod_pristupa = akcijaPregled;
        box("Opstina", given_.opstina).digits();
        box("PIB / JMBG", given_.pib).digits();
        display([this] { return result_; }, 3, "Kontrolni broj po modulu 97");
        cmdSacuvaj->setText("&Izracunaj");
        cmdNecuvaj->setText("Izlaz");
        cmdSacuvaj->setToolTip({});
        cmdNecuvaj->setToolTip({});
    }

protected:
    void save() override
    {
        if (!isAllRight())
            return;
        result_ = QString::number(KB97_2(given_.opstina, given_.pib)).rightJustified(2, '0');
        userrefresh();
        focusFirst();
    }

private:
    struct : Row {
        Text opstina{this, "OPSTINA", 3};
        Text pib{this, "PIB", 13};
    } given_;
    QString result_ = "0";
};

FORM("kb97", KontrolniBroj);
