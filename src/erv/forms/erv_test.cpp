// The forms of attendance by keys. The 4th of March 2024 is a Monday.
#include "erv/test_intervals.h"
#include "libs/forms/form_name.h"
#include "libs/look/look.h"
#include "libs/session/values.h"
#include "schema/maticni.h"
#include "testing/empty_tables.h"
#include "testing/on_screen.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

namespace
{

struct ErvTest : testing::Test {
    ErvTest()
    {
        values().data = data;
        values().zok = "01";
        Open<KAD120> worker(data);
        worker.ok = "01";
        worker.sifra = "0000001";
        worker.append();
    }
    EmptyTables<KAD120, ERV000, ERV010, ERV900> data;
    TestUser user;
};

bool isRowRed()
{
    for (auto* widget : Form::front()->findChildren<QWidget*>())
        if (auto* grid = dynamic_cast<Grid*>(widget))
            return grid->rowColour() == look::redRow;
    return false;
}

} // namespace

TEST_F(ErvTest, TimesOfDayAreCheckedAndWrittenInFull)
{
    user.types("<Ctrl+Tab>25<Enter>22:612200<Enter>6<Enter><Enter><Enter>7<Enter>24.60<Enter>1<Enter><Enter>");
    openForm("erv900");
    EXPECT_EQ(user.read,
              QStringList({"Dozvoljena vrednost za sate od 00 - 24", "Dozvoljena vrednost za minute od 00 - 60"}));
    Open<ERV900> firm(data);
    ASSERT_TRUE(firm.find("01"));
    EXPECT_EQ(QStringList({firm.nocni_od, firm.nocni_do, firm.weekday1, firm.vikend_od, firm.weekday2}),
              QStringList({"22:00", "06:00", "7", "24:60", "1"}));
}

TEST_F(ErvTest, AStayOfMoreThanTwelveHoursIsRed)
{
    user.types("<Ins>0000001<Enter><Enter>4.3.24 25<Enter>4.3.24 7.30<Enter>4.3.24 6:30<Enter>4.3.24 19:30<Enter>")
        .does([] {
            EXPECT_EQ(cellOnScreen("H"), "12");
            EXPECT_FALSE(isRowRed());
        });
    user.types("<Enter><Enter><Enter>4.3.24 19:30:01<Enter>").does([] { EXPECT_TRUE(isRowRed()); }).types("<Esc>");
    openForm("erv010");
    EXPECT_EQ(user.read, QStringList({"Morate uneti datum", "Odlazak ne moze biti pre dolaska!"}));
}

TEST_F(ErvTest, TheCardIsEmptyWhileTheUserStandsInItsBoxes)
{
    setNightAndWeekend(data);
    addInterval(data, "0000001", "6.3.2024 20:00", "7.3.2024 4:00");
    addInterval(data, "0000001", "9.3.2024 22:00", "10.3.2024 6:00");
    user.types("0000001<Enter>04032024<Enter>10032024<Enter><Enter>").does([] {
        EXPECT_EQ(boxOnScreen("Vikend+Nocni"), "14.00");
        EXPECT_EQ(boxOnScreen("Ostatak"), "2.00");
    });
    user.types("<Tab>").does([] { EXPECT_EQ(boxOnScreen("Ukupno sati") + cellOnScreen("VREME OD"), ""); });
    user.types("<Esc><Esc>");
    openForm("erv120");
}

TEST_F(ErvTest, OvertimeNeedsAPeriodAndMayBeNegative)
{
    for (const QString day : {"4.3.2024", "5.3.2024", "6.3.2024"})
        addInterval(data, "0000001", day + " 7:00", day + " 17:00");
    user.types("<Esc><Alt+P>04032024<Enter>10032024<Alt+P>").does([] {
        EXPECT_EQ(boxOnScreen("Sati u periodu"), "40");
        EXPECT_EQ(cellOnScreen("Prekovremeno"), "-10.00");
    });
    user.types("<Esc>");
    openForm("erv130");
    EXPECT_EQ(user.read, QStringList{"Morate uneti datum"});
}
