// Makes keys from rows and from sought values.
#include "key.h"
#include "platform/text/codepage.h"
#include "platform/text/dates.h"
#include "platform/text/numbers.h"
#include <algorithm>
#include <cstring>
#include <QtEndian>

KeyValue::KeyValue(const QString& text)
    : text_(toWindows1250(text))
{
}

/// Reads `OK+STR(GODINA,4)+UPPER(NAZIV)` from left to right.
class KeyExpression::Parser
{
public:
    Parser(const QByteArray& text, const std::vector<tables::FieldInfo>& fields, std::vector<Part>& parts)
        : text_(text)
        , fields_(fields)
        , parts_(parts)
    {
    }

    void sum(bool upper = false)
    {
        do
            part(upper);
        while (accept('+'));
    }

    void end()
    {
        if (!rest().isEmpty())
            fail();
    }

private:
    void part(bool upper)
    {
        if (accept('"') || accept('\'')) {
            const auto end = text_.indexOf(text_[at_ - 1], at_);
            if (end < 0)
                fail();
            Part constant;
            constant.form = KeyExpression::constant;
            constant.constant = text_.mid(at_, end - at_);
            constant.width = constant.constant.size();
            parts_.push_back(constant);
            at_ = end + 1;
            return;
        }
        const QByteArray word = name();
        if (!accept('(')) {
            field(word, upper);
            return;
        }
        if (word == "UPPER") {
            sum(true);
        } else if (word == "DTOS") {
            field(name(), false);
            parts_.back().width = 8;
        } else if (word == "STR") {
            field(name(), false);
            auto& part = parts_.back();
            part.width = accept(',') ? number() : 10;
            part.decimals = accept(',') ? number() : 0;
        } else {
            fail();
        }
        if (!accept(')'))
            fail();
    }

    void field(const QByteArray& name, bool upper)
    {
        for (const auto& field : fields_)
            if (field.name.compare(name, Qt::CaseInsensitive) == 0) {
                Part part;
                part.upper = upper;
                part.field = field;
                part.width = field.width;
                part.form = strchr("NFIBY", field.type) ? KeyExpression::number
                            : strchr("DT", field.type)  ? KeyExpression::day
                                                        : KeyExpression::text;
                parts_.push_back(part);
                return;
            }
        fail();
    }

    QByteArray name()
    {
        rest();
        const auto from = at_;
        while (at_ < text_.size() && (isalnum(uchar(text_[at_])) || text_[at_] == '_'))
            ++at_;
        return text_.mid(from, at_ - from).toUpper();
    }

    int number() { return name().toInt(); }

    bool accept(char c)
    {
        if (!rest().startsWith(c))
            return false;
        ++at_;
        return true;
    }

    QByteArray rest()
    {
        while (at_ < text_.size() && text_[at_] == ' ')
            ++at_;
        return text_.mid(at_);
    }

    [[noreturn]] void fail() const { throw TableError(TableError::badExpression, {}, QString::fromLatin1(text_)); }

    const QByteArray& text_;
    const std::vector<tables::FieldInfo>& fields_;
    std::vector<Part>& parts_;
    qsizetype at_ = 0;
};

namespace
{

/// The letters of a negative number, and what stands for them: below the blank, and the larger the number the lower.
constexpr std::string_view lettersInFile = "9876543210.- ";
constexpr std::string_view lettersThatSort = "\1\2\3\4\5\6\7\10\11\12\13\14\15";

bool hasInNumber(QByteArrayView key, const KeyExpression::Span& span, char letter)
{
    return span.isNumberAsText && span.at < key.size() &&
           memchr(key.data() + span.at, letter, size_t(std::min<qsizetype>(span.width, key.size() - span.at)));
}

void translateNegatives(QByteArray& key, const std::vector<KeyExpression::Span>& spans, std::string_view from,
                        std::string_view to)
{
    const char minus = from[lettersInFile.find('-')];
    for (const auto& span : spans)
        if (hasInNumber(key, span, minus))
            for (qsizetype i = span.at; i < std::min<qsizetype>(span.at + span.width, key.size()); ++i)
                if (const auto letter = from.find(key[i]); letter != from.npos)
                    key[i] = to[letter];
}

double numberIn(const tables::FieldInfo& field, const char* row)
{
    const char* bytes = row + field.place;
    if (field.type == 'I') {
        qint32 x;
        memcpy(&x, bytes, sizeof x);
        return x;
    }
    if (field.type == 'B') {
        double x;
        memcpy(&x, bytes, sizeof x);
        return x;
    }
    if (field.type == 'Y') {
        qint64 x;
        memcpy(&x, bytes, sizeof x);
        return double(x) / 10000;
    }
    return parseNumber({bytes, field.width});
}

/// yyyymmdd, of a date-time its date part.
void putDay(const tables::FieldInfo& field, const char* row, char* to)
{
    if (field.type == 'D') {
        memcpy(to, row + field.place, 8);
        return;
    }
    qint32 day;
    memcpy(&day, row + field.place, sizeof day);
    memcpy(to, DTOS(dateFromJulianDay(day)).constData(), 8);
}

} // namespace

