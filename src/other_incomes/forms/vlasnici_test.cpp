// Owners, contracts, and the two dialogs of parameters, by keys.
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/other_incomes.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

namespace
{

struct RegistriTest : testing::Test {
    RegistriTest()
    {
        values().data = data;
        values().zok = "01";
    }
    EmptyTables<VLA120, KAD120, KAD250, KAD620, LD800, LD850, LD900> data;
    TestUser user;
};

} // namespace

TEST_F(RegistriTest, AnOwnerWithADecisionHasAMunicipalityAndGoodAccounts)
{
    add<KAD250>(data, {"ops=070 naziv=Palilula"});
    user.types("<Ins>0000001Vesna<Ctrl+Tab>433<Enter>12.480,50<Enter>840-1-74" + QString("<Enter>").repeated(8));
    user.types("<Enter><Enter>070<Enter><PgDown><Esc>").says(0).says(0);
    openForm("vla120");
    ASSERT_EQ(user.read.size(), 2) << "the model is the last box, and the municipality was missing";
    EXPECT_TRUE(user.read[1].startsWith("Tekuci racun 840-1-74 nije ispravan.")) << qPrintable(user.read[1]);
    Open<VLA120> owner(data);
    ASSERT_TRUE(owner.find("01", "0000001"));
    EXPECT_EQ(owner.iznos1, 12480.5);
    EXPECT_EQ(owner.os_pl + " " + owner.kb + " " + owner.ops, "253 97 070");
}

TEST_F(RegistriTest, UsualRatesAreStoredOnlyByOkAndWhatOthersChangedStays)
{
    Open<LD900> stored(data);
    user.types("<Esc>");
    openForm("parametri2");
    ASSERT_TRUE(stored.first());
    EXPECT_EQ(stored.proc_pio, 0);

    user.does([&] { stored.nmz = 300, stored.store(); }).types("15<PgDown>");
    openForm("parametri2");
    stored.first();
    EXPECT_EQ(stored.proc_por, 15);
    EXPECT_EQ(stored.proc_zdr, 12.3);
    EXPECT_EQ(stored.tr_nzp, "840-721331843-06");
    EXPECT_EQ(stored.nmz, 300);
}

TEST_F(RegistriTest, BudgetCodesWaitForARowThatAnotherHolds)
{
    Open<LD800> other(data);
    user.does([&] { EXPECT_TRUE(other.find("01") && other.lock()); }).types("912<PgDown>");
    user.does([&] { other.unlock(); }).types("<PgDown>");
    openForm("parametri3");
    EXPECT_EQ(user.read.size(), 1);
    other.first();
    EXPECT_EQ(other.funkcija, "912");
}

TEST_F(RegistriTest, AContractBelongsToTheIncomeTypeThatIsShown)
{
    Open<KAD620> type(data);
    for (const char* ovp : {"110", "199"}) {
        type.ovp = ovp;
        type.append();
    }
    Open<KAD120> worker(data);
    worker.ok = "01";
    worker.sifra = "0000001";
    worker.append();

    user.types("<Ins>0000001<PgDown><Alt+V><Space><Down><Enter><Ins>0000001<PgDown><Esc>");
    openForm("ld850");
    Open<LD850> contract(data);
    ASSERT_TRUE(contract.find("01", "110"));
    EXPECT_EQ(contract.tipug, 1);
    EXPECT_TRUE(contract.find("01", "199"));
}
