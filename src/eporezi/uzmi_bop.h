// How the tax and contributions of a payout are to be paid: what the tax portal issued for its return.
#pragma once
#include "platform/tables/table.h"

/// All empty, and 0, for a payout without a return or with one whose payment data have not been entered.
struct Bop {
    int brojpu = 0; ///< of the return; 0: none
    QDate datpla;
    QString svrha;
    QString prima;
    QString tr2; ///< with a hyphen behind the bank's three digits
    QString model2;
    QString pbr2;
    QString sifpl;
    QString valuta;
    double iznos = 0;
    bool izmena = false; ///< the amount is only what an amended return adds
};

struct LD830;
struct PPPPD10;
Bop bopOf(const PPPPD10& header);

/// Stands on the return that a commuting run has formed; never on one that a deleted run with the same numbers has
/// left.
bool findReturnOf(PPPPD10& headers, const LD830& run);
/// Of the return that a commuting run has formed.
Bop uzmi_bop2(const Folder& data, const LD830& run);