/// The sign bit is turned for positive numbers, all bits for negative ones.
QByteArray sortableBytes(double x)
{
    quint64 bits;
    x += 0.0; // -0 is 0
    memcpy(&bits, &x, sizeof bits);
    bits = bits >> 63 ? ~bits : bits | 1ull << 63;
    QByteArray bytes(8, '\0');
    qToBigEndian(bits, bytes.data());
    return bytes;
}

KeyExpression::KeyExpression(const QByteArray& text, const std::vector<tables::FieldInfo>& fields)
{
    Parser parser(text, fields, parts_);
    parser.sum();
    parser.end();
    binary_ = parts_.size() == 1 && parts_[0].form != KeyExpression::text && !text.contains('(');
    if (binary_)
        parts_[0].width = 8;
    for (const auto& part : parts_) {
        spans_.push_back({length_, part.width, part.form == number && !binary_, part.field.place});
        length_ += part.width;
    }
}

QByteArray KeyExpression::fromFile(QByteArray key) const
{
    translateNegatives(key, spans_, lettersInFile, lettersThatSort);
    return key;
}

QByteArray KeyExpression::inFile(QByteArray key) const
{
    translateNegatives(key, spans_, lettersThatSort, lettersInFile);
    return key;
}

bool KeyExpression::isNegative(QByteArrayView key) const
{
    return std::ranges::any_of(spans_, [key](const Span& span) { return hasInNumber(key, span, '-'); });
}

QByteArray KeyExpression::keyInFile(const char* row) const
{
    if (binary_) {
        const auto& field = parts_[0].field;
        return sortableBytes(parts_[0].form == number ? numberIn(field, row)
                                                      : julianDay(dateFromDTOS({row + field.place, 8})));
    }
    QByteArray key(length_, Qt::Uninitialized);
    char* to = key.data();
    for (const auto& part : parts_) {
        switch (part.form) {
        case text:
            memcpy(to, row + part.field.place, part.width);
            if (part.upper)
                makeCapitals1250(to, part.width);
            break;
        case number:
            // A filled number field holds just what STR gives.
            if (part.field.type == 'N' && part.field.width == part.width && part.field.decimals == part.decimals &&
                row[part.field.place + part.width - 1] != ' ')
                memcpy(to, row + part.field.place, part.width);
            else
                STR(to, numberIn(part.field, row), part.width, part.decimals);
            break;
        case day:
            putDay(part.field, row, to);
            break;
        case constant:
            memcpy(to, part.constant.constData(), part.width);
        }
        to += part.width;
    }
    return key;
}

bool KeyExpression::isSame(const char* row, const char* other) const
{
    return std::all_of(parts_.begin(), parts_.end(), [&](const Part& part) {
        return memcmp(row + part.field.place, other + part.field.place, part.field.width) == 0;
    });
}

std::optional<QByteArray> KeyExpression::beginning(std::initializer_list<KeyValue> values) const
{
    QByteArray key;
    auto part = parts_.begin();
    for (const auto& value : values) {
        for (; part != parts_.end() && part->form == constant; ++part)
            key += part->constant;
        if (part == parts_.end())
            break;
        if (binary_)
            return sortableBytes(part->form == number ? value.number_value_ : julianDay(value.day_value_));
        QByteArray bytes = value.form_ == KeyValue::number_ ? STR(value.number_value_, part->width, part->decimals)
                           : value.form_ == KeyValue::day_  ? DTOS(value.day_value_)
                                                            : value.text_;
        while (bytes.size() > part->width && bytes.endsWith(' '))
            bytes.chop(1);
        if (bytes.size() > part->width)
            return std::nullopt;
        // A code of digits may be given as text for a number part: it stands at the right there.
        bytes = part->form == number ? bytes.rightJustified(part->width) : bytes.leftJustified(part->width);
        key += part->upper ? capitals1250(bytes) : bytes;
        ++part;
    }
    return fromFile(std::move(key));
}
