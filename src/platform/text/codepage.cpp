// Code pages of one byte a character: the lower half is ASCII, a table says what the upper half means.
#include "codepage.h"
#include <algorithm>
#include <array>
#include <QStringDecoder>

namespace
{

// Five byte values of Windows-1250 mean nothing. They take a private character (U+E081 for 0x81), so
// that they survive.
constexpr char16_t windows1250[] = {
    0x20AC, 0xE081, 0x201A, 0xE083, 0x201E, 0x2026, 0x2020, 0x2021, // 80
    0xE088, 0x2030, 0x0160, 0x2039, 0x015A, 0x0164, 0x017D, 0x0179, //
    0xE090, 0x2018, 0x2019, 0x201C, 0x201D, 0x2022, 0x2013, 0x2014, // 90
    0xE098, 0x2122, 0x0161, 0x203A, 0x015B, 0x0165, 0x017E, 0x017A, //
    0x00A0, 0x02C7, 0x02D8, 0x0141, 0x00A4, 0x0104, 0x00A6, 0x00A7, // A0
    0x00A8, 0x00A9, 0x015E, 0x00AB, 0x00AC, 0x00AD, 0x00AE, 0x017B, //
    0x00B0, 0x00B1, 0x02DB, 0x0142, 0x00B4, 0x00B5, 0x00B6, 0x00B7, // B0
    0x00B8, 0x0105, 0x015F, 0x00BB, 0x013D, 0x02DD, 0x013E, 0x017C, //
    0x0154, 0x00C1, 0x00C2, 0x0102, 0x00C4, 0x0139, 0x0106, 0x00C7, // C0
    0x010C, 0x00C9, 0x0118, 0x00CB, 0x011A, 0x00CD, 0x00CE, 0x010E, //
    0x0110, 0x0143, 0x0147, 0x00D3, 0x00D4, 0x0150, 0x00D6, 0x00D7, // D0
    0x0158, 0x016E, 0x00DA, 0x0170, 0x00DC, 0x00DD, 0x0162, 0x00DF, //
    0x0155, 0x00E1, 0x00E2, 0x0103, 0x00E4, 0x013A, 0x0107, 0x00E7, // E0
    0x010D, 0x00E9, 0x0119, 0x00EB, 0x011B, 0x00ED, 0x00EE, 0x010F, //
    0x0111, 0x0144, 0x0148, 0x00F3, 0x00F4, 0x0151, 0x00F6, 0x00F7, // F0
    0x0159, 0x016F, 0x00FA, 0x0171, 0x00FC, 0x00FD, 0x0163, 0x02D9, //
};

constexpr char16_t codePage437[] = u"ÇüéâäàåçêëèïîìÄÅÉæÆôöòûùÿÖÜ¢£¥₧ƒáíóúñÑªº¿⌐¬½¼¡«»░▒▓│┤╡╢╖╕╣║╗╝╜╛┐"
                                   u"└┴┬├─┼╞╟╚╔╩╦╠═╬╧╨╤╥╙╘╒╓╫╪┘┌█▄▌▐▀αßΓπΣσµτΦΘΩδ∞φε∩≡±≥≤⌠⌡÷≈°∙·√ⁿ²■\u00A0";

char16_t character1250(uchar byte)
{
    return byte < 0x80 ? byte : windows1250[byte - 0x80];
}

/// The byte of every character up to U+2122, the highest that the page has outside the private ones; 0 for none.
const auto bytes1250 = [] {
    std::array<uchar, 0x2123> bytes{};
    for (int byte = 1; byte < 256; ++byte)
        if (const char16_t c = character1250(byte); c < bytes.size())
            bytes[c] = byte;
    return bytes;
}();

uchar byte1250(char16_t c)
{
    if (c < 0x80)
        return c;
    if (c < bytes1250.size())
        return bytes1250[c] ? bytes1250[c] : '?';
    const uchar byte = c & 0xFF;
    return byte >= 0x80 && character1250(byte) == c ? byte : '?';
}

const auto capitals = [] {
    std::array<char, 256> table;
    for (int byte = 0; byte < 256; ++byte) {
        const uchar capital = byte1250(QChar::toUpper(char32_t(character1250(byte))));
        table[byte] = static_cast<char>(capital == '?' ? byte : capital);
    }
    return table;
}();

char byte437(QChar c)
{
    if (c.unicode() < 0x80)
        return static_cast<char>(c.unicode());
    const auto place = std::find(codePage437, codePage437 + 128, c.unicode());
    if (place != codePage437 + 128)
        return static_cast<char>(0x80 + (place - codePage437));
    if (c == u'Đ' || c == u'đ')
        return c == u'Đ' ? 'D' : 'd';
    const QString parts = c.decomposition();
    return parts.isEmpty() || parts[0] == c ? '?' : byte437(parts[0]);
}

/// A character beyond the 16 bits takes two places in the text and gives one byte.
template <class Convert> QByteArray convert(QStringView text, Convert byteOf)
{
    QByteArray bytes(text.size(), Qt::Uninitialized);
    char* to = bytes.data();
    for (const QChar c : text)
        if (!c.isLowSurrogate())
            *to++ = static_cast<char>(byteOf(c));
    bytes.truncate(to - bytes.constData());
    return bytes;
}

} // namespace

