// The keys of rows.
#pragma once
#include "field.h"
#include "platform/tables/files/table_file.h"
#include <initializer_list>
#include <optional>

/// A value sought in a key: a code, a number, a day, or the field that holds it.
class KeyValue
{
public:
    KeyValue(const QString& text);
    KeyValue(const char* text)
        : KeyValue(QString::fromUtf8(text))
    {
    }
    KeyValue(const QByteArray& bytes)
        : text_(bytes)
    {
    }
    KeyValue(double number)
        : form_(number_)
        , number_value_(number)
    {
    }
    KeyValue(int number)
        : KeyValue(double(number))
    {
    }
    KeyValue(QDate day)
        : form_(day_)
        , day_value_(day)
    {
    }
    KeyValue(const Text& field)
        : text_(field.bytes())
    {
    }
    KeyValue(const Number& field)
        : KeyValue(double(field))
    {
    }
    KeyValue(const Date& field)
        : KeyValue(QDate(field))
    {
    }
    KeyValue(const DateTime& field)
        : KeyValue(QDateTime(field).date())
    {
    }

private:
    friend class KeyExpression;
    enum { text_form_, number_, day_ } form_ = text_form_;
    QByteArray text_;
    double number_value_ = 0;
    QDate day_value_;
};

/// Eight bytes that sort as the numbers do. Keys of temporary orders take their numbers from here.
QByteArray sortableBytes(double);

/// The expression of an index tag, such as OK+STR(GODINA,4)+MESEC or UPPER(NAZIV).
/// It knows fields, STR, DTOS, UPPER and texts in quotes, joined by +. A single number or day makes a key of
/// eight bytes in the order of its values.
///
/// The text of STR does not sort negative numbers: "  -1" comes after "   3" and before "  -5". The file holds that
/// text all the same, as other programs expect; in the keys of orders and ranges such a number has other bytes.
class KeyExpression
{
public:
    /// Throws badExpression.
    KeyExpression(const QByteArray& text, const std::vector<tables::FieldInfo>& fields);

    int length() const { return length_; }
    char pad() const { return isBinary() ? '\0' : ' '; }
    QByteArray key(const char* row) const { return fromFile(keyInFile(row)); }
    QByteArray keyInFile(const char* row) const;
    /// A key, or the beginning of one, in its other form.
    QByteArray fromFile(QByteArray key) const;
    QByteArray inFile(QByteArray key) const;
    bool isNegative(QByteArrayView keyInFile) const; ///< in any of its numbers

    /// Where a part lies in the key.
    struct Span {
        int at, width;
        bool isNumberAsText;
        int fieldPlace; ///< in the row
    };
    const std::vector<Span>& spans() const { return spans_; }

    /// Whether two rows surely have the same key, since all fields in it are the same.
    bool isSame(const char* row, const char* other) const;

    /// The beginning of a key: each value in the full width of its part, so that a code matches only the same
    /// whole code. Nothing when a value is longer than its part, for then no key can match.
    std::optional<QByteArray> beginning(std::initializer_list<KeyValue> values) const;

private:
    enum Form { text, number, day, constant };
    struct Part {
        Form form = text;
        bool upper = false;
        tables::FieldInfo field; ///< where it lies in the row
        int width = 0;           ///< in the key
        int decimals = 0;
        QByteArray constant;
    };
    class Parser;
    bool isBinary() const { return length_ == 8 && binary_; }

    std::vector<Part> parts_;
    std::vector<Span> spans_;
    int length_ = 0;
    bool binary_ = false;
};
