// What the three lists of the PPP-PO certificates share. They change work tables only: nothing of it is stored.
#pragma once
#include "statutory_forms/ppp_po.h"

/// Form "ppppo_3": the lines of the person on whom the caller stands.
void showCertificateLines(PotvrdePPP&, const PPP_PO_IZVESTAJ& person);
/// Form "ppppo_2": the payouts behind one of them.
void showCertificatePayouts(PotvrdePPP&, const PPP_PO_STAVKE& line);

template <class Line> QString sifPlacPotvrde(const Line& line)
{
    return line.katalog + line.vprim + line.ovp + line.ola + line.ben;
}
