// What choosing a firm brings with it.
#include "firm.h"
#include "libs/session/values.h"
#include "schema/einvoice.h"
#include "testing/empty_tables.h"
#include "testing/test_access.h"
#include <gtest/gtest.h>

namespace
{

struct Firms : EmptyTables<F130, FAK170, INTSYS> {
    Firms()
    {
        Open<F130> firm(*this);
        firm.ok = "01";
        firm.naziv1 = "Pekara Ana";
        firm.pepdv = "123";
        firm.oo = "02";
        firm.append();
    }
    void add(int number, double rate, const char* kind) const
    {
        Open<FAK170> tariff(*this);
        tariff.ok = "01";
        tariff.tarifa = number;
        tariff.porez = rate;
        tariff.tip = kind;
        tariff.aktivna = true;
        tariff.append();
    }
    /// "1:18/1- 4:0/3": number, rate and kind of each, with a minus when it is no longer offered.
    QString tariffs() const
    {
        QStringList all;
        Open<FAK170> tariffs(*this);
        for (const auto& each : tariffs.range("01"))
            all += QString("%1:%2/%3%4")
                       .arg(double(each.tarifa))
                       .arg(double(each.porez))
                       .arg(each.tip, each.aktivna ? "" : "-");
        return all.join(' ');
    }
};

} // namespace

TEST(Firm, BringsItsOptions)
{
    const Firms firms;
    Open<INTSYS> row(firms);
    row.ok = "01";
    row.pp_auto = 2;
    row.append();
    Values entered;
    entered.data = firms;
    ASSERT_TRUE(enterFirm(entered, "01"));
    EXPECT_EQ(entered.intsys.pp_auto, 2);
}

/// All that the first entry would bring up to date is missing.
TEST(Firm, IsEnteredWhereTheDataMayOnlyBeRead)
{
    const Firms firms;
    {
        Open<INTSYS> options(firms);
        options.ok = "01";
        options.append();
    }
    const OnlyRead folder(firms.path);
    Values entered;
    entered.data = firms;
    EXPECT_TRUE(enterFirm(entered, "01"));
    EXPECT_EQ(entered.intsys.pp_auto, 1);
    EXPECT_FALSE(Open<FAK170>(firms).mayChange());
}

TEST(Firm, HasTheRatesThatHoldAndAZeroRateOfItsKind)
{
    const Firms firms;
    prepareTariffs(firms, "01", false);
    EXPECT_EQ(firms.tariffs(), "1:20/1 2:10/2 3:0/4");
    firms.add(4, 18, "1");
    firms.add(5, 8, "2");
    firms.add(6, 8, "1");
    prepareTariffs(firms, "01", true);
    prepareTariffs(firms, "01", true);
    EXPECT_EQ(firms.tariffs(), "1:20/1 2:10/2 3:0/4 4:18/1- 5:8/2- 6:8/1 7:0/3");
}

TEST(Firm, StaysCurrentWhenTheChosenOneIsGone)
{
    const Firms firms;
    Values values;
    values.data = firms;
    ASSERT_TRUE(enterFirm(values, "01"));
    EXPECT_EQ(values.zimeok, "Pekara Ana");
    EXPECT_EQ(values.zvispl, "2");
    EXPECT_EQ(values.izgledlistica, 1);
    EXPECT_FALSE(enterFirm(values, "02"));
    EXPECT_EQ(values.zok, "01");
}
