// Decimal numbers in binary doubles.
//
// A double that stands for a decimal tie, such as 1.005, lies a little beside it, and so does a tie that comes out
// of a calculation, such as 100.10 * 0.05. Both are off by a few units of the last binary place, which is less than
// the distance to any other number of up to 15 digits. So a number that near to a tie is taken for the tie.
// From `mostUnits` on this no longer holds, and the decimal text is rounded instead.
#include "numbers.h"
#include "error_for_user.h"
#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdio>
#include <cstring>

namespace
{

constexpr double powers[] = {1e0,  1e1,  1e2,  1e3,  1e4,  1e5,  1e6,  1e7,  1e8,  1e9,  1e10, 1e11,
                             1e12, 1e13, 1e14, 1e15, 1e16, 1e17, 1e18, 1e19, 1e20, 1e21, 1e22};
constexpr int highestPower = 22; // the last one that a double holds exactly
constexpr double mostUnits = 1e14;
constexpr double nearness = 0x1p-51;

/// |x| as a whole number of units of the last wanted decimal, or -1 when that takes the long way.
double wholeUnits(double x, int decimals)
{
    if (decimals < -highestPower || decimals > highestPower)
        return -1;
    const double units = decimals < 0 ? std::fabs(x) / powers[-decimals] : std::fabs(x) * powers[decimals];
    if (!(units < mostUnits))
        return -1;
    return std::floor(units + 0.5 + units * nearness);
}

/// Rounds the shortest decimal text that gives back the double.
double roundDigits(double x, int decimals)
{
    if (!std::isfinite(x))
        return x;
    char text[40]; // d.ddde+xx
    const auto end = std::to_chars(text, text + sizeof text, std::fabs(x), std::chars_format::scientific).ptr;
    char* const mark = static_cast<char*>(std::memchr(text, 'e', end - text));
    int exponent = 0;
    std::from_chars(mark + (mark[1] == '+' ? 2 : 1), end, exponent);

    char digits[40] = "0"; // takes the carry
    int count = 1;
    for (const char* c = text; c < mark; ++c)
        if (*c != '.')
            digits[count++] = *c;
    const int kept = exponent + 2 + decimals; // with the one for the carry
    if (kept >= count)
        return x;
    if (kept < 1)
        return 0;
    if (digits[kept] >= '5') {
        int last = kept - 1;
        while (digits[last] == '9')
            digits[last--] = '0';
        ++digits[last];
    }
    const int length = kept + std::snprintf(digits + kept, sizeof digits - kept, "e%d", -decimals);
    double result = 0;
    std::from_chars(digits, digits + length, result);
    return std::copysign(result, x) + 0.0;
}

/// The shortest decimal text, filled with zeros up to the wanted decimals. Gives its length.
int writeShortest(char* text, double x, int decimals)
{
    char* end = std::to_chars(text, text + 330, x, std::chars_format::fixed).ptr;
    const char* const point = std::find(text, end, '.');
    if (decimals > 0 && point == end)
        *end++ = '.';
    for (const char* const last = point + 1 + decimals; decimals > 0 && end < last;)
        *end++ = '0';
    return static_cast<int>(end - text);
}

void writeText(char* to, int width, const char* text, int length)
{
    if (length > width) {
        std::memset(to, '*', width);
        return;
    }
    std::memset(to, ' ', width - length);
    std::memcpy(to + width - length, text, length);
}

} // namespace

double ROUND(double x, int decimals)
{
    const double units = wholeUnits(x, decimals);
    if (units < 0)
        return roundDigits(x, decimals);
    const double result = decimals < 0 ? units * powers[-decimals] : units / powers[decimals];
    return std::copysign(result, x) + 0.0; // adding 0 makes a plain zero of a negative one
}

void STR(char* to, double x, int width, int decimals)
{
    if (!std::isfinite(x)) {
        std::memset(to, '*', width);
        return;
    }
    char text[400];
    const double units = wholeUnits(x, decimals);
    if (units < 0 || decimals < 0) {
        writeText(to, width, text, writeShortest(text, ROUND(x, decimals), decimals));
        return;
    }
    char* c = text + 40;
    auto rest = static_cast<quint64>(units);
    for (int written = 0; rest || written <= decimals; ++written, rest /= 10) {
        if (written == decimals && decimals > 0)
            *--c = '.';
        *--c = static_cast<char>('0' + rest % 10);
    }
    if (x < 0 && units > 0)
        *--c = '-';
    writeText(to, width, c, text + 40 - c);
}

QByteArray STR(double x, int width, int decimals)
{
    QByteArray text(width, Qt::Uninitialized);
    STR(text.data(), x, width, decimals);
    return text;
}

QByteArray decimalText(double x, int decimals)
{
    const QByteArray text = STR(x, 40, decimals);
    if (text.startsWith('*'))
        throw ErrorForUser(QStringLiteral("Iznos ne moze da se upise: %1").arg(x));
    return text.trimmed();
}

double parseNumber(QByteArrayView text)
{
    const char* c = text.begin();
    const char* const end = text.end();
    // Fields are mostly blanks: eight of them at once.
    for (quint64 next; end - c >= 8 && (std::memcpy(&next, c, 8), next == 0x2020202020202020); c += 8) {
    }
    while (c < end && *c == ' ')
        ++c;
    const bool negative = c < end && *c == '-';
    if (c < end && (*c == '-' || *c == '+'))
        ++c;
    const char* const number = c;

    quint64 digits = 0;
    const auto readDigits = [&] {
        for (unsigned digit; c < end && (digit = unsigned(*c - '0')) < 10; ++c)
            digits = digits * 10 + digit;
    };
    readDigits();
    const char* const point = c;
    if (c < end && *c == '.') {
        ++c;
        readDigits();
    }
    const auto decimals = c == point ? 0 : c - point - 1;
    // A quotient of two exact doubles is the double nearest to the decimal number.
    const bool exact = c - number <= 16 && (c == end || (*c != 'e' && *c != 'E'));
    double value = static_cast<double>(digits) / powers[exact ? decimals : 0];
    if (!exact && std::from_chars(number, end, value).ec != std::errc())
        value = 0;
    return negative ? 0.0 - value : value;
}
