// The list of banks, by keys.
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "testing/empty_tables.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

TEST(Banke, areEnteredChangedAndDeletedByKeys)
{
    EmptyTables<KAD290, KAD510, LD250> data;
    values().data = data;
    TestUser user;
    user.types("<Ins>265Raiffeisen banka<Enter>Beograd<Enter>265-1<Enter>");
    user.types("<Ins>908Čačanska banka<Enter>Čačak<Enter>908-1<Enter>");
    user.types("<Enter>Nova<PgDown>"); // a code that exists cannot be changed: the focus is on the name
    user.types("<Ctrl+Home><Del>").says(0);
    user.types("<Esc>");
    openForm("banke");

    Open<KAD290> banks(data);
    ASSERT_TRUE(banks.first());
    EXPECT_EQ(banks.sifbank, "908");
    EXPECT_EQ(banks.naziv, "Nova");
    EXPECT_EQ(banks.mesto, "Čačak");
    EXPECT_FALSE(banks.next());
    EXPECT_EQ(user.read, QStringList{"Zelite li brisanje?"});
}
