// Login and the forms of users, by keys.
#include "frame/application.h"
#include "frame/login.h"
#include "frame/rights.h"
#include "frame/users.h"
#include "libs/forms/form_name.h"
#include "libs/session/kod_dekod.h"
#include "libs/session/pristup.h"
#include "libs/session/values.h"
#include "pictures.h"
#include "testing/empty_tables.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QApplication>
#include <QListWidget>
#include <QTest>

namespace
{

/// An installation whose administrator is SEF, with the password TAJNA.
class UserForms : public testing::Test
{
protected:
    UserForms()
    {
        values().data = data;
        prepareApplication(data, SOURCE_FOLDER "/install");
        addAdministrator(data, "SEF", "TAJNA");
    }
    ~UserForms() override { objPristup.reset(); }

    void comeIn(const char* id)
    {
        Open<SYS110> users(data);
        ASSERT_TRUE(users.find(scrambledId(id)));
        enter(values(), users);
        values().zok = "01";
    }
    LoginAnswer login(const char* id, const char* password)
    {
        SYS110 user;
        return checkLogin(data, id, password, values().zaplikacija, user);
    }

    EmptyTables<SYS100, SYS110, SYS120, SYS130, SYS160, SYS300, SYS310, SYS320, SYS350, APP_MENI> data;
    TestUser user;
};

} // namespace

TEST_F(UserForms, LoginAsksUntilTheUserIsRightOrGivesUp)
{
    user.types("sef<Return>taja<Return>").types("tajna<Return>");
    EXPECT_TRUE(openForm("prijava"));
    EXPECT_EQ(values().cuser, "SEF");
    EXPECT_TRUE(objPristup->eadmin());

    values().cuser = "";
    user.types("<Return>nema<Return>").types("<Ctrl+A>sef<Return>x<Return>").types("<PgDown><Esc>");
    EXPECT_FALSE(openForm("prijava"));
    EXPECT_EQ(values().cuser, "");
    QStringList first;
    for (const QString& text : user.read)
        first += text.section('\n', 0, 0);
    EXPECT_EQ(first, (QStringList{"Pogresna lozinka!", "Niste uneli ime korisnika.", "Pogresno ime korisnika!",
                                  "Pogresna lozinka!", "Pogresna lozinka!"}));
}

TEST_F(UserForms, NobodyGetsPastTheLogin)
{
    EXPECT_FALSE(openForm("prvi_administrator")) << "there is one";
    EXPECT_FALSE(drawForms(data.path, "SEF", "TAJN"));
    EXPECT_FALSE(objPristup);
}

TEST_F(UserForms, AMenuCannotOpenTheFormOfARow)
{
    EXPECT_FALSE(openForm("sys120", "SEF"));
    EXPECT_EQ(user.read, QStringList{"Forma sys120 se otvara samo iz druge forme."});
}

TEST_F(UserForms, AdministratorsKeepUsers)
{
    comeIn("SEF");
    // The new user is restricted, and forbidden everything.
    user.types("<Ins> ana<Return>Ana<Return>Ivić<Return>abc<Return><Return>K<Return><End><Return><PgDown>");
    user.types("<Ins>ana<Return>").types("<Esc>"); // there is one already
    user.types("<Esc>");
    openForm("sys110");
    EXPECT_EQ(login("ANA", "ABC"), LoginAnswer::welcome);
    {
        Open<SYS110> users(data);
        ASSERT_TRUE(users.find(scrambledId("ANA")));
        EXPECT_EQ(Korisnik(users).ime, "ANA");
        EXPECT_FALSE(Korisnik(users).isAdministrator());
        EXPECT_FALSE(Korisnik(users).mayAllButMarked());
    }

    comeIn("ANA");
    openForm("sys110");
    EXPECT_EQ(user.read.back(), "Nemate administratorska prava !!!");
}