QString fromWindows1250(QByteArrayView bytes)
{
    QString text(bytes.size(), Qt::Uninitialized);
    std::transform(bytes.begin(), bytes.end(), text.begin(), character1250);
    return text;
}

QByteArray toWindows1250(QStringView text)
{
    const auto byteOf = [](QChar c) { return byte1250(c.unicode()); };
    const QByteArray bytes = convert(text, byteOf);
    return bytes.contains('?') ? convert(latinica(text), byteOf) : bytes;
}

QString firstOutside1250(QStringView text)
{
    for (qsizetype i = 0; i < text.size(); ++i)
        if (text[i] != u'?' && byte1250(text[i].unicode()) == '?')
            return text.mid(i, text[i].isHighSurrogate() ? 2 : 1).toString();
    return {};
}

QString latinica(QStringView text)
{
    static constexpr QStringView cyrillic = u"абвгдђежзијклмнопрстћуфхцчшљњџ",
                                 latin = u"abvgdđežzijklmnoprstćufhcčšlnd";
    const auto at = [text](qsizetype i) { return i >= 0 && i < text.size() ? text[i] : QChar(); };
    QString result;
    for (qsizetype i = 0; i < text.size(); ++i) {
        const QChar small = text[i].toLower();
        const qsizetype letter = cyrillic.indexOf(small);
        const bool isCapital = small != text[i];
        result += letter < 0 ? text[i] : isCapital ? latin[letter].toUpper() : latin[letter];
        if (small == u'љ' || small == u'њ' || small == u'џ') {
            const QChar second = small == u'џ' ? u'ž' : u'j';
            const QChar neighbour = at(i + 1).isLetter() ? at(i + 1) : at(i - 1);
            result += isCapital && neighbour.isUpper() ? second.toUpper() : second;
        }
    }
    return result.normalized(QString::NormalizationForm_C); // some programs write č as c and a mark
}

bool isInWindows1250(char32_t character)
{
    return character < bytes1250.size() && character1250(bytes1250[character]) == character;
}

void makeCapitals1250(char* bytes, int count)
{
    std::transform(bytes, bytes + count, bytes, [](uchar byte) { return capitals[byte]; });
}

QByteArray capitals1250(QByteArrayView bytes)
{
    QByteArray result = bytes.toByteArray();
    makeCapitals1250(result.data(), static_cast<int>(result.size()));
    return result;
}

QString fromUtf8Or1250(QByteArrayView bytes)
{
    QStringDecoder utf8(QStringDecoder::Utf8);
    const QString text = utf8(bytes);
    return utf8.hasError() ? fromWindows1250(bytes) : text;
}

QByteArray toCodePage437(QStringView text)
{
    return convert(text, byte437);
}
