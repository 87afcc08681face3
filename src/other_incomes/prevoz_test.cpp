// Who gets a commuting line, its amounts, and the run's return.
#include "prevoz.h"
#include "test_prevoz.h"
#include "testing/rows.h"
#include <gtest/gtest.h>

static void describeJanuaryRun(LD830& run)
{
    run.ok = "01";
    run.ovp = "110";
    run.godina = 2024;
    run.mesec = "01";
    run.brdok = 1;
    run.brdana = 20;
    run.neoporeziv = 4000;
    run.procporez = 10;
}

TEST(Prevoz, TheTaxFreeShareIsCappedByTheDocumentedCostAndTheTaxComesOnTop)
{
    const struct {
        double dana, cena, dokumentovano, drugde, zaisplatu, neoporezivo, porez;
    } cases[] = {{20, 165, 3300, 0, 3300, 3300, 0},      {22, 150, 3300, 0, 3000, 3000, 0},
                 {10, 290, 2900, 0, 2900, 2000, 100},    {10, 290, 1100, 0, 2900, 1100, 200},
                 {3, 33.5, 0, 0, 101, 0, 11.22},         {10, 110, 5000, 0, 1100, 1100, 0},
                 {10, 290, 2900, 2900, 2900, 1100, 200}, {10, 290, 2900, 5000, 2900, 0, 322.22}};
    LD830 run;
    describeJanuaryRun(run);
    for (const auto& each : cases) {
        LD840 line;
        line.brdana = each.dana;
        line.cena = each.cena;
        obracunajStavku(line, run, {});
        EXPECT_EQ(line.iznos, each.zaisplatu) << "a new line is documented";
        line.iznos = each.dokumentovano;
        obracunajStavku(line, run, {.neoporezivo = each.drugde});
        EXPECT_EQ(line.zaisplatu, each.zaisplatu);
        EXPECT_EQ(line.neoporeziv, each.neoporezivo) << each.zaisplatu;
        EXPECT_EQ(line.porez, each.porez) << each.zaisplatu;
    }
}

TEST(Prevoz, FormingTakesThoseWithARouteWhoWereEmployedInTheMonth)
{
    const CommutingFirm data;
    data.addWorker("0000005", "777", {}, {2024, 1, 5});
    data.addWorker("0000006", "001", {2024, 2, 1});
    Open<LD830> run(data);
    describeJanuaryRun(run);
    run.append();

    const QStringList notices = formirajPrevoz(data, run);
    ASSERT_EQ(notices.size(), 1);
    EXPECT_TRUE(notices[0].contains("nema datum dolaska"));
    Open<LD840> lines(data);
    QStringList formed;
    for (auto& line : stavkePrevoza(lines, run))
        formed << QString("%1: %2 x %3").arg(line.sifra).arg(line.brdana.toInt()).arg(double(line.cena));
    EXPECT_EQ(formed, QStringList({"0000001: 20 x 150", "0000002: 13 x 333", "0000005: 5 x 0"}));
    EXPECT_EQ(run.ukzaispl, 3000 + 4329);
    EXPECT_EQ(run.ukneopor, 3000 + 2600);
    EXPECT_EQ(run.ukporez, 192.11);

    run.brdana = 12; // put right afterwards
    EXPECT_EQ(preracunajPrevoz(data, run), QStringList());
    EXPECT_EQ(run.ukzaispl, 3000 + 12 * 333);
    EXPECT_EQ(run.ukneopor, 3000 + 3996);
}

TEST(Prevoz, TheReturnHasOnlyTheTaxedAndReplacesTheEarlierOne)
{
    const CommutingFirm data;
    Open<LD830> run(data);
    describeJanuaryRun(run);
    run.append();
    formirajPrevoz(data, run);
    formirajPrijavuPrevoza(data, run);
    Open<PPPPD10> headers(data);
    headers.take(run);
    headers.ovp.clear(); // that of the payroll run with the same numbers
    headers.brojpu = 2;
    headers.append();

    formirajPrijavuPrevoza(data, run);
    EXPECT_EQ(run.brojpu, 3);
    EXPECT_FALSE(headers.find("01", 1));
    EXPECT_EQ(headers.count(), 2);
    Open<PPPPD20> line(data);
    ASSERT_EQ(line.count(), 1);
    ASSERT_TRUE(line.find("01", 3));
    EXPECT_EQ(line.sifra, "0000002");
    EXPECT_EQ(line.osnpor, 1921.11);
    EXPECT_EQ(line.porez, 192.11);
}

TEST(Prevoz, AMonthInTwoHalvesPaysNobodyTwiceAndFreesNoMoreThanOne)
{
    const CommutingFirm data;
    data.addRoute("003", 420, 2);
    data.addWorker("0000005", "003", {2020, 1, 1});
    Open<LD830> run(data);
    describeJanuaryRun(run);
    run.brdana = 11;
    run.append();
    formirajPrevoz(data, run);
    run.leave();
    describeJanuaryRun(run);
    run.brdana = 11;
    run.brdok = 2;
    run.append();

    QStringList named;
    for (const QString& notice : formirajPrevoz(data, run))
        named << notice.section('\n', 1).simplified();
    EXPECT_EQ(named, QStringList({"0000001 : mesecna karta",
                                  "0000002 : tamo 11, ovde 11 dana, a radnih dana, sa praznicima, ima 13"}));
    EXPECT_EQ(rowsOf<LD840>(data, "brdok sifra zaisplatu neoporeziv"),
              QStringList({"1 0000001 3000 3000", "1 0000002 3663 3663", "1 0000005 4620 4000", "2 0000005 4620 -"}));

    EXPECT_EQ(zastareoPrevoz(data, run), QStringList());
    Open<LD840> lines(data);
    lines.find("01", "110", 2024, "01", 1, "0000005");
    lines.neoporeziv = 1000;
    lines.store();
    EXPECT_EQ(zastareoPrevoz(data, run).size(), 1);
    preracunajPrevoz(data, run);
    EXPECT_EQ(run.ukneopor, 3000);
}
