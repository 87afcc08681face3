#include "hocunecu.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

TEST(HocuNecu, WorksOnlyAfterAYes)
{
    int times = 0;
    const auto work = [&] { ++times; };
    TestUser user;
    user.types("<PgDown><Esc><Down><Space><PgDown>").does([&] { EXPECT_EQ(times, 0); }).types("<Esc>");
    hocunecu("Brisanje", "Procitaj", work);
    EXPECT_EQ(times, 0);
    user.types("<Space><PgDown>");
    hocunecu("Brisanje", "Procitaj", work);
    EXPECT_EQ(times, 1);
    EXPECT_EQ(user.read, QStringList{"ZAVRSENO!"});
}
