// Writes a number into its picture.
#include "pictures.h"
#include "dates.h"
#include "numbers.h"

int decimalsOf(QStringView picture)
{
    const qsizetype point = picture.indexOf(u'.');
    return point < 0 ? 0 : static_cast<int>(picture.size() - point - 1);
}

QString pictureOf(double x, QStringView picture)
{
    const int width = static_cast<int>(picture.size());
    const int decimals = decimalsOf(picture);
    QString text = QString::fromLatin1(STR(x, width, decimals).trimmed());
    if (picture.contains(u',')) {
        const qsizetype firstDigit = text.startsWith(u'-') ? 1 : 0;
        for (qsizetype i = text.size() - (decimals ? decimals + 1 : 0) - 3; i > firstDigit; i -= 3)
            text.insert(i, u',');
    }
    return text.size() > width || text.startsWith(u'*') ? QString(width, u'*') : text;
}

QString pictureOrBlank(double x, QStringView picture)
{
    return ROUND(x, decimalsOf(picture)) == 0 ? QString() : pictureOf(x, picture);
}

QString plainText(const QVariant& value)
{
    switch (value.typeId()) {
    case QMetaType::QDate:
        return dateText(value.toDate());
    case QMetaType::QDateTime:
        return dateTimeText(value.toDateTime());
    case QMetaType::Bool:
        return value.toBool() ? QStringLiteral("Da") : QStringLiteral("Ne");
    case QMetaType::Double:
        return QString::number(value.toDouble(), 'g', 15);
    default:
        return value.toString();
    }
}
