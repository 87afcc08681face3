// Unexpected errors are told and logged.
#include "errors.h"
#include "platform/os/programs.h"
#include "updater.h"
#include <gtest/gtest.h>

TEST(UnexpectedErrors, AreToldAndLogged)
{
    const UnexpectedError error{2091, "Tabela je ostecena", "Click", 7, "", "BANKE.CLICK"};
    EXPECT_EQ(messageOf(error), "Greska u programu: Click.\nLinija:    7.\nGreska:2091-Tabela je ostecena\n"
                                "-Tabela je ostecena\nBanke.click");
    EXPECT_EQ(logLineOf(error, "ANA", {{2024, 3, 1}, {9, 5, 0}}),
              "01.03.2024 09:05:00 | " + computerName() +
                  " | ANA | 2091 | Tabela je ostecena | .Click |     7 | Banke.click");
}

TEST(Updater, IsToldWhomToUpdate)
{
    EXPECT_EQ(updaterArguments("/opt/Zevil.EXE", "").join(' '), "zevil.exe zevil 0 0 1 1");
    EXPECT_EQ(updaterArguments("zevil", " 1  2 0").join(' '), "zevil zevil 0 1 2 0");
}