TEST_F(UserForms, AnotherKindOfAccessLeavesTheRightsAsTheyWere)
{
    comeIn("SEF");
    const RightsOwner sef{scrambledId("SEF"), values().zaplikacija, "01"};
    writeRights(data, sef, {{{"M", "PARTNER", ""}, 8}});
    {
        Open<SYS110> users(data);
        ASSERT_TRUE(users.first());
        Korisnik person(users);
        person.tipkorisnika = 2;
        person.writeTo(users);
        users.store();
    }
    user.types("<Return><Return><Return><Return><Return><Return><End><PgDown><Esc>");
    openForm("sys110");
    EXPECT_EQ(readRights(data, sef).at({"M", "PARTNER", ""}), complement(8));
}

TEST_F(UserForms, AnApplicationIsTakenAwayWithItsMenusAndRights)
{
    comeIn("SEF");
    const QString sef = scrambledId("SEF"), zevil = values().zaplikacija;
    giveAccess(data, sef, zevil);
    writeRights(data, {sef, zevil, "02"}, {{{"M", "PARTNER", ""}, 8}});
    // His menu is there, and no longer the one with which he starts.
    user.types("<Tab><Return>").does([] {
        for (const int menu : {0, 1})
            QApplication::activeModalWidget()->findChild<QListWidget*>()->item(menu)->setCheckState(Qt::Unchecked);
    });
    user.types("<PgDown>").does([&] { EXPECT_FALSE(Open<SYS130>(data).first()); });
    user.types("<Del>").says(0).types("<Esc><Esc>");
    openForm("sys110");
    EXPECT_FALSE(Open<SYS120>(data).first());
    EXPECT_FALSE(Open<SYS350>(data).first());
    EXPECT_EQ(login("SEF", "TAJNA"), LoginAnswer::welcome) << "an administrator needs no access";
}

TEST_F(UserForms, AMenuThatWasJustTickedCanBecomeTheFirst)
{
    comeIn("SEF");
    giveAccess(data, scrambledId("SEF"), values().zaplikacija);
    QListWidgetItem* menu = nullptr;
    user.types("<Tab><Return>").does([&] {
        auto* list = QApplication::activeModalWidget()->findChild<QListWidget*>();
        menu = list->item(1);
        menu->setCheckState(Qt::Unchecked);
        list->setCurrentRow(0);
        const QRect line = list->visualItemRect(menu);
        const QPoint box(line.left() + line.height() / 2, line.center().y());
        QTest::mouseClick(list->viewport(), Qt::LeftButton, {}, box);
        EXPECT_EQ(menu->checkState(), Qt::Checked);
    });
    user.types("<Alt+P>").does([&] { EXPECT_TRUE(menu->text().endsWith("*")); }).types("<Esc><Esc><Esc>");
    openForm("sys110");
}

TEST_F(UserForms, AllUsersGoOnlyWhenAskedTwice)
{
    comeIn("SEF");
    user.types("<F10>5<Esc>");
    openForm("sys110");
    EXPECT_EQ(login("SEF", "TAJNA"), LoginAnswer::welcome) << "ENTER said no";
    user.types("<F10>5").says(0).types("<Esc>");
    openForm("sys110");
    EXPECT_EQ(login("SEF", "TAJNA"), LoginAnswer::unknown);
}

TEST_F(UserForms, UsersChangeTheirPassword)
{
    comeIn("SEF");
    user.types("tajna<Return><Return><Return>"); // an empty one
    user.types("<Esc>");
    openForm("pass");
    EXPECT_EQ(login("SEF", "TAJNA"), LoginAnswer::welcome);
    user.types("tajna<Return> nova<Return> nova<Return>"); // the login does not see the blanks either
    openForm("pass");
    EXPECT_EQ(login("SEF", "NOVA"), LoginAnswer::welcome);

    user.types("tajna<Return>");
    EXPECT_FALSE(openForm("lozinka_par"));
    user.types("nova<Return>");
    EXPECT_TRUE(openForm("lozinka_par"));
}
