// What each key of the calculator does.
#include "calculator.h"
#include "platform/text/numbers.h"
#include <cmath>

static constexpr int places = 15;
static constexpr int longestTyped = 12;
static const QString error = "Greska";
static const QString line(25, '-');

/// 12.50000 is 12.5, and 100 stays 100.
static QString withoutClosingZeros(QString number)
{
    if (number.contains('.')) {
        while (number.endsWith('0'))
            number.chop(1);
        if (number.endsWith('.'))
            number.chop(1);
    }
    return number;
}

/// With as many decimals as the display has room for. No text when the number does not fit at all.
static QString fitted(double value)
{
    if (!(std::abs(value) <= 99'999'999'999'999.0))
        return {};
    const auto whole = QByteArray::number(std::trunc(std::abs(value)), 'f', 0).size() + (value < 0);
    const int decimals = std::max(0, places - int(whole) - 1);
    const QByteArray text = STR(value, places, decimals);
    // Rounding may add a digit in front: 9.99... is 10.
    return (text.contains('*') ? STR(value, places, std::max(0, decimals - 1)) : text).trimmed();
}

void Calculator::show(const QString& text)
{
    display_ = text.trimmed().left(places);
    if (display_.isEmpty())
        display_ = "0";
}

void Calculator::digit(QChar digit)
{
    if (Status_cal == waiting) {
        Arg = digit;
        Status_cal = integerPart;
    } else if (Arg.size() < longestTyped) {
        Arg += digit;
    }
    show(Arg);
}

void Calculator::point()
{
    if (Status_cal == decimals)
        return;
    Arg = Status_cal == waiting ? "0." : Arg + '.';
    Status_cal = decimals;
    show(Arg);
}

void Calculator::endDecimals()
{
    if (Status_cal == decimals)
        Arg += '0';
}

bool Calculator::compute()
{
    const double a = A.toDouble(), b = B.toDouble();
    A.clear();
    if (oper == '+')
        A = fitted(a + b);
    else if (oper == '-')
        A = fitted(a - b);
    else if (oper == '*')
        A = fitted(a * b);
    else if (oper == '/' && b != 0)
        A = fitted(a / b);
    else if (oper == '^')
        A = fitted(std::pow(a, b));
    return !A.isEmpty();
}

void Calculator::operation(QChar next)
{
    if (Status_cal == waiting || !Pass) {
        endDecimals();
        A = Arg;
        write(A);
        Pass = true;
    } else {
        endDecimals();
        B = Arg;
        const QString step = oper + B;
        const bool hasResult = compute();
        show(hasResult ? A : error);
        write(hasResult ? step : error);
    }
    oper = next;
    Status_cal = waiting;
}

void Calculator::equals()
{
    if (Status_cal == waiting) {
        Pass = false;
        A = withoutClosingZeros(A);
        show(A);
        write(line);
        write(A);
        return;
    }
    endDecimals();
    if (!Pass) {
        A = withoutClosingZeros(Arg);
        write(line);
        write(A);
    } else {
        B = Arg;
        const QString step = oper + B;
        if (compute()) {
            A = withoutClosingZeros(A);
            show(A);
            write(step);
            write(line);
            write(A);
        } else {
            show(error);
            write(error);
        }
        Pass = false;
    }
    Arg = A;
    Status_cal = waiting;
}

void Calculator::changeSign()
{
    const double value = Arg.toDouble();
    if (value > 0)
        Arg.prepend('-');
    else if (value < 0)
        Arg.remove('-');
    show(Arg);
    (Pass ? B : A) = Arg;
}

void Calculator::clear()
{
    if (Status_cal == waiting) {
        Pass = false;
        A = B = "0";
    }
    Arg.clear();
    tape_ = "#\n";
    show({});
    Status_cal = waiting;
}

void Calculator::takeResult(double value, const char* name)
{
    const QString text = STR(value, places, 3);
    Arg = A = text.trimmed();
    show(A);
    if (name)
        write(name + text);
    Status_cal = waiting;
    Pass = false;
}

void Calculator::reciprocal()
{
    if (const double value = display_.toDouble(); value != 0)
        takeResult(1 / value);
}

void Calculator::squareRoot()
{
    if (const double value = display_.toDouble(); value > 0)
        takeResult(std::sqrt(value), "SQRT");
}

void Calculator::backspace()
{
    Arg = display_.chopped(1);
    show(Arg);
}

void Calculator::clearMemory()
{
    M = "0";
    shownMemory_.clear();
}

void Calculator::addToMemory()
{
    M = STR(M.toDouble() + Arg.toDouble(), 20, 8).trimmed();
    shownMemory_ = M;
}

/// A number that came from the memory: further digits are added to it.
void Calculator::typeOn(const QString& number)
{
    Arg = number;
    Status_cal = Arg.contains('.') ? decimals : integerPart;
    show(Arg);
}

void Calculator::takeMemory()
{
    typeOn(M);
}

void Calculator::swapMemory()
{
    const QString old = M;
    M = Arg;
    shownMemory_ = M;
    typeOn(old);
}
