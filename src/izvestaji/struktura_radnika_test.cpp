// Length of service, and the borders of the classes of service and age.
#include "radni_staz.h"
#include "schema/maticni.h"
#include "struktura_radnika.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"
#include <gtest/gtest.h>

TEST(RadniStaz, IsToldInWords)
{
    const std::tuple<const char*, QDate, const char*> cases[] = {
        {"datdoso=2007-03-15 dosogod=2 dosomes=11 dosodan=20", {2022, 1, 10}, "17 godina 9 meseci i 16 dana."},
        {"datdoso=2026-03-01 dosodan=2", {2026, 3, 30}, "0 godine 1 mesec i 1 dan."},
        {"datdoso=2025-01-31", {2026, 3, 1}, "1 godinu 1 mesec i 1 dan."},
        {"datdoso=2000-01-10 datotiso=2021-03-12", {2026, 3, 1}, "21 godina 2 meseca i 2 dana."},
    };
    for (const auto& [values, day, words] : cases) {
        KAD120 worker;
        fill(worker, values);
        EXPECT_EQ(stazRecima(ukupanStaz(worker, day)).simplified(), words);
    }
}

TEST(StrukturaRadnika, CountsThoseEmployedOnTheDayInTheirClasses)
{
    const EmptyTables<KAD120> data;
    const QDate day(2026, 6, 15);
    add<KAD120>(data, {"ok=01 sifra=1 ss=4 pol=m datr=2005-06-16 datdoso=2016-06-17",
                       "ok=01 sifra=2 ss=4 pol=Z datr=2005-06-15 datdoso=2016-06-15 datotiso=2026-06-15",
                       "ok=01 sifra=3 ss=7 pol=Z datr=1951-06-16", "ok=01 sifra=4 ss=9 datdoso=2026-06-15",
                       "ok=01 sifra=5 ss=4 datr=2030-01-01 datdoso=2000-01-01 dosogod=3",
                       "ok=01 sifra=6 ss=4 datotiso=2026-06-14", "ok=01 sifra=7 ss=4 datdoso=2026-06-16",
                       "ok=02 sifra=1 ss=4"});
    KvalifikacionaStruktura levels(data, "01", day);
    levels.find("4");
    EXPECT_ROW("do10=1 do20=1 do30=1 preko30=0 svega=3 procenat=75", levels);
    levels.find("7");
    EXPECT_ROW("preko30=1 procenat=25", levels);

    StarosnaStruktura first(data, "01", day, StarosnaStruktura::byDecades);
    StarosnaStruktura second(data, "01", day, StarosnaStruktura::ofStatistics);
    EXPECT_EQ(first.unborn, QStringList{"5"});
    const std::tuple<StarosnaStruktura&, int, const char*> classes[] = {{first, 1, "polm=1 polu=1 procm=25"},
                                                                        {first, 2, "polz=1 polu=1"},
                                                                        {first, 7, "polz=1 pol0=1 proc0=25 procu=50"},
                                                                        {second, 2, "polu=2"},
                                                                        {second, 7, "polu=1"},
                                                                        {second, 8, "polu=1"}};
    for (const auto& [scale, place, expected] : classes) {
        scale.find(place);
        EXPECT_ROW(expected, scale);
    }

    KvalifikacionaStruktura nobody(data, "03", day);
    nobody.first();
    EXPECT_ROW("svega=0 procenat=0", nobody);
}
