// The prices of one item of a goods receipt, from the supplier's price to the one on the shelf.
#pragma once
#include <QString>

struct UsloviKalkulacije {
    QString tip;    ///< S and T keep the unit's prices, M sells at cost, any other at the invoice price
    QString tipOrg; ///< V, L and K keep their prices without VAT; M and I with it
    bool firmaJeUPdv = false, dobavljacJeUPdv = false, seljak = false;
    double stopanakn = 0; ///< what a farmer gets in the place of VAT, percent
};

/// Named as in ROB320. All are for one unit of measure.
struct KalkulacijaStavke {
    KalkulacijaStavke(const UsloviKalkulacije&, double fc, double r, double zstopa, double vpc_old);

    double ir, nfc;           ///< the discount, and the price less it
    double ukporez;           ///< the tax paid to the supplier
    double nc;                ///< cost
    double ivpm = 0, vpm = 0; ///< margin: amount and percent
    double vpc, porez = 0, mpc = 0;
    double rc;
};
