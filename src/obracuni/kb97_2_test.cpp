// References from municipality and number.
#include "kb97_2.h"
#include <gtest/gtest.h>

TEST(ControlNumber, IsMadeOfMunicipalityAndNumber)
{
    EXPECT_EQ(KB97_2("011", "1"), 56);
    EXPECT_EQ(KB97_2(" 070 ", "25 "), 72);
    EXPECT_EQ(KB97_2("0", "97"), 98) << "no remainder";
}
