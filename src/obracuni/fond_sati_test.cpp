// Working hours by schedule and holidays.
#include "fond_sati.h"
#include <gtest/gtest.h>

TEST(FondSati, FollowsTheSchedule)
{
    const struct {
        int month, year;
        double five, sixShort, six; ///< schedules 1, 2 and 3
    } cases[] = {{3, 2024, 168, 172, 173.32}, {2, 2024, 168, 167, 166.65}, {2, 2023, 160, 160, 159.98}};
    for (const auto& month : cases) {
        EXPECT_EQ(Mogucisati(month.month, month.year), month.five);
        EXPECT_EQ(Mogucisati(month.month, month.year, 2), month.sixShort);
        EXPECT_EQ(Mogucisati(month.month, month.year, 3), month.six);
        EXPECT_EQ(Mogucisati(month.month, month.year, 4), 0);
    }
    EXPECT_EQ(BrDanUMEs(2, 2100), 29);
    EXPECT_EQ(BrDanUMEs(13, 2024), 0);
}

TEST(FondSati, SetsHolidaysApart)
{
    // From Thursday to Monday, with a holiday on Friday and one on Sunday.
    const SatiPerioda hours = RadniSati({2024, 3, 7}, {2024, 3, 11}, {{2024, 3, 8}, {2024, 3, 10}}, 2);
    EXPECT_EQ(hours.rad, 19);
    EXPECT_EQ(hours.praznik, 7);
}
