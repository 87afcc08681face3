// Service passwords that are not set.
#include "settings.h"
#include "testing/empty_tables.h"
#include "values.h"
#include <gtest/gtest.h>

TEST(Settings, APasswordThatIsNotSetMatchesNothing)
{
    const EmptyTables<PODESAVANJA> data;
    values().data = data;
    EXPECT_FALSE(isServicePassword(""));
    Open<PODESAVANJA> settings(data);
    settings.kljuc = "SERVISNA_LOZINKA";
    settings.vrsta = "L";
    settings.append();
    EXPECT_FALSE(isServicePassword(""));

    putSetting(settings, "Servis");
    settings.store();
    EXPECT_TRUE(isServicePassword("SERVIS"));
    EXPECT_TRUE(isServicePassword("servis"));
    EXPECT_FALSE(isServicePassword("serv"));
    EXPECT_FALSE(setting("SERVISNA_LOZINKA").contains("SERVIS"));
}
