// Counters, the stock, discounts, and the card of an article.
#include "brojaci.h"
#include "kartica_artikla.h"
#include "libs/session/nova_sifra.h"
#include "rabat.h"
#include "rezervacije.h"
#include "schema/einvoice.h"
#include "schema/fin.h"
#include "schema/lek.h"
#include "testing/empty_tables.h"
#include "testing/refusal.h"
#include "testing/rows.h"
#include "testing/test_process.h"

namespace
{

class Roba : public testing::Test
{
protected:
    Roba()
    {
        add<ROB130>("VP KOD TIP REZERVISE", {{1, 0},
                                             {2, 3},
                                             {11, 0, "", true},
                                             {12, 3},
                                             {18, 2},
                                             {21, 1, "", true},
                                             {29, 1, "", true},
                                             {31, 0},
                                             {40, 2},
                                             {41, 1, "", true},
                                             {81, 0, "K"},
                                             {88, 1, "", true},
                                             {89, 1, "", true},
                                             {91, 1, "", true}});
    }

    /// Rows of the test's firm, unit and article, unless they say otherwise.
    template <class Type> void add(const QString& names, const QList<QVariantList>& rows)
    {
        Open<Type> table(data);
        ROB530 key;
        key.ok = article.ok;
        key.org = article.org;
        key.sifra = article.sifra;
        for (const auto& values : rows) {
            table.blank();
            table.take(key);
            setFields(table, names, values);
            table.append();
        }
    }

    /// These fields of each row.
    static QStringList rowsOf(AnyTable&& table, const QString& names)
    {
        QStringList rows = textsOfRows(std::move(table), names);
        for (QString& row : rows)
            row = row.trimmed();
        return rows;
    }
    static QDate day(int day) { return {2026, 3, day}; }

    EmptyTables<ROB020, ROB030, ROB050, ROB060, ROB120, ROB130, ROB230, ROB420, ROB430, ROB510, ROB520, ROB530, ROB710,
                ROB720, NAR020, NAR030, TERMINAL, MR230, PDV230, SAS610, RAB120, F110, OS620, AMB510, AMB520>
        data;
    const ArtikalURj article{"01", "001", "1000001"};
};

} // namespace

TEST_F(Roba, EachCounterCountsByItselfAndGivesNothingWhileHeld)
{
    EXPECT_EQ(BROJAC_BRDOK(data, "01", "001", 21), 0);
    EXPECT_EQ(VAL_BRDOK(data, "01", "001", 21), 1);
    EXPECT_EQ(VAL_BRDOK(data, "01", "001", 21), 2);
    EXPECT_EQ(VAL_BRDOK(data, "01", "001", 2), 1);
    EXPECT_EQ(VAL_BRDOK_MR(data, "01", "001", 21), 1);
    EXPECT_EQ(VALDOK_BRDOK(data, "01", "001", ""), 1);
    EXPECT_EQ(VALDOK_BRDOK(data, "01", "004", "   "), 1);
    EXPECT_EQ(VALDOK_BRDOK(data, "01", "001", "   "), 2);

    Open<ROB230> other(data);
    ASSERT_TRUE(other.find("01", "001", 21) && other.lock());
    EXPECT_EQ(VAL_BRDOK(data, "01", "001", 21), 0);
    other.unlock();
    EXPECT_EQ(VAL_BRDOK(data, "01", "001", 21), 3);
}

TEST_F(Roba, TwoWorkstationsShareOneNewCounter)
{
    const auto take = [&](TestProcess&) {
        for (int i = 0; i < 25; ++i)
            ASSERT_GT(VAL_BRDOK(data, "01", "001", 21), 0);
    };
    {
        TestProcess one(take), other(take);
    }
    EXPECT_EQ(rowsOf(Open<ROB230>(data), "BRDOK"), QStringList{"50"});
}

