// What a worker's line takes from the register.
#include "linija_radnika.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "sifarnici.h"
#include "testing/rows.h"
#include <gtest/gtest.h>

namespace
{

Sifarnici lists()
{
    Sifarnici lists;
    lists.no = "2";
    lists.sifplac["1101000"].vpd = "Z01";
    lists.sifplac["1109000"].vpd = "Z09";
    lists.dazbine["Z01"] = {{.sifdop = "01", .tip = "P", .nateret = "Z"}, {.sifdop = "02", .tip = "D", .nateret = "Z"}};
    lists.stope["01"] = {{QDate(2024, 1, 1), 10, 0}};
    lists.stope["02"] = {{QDate(2024, 1, 1), 19.9, 0}};
    lists.praznici = {QDate(2024, 3, 8)};
    return lists;
}

struct LineCase {
    const char* what;
    const char* worker;
    const char* run;
    const char* line;
    double prosek = 0;
};

} // namespace

// March 2024 has 21 working days, 168 hours. The holiday of the test falls on a Friday.
TEST(WorkersLine, FollowsTheRegister)
{
    const LineCase cases[] = {
        {"the whole month", "", "",
         "dan_prvi=2024-03-01 dan_posl=2024-03-31 dan_broj=31 brdana=31 mog_sati=168 "
         "cas_rada=160 h_praznik0=8 cas_nak_p=8 br_dan_to=20 godmr=4 sifplac=101000 vpd=Z01 katalog=1"},
        {"came on the 15th", "datdoso=2024-03-15", "",
         "dan_prvi=2024-03-15 dan_broj=17 mog_sati=168 cas_rada=88 h_praznik0=0 godmr=0"},
        {"left on the 10th", "datotiso=2024-03-10", "", "dan_posl=2024-03-10 dan_broj=10 cas_rada=40 h_praznik0=8"},
        {"no joining date: only what he brought along counts", "datdoso= dosogodf=3 dosomesf=11 dosodanf=29", "",
         "dan_prvi=2024-03-01 dan_broj=31 godmr=3"},
        {"service of the whole working life", "dosogod=10 dosogodf=1", "tip_mr=1", "godmr=14"},
        {"half of full time", "skraceno=1 proc_rsati=50 grdopskr=2", "",
         "mog_sati=168 cas_rada=80 h_praznik0=4 proc_rsati=50 grdopskr=2"},

        {"gross by coefficient", "no=1 koef=2.5", "vrboda=40000", "satnica=595.2381 koef=2.5"},
        {"gross per hour, the firm's own method", "no= satnica=500 koef=2.5", "", "no=2 satnica=500 koef=0"},
        {"gross per month without the meals and the bonus in it", "no=3 iznosplate=100000 sa_to=1 sa_regres=1",
         "top_dan=100 reg=3000", "satnica=565.4762 dp_topli=2000 dp_regres=3000"},
        {"as many meals taken out as are paid", "no=3 iznosplate=100000 sa_to=1 rv=2", "top_dan=100",
         "cas_rada=165 satnica=569.186 dp_topli=2100"},
        {"a bonus of his own", "no=3 iznosplate=100000 sa_regres=1 regres_pos=5000", "reg=3000",
         "satnica=565.4762 dp_regres=5000"},
        {"net by coefficient", "no=4 koef=2", "vrboda=25000", "satnica=403.3354 koef=2"},
        {"net per hour", "no=5 satnica=300", "", "satnica=406.7319"},
        {"net per month", "no=6 iznosplate=50000 sa_to=1", "top_dan=100", "satnica=391.4306"},
        {"no such method", "no=9", "", "satnica=0 satnica3m=0 ug_zarada=0"},
        {"a schedule without hours", "no=3 iznosplate=100000 rv=0", "", "mog_sati=0 satnica=0 cas_rada=0"},

        {"part of the pay", "no=2 satnica=500", "deoplate=50", "satnica=250 satnica3m=300 ug_zarada=42000", 600},
        {"no average yet", "no=2 satnica=500", "deoplate=50", "satnica3m=250"},
        {"an entrepreneur, who sets his own wage", "vprim=03 no=2 satnica=500", "", "satnica3m=500 godmr=0", 600},
        {"without payout, contributions on the floor", "no=2 satnica=500 dod_pio=100", "bezisplate=D deoplate=50",
         "sifplac=109000 ovp=109 ola=00 ben=0 vpd=Z09 satnica=0 satnica3m=0 ug_zarada=15000 osn_zarada=0 dod_pio=0",
         600},
        {"additional pension insurance", "dod_pio=100", "", "dod_pio=100"},
        {"none of it in an advance", "dod_pio=100", "dok=A", "dod_pio=0"},
    };
    for (const LineCase& each : cases) {
        SCOPED_TRACE(each.what);
        KAD120 worker;
        fill(worker,
             "ok=01 sifra=0000001 datdoso=2020-03-15 katalog=1 sifplac=101000 ovp=101 ola=00 ben=0 vpd=Z01 rv=1");
        fill(worker, each.worker);
        LD200 run;
        fill(run, "ok=01 godina=2024 mesec=03 brdok=1 dok=K katalog=1 dat_nast=2024-04-01 tip_mr=2 deoplate=100 "
                  "dop_donji=30000 dop_gornji=500000 por_oslob=25000");
        fill(run, each.run);
        LD210 line;
        prepareLine(line, worker, run, lists(), each.prosek);
        EXPECT_ROW(each.line, line);
    }
}

TEST(WorkersLine, IsMadeOnlyForTheMonthsOfHisEmployment)
{
    LD200 run;
    fill(run, "godina=2024 mesec=03");
    const auto isEmployed = [&](const char* dates) {
        KAD120 worker;
        fill(worker, dates);
        return !periodRada(worker, run).isEmpty();
    };
    EXPECT_TRUE(isEmployed("datdoso=2024-03-31"));
    EXPECT_FALSE(isEmployed("datdoso=2024-04-01"));
    EXPECT_TRUE(isEmployed("datotiso=2024-03-01"));
    EXPECT_FALSE(isEmployed("datotiso=2024-02-29"));
}

TEST(WorkersLine, NeedsARegisterInOrder)
{
    const std::pair<const char*, const char*> cases[] = {
        {"vprim=10 penz_zdr=0", "vprim=10 penz_zdr=2"},
        {"vprim=10 penz_zdr=1", "penz_zdr=1"},
        {"vprim=01 penz_zdr=0", "penz_zdr=0"},
        {"skraceno=0 proc_rsati=50 grdopskr=2", "proc_rsati=0 grdopskr=0"},
        {"skraceno=1 proc_rsati=50 grdopskr=2", "proc_rsati=50 grdopskr=2"},
    };
    for (const auto& [before, after] : cases) {
        KAD120 worker;
        fill(worker, before);
        correct(worker);
        EXPECT_ROW(after, worker);
        EXPECT_FALSE(correct(worker)) << "nothing is left to do";
    }
}
