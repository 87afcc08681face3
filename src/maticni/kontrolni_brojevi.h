// Whether the check digit at the end of a number fits the digits before it. A wrong one was mistyped.
#pragma once
#include <QStringView>

/// The personal identity number, 13 digits.
bool KontrolaJMBG(QStringView jmbg);
/// The tax number of a firm, 9 digits.
bool KontrolaPIB(QStringView pib);
