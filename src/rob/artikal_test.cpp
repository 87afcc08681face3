// Barcodes, numbers for the cash register, short names and units.
#include "artikal.h"
#include "jedinice_mere.h"
#include "schema/system.h"
#include "testing/empty_tables.h"
#include <gtest/gtest.h>

namespace
{

struct ArticleMarks : testing::Test {
    void add(const char* ok, const char* field, const QVariant& value)
    {
        articles.leave();
        articles.ok = ok;
        articles.field(field)->set(value);
        articles.append();
    }
    EmptyTables<ROB120, ROB160, INTSYS> data;
    Open<ROB120> articles{data};
};

TEST(Ean8, endsInItsCheckDigit)
{
    EXPECT_EQ(ean8("0000001"), "00000017");
    EXPECT_EQ(ean8("0000013"), "00000130");
    EXPECT_EQ(ean8("9638507"), "96385074");
}

TEST_F(ArticleMarks, pluIsNeverThatOfAnotherArticle)
{
    EXPECT_EQ(daj_novi_plu(data, "01"), 0);
    Open<INTSYS> firm(data);
    firm.ok = "01";
    firm.append();
    add("02", "PLU", 900);
    add("02", "PLU", 2);
    const struct {
        int counter, carried, next;
    } cases[] = {{41, 40, 42}, {10, 57, 58}, {999999, 0, 1}, {1, 999999, 1}, {1, 1, 2}, {2, 2, 3}};
    for (const auto& [counter, carried, next] : cases) {
        firm.plu_brojac = counter;
        firm.store();
        add("01", "PLU", carried);
        EXPECT_EQ(daj_novi_plu(data, "01"), next);
        firm.reread();
        EXPECT_EQ(firm.plu_brojac.toInt(), next);
    }
    ASSERT_TRUE(firm.lock());
    EXPECT_EQ(daj_novi_plu(data, "01"), 0);
}

TEST_F(ArticleMarks, aTakenShortNameGetsANumber)
{
    const QString longName = QString("Čokolada ").repeated(5).left(40);
    const std::pair<QString, QString> cases[] = {{"mleko 1l", "mleko 1l"},
                                                 {"MLEKO 1L", "MLEKO 1L01"},
                                                 {"MLEKO 1L", "MLEKO 1L02"},
                                                 {longName, longName.left(32)},
                                                 {longName, longName.left(30) + "01"}};
    for (const auto& [base, name] : cases) {
        EXPECT_EQ(dodeli_naziv2(data, "01", base, 32), name);
        add("01", "NAZIV2", name);
    }
}

TEST_F(ArticleMarks, unitsAreListedOnce)
{
    Open<ROB160> units(data);
    add("01", "JM", "KG");
    add("01", "JJM", "KG");
    add("02", "JM", "L");
    proveri_jm(data, "01", "KG");
    sredi_jm(data, false, "");
    EXPECT_EQ(units.count(), 1);
    sredi_jm(data, false, "02");
    EXPECT_EQ(units.count(), 3); // no unit is one too
    sredi_jm(data, true, "");
    EXPECT_EQ(units.count(), 4);
}

} // namespace
