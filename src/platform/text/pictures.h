// Numbers shown by a picture such as "9,999.99".
#pragma once
#include <QString>
#include <QVariant>

/// Shows a number as a picture says: each 9 is a place for a digit, a comma parts thousands, a point begins the
/// decimals. 1234.5 in "999,999.99" is "1,234.50". Asterisks when the picture is too narrow.
/// There are no blanks in front: columns and boxes align by themselves.
QString pictureOf(double x, QStringView picture);
/// The same, but no text for a number that would show as zero.
QString pictureOrBlank(double x, QStringView picture);

int decimalsOf(QStringView picture);

/// Any value of a field, as screen and paper show it when it has no picture.
QString plainText(const QVariant& value);
