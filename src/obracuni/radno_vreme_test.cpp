// Hours at night and at the weekend.
#include "radno_vreme.h"
#include <gtest/gtest.h>

/// "day hh:mm", counted from the first of March 2024, a Friday. Its Sunday the 31st has only 23 hours in Belgrade.
static QDateTime inMarch(const QString& text)
{
    return {QDate(2024, 2, 29).addDays(text.section(' ', 0, 0).toInt()), QTime::fromString(text.right(5))};
}

TEST(RadnoVreme, CountsHoursAtNightAndAtTheWeekend)
{
    const NocIVikend usual{"22:00", "06:00", "06:00", "22:00", 7, 1}, odd{"00:00", "06:00", "00:00", "24:00", 2, 1};
    const struct {
        const NocIVikend& firm;
        const char *from, *to;
        double night, weekend;
    } cases[] = {
        {usual, "4 20:00", "5 08:00", 8, 0},   {usual, "4 23:00", "5 02:30", 3.5, 0},
        {usual, "4 08:00", "4 16:00", 0, 0},   {usual, "4 00:00", "4 08:00", 6, 0},
        {usual, "4 02:00", "5 02:00", 8, 0},   {usual, "1 20:00", "2 09:00", 8, 0},
        {usual, "2 05:00", "2 07:00", 1, 1},   {usual, "3 20:00", "3 23:00", 1, 2},
        {usual, "30 22:00", "31 06:00", 8, 8}, {usual, "31 22:00", "32 06:00", 8, 0},
        {odd, "2 22:00", "3 06:00", 6, 0},     {odd, "4 05:00", "4 09:00", 1, 0},
    };
    QStringList notices;
    for (const auto& [firm, from, to, night, weekend] : cases) {
        EXPECT_EQ(nocnirad(inMarch(from), inMarch(to), firm, notices), night * 3600) << from;
        EXPECT_EQ(RadVikend(inMarch(from), inMarch(to), firm), weekend * 3600) << from;
    }
    EXPECT_EQ(notices, QStringList());

    const QDateTime saturday = inMarch("2 08:00"), tooLate = saturday.addSecs(86401);
    EXPECT_EQ(nocnirad(saturday, tooLate, usual, notices), 0);
    EXPECT_EQ(notices, QStringList{"radno vreme duze od 24h"});
    EXPECT_EQ(RadVikend(saturday, tooLate, usual), 86401);
}
