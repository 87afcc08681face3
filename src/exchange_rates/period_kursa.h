// What the list of currencies asks of the download of rates.
#pragma once
#include "platform/tables/rows/row.h"

/// The row with which "NBS_PreuzmiKursZaPeriod" is opened.
struct PeriodKursa : Row {
    enum Tip { sviKursevi = 0, samoSrednji = 3 };

    Text sifvalute{this, "SIFVALUTE", 3}; ///< blank: all currencies
    Date datum1{this, "DATUM1"};          ///< blank: from the earliest day that the bank has
    Date datum2{this, "DATUM2"};
    Number tip{this, "TIP", 1};
    YesNo prikazistatus{this, "PRIKAZISTATUS"}; ///< the user sees each step, not only that he has to wait
};
