// Fields into records, records into a file.
#include "slogovi.h"
#include "error_for_user.h"
#include "numbers.h"

Slogovi::Slogovi(int length, CodePage codePage, char separator)
    : length_(length)
    , codePage_(codePage)
    , separator_(separator)
{
}

Slogovi& Slogovi::text(const QString& text, int width)
{
    QByteArray bytes = codePage_(latinica(text)).left(width);
    for (char& byte : bytes)
        if (uchar(byte) < ' ' || byte == '\x7F' || byte == separator_)
            byte = ' '; // it would end the field or the record
    fields_ << (separator_ ? bytes.trimmed() : bytes.leftJustified(width));
    return *this;
}

Slogovi& Slogovi::code(const QString& code, int width)
{
    fits_ &= code.size() <= width;
    return text(code, width);
}

Slogovi& Slogovi::number(double number, int width)
{
    const double whole = ROUND(number, 0);
    const QByteArray digits = whole == 0 ? "0" : QByteArray::number(whole, 'f', 0);
    fits_ &= digits.size() <= width && (separator_ || whole >= 0);
    fields_ << (separator_ ? digits : digits.rightJustified(width, '0'));
    return *this;
}

void Slogovi::endRecord(const QString& whose)
{
    const QByteArray record = separator_ ? fields_.join(separator_) : fields_.join();
    if (!fits_)
        refused_ << whose.simplified();
    records_ += record.leftJustified(length_) + "\r\n";
    fields_.clear();
    fits_ = true;
}

QByteArray Slogovi::bytes(const QString& refusal) const
{
    if (refused_.isEmpty())
        return records_;
    constexpr int mostNamed = 20; // so that the message has room on the screen
    QStringList named = refused_.mid(0, mostNamed);
    if (refused_.size() > mostNamed)
        named << QStringLiteral("i jos %1").arg(refused_.size() - mostNamed);
    throw ErrorForUser(refusal + ":\n" + named.join('\n'));
}
