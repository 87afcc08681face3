// From a net to its gross.
#include "neto_bruto.h"
#include "schema/obracuni.h"

double netobruto_mesec(double neto, double neop, double por_prc, double dop_prc, const LD200& run)
{
    // Within its limits the contribution base is the gross itself, outside them it is the limit.
    const auto netOf = [&](double gross) { return gross - (gross - neop) * por_prc / 100 - gross * dop_prc / 100; };
    const auto grossWithBase = [&](double base) {
        return por_prc == 100 ? 0 : (100 * neto - neop * por_prc + base * dop_prc) / (100 - por_prc);
    };
    if (neto < netOf(run.dop_donji))
        return grossWithBase(run.dop_donji);
    if (neto > netOf(run.dop_gornji))
        return grossWithBase(run.dop_gornji);
    return brutoPoSatu(neto, neop, por_prc, dop_prc);
}

double netobruto_sat(double neto, double neop, double por_prc, double dop_prc, const LD200& run, double mogsati)
{
    return netobruto_mesec(neto * mogsati, neop, por_prc, dop_prc, run);
}

double brutoPoSatu(double neto, double neop, double por_prc, double dop_prc)
{
    const double rest = 100 - por_prc - dop_prc;
    return rest == 0 ? 0 : (100 * neto - neop * por_prc) / rest;
}
