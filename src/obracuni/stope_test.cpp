// Rates hold from their day on.
#include "stope.h"
#include "test_payroll.h"
#include "testing/rows.h"
#include <gtest/gtest.h>

TEST(Stope, areValidFromTheirDayOn)
{
    const PayrollTables data;
    add<KAD450>(data, {"sifdop=02 oddatuma=2013-05-30 procenat=13 procenat_2=1",
                       "sifdop=02 oddatuma=2014-08-01 procenat=14 procenat_2=2", "sifdop=03 procenat=5",
                       "sifdop=03 oddatuma=2020-01-01 procenat=6"});
    const Sifarnici sifarnici = readSifarnici(data, "01");

    const struct {
        const char* sifdop;
        int kolona;
        const char* day;
        double rate;
    } cases[] = {
        {"02", 1, "2014-08-01", 14}, {"02", 1, "2014-07-31", 13}, {"02", 1, "2013-05-29", 0},
        {"02", 2, "2020-01-01", 2},  {"02", 0, "2020-01-01", 14}, {"03", 1, "2019-12-31", 5}, // since ever
        {"04", 1, "2020-01-01", 0},
    };
    for (const auto& [sifdop, kolona, day, rate] : cases) {
        const Sifarnici::Dazbina dazbina{.sifdop = sifdop, .kolona = kolona};
        EXPECT_EQ(F_PROCENAT450(sifarnici, dazbina, QDate::fromString(day, Qt::ISODate)), rate) << sifdop << ' ' << day;
    }
}

TEST(Stope, takeTheTaxOnWagesAsTheEmployeesAlsoWhenItIsMarkedAsATax)
{
    const PayrollTables data;
    add<KAD430>(data, {"sifdop=01 tip=P nateret=T"});
    add<KAD420>(data, {"vpd=Z01 sifdop=01"});
    add<KAD450>(data, {"sifdop=01 procenat=10"});
    EXPECT_EQ(Zbirni_Por_Dop(readSifarnici(data, "01"), "Z01", 0, QDate(2026, 12, 1)).porez, 10);
}
