// The calculator's results and its tape.
#include "calculator.h"
#include <gtest/gtest.h>

/// "=" is ENTER, n changes the sign, C clears, r is 1/x, s the square root, < takes the last digit back; a, m and x add
/// to the memory, take it, and swap.
static Calculator after(const char* keys)
{
    Calculator calculator;
    for (const char* key = keys; *key; ++key)
        switch (*key) {
        case '.':
            calculator.point();
            break;
        case '=':
            calculator.equals();
            break;
        case 'n':
            calculator.changeSign();
            break;
        case 'C':
            calculator.clear();
            break;
        case 'r':
            calculator.reciprocal();
            break;
        case 's':
            calculator.squareRoot();
            break;
        case '<':
            calculator.backspace();
            break;
        case 'a':
            calculator.addToMemory();
            break;
        case 'm':
            calculator.takeMemory();
            break;
        case 'x':
            calculator.swapMemory();
            break;
        default:
            if (isdigit(*key))
                calculator.digit(QChar(*key));
            else
                calculator.operation(QChar(*key));
        }
    return calculator;
}

TEST(Calculator, Calculates)
{
    const struct {
        const char *keys, *display;
        double result;
    } cases[] = {
        {"", "0", 0},
        {"100=+5=", "105", 105},
        {"2+3=", "5", 5},
        {"2+3", "3", 3},
        {"2+3*4=", "20", 20},
        {"2+-3=", "-1", -1},
        {"1.5.5+1=", "2.55", 2.55},
        {"7/0=", "Greska", 0},
        {"1/3=", "0.3333333333333", 0.3333333333333},
        {"2n/3=", "-0.666666666667", -0.666666666667},
        {"99999999*99999999=", "Greska", 0},
        {"2^10=", "1024", 1024},
        {"8-3C2=", "6", 6},
        {"4r=", "0.25", 0.25},
        {"2s", "1.414", 1.414},
        {"1234567890123", "123456789012", 123456789012},
        {"12<5", "15", 15},
        {"12=a3+m=", "15", 15},
        {"5a7x", "5.00000000", 5},
    };
    for (const auto& each : cases) {
        const Calculator calculator = after(each.keys);
        EXPECT_EQ(calculator.display().toStdString(), each.display) << each.keys;
        EXPECT_EQ(calculator.result(), each.result) << each.keys;
    }
}

TEST(Calculator, WritesATape)
{
    EXPECT_EQ(after("2+3=").tape(), "2\n+3\n" + QString(25, '-') + "\n5\n");
}
