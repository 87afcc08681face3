// The rates and accounts of the entrepreneurs' tax and contributions, for all firms.
#include "libs/forms/form_name.h"
#include "libs/forms/row_dialog.h"
#include "obracuni/run.h"

class ParametriPreduzetnika : public RowDialog<LD900>
{
public:
    ParametriPreduzetnika()
        : RowDialog("PARAMETRI OBRACUNA ZA PREDUZETNIKE")
    {
        namesFirm = false;
        prepareParameters(stored);
        row.take(stored);
        levy("Porez", row.proc_por, 10, row.tr_por, "840-711111843-52");
        levy("Doprinos za PIO", row.proc_pio, 24, row.tr_pio, "840-721313843-74");
        levy("Doprinos za zdravstvo", row.proc_zdr, 12.3, row.tr_zdr, "840-721323843-47");
        levy("Doprinos za nezaposlene", row.proc_nzp, 1.5, row.tr_nzp, "840-721331843-06");
    }

private:
    void levy(const QString& name, Number& rate, double usualRate, Text& account, const char* usualAccount)
    {
        if (rate == 0)
            rate = usualRate;
        if (account.isEmpty())
            account = usualAccount;
        heading(name);
        box("Procenat", rate).picture("999.99");
        beside().box("Tekuci racun", account);
    }
};

FORM("parametri2", ParametriPreduzetnika);
