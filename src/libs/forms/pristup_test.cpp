// Rights, from the masks to the buttons of forms.
#include "form.h"
#include "libs/session/kod_dekod.h"
#include "libs/session/pristup.h"
#include "platform/text/codepage.h"
#include "schema/system.h"
#include "testing/empty_tables.h"
#include <gtest/gtest.h>

TEST(Scrambler, GivesBackWhatItWasGiven)
{
    QByteArray bytes;
    for (int code = 0; code < 256; ++code)
        bytes += char(code);
    const QString all = fromWindows1250(bytes);
    EXPECT_EQ(Decrypt_It(Encrypt_It(all)), all);
    EXPECT_EQ(Encrypt_It(""), "");
    EXPECT_TRUE(Encrypt_It("ABC").startsWith(Encrypt_It("AB")));

    SYS110 user;
    scramble("ŽIKA", user.ime);
    EXPECT_EQ(unscrambled(user.ime), "ŽIKA");
    EXPECT_EQ(unscrambled(user.prezime), "") << "a field that was never written";
}

namespace
{

struct Given {
    const char* level;                                // of the user; "?" when he has no row
    std::vector<std::pair<const char*, Maska>> masks; // by unit
    const char* unit;
    int action;
    bool isForbidden;
};

struct UserTables : EmptyTables<SYS110, SYS350> {
    explicit UserTables(const Given& given)
    {
        Open<SYS110> users(*this);
        if (*given.level != '?') {
            users.userid = scrambledId("ANA");
            if (*given.level)
                scramble(given.level, users.nivo);
            users.append();
        }
        Open<SYS350> rights(*this);
        for (const auto& [unit, mask] : given.masks) {
            rights.blank();
            rights.userid = scrambledId("ANA");
            rights.id_app = scrambledId("ZEVIL");
            rights.ok = "01";
            rights.id_posla = "PARTNER";
            rights.org = unit;
            rights.skod = double(mask);
            rights.append();
        }
    }
};

void login(pravapristupa& rights)
{
    rights.euserid_assign("ANA");
    rights.eidapp_assign("ZEVIL");
    rights.eok_assign("01");
    rights.eidposao_assign("PARTNER");
}

} // namespace

TEST(Rights, AreReadFromLevelAndMasks)
{
    constexpr Maska newAndChange = 6;
    const std::vector<Given> cases{
        {"1  ", {{"", sveAkcije}}, "", akcijaBrisi, false}, // an administrator may do everything
        {"", {}, "", akcijaBrisi, false},                   // no level: all is allowed ...
        {"", {{"", newAndChange}}, "", akcijaNovo, true},   // ... but what is marked
        {"21F", {{"", newAndChange}}, "", akcijaBrisi, false},
        {"22F", {}, "", akcijaPregled, true}, // all forbidden
        {"22F", {{"", newAndChange}}, "", akcijaNovo, false},
        {"22F", {{"", newAndChange}}, "", akcijaBrisi, true},
        {"21F", {{"001", newAndChange}}, "", akcijaNovo, false}, // the right of one unit, and none is chosen
        {"22F", {{"001", newAndChange}}, "", akcijaNovo, true},
        {"22F", {{"001", newAndChange}}, "001", akcijaNovo, false},
        {"22F", {{"001", 0}, {"002", 0}}, "", akcijaNovo, false}, // rights of several: not before one is chosen
        {"22F", {{"001", 0}, {"002", 0}}, "003", akcijaNovo, true},
        {"?", {}, "", akcijaPregled, true}, // nobody knows him
    };
    for (const auto& given : cases) {
        SCOPED_TRACE(testing::Message() << '"' << given.level << "\" case " << &given - cases.data());
        const UserTables data(given);
        pravapristupa rights(data);
        EXPECT_FALSE(rights.proveri_akciju(akcijaBrisi)) << "nobody has logged in";
        login(rights);
        rights.eorg_assign(given.unit);
        EXPECT_EQ(rights.proveri_akciju(given.action), given.isForbidden);
    }
}

TEST(Rights, WithoutAChosenFirmLackWhatAnyFirmForbids)
{
    const UserTables data({"21F", {{"", bitOf(akcijaBrisi)}}});
    {
        Open<SYS350> right(data);
        ASSERT_TRUE(right.first());
        right.ok = "02";
        right.skod = double(bitOf(akcijaNovo));
        right.append();
    }
    pravapristupa rights(data);
    login(rights);
    rights.eok_assign("");
    for (const auto& [action, isForbidden] : {std::pair{akcijaNovo, true}, {akcijaIspravi, false}, {akcijaBrisi, true}})
        EXPECT_EQ(rights.proveri_akciju(action), isForbidden) << action;
}

TEST(Rights, AllowNothingWhenATableCannotBeRead)
{
    for (const QString& table : {SYS110::pathIn({}), SYS350::pathIn({})}) {
        const UserTables data({"21F"});
        ASSERT_TRUE(QFile::remove(data.path + table + ".DBF")) << table.toStdString();
        pravapristupa rights(data);
        login(rights);
        EXPECT_FALSE(rights.eadmin());
        EXPECT_TRUE(rights.proveri_akciju(akcijaPregled));
    }
}

TEST(Rights, OfAFormAreNotThoseOfTheOneThatWasOpenMeanwhile)
{
    const UserTables data({"21F", {{"", bitOf(akcijaBrisi)}}, "", 0, false});
    objPristup = std::make_unique<pravapristupa>(data);
    login(*objPristup);
    Form partners;
    partners.kod_posla = "PARTNER";
    objPristup->eidposao_assign("KONTO");
    EXPECT_FALSE(partners.kontrola_pristupa(akcijaBrisi, true));
    objPristup.reset();
}
