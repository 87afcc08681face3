// Amounts and dates as people type them.
#include "typed.h"
#include <gtest/gtest.h>

TEST(Typed, Amounts)
{
    constexpr Places count{7, 0}, money{9, 2}, price{6, 4}, rate{3, 2}, course{3, 4};
    const struct {
        const char* text;
        Places places;
        double value;
        const char* fault = ""; ///< how it begins
        bool hasShownPoint = false;
    } cases[] = {
        {"85.000,50", money, 85000.5},
        {"85,000.50", money, 85000.5},
        {"85000,5", money, 85000.5},
        {"1.250.000", money, 1250000},
        {"1,250,000", money, 1250000},
        {" 1 250\u00A0000,00 RSD\n", money, 1250000},
        {"-12,5", rate, -12.5},
        {",5", rate, 0.5},
        {"0012.", rate, 12},
        {"", rate, 0},
        {"12,00", count, 12},

        {"0,125", count, 0, "Unesite ceo"},
        {"0,125", money, 0, "Previse"},
        {"0.125", price, 0.125},
        {"1.250", count, 1250},
        {"1.250", money, 1250},
        {"1.250", price, 0, "Hiljade ili"},
        {"117.250", course, 117.25},
        {"1,250", count, 1250},
        {"1,250", money, 0, "Hiljade ili"},
        {"1,250", price, 1.25},
        {"12,345", money, 0, "Hiljade ili"},
        {"123.507", money, 0, "Hiljade ili", true},
        {"1.250", price, 1.25, "", true},

        {"12345", rate, 0, "Broj je prevelik"},
        {"85.000", rate, 0, "Broj je prevelik"},
        {"-100", rate, 0, "Broj je prevelik"},
        {"1234.507", money, 0, "Previse"},
        {"1.2.3", money, 0, "Neispravan"},
        {"1.25.000", money, 0, "Neispravan"},
        {"1.250.50", money, 0, "Neispravan"},
        {"12 5", money, 0, "Neispravan"},
        {"1o0", money, 0, "Neispravan"},
        {"100 EUR", money, 0, "Neispravan"},
        {"-", money, 0, "Neispravan"},
    };
    for (const auto& each : cases) {
        const auto [value, fault] = typedAmount(each.text, each.places, each.hasShownPoint);
        EXPECT_EQ(value, each.value) << each.text;
        EXPECT_EQ(*each.fault ? fault.left(qstrlen(each.fault)) : fault, each.fault) << each.text;
    }
}

TEST(Typed, Dates)
{
    for (const char* text : {"05.03.2024.", "5. 3. 2024", "5/3/24", "05032024"})
        EXPECT_EQ(typedDate(text), QDate(2024, 3, 5)) << text;
    for (const char* none : {"5.3.24.12", "5.3.202", "5.3.0024", "31.2.2024", "5324", ""})
        EXPECT_FALSE(typedDate(none).isValid()) << none;
}

TEST(Typed, DatesWithTheirTime)
{
    const QDate day(2024, 3, 5);
    for (const char* text : {"05.03.2024 08:30:00", "5. 3. 2024. 8.30", "5/3/24 830", "050320240830"})
        EXPECT_EQ(typedDateTime(text), QDateTime(day, {8, 30})) << text;
    EXPECT_EQ(typedDateTime("5.3.24 22"), QDateTime(day, {22, 0}));
    EXPECT_EQ(typedDateTime("5. 3. 24"), day.startOfDay());
    for (const char* none : {"5.3.24 24:00", "5.3.24 8:3", "31.2.2024 8:30", "8:30", ""})
        EXPECT_FALSE(typedDateTime(none).isValid()) << none;
}
