// A tax or contribution line holds its month up to its payout. The annual forms add up what each payout added.
#pragma once
#include "schema/obracuni.h"

inline double iznosIsplate(const LD230& line)
{
    return line.iznos - line.iznos_pret;
}

/// Older lines know the amount of the earlier payout and not its base. That base is worked out from the rate, and
/// stored unless another workstation holds the line.
double osnovicaIsplate(LD230& line);
