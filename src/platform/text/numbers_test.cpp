// Rounding as on paper, and numbers as text.
#include "numbers.h"
#include <cmath>
#include <gtest/gtest.h>

TEST(Numbers, RoundsTheDecimalValueHalfAwayFromZero)
{
    struct {
        double x;
        int decimals;
        double expected;
    } const cases[] = {
        {1.005, 2, 1.01},
        {2.675, 2, 2.68},
        {2.6749, 2, 2.67},
        {-0.5, 0, -1},
        {-1.005, 2, -1.01},
        {0.49999999999999, 0, 0},
        {100.10 * 0.05, 2, 5.01}, // the product lies below 5.005
        {1250, -2, 1300},
        {-1249.99, -2, -1200},
        {0.000045, 5, 0.00005},
        {999'999'999'999.995, 2, 1e12},
        {999'999'999'999.994, 2, 999'999'999'999.99},
        {1'234'567'890'123'456.5, 0, 1'234'567'890'123'457},
        {1'234'567'890'123'456.2, 0, 1'234'567'890'123'456},
        {1'250'000'000'000'000, -14, 1'300'000'000'000'000},
        {4e14, -15, 0},
        {6e14, -15, 1e15},
        {1e300, 2, 1e300},
        {0.1, 30, 0.1},
    };
    for (const auto& c : cases)
        EXPECT_EQ(ROUND(c.x, c.decimals), c.expected) << c.x << " to " << c.decimals;
    EXPECT_FALSE(std::signbit(ROUND(-0.001, 2)));
}

TEST(Numbers, TaxOfEveryAmountIsRoundedAsOnPaper)
{
    for (qint64 para = 1; para < 200'000; ++para)
        for (const qint64 rate : {5, 515, 1075, 1400, 2550}) { // hundredths of a percent
            const double expected = (para * rate + 5000) / 10'000 / 100.0;
            ASSERT_EQ(ROUND(para / 100.0 * (rate / 100.0) / 100, 2), expected) << para << " at " << rate;
            ASSERT_EQ(ROUND(para / 100.0 * (rate / 100.0 / 100), 2), expected) << para << " at " << rate;
        }
}

TEST(Numbers, TextIsRightAlignedAndReadsBack)
{
    struct {
        double x;
        int width, decimals;
        const char* expected;
    } const cases[] = {
        {7, 4, 0, "   7"},
        {0, 3, 0, "  0"},
        {0, 5, 2, " 0.00"},
        {0.005, 5, 2, " 0.01"},
        {-0.004, 5, 2, " 0.00"},
        {-0.05, 8, 2, "   -0.05"},
        {1234.565, 8, 2, " 1234.57"},
        {99.995, 6, 2, "100.00"},
        {99.995, 5, 2, "*****"},
        {12345, 4, 0, "****"},
        {1'234'567'890'123.45, 16, 2, "1234567890123.45"},
        {1e15, 17, 0, " 1000000000000000"},
        {1e13, 17, 2, "10000000000000.00"},
        {0.1 + 1e12, 17, 3, "1000000000000.100"},
        {std::log(0), 5, 2, "*****"},
    };
    for (const auto& c : cases) {
        const QByteArray text = STR(c.x, c.width, c.decimals);
        EXPECT_EQ(text, c.expected);
        if (!text.startsWith('*')) {
            EXPECT_EQ(parseNumber(text), ROUND(c.x, c.decimals));
        }
    }
}

TEST(Numbers, ReadsWhatNumberFieldsHold)
{
    struct {
        const char* text;
        double expected;
    } const cases[] = {
        {"", 0},
        {"      ", 0},
        {"  12.50 ", 12.5},
        {"-.5", -0.5},
        {"+3", 3},
        {"*****", 0},
        {"12 34", 12},
        {"1.2.3", 1.2},
        {"  1.5E+3", 1500},
        {"-", 0},
        {"0.1000000000000000056", 0.1},
        {"99999999999999999999", 1e20},
    };
    for (const auto& c : cases)
        EXPECT_EQ(parseNumber(c.text), c.expected) << c.text;
}
