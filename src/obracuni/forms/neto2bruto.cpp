// A calculator: the gross of an hour that leaves the minimum net. It stores nothing.
#include "libs/controls/shown.h"
#include "libs/forms/dialog.h"
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "obracuni/neto_bruto.h"
#include "platform/tables/rows/row.h"
#include "platform/text/numbers.h"
#include "schema/obracuni.h"
#include <QPushButton>

class NetoUBruto : public Dialog
{
public:
    NetoUBruto()
        : Dialog("Preracun neto na bruto zarade po casu")
    {
        kod_pristupa = akcijaPregled;
        given_.porez = 10;
        given_.doprinosi = 19.9;
        Open<LD900> parameters(values().data);
        parameters.first();
        given_.oslobodjenje = parameters.por_oslob;
        box("Minimalna neto zarada po satu rada", given_.neto).picture("9,999.99");
        box("Procenat Poreza na zarade", given_.porez).picture("999.99");
        box("Procenat doprinosa", given_.doprinosi).picture("999.99");
        box("Poresko oslobodjenje", given_.oslobodjenje).picture(amountPicture);
        box("Broj mogucih sati u mesecu", given_.sati);
        figure("Minimalna bruto zarada po satu rada", [this] { return bruto_; }).picture(amountPicture);
        cmdSacuvaj->setToolTip("Izracunaj");
    }

protected:
    void save() override
    {
        if (!isAllRight())
            return;
        if (given_.sati != 0 && ROUND(given_.porez + given_.doprinosi, 2) != 100)
            bruto_ = brutoPoSatu(given_.neto, given_.oslobodjenje / given_.sati, given_.porez, given_.doprinosi);
        userrefresh();
        focusFirst();
    }

private:
    struct : Row {
        Number neto{this, "NETO", 7, 2};
        Number porez{this, "POREZ", 6, 2};
        Number doprinosi{this, "DOPRINOSI", 6, 2};
        Number oslobodjenje{this, "OSLOB", 12, 2};
        Number sati{this, "SATI", 3};
    } given_;
    double bruto_ = 0;
};

FORM("neto2bruto", NetoUBruto);
