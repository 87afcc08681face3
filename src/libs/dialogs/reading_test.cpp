// Going on takes the user's word.
#include "reading.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

TEST(Reading, goesOnOnlyForWhoeverWantsIt)
{
    int done = 0;
    const auto work = [&] { ++done; };
    TestUser user;
    user.types("<PgDown><Esc>").types("<Tab><Down><Space><PgDown>"); // no choice yet, then "Ne zelim"
    user.does([&] { EXPECT_EQ(done, 0); }).types("<Esc>");
    form_hocunecu("Brisanje", "Procitajte.", work);
    EXPECT_EQ(done, 0);
    user.types("<Tab><Space><PgDown>");
    form_hocunecu("Brisanje", "Procitajte.", work);
    EXPECT_EQ(done, 1);
    EXPECT_EQ(user.read, QStringList{"ZAVRSENO!"});
}
