// A payout that is not to be paid as it was calculated: less an amount, or the same amount for everybody.
#pragma once
#include "platform/text/numbers.h"
#include <algorithm>

struct Korekcija {
    enum Nacin { nekorigovan = 1, korigovan, fiksni } nacin = nekorigovan;
    double iznos = 0;

    double of(double calculated) const
    {
        if (nacin == nekorigovan)
            return calculated;
        return std::max(0.0, nacin == fiksni ? iznos : ROUND(calculated - iznos, 2));
    }
};
