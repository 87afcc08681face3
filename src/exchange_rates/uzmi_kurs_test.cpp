// Which rate a day gets.
#include "schema/exchange_rates.h"
#include "testing/empty_tables.h"
#include "uzmi_kurs.h"
#include <gtest/gtest.h>

static void addRate(KURS110& rates, const char* valuta, QDate day, double kurs, int vaziza)
{
    rates.leave();
    rates.sifvalute = valuta;
    rates.datum = day;
    rates.kurs = kurs;
    rates.kupovni = kurs - 1;
    rates.prodajni = kurs + 1;
    rates.vaziza = vaziza;
    rates.append();
}

TEST(UzmiKurs, TakesTheLatestRateUpToTheDay)
{
    const EmptyTables<KURS110> data;
    Open<KURS110> rates(data);
    addRate(rates, "EUR", {2024, 3, 1}, 117.2, 1);
    addRate(rates, "HUF", {2024, 3, 1}, 760.5, 100);
    addRate(rates, "HUF", {2024, 3, 5}, 770.5, 100);
    addRate(rates, "USD", {2024, 3, 1}, 108, 0);

    const auto middle = [&](const char* valuta, QDate day) { return findKurs(rates, valuta, Kurs::srednji, day); };
    EXPECT_EQ(middle("HUF", {2024, 3, 1}), 7.605);
    EXPECT_EQ(middle("HUF", {2024, 3, 4}), 7.605);
    EXPECT_EQ(middle("HUF", {2024, 3, 9}), 7.705);
    EXPECT_EQ(middle("HUF", {2024, 2, 29}), std::nullopt) << "the next key is a rate of another currency";
    EXPECT_EQ(middle("USD", {2024, 3, 1}), std::nullopt) << "for no unit at all";
    EXPECT_EQ(middle("", {2024, 3, 1}), std::nullopt);
    EXPECT_EQ(findKurs(rates, "EUR", Kurs::kupovni, {2024, 3, 1}), 116.2);
    EXPECT_EQ(findKurs(rates, "EUR", Kurs::prodajni, {2024, 3, 1}), 118.2);
    EXPECT_EQ(Uzmi_kurs(rates), 117.2);
    EXPECT_EQ(Uzmi_kurs(rates, "USD"), 1);
}
