// Rounding, and numbers as text.
#pragma once
#include <QByteArray>

/// Rounds half away from zero on the decimal value: ROUND(1.005, 2) is 1.01, though the nearest
/// binary fraction lies below it. All amounts of the system are rounded by this function.
double ROUND(double x, int decimals);

/// The number as text, right-aligned in `width` characters: STR(7, 4) is "   7", STR(-1.5, 8, 2) is "   -1.50".
/// Keys of tables and number fields are written so. Asterisks when it does not fit.
QByteArray STR(double x, int width, int decimals = 0);
/// The same, into a row or key that is already there: exactly `width` characters, no closing zero.
void STR(char* to, double x, int width, int decimals = 0);
/// As the files and messages for others have it: "-1234.50", never an exponent. What is no number, or has more digits
/// than any amount, is an ErrorForUser.
QByteArray decimalText(double x, int decimals);

/// Reads a number with blanks around it, as number fields hold it. What follows the number is passed over;
/// a text that begins with none is 0.
double parseNumber(QByteArrayView text);
