// A commuting run by keys, from its entry to its posting and back.
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "other_incomes/test_prevoz.h"
#include "testing/on_screen.h"
#include "testing/rows.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

using L = QStringList;

namespace
{

struct IsplatePrevozaTest : testing::Test {
    IsplatePrevozaTest()
    {
        values().data = data;
        values().zok = "01";
        values().zposlgodina = 2024;
    }
    TestUser& entersRun() { return user.types("<Ins>05022024<Enter>01<Enter>4000<Enter>10<Enter>20<Enter>"); }
    TestUser& formsRun() { return entersRun().types("<Alt+O>").says(0); }

    void setPrice(const char* sifrar, double cena) const
    {
        Open<TRA110> route(data);
        ASSERT_TRUE(route.find("01", sifrar));
        route.cena = cena;
        route.store();
    }
    void setRoute(const char* sifra, const char* sifrar) const
    {
        Open<KAD120> worker(data);
        ASSERT_TRUE(worker.find("01", sifra));
        worker.sifrar = sifrar;
        worker.store();
    }
    /// By all runs.
    L paid()
    {
        L all;
        for (const auto& line : lines.rows())
            all << QString("%1 x %2").arg(line.brdana.toInt()).arg(double(line.cena));
        return all;
    }

    CommutingFirm data;
    TestUser user;
    Open<LD830> run{data};
    Open<LD840> lines{data};
    Open<PPPPD10> returns{data};
};

} // namespace

TEST_F(IsplatePrevozaTest, RunsAreCheckedNumberedAndFormedOnce)
{
    user.types("<Alt+O><Ins><Enter>13<Enter>01<Enter><Enter><Enter>32<Enter>20<Enter>05022024<PgDown>")
        .says(0)
        .says(0)
        .says(0);
    formsRun().types("<Alt+O><Esc>");
    openForm("ld830");
    EXPECT_EQ(user.read, QStringList({"Unesite prvo obracun!", "Ispravite broj radnih dana", "Unesite datum isplate!",
                                      "Zelite formiranje obracuna?", "Formiranje obracuna!",
                                      "Obracun vec formiran, nemoguc zahtev!\nMoze samo za prazan obracun."}));
    ASSERT_TRUE(run.find("01", "110", 2024, "01", 2));
    EXPECT_EQ(run.dok, "X");
    EXPECT_EQ(run.ukzaispl, 7329);
}

TEST_F(IsplatePrevozaTest, TotalsFollowTheLinesAndTheRun)
{
    const auto taxIs = [](const char* tax) { return [tax] { EXPECT_EQ(cellOnScreen("Porez"), tax); }; };
    formsRun().types("<Tab><Del>").says(0).types("<Ins>0000002").says(0).types("0000001<Enter>2550<Enter><Esc>");
    user.does(taxIs("242.11"));
    user.types("<Tab><Enter><Enter>10<Enter><Enter><Alt+D><Esc>").does(taxIs("647.67"));
    const QString ofRun = "OK=01|GODINA=2024|MESEC=01|BRDOK=1|SVRHA1=";
    addFields<VIRMANI>(data, ofRun + "Naknada troskova prevoza u javnom saobracaju");
    addFields<VIRMANI>(data, ofRun + "Isplata samodoprinosa"); // of the payroll run with the same numbers
    user.types("<Enter><Enter><Enter>20<PgDown>").does(taxIs("1,457.25")).types("<Del>").says(0).types("<Esc>");
    openForm("ld830", "110");
    EXPECT_TRUE(user.read.contains("VEC POSTOJI. PROBAJTE PONOVO!"));
    EXPECT_EQ(lines.count(), 0);
    EXPECT_EQ(Open<VIRMANI>(data).count(), 1);
}

TEST_F(IsplatePrevozaTest, AWrongNumberOfDaysIsPutRightWithoutATrace)
{
    data.addWorker("0000005", "001", {2020, 1, 1});
    const auto header = [](const char* days) { return "<Enter><Enter><Enter><Enter>" + QString(days) + "<PgDown>"; };
    formsRun().types("<Tab><Enter><Enter>21<PgDown>18<PgDown><Esc>");
    user.types(header("2")).does([this] { EXPECT_EQ(paid(), L({"18 x 1500", "2 x 333", "2 x 1500"})); });
    user.types(header("20") + "<Esc>");
    openForm("ld830", "110");
    EXPECT_EQ(paid(), L({"18 x 150", "13 x 333", "20 x 150"}));
    EXPECT_EQ(rowsOf<LD840>(data, "zaisplatu iznos"), L({"2700 2700", "4329 4329", "3000 3000"}));
    EXPECT_EQ(user.read.last(), "Radnik ima vise dana nego obracun, pa mu se placaju samo dani obracuna. Ispravite "
                                "jedno ili drugo!\n0000001: 18, a obracun ima 2");
}

TEST_F(IsplatePrevozaTest, ACorrectedPriceReachesTheRunWhenTheUserSaysSo)
{
    formsRun().does([this] { setPrice("001", 1000); });
    user.types("<Enter><PgDown>").says(1).does([this] { EXPECT_EQ(paid(), L({"20 x 150", "13 x 333"})); });
    user.types("<Enter><PgDown><Esc>").says(0);
    openForm("ld830", "110");
    EXPECT_EQ(paid(), L({"20 x 50", "13 x 333"}));
    EXPECT_TRUE(lines.first() && lines.iznos == 1000 && lines.porez == 0);
    EXPECT_EQ(user.read.last(), "Cena karte je promenjena:\n001 : bilo 3,000, sada 1,000\n\n"
                                "Da li nova cena vazi i za ovaj mesec?");
}

