// Scrambles the ids in the user tables, and reads them back.
#include "kod_dekod.h"
#include "platform/tables/rows/field.h"
#include "platform/text/codepage.h"

// Each byte is moved up by the same number, within the 256 values, so that every text comes back.
// All stored data depend on this number.
static constexpr int shift = 19;

static QString moved(const QString& text, int by)
{
    QByteArray bytes = toWindows1250(text);
    for (char& byte : bytes)
        byte = char(uchar(byte) + by);
    return fromWindows1250(bytes);
}

QString Encrypt_It(const QString& text)
{
    return moved(text, shift);
}

QString Decrypt_It(const QString& text)
{
    return moved(text, -shift);
}

QString scrambledId(const QString& id)
{
    return Encrypt_It(id.trimmed().leftJustified(10, ' ', true));
}

QString unscrambled(const Text& field)
{
    return field.isEmpty() ? QString() : Decrypt_It(field.padded()).trimmed();
}

void scramble(const QString& text, Text& field)
{
    field = Encrypt_It(text.leftJustified(field.width(), ' ', true));
}