TEST_F(Roba, CountersAreSetToTheLastDocument)
{
    add<ROB020>("VP BRDOK", {{21, 7}, {21, 9}, {22, 30}});
    RobniDokument free{"01", "001", 21, 8}, taken{"01", "001", 21, 7};
    PROV_BRDOK<ROB020>(data, free);
    EXPECT_EQ(free.brdok, 8);
    EXPECT_EQ(PROV_BRDOK<ROB020>(data, taken).text, "Postavljen na broj: 9");
    EXPECT_EQ(taken.brdok, 10);
    EXPECT_EQ(SetRobBrojac2(data, "01", "001").text, "Postavljen na broj: 0");
    EXPECT_EQ(SetRobBrojac2(data, "01", "001").text, "");

    add<ROB050>("VP BRDOK ORG1 BRDOK1", {{41, 3, "002", 12}, {41, 4, "003", 50}});
    add<ROB710>("ORG VP BRDOK", {{"001", 41, 6}, {"002", 31, 11}});
    EXPECT_EQ(SetRobBrojacIntOtp(data, "01", "001", 41).text, "Postavljen brojac na: 6");
    EXPECT_EQ(SetRobBrojacIntPri(data, "01", "003", 31).text, "Postavljen brojac na: 50");
    EXPECT_EQ(SetRobBrojacIntPrenos(data, "01", "001", 41, "002", 31).text,
              "Postavljeni na brojeve: \n6   za VP 41\n12   za VP 31");
    EXPECT_EQ(VAL_BRDOK(data, "01", "002", 31), 13);
}

TEST_F(Roba, LineNumbersAndCodesFollowTheHighestOfTheirOwn)
{
    add<ROB030>("BRDOK RBR", {{9, 1}, {9, 2}, {9, 5}, {10, 8}});
    Open<ROB030> line(data);
    line.first();
    line.takeNextNumber(line.rob030, line.rbr);
    EXPECT_EQ(line.rbr.toInt(), 6);

    add<F110>("SIFRA", {{"1200001"}, {"1200002"}, {"1300007"}});
    Open<F110> partner(data);
    const auto next = [&](const char* prefix) {
        return novaSifra(partner, partner.rangeOf({KeyValue("01")}), partner.sifra, prefix, Numeracija::prviNajveci);
    };
    EXPECT_EQ(next("12"), "1200003");
    EXPECT_EQ(next("11"), "1100001");
    add<F110>("SIFRA", {{"12A0001"}, {"ab00001"}});
    EXPECT_EQ(next("12") + ' ' + next(""), "1200003 1300008");
}

TEST_F(Roba, UnpostingTakesEachKindOutOfItsOwnSide)
{
    add<ROB530>("ULKOL IZKOL ULVR IZVR", {{100, 50, 1000, 500}});
    const std::pair<int, const char*> cases[] = {{11, "90 50 800 500"},
                                                 {12, "100 50 1000 500"},
                                                 {21, "100 40 1000 300"},
                                                 {18, "100 50 1000 500"},
                                                 {81, "100 50 800 500"}};
    for (const auto& [vp, stock] : cases) {
        add<ROB510>("VP VD NALOG VRZ STATUS", {{vp, "100", 4, 200, "2"}});
        add<ROB520>("VP KOL VRS STATUS", {{vp, 10, 200, "2"}});
        BRISROB(data, {"01", "001", vp});
        EXPECT_EQ(rowsOf(Open<ROB530>(data), "ULKOL IZKOL ULVR IZVR"), QStringList{stock}) << vp;
    }
    EXPECT_EQ(rowsOf(Open<ROB520>(data), "KOL VRS SIFRA STATUS"), QStringList(5, "0 0"));
    EXPECT_EQ(rowsOf(Open<ROB510>(data), "NALOG VRZ VD STATUS"), QStringList(5, "0 0"));
    PROSCENA(data, article);
    EXPECT_EQ(SRANJECENA(data, article), 6);
    EXPECT_EQ(V_KOL(data, article, 50), "");
    EXPECT_EQ(V_KOL(data, article, 51), "NA ZALIHAMA IMATE SAMO :     50.0000");

    add<ROB520>("VP KOL STATUS", {{77, 10, "2"}, {1, 50, "2"}});
    EXPECT_EQ(refusalOf([&] { BRISROB(data, {"01", "001", 77}); }), "Nepoznata vrsta dokumenta: 77");
    BRISROB(data, {"01", "001", 1});
    PROSCENA(data, article);
    EXPECT_EQ(SRANJECENA(data, article), 0);
}

