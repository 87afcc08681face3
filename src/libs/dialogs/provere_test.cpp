// The checks that speak for themselves.
#include "platform/tables/work_table.h"
#include "provere.h"
#include "schema/rob.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

TEST(Provere, TheBeginningOfAKeyIsTakenAndTheTableStaysWhereItWas)
{
    TestUser user;
    Work<ROB160> units;
    units.rowFor("01", "KG");
    units.rowFor("01", "KOM");
    EXPECT_FALSE(DUPLI(units, "01KG"));
    EXPECT_TRUE(DUPLI(units, "01L"));
    EXPECT_EQ(QString(units.jm), "KOM");
    units.leave();
    EXPECT_FALSE(DUPLI(units, "01KO"));
    EXPECT_FALSE(units.isOn());
    EXPECT_TRUE(ValYear({2026, 12, 31}, 2026));
    EXPECT_FALSE(ValYear({2027, 1, 1}, 2026));
    EXPECT_EQ(user.read, (QStringList{vecPostoji, vecPostoji, "POGRESNA GODINA!"}));
}
