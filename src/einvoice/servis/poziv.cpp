// Puts the arguments of a call into its path and body.
#include "poziv.h"
#include <QDateTime>
#include <QUrl>

static QString valueInPath(const QVariant& value)
{
    const QString text = value.typeId() == QMetaType::QDateTime ? value.toDateTime().toString("yyyy-MM-ddTHH:mm:ss")
                                                                : value.toString().trimmed();
    return QUrl::toPercentEncoding(text, ":");
}

QString Poziv::pathWith(const QVariantList& arguments) const
{
    int next = 0;
    const auto filled = [&](QString piece) {
        return piece.contains("{}") ? piece.replace("{}", valueInPath(arguments.value(next++))) : piece;
    };
    const QString place = filled(QString(path).section('?', 0, 0));
    QStringList query;
    for (const QString& piece : QString(path).section('?', 1).split('&', Qt::SkipEmptyParts))
        if (const QString whole = filled(piece); !whole.endsWith('='))
            query += whole;
    return query.isEmpty() ? place : place + '?' + query.join('&');
}

void Poziv::addMembers(JsonBody& body, const QVariantList& arguments) const
{
    qsizetype next = QByteArrayView(path).count("{}");
    for (const QString& member : members)
        body.PisiProp(member, arguments.value(next++));
}
