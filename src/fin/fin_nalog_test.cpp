// Journals: formed, deleted and summed.
#include "fin_nalog.h"
#include "schema/einvoice.h"
#include "schema/rob.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"
#include <gtest/gtest.h>

namespace
{

class FinansijskiNalog : public testing::Test
{
protected:
    void form(int number, const std::vector<Knjizenje>& postings, bool isPosted = true)
    {
        FinNalog journal(data, {"01", "100", number, day}, isPosted);
        for (const auto& posting : postings)
            journal.FORMF500(posting);
        journal.FORMF200();
    }

    template <class Type> QStringList stored(const QString& names)
    {
        QStringList rows = textsOfRows(Open<Type>(data), names);
        for (QString& row : rows)
            row = row.simplified();
        return rows;
    }

    EmptyTables<F200, F230, F500, FAK170, FAK180, FAK190, ROB020> data;
    const QDate day{2026, 3, 10};
};

} // namespace

TEST_F(FinansijskiNalog, AnAmountBelowZeroIsTheStornoOfItsSide)
{
    form(1, {{50, "2040", 1},
             {0, "2040", 1},
             {5, "        ", 1},
             {-50, "2040", 2},
             {-20.004, "13XXX", 1, {}, day, "001"},
             {.iznos = -1170, .konto = "6040", .kod = 4, .sifvalute = "EUR", .kurs = 117},
             {.iznos = -70, .konto = "6040", .kod = 3, .sifvalute = "EUR", .kurs = 117, .deviznos = -0.5},
             {9, "9", 7}});
    EXPECT_EQ(stored<F500>("RBR KONTO KOD IZNOS DEVIZNOS STATUS"),
              (QStringList{"1 2040 1 50 0 2", "2 2040 1 50 0 2", "3 13001 2 20 0 2", "4 6040 3 1170 10 2",
                           "5 6040 4 70 0.5 2", "6 9 7 9 0 2"}));
    EXPECT_EQ(stored<F200>("BRSTAVKI DUG POT STATUS"), QStringList{"6 80 1100 2"});
}

TEST_F(FinansijskiNalog, OnlyAFinishedOneStaysAndUsesItsNumber)
{
    AzurBrNal(data, "01", "100", 9);
    AzurBrNal(data, "01", "100", 7);
    AzurBrNal(data, "01", "100", 3, false);
    FinNalog(data, {"01", "100", FinNalog::sledeci, day}, true).FORMF500({5, "2040"});
    form(FinNalog::sledeci, {{6, "2040"}}, false);
    EXPECT_EQ(stored<F500>("NALOG IZNOS STATUS") + stored<F230>("BRNAL"), (QStringList{"8 6", "8"}));
}

TEST_F(FinansijskiNalog, TaxIsSplitAmongTheComponentsOfItsTariff)
{
    Open<FAK170> tariff(data);
    Open<FAK180> part(data);
    Open<FAK190> component(data);
    tariff.ok = "01", tariff.tarifa = 2, tariff.porez = 20;
    tariff.append();
    for (const auto& [komp, rate, code] : {std::tuple("A", 15, ""), std::tuple("B", 5, "7777777")}) {
        part.take(tariff), part.komp = komp;
        part.append();
        component.komp = komp, component.stopa = rate, component.sifra = code;
        component.append();
    }
    FinNalog journal(data, {"01", "100", 1, day}, true);
    journal.POREZI({{1, 0}, {2, 200}}, {0, "4700", 3});
    journal.MPROBA({{1, 0}, {2, 1200}}, {0, "1340", 1});
    journal.FORMF200();
    EXPECT_EQ(stored<F500>("IZNOS SIFRA SIFRA2"), (QStringList{"150 002A000", "50 7777777", "1200 TAR.002"}));
}

TEST_F(FinansijskiNalog, TheBalanceCountsWhatIsPostedUpToTheDay)
{
    form(1, {{100, "2040", 1, {}, day},
             {10, "2041", 2, {}, day},
             {30, "2040", 3, {}, day},
             {4, "2040", 4, {}, day},
             {999, "2040", 1, {}, day.addDays(1)},
             {999, "2050", 1, {}, day}});
    form(2, {{999, "2040", 1, {}, day}}, false);
    for (const auto& [oper, sum] : {std::pair('D', 90), {'P', 26}, {'S', 64}, {'X', 0}})
        EXPECT_EQ(STANJE_KONTA(data, "01", "204", oper, day), sum) << oper;
}

TEST_F(FinansijskiNalog, IsDeletedWithItsLinksOrNotAtAll)
{
    AzurBrNal(data, "01", "100", 12);
    Open<ROB020> sales(data), other(data);
    for (int number : {7, 12})
        form(number, {{5, "2040"}});
    for (const char* osdok : {"    12", "7", "12"}) {
        sales.ok = "01", sales.brdok += 1, sales.vd = "100", sales.osdok = osdok;
        sales.append();
    }
    sales.find("01", "", 0, 2);
    QStringList notices;
    const auto erase = [&](const QVariant& number) {
        return BrisiFinNalog(data, "01", "100", number, {sales, sales.vd, sales.osdok}, notices);
    };
    const auto left = [&] {
        return (stored<ROB020>("OSDOK") + stored<F200>("NALOG") + stored<F500>("NALOG") + stored<F230>("BRNAL"))
            .join(',');
    };

    ASSERT_TRUE(other.last() && other.lock());
    EXPECT_FALSE(erase(12));
    EXPECT_EQ(left(), "12,7,12,7,12,7,12,12");
    other.unlock();
    EXPECT_TRUE(erase("  12"));
    EXPECT_EQ(left(), ",7,,7,7,7");
    EXPECT_EQ(sales.brdok.toInt(), 2);
    EXPECT_FALSE(erase(12));
    EXPECT_TRUE(erase(7));
    EXPECT_EQ(left(), ",,,0");
    EXPECT_EQ(notices, QStringList{"NEUSPELA OPERACIJA!\nNEKO OD KORISNIKA JE BLOKIRAO PODATKE!"});
}
