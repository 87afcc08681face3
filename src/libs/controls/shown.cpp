// Values as the screen shows them.
#include "shown.h"
#include "platform/tables/table.h"
#include "platform/text/pictures.h"
#include <algorithm>

QString pictureFor(const Field& field)
{
    if (!strchr("NFIBY", field.type()))
        return {};
    const int decimals = field.decimals();
    const int whole = field.type() == 'N' || field.type() == 'F' ? field.width() - (decimals ? decimals + 1 : 0) : 10;
    QString picture(qMax(whole, 1), u'9');
    if (decimals == 0)
        return picture;
    for (qsizetype i = picture.size() - 3; i > 0; i -= 3)
        picture.insert(i, u',');
    return picture + u'.' + QString(decimals, u'9');
}

QString shown(const QVariant& value, const QString& picture)
{
    const bool isNumber = value.typeId() == QMetaType::Double || value.typeId() == QMetaType::Int;
    return isNumber && !picture.isEmpty() ? pictureOf(value.toDouble(), picture) : plainText(value);
}

QString finNalog(const Text& vd, const Number& nalog)
{
    return vd.padded() + QString("/%1").arg(nalog.toInt(), 6);
}

bool isFigure(const QString& text)
{
    return std::ranges::none_of(text, [](QChar sign) { return sign.isLetter(); }) &&
           std::ranges::any_of(text, [](QChar sign) { return sign.isDigit(); });
}

int lengthShown(const Field& field)
{
    switch (field.type()) {
    case 'C':
        return field.width();
    case 'D':
        return 10;
    case 'T':
        return 19;
    case 'M':
        return 60;
    case 'L':
        return 2;
    default:
        return int(pictureFor(field).size());
    }
}
