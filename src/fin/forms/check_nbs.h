// What the button "nbs" does: it shows how the central bank sees a partner and his accounts.
#pragma once
#include "exchange_rates/forms/nbs_partner.h"

inline const QString hintOfNbs = "Provera racuna u NBS";

inline void check_nbs(const QString& matbroj, const QString& pib)
{
    NBS_ProveraStatusaPartnera(matbroj.trimmed().toLongLong(), pib, true);
}
