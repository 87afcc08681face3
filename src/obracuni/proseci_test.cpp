// Which runs count for averages.
#include "proseci.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"
#include <gtest/gtest.h>

TEST(Proseci, TakeFinalRunsOfTheMonthsBefore)
{
    const EmptyTables<LD210> data;
    add<LD210>(data,
               {
                   "ok=01 sifra=1 godina=2022 mesec=12 brdok=1 dok=K cas_rada=100 satnica=1",
                   "ok=01 sifra=1 godina=2023 mesec=01 brdok=1 dok=K cas_rada=100 satnica=200",
                   "ok=01 sifra=1 godina=2023 mesec=11 brdok=1 dok=K cas_rada=100 satnica=300 h_preko=20 bonus=600",
                   "ok=01 sifra=1 godina=2023 mesec=11 brdok=2 dok=A cas_rada=100 satnica=9999",
                   "ok=01 sifra=1 godina=2023 mesec=12 brdok=1 dok=K cas_rada=80 satnica=400",
                   "ok=01 sifra=1 godina=2024 mesec=01 brdok=1 dok=K cas_rada=100 satnica=500",
                   "ok=01 sifra=2 godina=2023 mesec=12 brdok=1 dok=K cas_rada=100 satnica=9999",
               });
    Open<LD210> lines(data);
    EXPECT_EQ(Prosek_12mes(lines, "01", 2024, "01", "1"), (20000 + 30600 + 32000) / 300.) << "January to December";
    EXPECT_EQ(Prosek_3mes(lines, "01", 2024, "02", "1"), (30600 + 32000 + 50000) / 300.) << "November to January";
    EXPECT_EQ(prosek(lines, "01", 2024, "01", "1", {2014, 7, 31}), (30600 + 32000) / 200.);
    EXPECT_EQ(Prosek_12mes(lines, "01", 2024, "01", "3"), 0);
}

TEST(Proseci, CountAMonthOnceByItsLastPayoutForWork)
{
    const EmptyTables<LD210> data;
    add<LD210>(data, {"ok=01 sifra=1 godina=2023 mesec=10 brdok=1 dok=K ovp=109 cas_rada=176",
                      "ok=01 sifra=1 godina=2023 mesec=10 brdok=2 dok=K cas_rada=176 satnica=600",
                      "ok=01 sifra=1 godina=2023 mesec=11 brdok=1 dok=K ovp=109 cas_rada=176",
                      "ok=01 sifra=1 godina=2023 mesec=12 brdok=1 dok=K cas_rada=96 satnica=600",
                      "ok=01 sifra=1 godina=2023 mesec=12 brdok=2 dok=K cas_rada=96 satnica=600 bonus=9600",
                      "ok=01 sifra=1 godina=2023 mesec=12 brdok=3 dok=K satnica=600"});
    Open<LD210> lines(data);
    const auto average = prosekRadnika(lines, "01", 2024, "01", "1", {2024, 2, 1});
    EXPECT_EQ(average.satnica, (176 * 600 + 96 * 700) / 272.);

    KAD120 worker;
    EXPECT_EQ(mesecaBezProseka(average, worker, {2024, 1, 1}, {2024, 2, 1}), 10);
    worker.datdoso = QDate(2023, 10, 20);
    EXPECT_EQ(mesecaBezProseka(average, worker, {2024, 1, 1}, {2024, 2, 1}), 1) << "not paid in November";
}

TEST(Proseci, SumUpTheEarlierRunsOfAMonth)
{
    const EmptyTables<LD210> data;
    add<LD210>(data, {"ok=01 sifra=1 godina=2024 mesec=03 brdok=1 neto=100 bruto2=150",
                      "ok=01 sifra=1 godina=2024 mesec=03 brdok=2 neto=200 bruto2=300",
                      "ok=01 sifra=1 godina=2024 mesec=03 brdok=3 neto=400 bruto2=600"});
    Open<LD210> lines(data);
    const RanijeIsplate earlier = tot_preth(lines, "01", 2024, "03", 3, "1");
    EXPECT_EQ(earlier.neto, 300);
    EXPECT_EQ(earlier.bruto2, 450);
}

TEST(Proseci, CountWhoIsEmployedOnTheDay)
{
    const EmptyTables<KAD120> data;
    add<KAD120>(data, {"ok=01 sifra=1", "ok=01 sifra=2 datotiso=2024-03-31", "ok=01 sifra=3 datotiso=2024-03-30",
                       "ok=01 sifra=4 datdoso=2024-04-01", "ok=02 sifra=5"});
    Open<KAD120> workers(data);
    EXPECT_EQ(Br_Radnika(workers, "01", {2024, 3, 31}), 2);
}
