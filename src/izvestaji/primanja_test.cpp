// Which payouts a certificate holds, and that it counts no advance twice.
#include "primanja.h"
#include "schema/maticni.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"
#include <gtest/gtest.h>

TEST(Primanja, APeriodHoldsEachPayoutWithItsOwnShare)
{
    const EmptyTables<KAD120, LD200, LD210> data;
    add<LD200>(data, {"ok=01 godina=2025 mesec=12 brdok=3 fond=1"});
    add<KAD120>(data, {"ok=01 sifra=1", "ok=01 sifra=2"});
    add<LD210>(data, {"ok=01 sifra=1 godina=2025 mesec=11 brdok=1 uk_zarada=1",
                      "ok=01 sifra=1 godina=2025 mesec=12 brdok=1 uk_zarada=40 neto=30",
                      "ok=01 sifra=1 godina=2025 mesec=12 brdok=2 uk_zarada=100 neto=70 akontacija=30",
                      "ok=01 sifra=1 godina=2025 mesec=12 brdok=3 uk_zarada=9",
                      "ok=01 sifra=1 godina=2026 mesec=01 brdok=1 uk_zarada=2",
                      "ok=01 sifra=1 godina=2026 mesec=02 brdok=1 uk_zarada=3",
                      "ok=01 sifra=2 godina=2026 mesec=01 brdok=1 uk_zarada=4",
                      "ok=02 sifra=1 godina=2026 mesec=01 brdok=1 uk_zarada=5"});
    const std::tuple<const char*, int, QList<double>> cases[] = {
        {"zgodina1=2025 zmesec1=12 zgodina2=2026 zmesec2=01", 2, {40, 60, 9, 2, 4}},
        {"zgodina1=2026 zgodina2=2026 zmesec2=02", 3, {2, 3, 4}},
        {"zgodina1=2025 zmesec1=12 zgodina2=2026", 1, {40, 60, 9}},
        {"zgodina1=2026 zmesec1=02 zgodina2=2025 zmesec2=12", -1, {}},
    };
    Work<PRIMANJA> rows;
    for (const auto& [entered, months, expected] : cases) {
        PeriodPrimanja period;
        fill(period, entered);
        primanjaSvih(data, "01", period, rows);
        QList<double> gross;
        for (auto& row : rows.rows())
            gross += row.deo_bruto;
        EXPECT_EQ(gross, expected) << entered;
        EXPECT_EQ(period.brmeseci(), months) << entered;
        primanjaRadnika(data, "01", "", period, rows);
        EXPECT_EQ(rows.count(), 0) << "nobody was chosen";
    }
}

TEST(Primanja, WhatTheFundPaysStandsByItselfUntilALaterPayoutTakesItIn)
{
    const EmptyTables<LD200, LD210> data;
    add<LD200>(data, {"ok=01 godina=2026 mesec=01 brdok=2 fond=1"});
    add<LD210>(data, {"ok=01 sifra=1 godina=2026 mesec=01 brdok=1 uk_zarada=40 neto=30",
                      "ok=01 sifra=1 godina=2026 mesec=01 brdok=2 uk_zarada=9 neto=7",
                      "ok=01 sifra=1 godina=2026 mesec=01 brdok=3 uk_zarada=100 neto=70 akontacija=30",
                      "ok=01 sifra=1 godina=2026 mesec=01 brdok=4 uk_zarada=119 neto=87 akontacija=77"});
    PeriodPrimanja period;
    fill(period, "zgodina1=2026 zgodina2=2026 zmesec2=01");
    Work<PRIMANJA> rows;
    primanjaRadnika(data, "01", "1", period, rows);
    EXPECT_EQ(textsOfRows(rows.again(), "deo_bruto deo_neto"), (QStringList{"40 30", "9 7", "60 40", "10 10"}));
}

TEST(Primanja, AMonthThatWasPaidOutLateCountsOnce)
{
    const EmptyTables<LD200, LD210> data;
    add<LD200>(data, {"ok=01 godina=2026 mesec=01 brdok=2 bezisplate=D"});
    add<LD210>(data, {"ok=01 sifra=1 godina=2026 mesec=01 brdok=1 uk_zarada=40 neto=30",
                      "ok=01 sifra=1 godina=2026 mesec=01 brdok=2 uk_zarada=100",
                      "ok=01 sifra=1 godina=2026 mesec=01 brdok=3 uk_zarada=100 neto=70"});
    PeriodPrimanja period;
    fill(period, "zgodina1=2026 zgodina2=2026 zmesec2=01");
    Work<PRIMANJA> rows;
    primanjaRadnika(data, "01", "1", period, rows);
    QList<double> grossAndNet;
    for (auto& row : rows.rows())
        grossAndNet << row.deo_bruto << row.deo_neto;
    EXPECT_EQ(grossAndNet, (QList<double>{40, 30, 60, 0, 0, 40}));
}
