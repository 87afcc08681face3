// The parameters from which the new runs of all firms take theirs.
#include "libs/forms/form_name.h"
#include "libs/forms/row_dialog.h"
#include "obracuni/neobicno.h"
#include "obracuni/run.h"

namespace
{

class ParametriObracuna : public RowDialog<LD900>
{
public:
    ParametriObracuna()
        : RowDialog("PARAMETRI OBRACUNA")
    {
        namesFirm = false;
        findParameters(stored);
        row.take(stored);
        box("Minimalna neto zarada po satu rada", row.nmz).picture("9,999.99");
        box("Donja granica za osnovicu za doprinose", row.dop_donji).picture(amountPicture);
        box("Gornja graniza za osnovicu za doprinose", row.dop_gornji).picture(amountPicture);
        box("Granica neoporezovanog dodatnog osiguranja za PIO", row.dod_pio_gr).picture(amountPicture);
        box("Procenat po godini minulog rada", row.proc_mr).picture("9.99");
        box("Poresko oslobodjenje", row.por_oslob).picture(amountPicture);
        box("Katalog vrsta primanja", row.katalog)
            .check([this] { return postojiKatalog(values().data, row.katalog); }, "Nema tog kataloga");
        box("Uvecanje za nocni rad (%)", row.prc_nocni).picture("999.99");
        box("Uvecanje za rad na praznik (%)", row.prc_praz).picture("999.99");
        box("Uvecanje za prekovremeni rad (%)", row.prc_preko).picture("999.99");
    }

private:
    bool proveraunosa() override { return mustIn(row.dop_donji, suGraniceDobre(row), ispraviteGranice); }
};

} // namespace

FORM("parametri", ParametriObracuna);
