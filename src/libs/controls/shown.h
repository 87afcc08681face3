// Values as boxes and grids show them: 1,234.50 and 31.12.2024.
#pragma once
#include <QString>
#include <QVariant>

class Field;
class Number;
class Text;

/// The usual picture of an amount.
inline const QString amountPicture = QStringLiteral("999,999,999.99");

/// The picture of a number field: amounts with commas between thousands, whole numbers, which are mostly years,
/// codes and counts, without. No text for other fields.
QString pictureFor(const Field&);
/// Without a picture a number has the decimals it needs.
QString shown(const QVariant& value, const QString& picture = {});
/// Group and number of a journal: "100/    15". Padded, so that a column of them sorts by number.
QString finNalog(const Text& vd, const Number& nalog);
/// Digits and no letter: an amount, a date, a code, an account. A part of it would be taken for the whole.
bool isFigure(const QString& text);
/// How many characters the field's value may take.
int lengthShown(const Field&);
