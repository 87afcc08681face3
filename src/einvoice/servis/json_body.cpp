// How each kind of value stands in a request.
#include "json_body.h"
#include "platform/json/json.h"
#include <QDate>
#include <QLocale>

static QByteArray jsonText(const QString& text)
{
    return json::write(text.trimmed());
}

JsonBody& JsonBody::add(const QString& name, const QByteArray& value)
{
    members_ += jsonText(name) + ':' + value;
    return *this;
}

JsonBody& JsonBody::PisiProp(const QString& name, const QVariant& value, Written written)
{
    const auto put = [&](bool isSet, const QByteArray& text) -> JsonBody& {
        return isSet || written == always ? add(name, text) : *this;
    };
    switch (value.typeId()) {
    case QMetaType::UnknownType:
        return *this;
    case QMetaType::Bool:
        return add(name, value.toBool() ? "true" : "false");
    case QMetaType::Int:
    case QMetaType::LongLong:
        return put(value.toLongLong() != 0, QByteArray::number(value.toLongLong()));
    case QMetaType::Double:
        return put(value.toDouble() != 0, QByteArray::number(value.toDouble(), 'f', QLocale::FloatingPointShortest));
    case QMetaType::QString:
        return put(!value.toString().trimmed().isEmpty(), jsonText(value.toString()));
    case QMetaType::QDate:
        return value.toDate().isValid() ? add(name, jsonText(value.toDate().toString(Qt::ISODate) + "T00:00:00"))
                                        : put(false, "null");
    default:
        throw std::logic_error("nepoznat tip podataka");
    }
}

JsonBody& JsonBody::PisiProp(const QString& name, const JsonBody& object)
{
    return add(name, object.bytes());
}

JsonBody& JsonBody::PisiProp(const QString& name, const QList<JsonBody>& objects)
{
    QByteArrayList items;
    for (const JsonBody& object : objects)
        items += object.bytes();
    return add(name, '[' + items.join(',') + ']');
}

JsonBody& JsonBody::PisiProp(const QString& name, const QStringList& texts)
{
    QByteArrayList items;
    for (const QString& text : texts)
        items += jsonText(text);
    return add(name, '[' + items.join(',') + ']');
}
