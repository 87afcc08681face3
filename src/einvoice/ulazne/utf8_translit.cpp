// Converts an answer byte by byte, since it need not be valid UTF-8 or XML.
#include "utf8_translit.h"
#include "einvoice/napravi_guid.h"
#include "platform/text/codepage.h"
#include <array>

namespace
{

constexpr char16_t firstOfTable = 0x80, endOfTable = 0x480;
using LetterTable = std::array<QByteArray, endOfTable - firstOfTable>;

QByteArray regularLetter(char16_t code)
{
    if (code <= 0xFF)
        return code <= 0xA0 || code == 0xAD ? QByteArray("?") : QByteArray(1, char(code));
    const QChar base = QString(QChar(code)).normalized(QString::NormalizationForm_D).front();
    return code <= 0x1F0 && base.unicode() < 0x80 ? QByteArray(1, base.toLatin1()) : QByteArray("?");
}

LetterTable makeLetterTable()
{
    LetterTable table;
    for (char16_t code = firstOfTable; code < endOfTable; ++code)
        table[code - firstOfTable] = regularLetter(code);
    const auto set = [&](QStringView letters, const QByteArray& outputs) {
        const QByteArrayList each = outputs.split(' ');
        for (qsizetype i = 0; i < letters.size(); ++i)
            table[letters[i].unicode() - firstOfTable] = each.at(i);
    };
    set(u"ĆĐƉŠšŽžŒœŸƑƒ", "\xC6 \xD0 \xD0 \x8A \x9A \x8E \x9E \x8C \x9C \x9F \x83? \x83?");
    set(u"đĦħıŁłŦŧƀƗƚƟƫƮƶǤǥǀǃǠǡɡ", "d H h i L l T t b I l O t T z G g | ! ? ? g");
    // Curly quotes, since a straight one would end the string or the attribute that it stands in.
    set(u"\u02B9\u02BA\u02BC\u02C8\u030E", toWindows1250(u"’ ’ ’ ’ ”"));
    set(u"\u02C4\u0302\u02C6\u02C9\u0304\u0305", "^ ^ ?\x88 \xAF \xAF \xAF");
    set(u"\u02CA\u0301\u02CB\u0300\u02CD\u0331\u0332\u02DA\u030A", "\xB4 \xB4 ` ` _ _ _ \xB0 \xB0");
    set(u"\u02DC\u0303\u0308\u0327\u037E", "\x98? ~ \xA8 \xB8 ;");
    set(u"ΓΘΣΦΩαδεπστφβμ", "G T S F O a d e p s t f \xDF \xB5");
    set(u"АБВГДЂЕЖЗИЈКЛЉМНЊОПРСТЋУФХЦЧЏШ",
        toWindows1250(u"A B V G D Đ E Ž Z I J K L Lj M N Nj O P R S T Ć U F H C Č Dž Š"));
    set(u"абвгдђежзијклљмнњопрстћуфхцчџш",
        toWindows1250(u"a b v g d d e ž z i j k l lj m n nj o p r s t ć u f h c č dž š"));
    set(u"ЩЀЁЄЃЅІЇЍЙЌЎ", toWindows1250(u"Š E E E G S I I I I K U"));
    set(u"щѐёєѓѕіїѝйќў", toWindows1250(u"š e e e g s i i i i k u"));
    return table;
}

/// What stands in for a letter must not make "<!", "<?" or "?>" with its neighbours: these would hide elements from the
/// reader, or show him some that the service has never seen.
void appendStandIn(QByteArray& result, const QByteArray& standIn, bool isBeforeClosingBracket)
{
    const bool opens = result.endsWith('<') && (standIn.startsWith('!') || standIn.startsWith('?'));
    const bool closes = isBeforeClosingBracket && standIn.endsWith('?');
    result += opens || closes ? QByteArray("_") : standIn;
}

/// Each continuation byte gives the letter that it makes with the byte before it.
QByteArray PrevediOpseg(QByteArrayView text)
{
    static const LetterTable table = makeLetterTable();
    QByteArray result;
    result.reserve(text.size());
    uchar before = 0;
    for (qsizetype i = 0; i < text.size(); ++i) {
        const uchar byte = text[i];
        const bool isBeforeBracket = text.sliced(i + 1).startsWith('>');
        if (byte < 0x80)
            result += char(byte);
        else if (byte < 0xC0 && before >= 0xC2 && before <= 0xD1)
            appendStandIn(result, table[(before - 0xC2) * 64 + byte - 0x80], isBeforeBracket);
        else if (byte < 0xC0)
            appendStandIn(result, "?", isBeforeBracket);
        before = byte;
    }
    return result;
}

QByteArray withoutTransliteration(QByteArrayView utf8)
{
    const QList<uint> characters = QString::fromUtf8(utf8).toUcs4();
    QByteArray result;
    for (qsizetype i = 0; i < characters.size(); ++i)
        if (const char32_t character = characters[i]; character < 0x80)
            result += char(character);
        else if (isInWindows1250(character))
            result += toWindows1250(QString(QChar(character)));
        else
            appendStandIn(result, "?", characters.value(i + 1) == '>');
    return result;
}

qsizetype findInAnyCase(QByteArrayView text, const char* marker)
{
    return QLatin1StringView(text.data(), text.size()).indexOf(QLatin1StringView(marker), 0, Qt::CaseInsensitive);
}

/// Such content is no file: its tags may stand in comments, with parts of the invoice between them.
bool holdsMarkup(QByteArrayView content)
{
    return content.contains('<') || content.contains('>');
}

/// Gives the element as it stays in the text.
QByteArray ObradiPrilog(QByteArrayView element, QList<IzdvojenPrilog>& prilozi)
{
    const qsizetype opening = findInAnyCase(element, "<cbc:EmbeddedDocumentBinaryObject");
    const qsizetype closing = findInAnyCase(element, "</cbc:EmbeddedDocumentBinaryObject>");
    const qsizetype content = opening < 0 ? 0 : element.indexOf('>', opening) + 1;
    if (content == 0 || closing < content || holdsMarkup(element.first(closing).sliced(content))) {
        prilozi += {napravi_guid() + ".txt", withoutTransliteration(element)};
        return prilozi.last().fajl;
    }
    prilozi += {napravi_guid() + ".pdf", element.first(closing).sliced(content).toByteArray()};
    return withoutTransliteration(element.first(content)) + prilozi.last().ime_fajla.toLatin1() +
           withoutTransliteration(element.sliced(closing));
}

/// -1 when the element that begins here never ends.
qsizetype endOfLastReference(QByteArrayView body, qsizetype start)
{
    for (const QByteArrayView end : {"</cac:AdditionalDocumentReference>", "/>"})
        if (const qsizetype at = body.indexOf(end, start); at >= 0)
            return at + end.size();
    return -1;
}

QByteArray ObradiPriloge(QByteArrayView body, QList<IzdvojenPrilog>& prilozi)
{
    const QByteArrayView marker = "<cac:AdditionalDocumentReference";
    qsizetype start = body.indexOf(marker);
    if (start < 0)
        return PrevediOpseg(body);
    QByteArray result = PrevediOpseg(body.first(start));
    for (qsizetype next; (next = body.indexOf(marker, start + 1)) >= 0; start = next)
        result += ObradiPrilog(body.first(next).sliced(start), prilozi);
    const qsizetype end = endOfLastReference(body, start);
    if (end < 0)
        return PrevediOpseg(body);
    result += ObradiPrilog(body.first(end).sliced(start), prilozi);
    return result + PrevediOpseg(body.sliced(end));
}

} // namespace

QString Utf8_To_Lat(const QByteArray& body, QList<IzdvojenPrilog>* prilozi)
{
    // As question marks, a byte-order mark would make the answer unreadable.
    const QByteArrayView text = QByteArrayView(body).sliced(body.startsWith("\xEF\xBB\xBF") ? 3 : 0);
    const qsizetype head = findInAnyCase(text, "<env:DocumentBody>");
    if (head <= 0)
        return fromWindows1250(PrevediOpseg(text));
    QList<IzdvojenPrilog> unwanted;
    return fromWindows1250(withoutTransliteration(text.first(head)) +
                           ObradiPriloge(text.sliced(head), prilozi ? *prilozi : unwanted));
}
