// Prices of a received item in each kind of unit and calculation.
#include "kalkulacija_stavke.h"
#include <gtest/gtest.h>
#include <QList>

TEST(KalkulacijaStavke, PricesAnItem)
{
    // Bought at 100 less 20 %, VAT 20 %; it has cost 120 in the unit so far.
    const struct {
        UsloviKalkulacije uslovi;
        QList<double> ukporezNcVpmVpcPorezMpcRc;
    } cases[]{
        {{"S", "M", true, true}, {16, 80, 25, 100, 20, 120, 20}},
        {{"T", "V", true, true}, {16, 80, 50, 120, 24, 144, 40}},
        {{"S", "I", false, true}, {16, 96, 25, 120, 0, 120, 24}},
        {{"R", "M", true, false}, {0, 80, 0, 100, 20, 120, 20}},
        {{"M", "K", true, true}, {16, 80, 0, 80, 16, 96, 0}},
        {{"S", "", true, true}, {16, 80, 0, 100, 0, 0, 20}},
        {{"R", "L", true, true, true, 8}, {6.4, 80, 0, 100, 20, 120, 20}},
        {{"R", "L", false, true, true}, {0, 80, 0, 100, 0, 100, 20}},
    };
    for (const auto& [uslovi, expected] : cases) {
        const KalkulacijaStavke c(uslovi, 100, 20, 20, 120);
        EXPECT_EQ((QList{c.ukporez, c.nc, c.vpm, c.vpc, c.porez, c.mpc, c.rc}), expected)
            << (uslovi.tip + uslovi.tipOrg).toStdString();
    }
}
