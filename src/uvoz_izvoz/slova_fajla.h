// Texts on their way between the tables and the exchange file, which gives their bytes the letters of another page.
#pragma once
#include "platform/text/codepage.h"
#include "platform/text/windows1252.h"

/// XML has no place for a form feed, so it travels as its symbol.
inline constexpr char16_t formFeedSymbol = 0x240C;

inline QString lettersForFile(const QString& text)
{
    QString letters;
    for (const char byte : toWindows1250(text))
        letters += QChar(byte == '\f' ? formFeedSymbol : letterIn1252(byte));
    return letters;
}

inline QString lettersFromFile(QString letters)
{
    for (QChar& letter : letters) {
        const char16_t code = letter.unicode();
        if (code == formFeedSymbol)
            letter = u'\f';
        else if (code >= 0x80 && (code <= 0xFF || byteIn1252(code)))
            letter = fromWindows1250(QByteArray(1, byteIn1252(code).value_or(char(code)))).front();
    }
    return letters;
}
