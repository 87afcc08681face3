// Values to the bytes of a field, and back.
#include "field.h"
#include "platform/text/codepage.h"
#include "platform/text/dates.h"
#include "platform/text/numbers.h"
#include "row.h"
#include <cmath>
#include <cstring>

Field::Field(Row* row, const char* name, char type, int width, int decimals)
    : row_(row)
    , name_(name)
    , place_(row->length_)
    , width_(short(width))
    , decimals_(static_cast<signed char>(decimals))
    , type_(type)
{
    (row->lastField_ ? row->lastField_->next_ : row->firstField_) = this;
    row->lastField_ = this;
    row->length_ += width;
}

const char* Field::read() const
{
    return row_->read() + place_;
}

char* Field::write(bool isBlank)
{
    if (exists())
        return row_->change() + place_;
    if (!isBlank)
        throw TableError(TableError::noSuchField, row_->tablePath(), QLatin1StringView(name_));
    return nullptr;
}

QByteArrayView Field::trimmed() const
{
    if (!exists())
        return {};
    const char* bytes = read();
    int length = width_;
    while (length > 0 && (bytes[length - 1] == ' ' || bytes[length - 1] == '\0'))
        --length;
    return {bytes, length};
}

bool Field::isBlank() const
{
    switch (type_) {
    case 'N':
    case 'F':
    case 'I':
    case 'B':
    case 'Y':
        return number() == 0;
    case 'L':
        return !exists() || !strchr("TtYy", *read());
    case 'M':
        return !exists() || row_->memo(*this).text.trimmed().isEmpty();
    default:
        return trimmed().isEmpty();
    }
}

void Field::clear()
{
    switch (type_) {
    case 'M':
        setText({});
        break;
    case 'T':
        setDateTime({});
        break;
    case 'I':
    case 'B':
    case 'Y':
        setNumber(0);
        break;
    default:
        if (char* to = write(true))
            memset(to, ' ', width_);
    }
}

QVariant Field::value() const
{
    switch (type_) {
    case 'N':
    case 'F':
    case 'I':
    case 'B':
    case 'Y':
        return number();
    case 'D':
        return date();
    case 'T':
        return dateTime();
    case 'L':
        return !isBlank();
    default:
        return text();
    }
}

void Field::set(const QVariant& value)
{
    switch (type_) {
    case 'N':
    case 'F':
    case 'I':
    case 'B':
    case 'Y':
        setNumber(value.toDouble());
        break;
    case 'D':
        setDate(value.toDate());
        break;
    case 'T':
        setDateTime(value.toDateTime());
        break;
    case 'L':
        if (char* to = write(!value.toBool()))
            *to = value.toBool() ? 'T' : 'F';
        break;
    default:
        setText(value.toString());
    }
}

// --- numbers ------------------------------------------------------------------------------------------

double Field::number() const
{
    if (!exists())
        return 0;
    const char* bytes = read();
    if (type_ == 'I') {
        qint32 x;
        memcpy(&x, bytes, sizeof x);
        return x;
    }
    if (type_ == 'B') {
        double x;
        memcpy(&x, bytes, sizeof x);
        return x;
    }
    if (type_ == 'Y') {
        qint64 x;
        memcpy(&x, bytes, sizeof x);
        return double(x) / 10000;
    }
    return parseNumber({bytes, width_});
}

void Field::setNumber(double x)
{
    char* to = write(x == 0);
    if (!to)
        return;
    if (type_ == 'I') {
        const qint32 whole = qint32(ROUND(x, 0));
        memcpy(to, &whole, sizeof whole);
    } else if (type_ == 'B') {
        memcpy(to, &x, sizeof x);
    } else if (type_ == 'Y') {
        const qint64 tenThousandths = std::llround(ROUND(x, 4) * 10000);
        memcpy(to, &tenThousandths, sizeof tenThousandths);
    } else {
        // A number too large for its field gives up decimals before it is refused.
        for (int decimals = decimals_; decimals >= 0; --decimals) {
            STR(to, x, width_, decimals);
            if (*to != '*')
                return;
        }
        memset(to, ' ', width_);
        throw TableError(TableError::tooLarge, row_->tablePath(),
                         QString("%1 = %2").arg(QLatin1StringView(name_)).arg(x, 0, 'f', 2));
    }
}

// --- texts --------------------------------------------------------------------------------------------

QString Field::text() const
{
    if (type_ == 'M')
        return exists() ? fromWindows1250(row_->memo(*this).text) : QString();
    return fromWindows1250(trimmed());
}

void Field::setText(QStringView text)
{
    char* to = write(text.trimmed().isEmpty());
    if (!to)
        return;
    const QByteArray bytes = toWindows1250(text);
    if (type_ == 'M') {
        auto& memo = row_->memo(*this);
        memo.text = bytes;
        return;
    }
    const int length = std::min<int>(width_, bytes.size());
    memcpy(to, bytes.constData(), length);
    memset(to + length, ' ', width_ - length);
}

QByteArray Text::bytes() const
{
    return exists() ? QByteArray(read(), width()) : QByteArray(width(), ' ');
}

QString Text::padded() const
{
    return fromWindows1250(bytes());
}

// --- dates --------------------------------------------------------------------------------------------

QDate Field::date() const
{
    return exists() ? dateFromDTOS({read(), 8}) : QDate();
}

void Field::setDate(QDate day)
{
    if (char* to = write(!day.isValid()))
        memcpy(to, DTOS(day).constData(), 8);
}

QDateTime Field::dateTime() const
{
    if (!exists())
        return {};
    qint32 parts[2];
    memcpy(parts, read(), sizeof parts);
    return parts[0] ? QDateTime(dateFromJulianDay(parts[0]), QTime::fromMSecsSinceStartOfDay(parts[1])) : QDateTime();
}

void Field::setDateTime(const QDateTime& moment)
{
    char* to = write(!moment.isValid());
    if (!to)
        return;
    const qint32 parts[2] = {julianDay(moment.date()), moment.isValid() ? moment.time().msecsSinceStartOfDay() : 0};
    memcpy(to, parts, sizeof parts);
}

YesNo& YesNo::operator=(bool yes)
{
    set(yes);
    return *this;
}
