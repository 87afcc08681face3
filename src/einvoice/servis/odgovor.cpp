// Lenient access to answers, and their listing.
#include "odgovor.h"

json::Value parsedAnswer(const QByteArray& utf8)
try {
    return json::read(utf8);
} catch (const ErrorForUser&) {
    return {};
}

json::Value objectOrList(const QByteArray& utf8, int status)
{
    const json::Value answer = parsedAnswer(utf8);
    if (answer.kind() != json::Kind::object && answer.kind() != json::Kind::array)
        throw ServiceError(QString("Odgovor servisa ne moze da se procita! (status: %1)").arg(status), status);
    return answer;
}

json::Value ofKind(json::Kind kind, const json::Value& part, const json::Value& answer)
{
    if (part.kind() != kind)
        throw ServiceError("Servis nije dao ocekivani odgovor!\r\r" + JsonObjToStringMsg(answer), 200);
    return part;
}

json::Value memberOf(const json::Value& object, const QString& name)
{
    return object.kind() == json::Kind::object ? object[name] : json::Value();
}

QString textIn(const json::Value& object, const QString& name)
{
    const json::Value member = memberOf(object, name);
    return member.kind() == json::Kind::text ? member.text().trimmed() : QString();
}

double numberIn(const json::Value& object, const QString& name)
{
    const json::Value member = memberOf(object, name);
    return member.kind() == json::Kind::number ? member.number() : 0;
}

bool isTrueIn(const json::Value& object, const QString& name)
{
    const json::Value member = memberOf(object, name);
    return member.kind() == json::Kind::flag && member.flag();
}

qint64 idIn(const json::Value& object, const QString& name)
{
    const json::Value member = memberOf(object, name);
    return member.kind() == json::Kind::number ? member.integer() : 0;
}

static QString listedValue(const json::Value& value)
{
    return value.kind() == json::Kind::text ? value.text().trimmed() : QString::fromUtf8(json::write(value));
}

QString JsonObjToStringMsg(const json::Value& object, int level)
{
    if (object.kind() != json::Kind::object)
        return {};
    const QString indent(4 * level, u' ');
    QString text;
    for (const json::Value& member : object.members()) {
        text += indent + member.name().toUpper();
        if (member.kind() == json::Kind::object) {
            text += ":\r" + JsonObjToStringMsg(member, level + 1);
        } else if (member.kind() == json::Kind::array) {
            QStringList items;
            for (const json::Value& item : member.items())
                items += listedValue(item);
            text += ": [" + items.join(", ") + indent + "]\r";
        } else {
            text += " : " + listedValue(member) + '\r';
        }
    }
    return text;
}

qint64 idOfSent(const json::Value& answer, const QString& member)
{
    if (const qint64 id = idIn(answer, member); id > 0)
        return id;
    const QString listing = JsonObjToStringMsg(answer);
    throw ServiceError("Greska pri slanju dokumenta !" + (listing.isEmpty() ? "" : "\r\r" + listing), 200);
}
