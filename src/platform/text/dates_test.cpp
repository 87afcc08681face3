// Dates in tables and for people.
#include "dates.h"
#include <gtest/gtest.h>

TEST(Dates, InTables)
{
    const QDate date(2024, 2, 9);
    EXPECT_EQ(DTOS(date), "20240209");
    EXPECT_EQ(DTOS({}), "        ");
    EXPECT_EQ(dateFromDTOS("20240209"), date);
    for (const char* none : {"        ", "20240230", "2024029", "2024-2-9"})
        EXPECT_FALSE(dateFromDTOS(none).isValid()) << none;

    EXPECT_EQ(julianDay(QDate(2000, 1, 1)), 2451545);
    EXPECT_EQ(dateFromJulianDay(2451545), QDate(2000, 1, 1));
    EXPECT_EQ(julianDay({}), 0);
    EXPECT_FALSE(dateFromJulianDay(0).isValid());
}

TEST(Dates, ForPeople)
{
    const QDateTime time(QDate(2024, 2, 9), QTime(7, 5, 3));
    EXPECT_EQ(dateText(time.date()), "09.02.2024");
    EXPECT_EQ(dateText({}), "");
    EXPECT_EQ(dateTimeText(time), "09.02.2024 07:05:03");
    EXPECT_EQ(dateTimeText({}), "");
}

TEST(Dates, MonthsAndWeekdays)
{
    EXPECT_EQ(EOM({2024, 2, 10}), QDate(2024, 2, 29));
    EXPECT_EQ(EOM({2023, 2, 10}), QDate(2023, 2, 28));
    EXPECT_EQ(EOM({2024, 12, 31}), QDate(2024, 12, 31));
    EXPECT_EQ(BOM({2024, 12, 31}), QDate(2024, 12, 1));
    EXPECT_FALSE(BOM({}).isValid());
    EXPECT_FALSE(EOM({}).isValid());

    EXPECT_EQ(DanUnedelji({2024, 3, 3}), "Nedelja");
    EXPECT_EQ(DanUnedelji({2024, 3, 4}), "Ponedeljak");
    EXPECT_EQ(DanUnedelji({}), "   ");
}
