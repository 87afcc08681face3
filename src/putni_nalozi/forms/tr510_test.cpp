// Travel orders and vehicles by keys.
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "schema/maticni.h"
#include "schema/putni_nalozi.h"
#include "testing/empty_tables.h"
#include "testing/on_screen.h"
#include "testing/rows.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

namespace
{

struct PutniNaloziTest : testing::Test {
    PutniNaloziTest()
    {
        values().data = data;
        values().zok = "01";
        addRow<KAD100>(data, {{"SECTOR", "007"}});
        addRow<KAD120>(data, {{"SIFRA", "0000001"}, {"SECTOR", "007"}});
        addRow<KAD120>(data, {{"SIFRA", "0000002"}});
        addRow<TRA100>(data, {{"SIFREL", "001"}, {"RELACIJA", "Beograd - Novi Sad"}, {"KM", 90}});
        addRow<TRA100>(data, {{"SIFREL", "001"}, {"RELACIJA", "Beograd - Čačak"}, {"KM", 200}});
        addRow<TRA120>(data, {{"SIFVOZ", "001"}, {"STATUS", "S"}});
        addRow<TRA120>(data, {{"SIFVOZ", "002"},
                              {"STATUS", "P"},
                              {"VLASNIK", "0000001"},
                              {"BRREG", "BG 1-AB"},
                              {"TIP", "P"},
                              {"SECTOR", "007"}});
    }

    /// In his own car, whose code he picks from a list in which it is the only one.
    TestUser& entersOrder()
    {
        user.types("<Ins>7<Enter>01032024<Enter>7<Enter>02032024<Enter>19<Enter>p0000001<Enter><Enter><Enter>");
        user.types(
            "Sajam<Enter><Alt+I>ČAČ<Enter><Enter>Kupac<Enter><Enter>150<Enter>30<Enter>20.000<Enter>3000<Enter>");
        user.does([] { EXPECT_EQ(boxOnScreen("Iznos dnevnica"), "6,000.00"); });
        return user.types("<Enter>500<Enter><Enter>");
    }

    EmptyTables<KAD100, KAD120, TRA100, TRA120, TRA510> data;
    TestUser user;
    Open<TRA510> nalog{data};
};

} // namespace

TEST_F(PutniNaloziTest, AnOrderIsEnteredCalculatedAndCopied)
{
    entersOrder().types("<F10>2<Esc>");
    openForm("tr510");
    EXPECT_EQ(user.read, QStringList{});
    EXPECT_EQ(nalog.count(), 2);
    ASSERT_TRUE(nalog.last());
    EXPECT_EQ(QStringList({nalog.sector, nalog.sifvoz, nalog.brreg, nalog.relacija, nalog.cilj, nalog.posetio}),
              QStringList({"007", "002", "BG 1-AB", "Beograd - Čačak", "Sajam", "Kupac"}));
    EXPECT_EQ(nalog.brdok, 7);
    EXPECT_EQ(nalog.zaisplatu, 6000 + 9000 + 500 - 20000);
}

TEST_F(PutniNaloziTest, AnotherWorkerLosesTheVehicleAndAnEmptyListOfRoutesChangesNothing)
{
    entersOrder().types("<Enter>" + QString("<Enter>").repeated(6) + "0000002");
    user.types("<Alt+I>Pariz<Alt+I><Enter>Banka<PgDown><Esc>");
    openForm("tr510");
    ASSERT_TRUE(nalog.first());
    EXPECT_EQ(QStringList({nalog.sifvoz, nalog.brreg, nalog.relacija, nalog.posetio}),
              QStringList({"", "", "Beograd - Čačak", "Banka"}));
}

TEST_F(PutniNaloziTest, AnOrderWithoutItsDaysIsNotSaved)
{
    user.types("<Ins>7<PgDown>02032024<Enter>25<Enter>8<PgDown><Esc><Esc>");
    openForm("tr510");
    EXPECT_EQ(user.read, QStringList({"Morate uneti datum!", "Drugi datum ne moze biti manji od prvog!"}));
    EXPECT_EQ(nalog.count(), 0);
}

TEST_F(PutniNaloziTest, NobodyReturnsBeforeHeLeaves)
{
    user.types("<Ins>7<Enter>01032024<Enter>17<Enter>01032024<Enter>8<Enter>j0000001<PgDown>20<PgDown><Esc>");
    openForm("tr510");
    EXPECT_EQ(user.read, QStringList{"Vreme dolaska ne moze biti pre vremena polaska!"});
    EXPECT_TRUE(nalog.first() && nalog.brcas == 3);
}

TEST_F(PutniNaloziTest, OnlyACompanyVehicleLosesItsOwner)
{
    Open<TRA120> vozilo(data);
    for (const auto& [status, vlasnik] : {std::pair("n", "0000001"), {"s", ""}}) {
        user.types("<Down><Enter>" + QString("<Enter>").repeated(6) + status + "<PgDown><Esc>");
        openForm("tr120");
        vozilo.last();
        EXPECT_EQ(vozilo.vlasnik, vlasnik) << status;
    }
}