TEST_F(Roba, PackagingAndAssetsGoWithTheirDocumentOnly)
{
    add<AMB510>("BRDOK", {{1}, {2}});
    add<AMB520>("BRDOK", {{1}, {1}});
    add<OS620>("BRDOK", {{1}, {2}});
    BRISAMB(data, {"01", "001", 0, 1});
    BRISOS(data, {"01", "001", 0, 2});
    EXPECT_EQ(rowsOf(Open<AMB510>(data), "BRDOK") + rowsOf(Open<AMB520>(data), "BRDOK") +
                  rowsOf(Open<OS620>(data), "BRDOK"),
              (QStringList{"2", "1"}));
}

TEST_F(Roba, APriceChangeIsWrittenOnceAndOnlyWhenItIsWorthAPara)
{
    const AutoNivelacija change{{"01", "001", 81, 1}, "", day(1)};
    AUTONIV1(data, change, 5, 11, 3);
    AUTONIV1(data, change, 7, 11, 3);
    EXPECT_EQ(rowsOf(Open<ROB510>(data), "VRZ VP1 BRNIVEL STATUS"), QStringList{"7 11 3 2"});
    AUTONIV2(data, change, {1, "1", 2, 10.002, 10});
    AUTONIV2(data, change, {2, "1", 3, 10.002, 10});
    AUTONIV2(data, change, {3, "1", 3, 5, 0});
    EXPECT_EQ(rowsOf(Open<ROB520>(data), "RBR VRS RC"), (QStringList{"2 0.006 0.02", "3 15 0"}));
}

TEST_F(Roba, ReservationsFollowTheItem)
{
    const std::tuple<int, double, double, double> steps[] = {
        {21, 8, 5, 3}, {21, 0, 8, -5}, {11, 2, 0, -7}, {18, 9, 0, -7}};
    for (const auto& [vp, now, before, reserved] : steps) {
        REZERVISI(data, article, vp, now, before);
        EXPECT_EQ(REZERVISANO(data, article, "N"), reserved) << vp;
    }
    EXPECT_EQ(REZERVISANO(data, article, "D"), 0);
}

TEST_F(Roba, Discounts)
{
    add<ROB120>("SIFRA RABAT RABATC RABAT_AKC AKCIJAOD AKCIJADO STOPRABAT",
                {{"a", 1, 8, 5, day(10), day(20)}, {"stop", 1, 8, 0, QDate(), QDate(), "D"}});
    add<F110>("SIFRA RABAT KATEGORIJA", {{"A", 0, "A"}, {"C", 3, "C"}, {"K", 0, "K"}, {"special", 3}});
    add<RAB120>("KOM SIFRA RABAT", {{"special", "a", 4}});
    const struct {
        ProdajaArtikla sale;
        QList<double> firstAddedCompeting;
    } cases[] = {
        {{"01", "A", "a", day(9)}, {1, 1, 1}},          {{"01", "C", "a", day(21)}, {3, 8, 8}},
        {{"01", "K", "a", day(9)}, {1, 0, 0}},          {{"01", "special", "a", day(9)}, {4, 4, 4}},
        {{"01", "special", "a", day(20)}, {5, 9, 5}},   {{"01", "C", "stop", day(9)}, {0, 0, 0}},
        {{"01", "C", "stop", day(9), true}, {3, 8, 8}}, {{"01", "C", "none", day(9)}, {3, 3, 3}},
    };
    for (const auto& [sale, expected] : cases)
        EXPECT_EQ((QList{ZEMIRABAT(data, sale), ZEMIRAB(data, sale, false), ZEMIRAB(data, sale, true)}), expected)
            << qPrintable(sale.kom + ' ' + sale.sifra);
}

TEST_F(Roba, TheCardRunsByDateAndTotalsByKind)
{
    add<ROB520>("VP DATDOK KOL VRS STATUS", {{21, day(5), 12, 120, "2"},
                                             {1, day(1), 10, 100, "2"},
                                             {2, day(2), 2, 20, "2"},
                                             {81, day(3), 8, 16, "2"},
                                             {18, day(6), 4, 24, "2"},
                                             {31, day(6), 5, 50, "2"},
                                             {40, day(7), 1, 10, "2"},
                                             {77, day(8), 2, 20, "2"},
                                             {11, day(9), 99, 99, ""}});
    add<ROB510>("VP NALOG", {{1, 123456}});
    Work<KARTICA_KB> card;
    ZbirArtikla head;
    EXPECT_FALSE(karticaArtikla(card, head, data, article, true)) << "there is no stock";
    EXPECT_EQ(rowsOf(card.again(), "VP ULKOL IZKOL SALDO SALDOVRD PROSCENA NALOG"),
              (QStringList{"1 10 0 10 100 10 123456", "2 -2 0 8 80 10 0", "81 0 0 8 96 12 0", "21 0 12 -4 -24 6 0",
                           "18 0 -4 0 0 0 0", "31 5 0 5 50 10 0", "40 0 -1 6 60 10 0", "77 2 0 8 80 10 0"}));
    EXPECT_EQ((QList<double>{head.pocetno, head.ulazExterni, head.ulazInterni, head.izlazExterni, head.izlazInterni,
                             head.stanje}),
              (QList<double>{8, 2, 5, 8, -1, 8}));
}

