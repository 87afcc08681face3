// Reads amounts and dates as people type them, in Serbian or English notation.
#pragma once
#include <QDateTime>
#include <QString>

/// The room that there is for a number. A minus takes the place of a digit.
struct Places {
    int whole;
    int decimals;
};

struct TypedAmount {
    double value = 0;
    QString fault; ///< what the user reads when the text has no one meaning that fits; there is no value then
};

/// 85.000,50 and 85,000.50 and 85 000,5 are the same; no text is 0. Nothing is ever rounded or left out.
///
/// Only a single sign before three digits can be read in two ways. It is read as Serbs write, where that is safe:
///
///              no decimals    1 or 2     3 or more
///     1.250       1250         1250      refused, unless 1250 has no room
///     1,250       1250        refused    1.25
///
/// `hasShownPoint`: the user has changed an amount that the program wrote, whose point parts no thousands.
TypedAmount typedAmount(const QString& text, Places, bool hasShownPoint = false);

/// Whether people part day, month and year by it. The numeric pad may have a comma, and no point.
bool partsDates(QChar);
/// 5.3.2024, also with a closing point, other signs or none. A year of two digits is the last such year that is not
/// far ahead: 24 is 2024, and 90 is 1990. The empty date when it is none.
QDate typedDate(const QString& text);
/// Such a date and, behind a blank, 8:30, 8.30, 0830, 8 or 8:30:15. A date alone is its midnight.
QDateTime typedDateTime(const QString& text);
