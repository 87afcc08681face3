// A levy holds its month up to the payout, and so does its subsidy.
#pragma once
#include "platform/text/numbers.h"
#include "schema/obracuni.h"

/// What this payout adds to a levy, less what it adds to the subsidy.
inline double addedLessSubsidy(const LD230& levy)
{
    const double earlierSubsidy = ROUND(levy.iznos_pret * levy.prc_subv / 100, 2);
    return ROUND(levy.iznos - levy.subvencija - (levy.iznos_pret - earlierSubsidy), 2);
}
