// Making values, and taking them apart.
#include "json.h"
#include "platform/text/numbers.h"
#include <algorithm>
#include <QRegularExpression>

namespace json
{

Value::Value(Kind kind, const QString& text)
    : kind_(kind)
    , text_(text)
{
}

Value::Value(std::nullptr_t)
    : Value(Kind::null, QStringLiteral("null"))
{
}

Value::Value(const QString& text)
    : Value(Kind::text, text)
{
}

Value::Value(const char* text)
    : Value(Kind::text, QString::fromUtf8(text))
{
}

Value::Value(bool flag)
    : Value(Kind::flag, flag ? QStringLiteral("true") : QStringLiteral("false"))
{
}

Value decimal(double amount, int decimals)
{
    return {Kind::number, QString::fromLatin1(decimalText(amount, decimals))};
}

Value array(const QList<Value>& items)
{
    Value made(Kind::array, {});
    for (const Value& item : items)
        made.add(item);
    return made;
}

Value object(const QList<std::pair<QString, Value>>& members)
{
    Value made(Kind::object, {});
    for (const auto& [name, value] : members)
        made.set(name, value);
    return made;
}

void Value::set(const QString& name, Value value)
{
    mustBe(Kind::object);
    value.name_ = name;
    const auto known = std::ranges::find(inner_, name, &Value::name_);
    if (known == inner_.end())
        inner_ += std::move(value);
    else
        *known = std::move(value);
    inner_.removeIf([](const Value& member) { return member.kind_ == Kind::unset; });
}

void Value::add(Value value)
{
    mustBe(Kind::array);
    value.name_.clear();
    if (value.kind_ != Kind::unset)
        inner_ += std::move(value);
}

Value Value::operator[](const QString& name) const
{
    if (kind_ != Kind::unset && kind_ != Kind::null)
        mustBe(Kind::object);
    for (const auto letters : {Qt::CaseSensitive, Qt::CaseInsensitive})
        for (const Value& member : inner_)
            if (member.name_.compare(name, letters) == 0)
                return member;
    Value missing;
    missing.name_ = name;
    return missing;
}

bool Value::flag() const
{
    mustBe(Kind::flag);
    return text_ == u"true";
}

qint64 Value::integer() const
{
    static const QRegularExpression noFraction(QStringLiteral(R"(\.0+$)"));
    mustBe(Kind::number);
    bool isWhole = false;
    const qint64 whole = QString(text_).remove(noFraction).toLongLong(&isWhole);
    if (!isWhole)
        throw isNot(QStringLiteral("ceo broj"));
    return whole;
}

double Value::number() const
{
    mustBe(Kind::number);
    return text_.toDouble();
}

QString Value::text() const
{
    mustBe(Kind::text);
    return text_;
}

QList<Value> Value::items() const
{
    mustBe(Kind::array);
    return inner_;
}

QList<Value> Value::members() const
{
    mustBe(Kind::object);
    return inner_;
}

void Value::mustBe(Kind wanted) const
{
    constexpr const char* words[] = {"", "", "logicka vrednost", "broj", "tekst", "niz", "objekat"};
    if (kind_ != wanted)
        throw isNot(words[int(wanted)]);
}

ErrorForUser Value::isNot(const QString& wanted) const
{
    const QString subject = name_.isEmpty() ? "JSON podatak" : "JSON podatak \"" + name_.left(60) + '"';
    return ErrorForUser(subject + (kind_ == Kind::unset ? " nedostaje" : " nije " + wanted));
}

} // namespace json
