// The gross that yields a net.
#include "neto_bruto.h"
#include "platform/text/numbers.h"
#include "schema/obracuni.h"
#include "testing/rows.h"
#include <gtest/gtest.h>

TEST(NetoBruto, GivesTheGrossThatYieldsTheNet)
{
    LD200 run;
    fill(run, "dop_donji=30000 dop_gornji=500000");
    EXPECT_EQ(ROUND(netobruto_mesec(50000, 25000, 10, 19.9, run), 2), 67760.34);
    EXPECT_EQ(ROUND(netobruto_sat(312.5, 25000, 10, 19.9, run, 160), 2), 67760.34);

    // Below the floor, on it, and above the ceiling.
    for (const double net : {20000.0, 23530.0, 400000.0}) {
        const double gross = netobruto_mesec(net, 25000, 10, 19.9, run);
        const double base = std::clamp(gross, 30000.0, 500000.0);
        EXPECT_NEAR(gross - (gross - 25000) * 0.1 - base * 0.199, net, 1e-6);
    }
    EXPECT_EQ(netobruto_mesec(400000, 0, 100, 0, run), 0) << "no gross yields a net when tax takes all";
}

TEST(NetoBruto, GivesTheLowestGrossPerHour)
{
    EXPECT_EQ(ROUND(brutoPoSatu(300, 25000. / 168, 10, 19.9), 2), 406.73);
    EXPECT_EQ(brutoPoSatu(300, 0, 80, 20), 0);
}
