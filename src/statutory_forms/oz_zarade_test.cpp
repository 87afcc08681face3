// Which payouts count as the earnings of a month, and the firm's averages from them.
#include "oz_zarade.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"

namespace
{

class OzEarnings : public testing::Test
{
protected:
    OzEarnings()
    {
        pay("godina=2025 mesec=11 brdok=1 dok=A",
            {"sifra=1 cas_rada=80 satnica=100 uk_zarada=9", "sifra=2 mog_sati=168"});
        pay("godina=2025 mesec=11 brdok=2 dok=K datdok=2025-12-05",
            {"sifra=1 mog_sati=160 cas_rada=150 satnica=100 izn_preko=600 izn_praz=400 minrad=50 h_preko=6 h_praznik=4 "
             "cas_uk=168 uk_zarada=18000 neto=13000",
             "sifra=2 mog_sati=100 cas_rada=100 satnica=200"});
        pay("godina=2025 mesec=12 brdok=1 dok=K",
            {"sifra=1 mog_sati=176 cas_rada=140 satnica=100 cas_uk=176 uk_zarada=19000"});
        pay("godina=2025 mesec=12 brdok=2 dok=K fond=1",
            {"sifra=1 cas_rada=8 satnica=1 uk_zarada=7", "sifra=2 minrad=9"});
        pay("godina=2025 mesec=12 brdok=3 dok=K bezisplate=D", {"sifra=1 cas_rada=176"});
        pay("godina=2026 mesec=01 brdok=1 dok=A", {"sifra=1 cas_rada=80 satnica=100"});
        pay("godina=2026 mesec=01 brdok=2 dok=K", {"sifra=1", "sifra=2 mog_sati=180 cas_rada=90 satnica=220"});
        pay("ok=02 godina=2025 mesec=12 brdok=1 dok=K", {"sifra=1 cas_rada=1 satnica=7"});
    }

    void pay(const QString& header, std::initializer_list<const char*> workers)
    {
        Open<LD200> run(data);
        fill(run, "ok=01 " + header);
        run.append();
        Open<LD210> line(data);
        for (const char* values : workers) {
            line.leave();
            line.take(run);
            fill(line, values);
            line.append();
        }
    }

    EmptyTables<LD200, LD210, KAD870, KAD880, KAD890> data;
};

} // namespace

TEST_F(OzEarnings, AMonthIsItsLastPayoutByTheEmployer)
{
    add<KAD870>(data, {"ok=01 sifra=1 godina=2019 mesec=05 bruto=1", "ok=01 sifra=2 godina=2019 mesec=05 bruto=2"});
    formOz7(data, "01", "1", {2025, "11"}, {2026, "01"});
    Open<KAD870> row(data);
    ASSERT_EQ(row.count(), 3);
    row.first();
    EXPECT_ROW("sifra=1 godina=2025 mesec=11 bruto=18000 casovi=168", row);
    row.next();
    EXPECT_ROW("sifra=1 godina=2025 mesec=12 bruto=19000 casovi=176", row);
    row.next();
    EXPECT_ROW("sifra=2 bruto=2", row);

    row.first();
    row.next();
    row.bruto = 20000;
    row.store();
    Work<OZ7> printed;
    printOz7(printed, data, "01", "1");
    EXPECT_EQ(textsOfRows(printed.again(), "BRUTO NETO DATDOK"), (QStringList{"18000 13000 2025-12-05", "20000 0 "}))
        << "what was typed is not of any run";

    formOz7(data, "01", "1", {2025, "12"}, {2025, "12"});
    EXPECT_EQ(row.count(), 2);
}

TEST_F(OzEarnings, AveragesAreThoseOfTheWorkersMonthsWithEarnings)
{
    formOz8(data, "01", {2020, "01"}, {2020, "02"}, {2026, "01"});
    Open<KAD880> row(data);
    row.first();
    EXPECT_ROW("brradnika=0 prmogsati=0 przarada=0 przarada3=39600", row);

    formOz8(data, "01", {2025, "11"}, {2025, "12"}, {2026, "01"});
    ASSERT_EQ(row.count(), 1);
    row.first();
    EXPECT_ROW("godina=2026 mesec=01 mesec1=11 mesec2=12 bruto=50050 casovi=400 ukmogsati=504 brradnika=3 "
               "prmogsati=168 przarada=21021 bruto2=19800 casovi2=90 ukmogsati3=180 brradnika3=1",
               row);
}

TEST_F(OzEarnings, ALaterAdjustmentLooksAtTheMonthBefore)
{
    formOz9(data, "01", {2026, "01"});
    formOz9(data, "01", {2026, "10"});
    Open<KAD890> row(data);
    row.first();
    EXPECT_ROW("godina1=2025 mesec1=12 godina2=2025 mesec2=12 bruto=14000 przarada=17600", row);
    row.next();
    EXPECT_ROW("godina1=2026 mesec1=09 mesec2=09", row);
}