TEST_F(IsplatePrevozaTest, ASecondRunOfTheMonthPaysWhoHasNothingYet)
{
    formsRun().does([this] { setRoute("0000003", "002"); });
    formsRun().types("<Esc><Esc>"); // the first leaves the list of those who were paid
    openForm("ld830", "110");
    EXPECT_EQ(paid(), L({"20 x 150", "13 x 333", "20 x 333"}));
}

TEST_F(IsplatePrevozaTest, ALineAddedByHandIsDocumented)
{
    formsRun().types("<Tab><Del>").says(0).types("<Ins>0000001<PgDown><Esc><Esc>");
    openForm("ld830", "110");
    EXPECT_EQ(rowsOf<LD840>(data, "sifra iznos porez"), L({"0000002 4329 192.11", "0000001 3000 -"}));
}

TEST_F(IsplatePrevozaTest, ATaxOfNothingIsSaidUntilItIsEntered)
{
    user.types("<Ins>05022024<Enter>01<Enter>4000<Enter>0<Enter>20<Enter><Alt+O>")
        .says(0)
        .types("<Alt+P><Enter><Enter><Enter>10<PgDown><Esc>");
    openForm("ld830", "110");
    EXPECT_EQ(user.read.filter("a porez je 0 %").size(), 1);
    EXPECT_EQ(user.read.filter("ne podnosi prijava").size(), 1);
    EXPECT_EQ(returns.count(), 0);
    EXPECT_TRUE(run.first() && run.ukporez > 0);
}

TEST_F(IsplatePrevozaTest, APostedRunKeepsItsLinesAndItsReturn)
{
    formsRun().does([this] { user.read.clear(); });
    user.types("<F12>").says(0).says(0).types("<Alt+O><Tab><Ins><Del><Alt+D><Esc><Alt+P>");
    user.does([this] { EXPECT_TRUE(run.first() && run.status && returns.find("01", run.brojpu)); }).types("<Esc>");
    openForm("ld830", "110");
    EXPECT_EQ(user.read,
              QStringList({"Snimi za Poresku upravu?", "Prenos uspesno zavrsen", "Nemoguc zahtev!", "Nije dozvoljeno!",
                           "Nije dozvoljeno!", "Ne moze, vec proknjizeno!", "Snimi za Poresku upravu?"}));

    user.says(0).types("<Alt+P>").says(0).says(0).types("<F12><Esc>");
    openForm("ld830", "110");
    EXPECT_TRUE(user.read.contains("Proknjizeno, nije dozvoljeno!"));
    EXPECT_TRUE(run.first() && !run.status && run.brojpu == 0);
    EXPECT_EQ(returns.count(), 0);
}

TEST_F(IsplatePrevozaTest, ARunThatComesBackWithoutTaxAmendsWhatWasFiled)
{
    formsRun().types("<Alt+P>").does([this] {
        ASSERT_TRUE(returns.first());
        returns.oznaka_pu = "41";
        returns.store();
    });
    user.types("<Del><Ins>05022024<Enter>01<Enter>90000<Enter>10<Enter>20<Enter><Alt+O><Alt+P><Esc>");
    for (int box = 0; box < 6; ++box)
        user.says(0);
    openForm("ld830", "110");
    EXPECT_EQ(returns.count(), 2);
    EXPECT_TRUE(returns.last() && returns.izm_id == "41" && returns.akporez == 0);
}

TEST_F(IsplatePrevozaTest, AFiledRunIsClosedWithItsReturnAndLeavesItBehindWhenDeleted)
{
    const auto setReturn = [this](const char* values) {
        return [=, this] {
            ASSERT_TRUE(returns.first());
            fill(returns, values);
            returns.store();
        };
    };
    formsRun().types("<Alt+P>").says(0).says(0).does(setReturn("oznaka_pu=41 status=1")).types("<F12>").does([this] {
        EXPECT_TRUE(run.first() && run.status);
        EXPECT_EQ(user.read.last(), "Prenos uspesno zavrsen") << "there was nothing to ask";
    });
    user.types("<F12>").does(setReturn("status=0")).types("<Del><Esc>").says(1).says(0);
    openForm("ld830", "110");
    EXPECT_TRUE(user.read.last().startsWith("Isplata je obrisana") && user.read.last().endsWith("(ID 41)"));
    EXPECT_EQ(returns.count(), 1);
}

TEST_F(IsplatePrevozaTest, ADeletedRunTakesItsReturnAlongButNoneThatIsClosed)
{
    const auto close = [this](bool isClosed) {
        ASSERT_TRUE(returns.first());
        returns.status = isClosed;
        returns.store();
    };
    formsRun().types("<F12>").does([=] { close(true); }).types("<Del>").does([=, this] {
        EXPECT_TRUE(run.first());
        close(false);
    });
    user.types("<Del><Esc>").says(0).says(0).says(0).says(0).says(0);
    openForm("ld830", "110");
    EXPECT_EQ(user.read.filter("je zakljucena").size(), 1);
    EXPECT_FALSE(run.first() || returns.first());
}
