// Asks for the days whose rates are to be downloaded.
#include "exchange_rates/period_kursa.h"
#include "libs/dialogs/door.h"
#include "libs/forms/dialog.h"
#include "libs/forms/form_name.h"
#include "libs/lookups/period.h"

class PeriodZaPreuzimanje : public Dialog
{
public:
    explicit PeriodZaPreuzimanje(PeriodKursa& period)
        : Dialog("Period za preuzimanje")
        , period_(period)
    {
        kod_pristupa = akcijaNovo;
        box("Od datuma :", period.datum1).hint("Prazno polje: od najstarije kursne liste");
        put("Do datuma :", new DatumBox(period.datum2));
    }

protected:
    bool proveraunosa() override
    {
        if (!mustIn(period_.datum2, !period_.datum2.isBlank(), "Morate uneti datum!"))
            return false;
        if (period_.datum1 <= period_.datum2)
            return true;
        refuse("Pogrešan unos perioda", "Greška");
        focusFirst();
        return false;
    }

private:
    const PeriodKursa& period_;
};

FORM("kurs_par", PeriodZaPreuzimanje, PeriodKursa);
