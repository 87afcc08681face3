// Login, and the keeping of users.
#include "libs/session/kod_dekod.h"
#include "login.h"
#include "rights.h"
#include "testing/empty_tables.h"
#include "users.h"
#include <gtest/gtest.h>

namespace
{

const QString zevil = scrambledId("ZEVIL"), voq = scrambledId("VOQ");

struct Installation : EmptyTables<SYS110, SYS120, SYS130, SYS160, SYS350, APP_MENI> {
    Installation() { addAdministrator(*this, "sef", "Tajna"); }

    /// A user with restricted access.
    void add(const char* id, const char* status = "", int tippristupa = 1)
    {
        Korisnik user;
        user.userid = id;
        user.lozinka = "abc";
        user.status = status;
        user.tipkorisnika = 2;
        user.tippristupa = tippristupa;
        Open<SYS110> users(*this);
        user.writeTo(users);
        users.append();
    }
};

LoginAnswer login(const Folder& data, const char* id, const char* password)
{
    SYS110 user;
    return checkLogin(data, id, password, zevil, user);
}

} // namespace

TEST(Login, LetsInWhoMayWorkHere)
{
    Installation data;
    data.add("ANA");
    data.add("IVA");
    data.add("MIRA");
    data.add("VERA", "N");
    giveAccess(data, scrambledId("ANA"), zevil);
    giveAccess(data, scrambledId("IVA"), voq);
    giveAccess(data, scrambledId("MIRA"), zevil);
    {
        Open<SYS120> access(data);
        ASSERT_TRUE(access.find(scrambledId("MIRA"), zevil));
        access.status = "N";
        access.store();
    }
    const struct {
        const char *id, *password;
        LoginAnswer answer;
    } cases[] = {
        {"SEF", "TAJNA", LoginAnswer::welcome}, // an administrator needs no row in SYS120
        {"sef", "tajna", LoginAnswer::welcome},  {"SEF", "TAJN", LoginAnswer::wrongPassword},
        {"SEF", "", LoginAnswer::wrongPassword}, {"SE", "TAJNA", LoginAnswer::unknown},
        {"", "", LoginAnswer::unknown},          {"ANA", "ABC", LoginAnswer::welcome},
        {"IVA", "ABC", LoginAnswer::noAccess},   {"MIRA", "ABC", LoginAnswer::noAccess},
        {"VERA", "ABC", LoginAnswer::inactive},
    };
    for (const auto& each : cases)
        EXPECT_EQ(login(data, each.id, each.password), each.answer) << each.id << ' ' << each.password;
}

TEST(Users, AreKeptByAdministrators)
{
    Installation data;
    data.add("ANA");
    EXPECT_TRUE(mayKeepUsers(data, "SEF"));
    EXPECT_FALSE(mayKeepUsers(data, "ANA"));
    removeAllUsers(data);
    data.add("ANA");
    EXPECT_TRUE(mayKeepUsers(data, "ANA")) << "there is no administrator";

    EXPECT_THROW(addAdministrator(data, "ANA", "X"), std::invalid_argument);
    EXPECT_THROW(addAdministrator(data, " ", "X"), std::invalid_argument);
    EXPECT_THROW(addAdministrator(data, "IVA", ""), std::invalid_argument);
}

TEST(Users, KeepTheirPasswordWhenNoNewOneIsGiven)
{
    Installation data;
    Open<SYS110> users(data);
    ASSERT_TRUE(users.first());
    Korisnik user(users);
    EXPECT_EQ(user.lozinka, "");
    user.ime = "Žika";
    user.writeTo(users);
    users.store();
    EXPECT_EQ(login(data, "SEF", "TAJNA"), LoginAnswer::welcome);
}

TEST(Users, TakeAllThatBelongsToThemAlong)
{
    Installation data;
    const QString ana = scrambledId("ANA"), iva = scrambledId("IVA");
    for (const char* id : {"ANA", "IVA"}) {
        const QString user = scrambledId(id);
        giveAccess(data, user, zevil);
        writeRights(data, {user, zevil, "01"}, {{{"M", "PARTNER", ""}, 6}});
        writeRights(data, {user, voq, "02"}, {{{"M", "PARTNER", ""}, 6}});
        Open<SYS160> account(data);
        account.ok = "01";
        account.userid = id;
        account.append();
    }
    removeBelongings(data, ana);
    EXPECT_FALSE(Open<SYS160>(data).find("01", "ANA"));
    EXPECT_TRUE(Open<SYS160>(data).find("01", "IVA"));
    EXPECT_FALSE(Open<SYS120>(data).find(ana));
    EXPECT_FALSE(Open<SYS350>(data).find(ana));
    EXPECT_TRUE(Open<SYS120>(data).find(iva));
    EXPECT_EQ(readRights(data, {iva, voq, "02"}).size(), 1u);
}

TEST(Users, MayDoTheSameWhenTheirMasksAreTurned)
{
    const EmptyTables<SYS350> data;
    const RightsOwner ana{scrambledId("ANA"), zevil, "01"};
    writeRights(data, ana, {{{"M", "PARTNER", ""}, 8}, {{"M", "ARTIKLI", "001"}, 0}});
    turnRights(data, ana.user);
    const Rights rights = readRights(data, ana);
    EXPECT_EQ(rights.at({"M", "PARTNER", ""}), 1125899906842615u);
    EXPECT_EQ(rights.at({"M", "ARTIKLI", "001"}), sveAkcije);
}
