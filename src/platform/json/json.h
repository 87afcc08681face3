// JSON for services and banks: members keep their order, numbers their digits.
//
//     json::Value body = json::object({{"invoiceId", id}, {"amount", json::decimal(total, 2)}});
//     body.set("comment", text);
//     post(json::write(body));
//
//     const json::Value answer = json::read(bytes);
//     const QString status = answer["Status"].text();
//     for (const json::Value& id : answer["SalesInvoiceIds"].items())
//         fetch(id.integer());
//
// What is no JSON, and a value that is not of the kind asked for, is an ErrorForUser.
#pragma once
#include "platform/text/error_for_user.h"
#include <concepts>
#include <optional>
#include <QList>
#include <QString>

namespace json
{

/// `unset` is a member that is not there: it is never written, and is what asking for a missing one gives.
enum class Kind { unset, null, flag, number, text, array, object };

struct Style {
    QByteArray lineEnd;       ///< behind every bracket, member and item; none: all is one line
    QByteArray indent;        ///< for each level
    QByteArray colon = ":";   ///< with the blanks around it
    bool windows1250 = false; ///< instead of UTF-8; a letter that it lacks is written by its number
};

/// Copies are cheap, and a change of one leaves the others alone.
class Value
{
public:
    Value() = default;
    Value(std::nullptr_t);
    Value(const QString& text);
    Value(const char* text);
    template <std::integral Whole>
    Value(Whole whole)
        : kind_(Kind::number)
        , text_(QString::number(whole))
    {
    }
    Value(bool flag);
    Value(double) = delete;      ///< `decimal` asks for the decimals
    Value(const void*) = delete; ///< would become a flag
    template <class Type> Value(const std::optional<Type>& value)
    {
        if (value)
            *this = Value(*value);
    }

    Kind kind() const { return kind_; }
    QString name() const { return name_; } ///< in its object

    /// The member of this name, in any case of letters. Below an unset value or null all is unset.
    Value operator[](const QString& name) const;

    bool flag() const;
    qint64 integer() const; ///< exact; one with a fraction or beyond 64 bits is an error
    double number() const;
    QString text() const;
    QList<Value> items() const;   ///< of an array
    QList<Value> members() const; ///< of an object

    void set(const QString& name, Value); ///< in an object: a member that is there keeps its place
    void add(Value);                      ///< to an array

private:
    friend class Reader;
    friend class Writer;
    friend Value decimal(double, int);
    friend Value array(const QList<Value>&);
    friend Value object(const QList<std::pair<QString, Value>>&);

    Value(Kind, const QString& text);
    void mustBe(Kind) const;
    ErrorForUser isNot(const QString& wanted) const;

    Kind kind_ = Kind::unset;
    QString name_;
    QString text_; ///< of a number, a flag and null: as it is written
    QList<Value> inner_;
};

Value decimal(double amount, int decimals); ///< rounded as all amounts are, and written with exactly these decimals
Value array(const QList<Value>& items = {});
Value object(const QList<std::pair<QString, Value>>& members = {});

/// From UTF-8. `mostBytes` also bounds the memory taken: it allows a value for every 16 bytes.
Value read(const QByteArray& bytes, qint64 mostBytes = 128 << 20);
QByteArray write(const Value&, const Style& = {});

} // namespace json