TEST_F(Roba, WeighedGoodsKeepTheirGrams)
{
    add<ROB530>("ULKOL IZKOL REZERVA", {{1, 0.375, 0.125}});
    add<ROB520>("VP KOL STATUS", {{1, 1, "2"}, {21, 0.125, "2"}, {21, 0.125, "2"}, {21, 0.125, "2"}});
    add<ROB030>("VP KOL", {{21, 0.125}});
    Work<KARTICA_KB> card;
    ZbirArtikla head;
    EXPECT_TRUE(karticaArtikla(card, head, data, article, true));
    EXPECT_EQ(rowsOf(card.again(), "SALDO").last(), "0.5");
    EXPECT_EQ(head.ostatak, 0.5);
}

TEST_F(Roba, WhatReserves)
{
    add<F110>("SIFRA NAZIV1", {{"7", "Kupac"}});
    add<ROB530>("CENA REZERVA", {{50, 19}});
    add<ROB020>("VP BRDOK DATDOK KOM REZERVISI",
                {{91, 1, day(1), "7", true}, {91, 2, day(1)}, {29, 1, day(1)}, {11, 1, day(1).addDays(-1)}});
    add<ROB030>("VP BRDOK KOL CENA STATUS", {{91, 1, 1, 10},
                                             {91, 2, 99},
                                             {29, 1, 99},
                                             {18, 1, 99},
                                             {21, 1, 99, 0, "2"},
                                             {21, 2, 99, 0, "0"},
                                             {21, 3, 2, 10},
                                             {11, 1, 3, 10}});
    add<ROB420>("VP DATDOK KOM", {{21, day(1), "7"}});
    add<ROB430>("VP KOL CENA POP", {{21, 4, 10, 25}});
    add<ROB050>("VP DATDOK ORG1", {{41, day(2), "002"}});
    add<ROB060>("VP KOL CENA", {{41, 5, 10}});
    add<ROB710>("VP DATDOK KOM STATUS", {{11, day(3), "7", "2"}});
    add<ROB720>("VP KOL CENA", {{11, 6, 10}});
    add<NAR020>("VP BRDOK DATDOK KOM STATUS", {{89, 1, day(4), "7", "0"}, {89, 2, day(4), "7", "1"}, {88, 1, day(4)}});
    add<NAR030>("VP BRDOK KOL STATUS", {{89, 1, 7, "0"}, {89, 2, 99}, {88, 1, 99}});
    add<TERMINAL>("VP DATUM KOL TERM", {{21, day(5), 9, "Magacin 2"}});

    Work<KARTICA_KB> card, without;
    ZbirArtikla head;
    EXPECT_TRUE(karticaArtikla(without, head, data, article, false));
    EXPECT_EQ(without.count(), 0);
    EXPECT_TRUE(karticaArtikla(card, head, data, article, true));
    EXPECT_EQ(
        rowsOf(card.again(), "ULKOL IZKOL IZVRD KOM NAPOM"),
        (QStringList{"0 2 20  REZERVISANO", "0 -3 -30  REZERVISANO", "0 1 10 7 REZERVISANO", "0 4 40 7 REZERVISANO",
                     "0 5 50 002 REZERVISANO", "6 0 0  REZERVISANO", "0 7 0 7 REZERVISANO", "0 9 450  REZ.-MAGACI"}));
    Work<KARTICA_3> list;
    listRezervacije(list, data, article);
    EXPECT_EQ(rowsOf(list.again(), "KOL IZNOS KOM NAZIV1"),
              (QStringList{"2 20", "-6 -60", "-3 -30", "1 10 7 Kupac", "4 30 7", "5 50 002", "7 0 7 Kupac",
                           "9 450  TERMINAL (Magacin 2)"}));
}
