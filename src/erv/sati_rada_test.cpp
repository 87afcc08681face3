// How intervals are split and summed. The 4th of March 2024 is a Monday.
#include "sati_rada.h"
#include "test_intervals.h"
#include "testing/empty_tables.h"
#include <gtest/gtest.h>

namespace
{

const QDate monday(2024, 3, 4), sunday(2024, 3, 10);

QStringList hoursIn(Work<IZVESTAJ>& rows)
{
    QStringList all;
    for (auto& row : rows.rows())
        all << QString("%1: %2 %3 %4").arg(row.sifra).arg(double(row.h)).arg(double(row.nr)).arg(double(row.vr));
    return all;
}

} // namespace

TEST(SatiRada, SecondsFallIntoParts)
{
    const std::pair<int, QList<int>> cases[] = {
        {86399, {0, 23, 59, 59}}, {90061, {1, 1, 1, 1}}, {-3700, {0, -1, -1, -40}}};
    for (const auto& [seconds, parts] : cases)
        for (int part = 0; part < 4; ++part)
            EXPECT_EQ(vrati_vreme(seconds, DeoVremena(part)), parts[part]) << seconds;
}

TEST(SatiRada, TheFundCountsMondayToFriday)
{
    EXPECT_EQ(fondPerioda(monday, sunday), 40);
    EXPECT_EQ(fondPerioda(sunday.addDays(-1), sunday.addDays(-1)), 0);
}

TEST(SatiRada, TheCardSplitsWhatBeginsInThePeriod)
{
    EmptyTables<ERV010, ERV900> data;
    setNightAndWeekend(data);
    addInterval(data, "1", "9.3.2024 22:00", "10.3.2024 6:00");
    addInterval(data, "1", "3.3.2024 22:00", "4.3.2024 6:00");
    addInterval(data, "1", "4.3.2024 8:00", "5.3.2024 9:00");
    addInterval(data, "1", "6.3.2024 20:00", "7.3.2024 4:00");
    addInterval(data, "1", "7.3.2024 16:00", "7.3.2024 0:00");
    addInterval(data, "1", "8.3.2024 8:00", "");
    addInterval(data, "1", "10.3.2024 23:00", "11.3.2024 1:00");
    addInterval(data, "1", "11.3.2024 8:00", "11.3.2024 9:00");
    addInterval(data, "2", "5.3.2024 8:00", "5.3.2024 9:00");

    SatiRada sati(data, "01");
    Work<IZVESTAJ> card;
    sati.kartica("1", monday, sunday, card);
    EXPECT_EQ(hoursIn(card), QStringList({"1: 25 0 0", "1: 8 6 0", "1: 0 0 0", "1: 0 0 0", "1: 8 0 8", "1: 2 2 0"}));
    EXPECT_EQ(sati.notices,
              QStringList({"radno vreme duze od 24h",
                           "Odlazak je pre dolaska, pa nema sati. Ispravite ga u arhivi!\n1 07.03.2024 16:00:00"}));
}

TEST(SatiRada, TheListRoundsOncePerWorkerAndAFirmWithoutParametersHasNoNight)
{
    EmptyTables<ERV010, ERV900> data;
    for (const QString day : {"5.3.2024", "6.3.2024", "9.3.2024"})
        addInterval(data, "2", day + " 23:00", day + " 23:20");
    addInterval(data, "1", "7.3.2024 8:00", "7.3.2024 16:00");
    addInterval(data, "3", "7.3.2024 8:00:00", "7.3.2024 8:00:17");
    addInterval(data, "1", "7.3.2024 8:00", "7.3.2024 16:00", "02");

    Work<IZVESTAJ> list;
    SatiRada(data, "01").poRadnicima(monday, sunday, list);
    EXPECT_EQ(hoursIn(list), QStringList({"1: 8 0 0", "2: 1 0 0"}));
}
