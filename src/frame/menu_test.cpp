// Menus and trees, as their files give them.
#include "application.h"
#include "libs/session/kod_dekod.h"
#include "libs/session/values.h"
#include "menu.h"
#include "testing/empty_tables.h"
#include "tree.h"
#include "user_menus.h"
#include "users.h"
#include <gtest/gtest.h>

TEST(Menu, IsReadFromItsText)
{
    const auto menu = readMenu(SOURCE_FOLDER "/install/meni/zevil_main.meni");
    ASSERT_EQ(menu.size(), 7u);
    const MenuEntry& deductions = menu[2];
    EXPECT_EQ(deductions.caption, "&Obustave");
    EXPECT_EQ(deductions.offWhen, "!zok");
    ASSERT_EQ(deductions.entries.size(), 5u);
    const MenuEntry& creditors = deductions.entries[0].entries[0];
    EXPECT_EQ(creditors.caption, "Kreditori");
    EXPECT_EQ(Command(creditors.command).name, "KRE220");
    EXPECT_EQ(Command(creditors.command).argument, "KRE");
    EXPECT_EQ(Command(menu[0].entries[0].command).argument, "ZEVIL >>> ");
    EXPECT_EQ(menu[0].entries[6].caption, "") << "a line";
}

TEST(Menu, ConditionsReadTheProcessWideValues)
{
    Values values;
    EXPECT_TRUE(holds("!zok", values));
    EXPECT_FALSE(holds("zprosto", values));
    values.zok = "01";
    values.zprosto = true;
    EXPECT_FALSE(holds("!zok", values));
    EXPECT_TRUE(holds("zprosto", values));
    EXPECT_TRUE(holds("*", values));
    EXPECT_FALSE(holds("", values));
}

TEST(Tree, TurnsOffWhatABranchHolds)
{
    const QTemporaryDir folder;
    const QString path = folder.filePath("a.drvo");
    const auto node = [](const char* branch, const char* parent, const char* key, const char* condition) {
        return QString("%1\n%2\n%3\ncaption\n%4\n\n\n\n").arg(branch, parent, key, condition);
    };
    QFile file(path);
    ASSERT_TRUE(file.open(QFile::WriteOnly));
    file.write((node("1", "0000", "top", "!zok") + node("1", "top", "branch", "!zok") +
                node("", "branch", "below", "") + node("", "top", "beside", "") + node("1 ", "top", "command", "!zok") +
                "1\n0000\n")
                   .toUtf8());
    file.close();
    QStringList nodes;
    for (const auto& each : readTree(path, Values()))
        nodes += each.parent + "/" + each.key + (each.isBranch ? "+" : "") + (each.isOff ? " off" : "");
    EXPECT_EQ(nodes.join(", "), "/top+, top/branch+ off, branch/below off, top/beside, top/command off");
}

TEST(Menus, OfTheFirstAdministratorHaveATree)
{
    const EmptyTables<SYS100, SYS110, SYS130, SYS300, SYS310, SYS320, APP_MENI> data;
    prepareApplication(data, SOURCE_FOLDER "/install");
    prepareApplication(data, SOURCE_FOLDER "/install");
    addAdministrator(data, "SEF", "TAJNA");

    const QString zevil = scrambledId("ZEVIL");
    auto menus = menusFor(data, zevil, scrambledId("SEF"));
    ASSERT_EQ(menus.size(), 2u);
    EXPECT_TRUE(menus[0].isStart && menus[1].isHis && !menus[1].isStart);
    for (const auto& menu : menus) {
        EXPECT_FALSE(readMenu(menu.path + ".meni").empty());
        EXPECT_FALSE(readTree(menu.path + ".drvo", Values()).empty());
    }
    EXPECT_FALSE(menusFor(data, zevil, scrambledId("ANA"))[0].isHis);

    menus[0].isStart = false;
    storeMenus(data, zevil, scrambledId("SEF"), menus);
    menus = menusFor(data, zevil, scrambledId("SEF"));
    EXPECT_TRUE(menus[0].isHis);
    EXPECT_FALSE(menus[0].isStart);
}

TEST(Menus, OfASimpleBookAreFixedOnlyInTheSuite)
{
    const EmptyTables<SYS100, SYS110, SYS130, SYS300, SYS310, SYS320, APP_MENI> data;
    prepareApplication(data, SOURCE_FOLDER "/install");
    addAdministrator(data, "SEF", "TAJNA");
    Values values;
    values.data = data;
    values.zuserid = scrambledId("SEF");
    values.zprosto = true;
    EXPECT_EQ(currentMenus(values).size(), 2u);
    values.zprogram = "VOQ";
    EXPECT_TRUE(currentMenus(values).empty()) << "the installation lacks it";

    Open<APP_MENI> menu(data);
    ASSERT_TRUE(menu.last());
    menu.id_menu = "00019";
    menu.store();
    const auto menus = currentMenus(values);
    ASSERT_EQ(menus.size(), 1u);
    EXPECT_TRUE(menus[0].isStart && menus[0].name == "Poslovanje");
}
