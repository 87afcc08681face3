// Years of service by the calendar.
#include "schema/maticni.h"
#include "staz.h"
#include "testing/rows.h"
#include <gtest/gtest.h>

static QString text(const Staz& staz)
{
    return QString("%1-%2-%3").arg(staz.godina).arg(staz.meseci).arg(staz.dana);
}

TEST(Staz, CountsBetweenTwoDaysByTheCalendar)
{
    const struct {
        QDate start, end;
        const char* expected;
    } cases[] = {
        {{2020, 5, 15}, {2024, 3, 10}, "3-9-24"},
        {{2019, 3, 20}, {2024, 3, 10}, "4-11-19"},
        {{2019, 3, 5}, {2024, 3, 10}, "5-0-5"},
        {{2024, 1, 1}, {2024, 1, 31}, "0-0-30"},
        {{2024, 1, 1}, {2024, 1, 1}, "0-0-0"},
        {{2023, 1, 31}, {2023, 3, 1}, "0-1--2"},
        {{}, {2024, 3, 1}, "0-0-0"},
        {{2024, 3, 2}, {2024, 3, 1}, "0-0-0"},
    };
    for (const auto& [start, end, expected] : cases)
        EXPECT_EQ(text(RazlikaDatuma(start, end)), expected) << start.toString().toStdString();
}

TEST(Staz, SubtractsAndAddsInMonthsOf30Days)
{
    QStringList notices;
    EXPECT_EQ(text(RazlikaDatuma2(5, 10, 2, 20, "0000001", notices)), "0-2-20");
    EXPECT_EQ(text(RadniStaz({10, 11, 25}, {3, 2, 10})), "14-2-5");
    EXPECT_TRUE(notices.isEmpty());

    RazlikaDatuma2(5, 31, 2, 20, "0000001", notices);
    RazlikaDatuma2(2, 10, 5, 20, "0000001", notices);
    EXPECT_EQ(notices, (QStringList{"RazlikaDatuma2: Parametar dd1 nije u redu 0000001",
                                    "RazlikaDatuma2: Parametar mm2 > mm1 niju u redu 0000001"}));
}

TEST(Staz, RaisesPayByWholeYears)
{
    KAD120 worker;
    fill(worker, "datdoso=2020-05-15 dosogod=10 dosomes=2 dosodan=6 dosogodf=1");
    EXPECT_EQ(godineStaza(worker, 1, {2024, 3, 10}), 14);
    EXPECT_EQ(godineStaza(worker, 2, {2024, 3, 10}), 4);
    worker.datdoso.clear();
    EXPECT_EQ(godineStaza(worker, 1, {2024, 3, 10}), 10) << "without a joining date only earlier service counts";
}
