// Amounts in words.
#pragma once
#include <QString>

/// An amount of money in words, as payment documents spell it: 1234.50 is
/// "hiljadudvestotinetridesetcetiri i 50/100". No currency, and no words for 0, below it, or from a billion
/// thousands (10^12) on.
QString NtoC(double amount);

/// The words of a whole number.
QString N2C(qint64 number);

/// The words of 0 to 999, counting masculine ('M') or feminine ('Z') things. None for 0.
QString N999toC(int number, char gender);
