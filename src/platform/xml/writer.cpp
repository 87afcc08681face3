// Written by hand: libxml2's writer chooses the layout, the escapes and the spelling of the declaration by itself.
#include "writer.h"
#include "platform/text/codepage.h"
#include "platform/text/numbers.h"
#include "platform/text/windows1252.h"
#include <algorithm>
#include <libxml/tree.h>
#include <stdexcept>
#include <utility>

namespace xml
{
namespace
{

void demand(bool condition, const char* otherwise, const QString& name = {})
{
    if (!condition)
        throw std::logic_error(std::string("xml::Writer: ") + otherwise + name.toStdString());
}

/// Only ASCII, which is the same in all encodings.
QByteArray checkedName(const QString& name)
{
    const QByteArray bytes = name.toUtf8();
    demand(bytes.size() == name.size() && !bytes.contains('\0') &&
               xmlValidateQName(reinterpret_cast<const xmlChar*>(bytes.constData()), 0) == 0,
           "not a name: ", name);
    return bytes;
}

bool isAllowed(char32_t c)
{
    return c < 0x20 ? c == '\t' || c == '\n' || c == '\r' : !QChar::isSurrogate(c) && c != 0xFFFE && c != 0xFFFF;
}

/// Null for what stands for itself. A reader would make a line feed of a bare CR, and in an attribute a blank of
/// every tab and line end.
const char* escapeOf(char32_t c, bool inAttribute, bool quotes)
{
    switch (c) {
    case '&':
        return "&amp;";
    case '<':
        return "&lt;";
    case '>':
        return "&gt;";
    case '"':
        return quotes || inAttribute ? "&quot;" : nullptr;
    case '\'':
        return quotes ? "&apos;" : nullptr;
    case '\r':
        return "&#13;";
    case '\n':
        return inAttribute ? "&#10;" : nullptr;
    case '\t':
        return inAttribute ? "&#9;" : nullptr;
    }
    return nullptr;
}

} // namespace

Writer::Writer(Style style)
    : style_(std::move(style))
    , isUtf8_(style_.encoding.toLower() == "utf-8")
    , is1252_(style_.encoding.toLower() == "windows-1252")
    , staysOnLine_(!style_.declaration)
{
    demand(isUtf8_ || is1252_ || style_.encoding.toLower() == "windows-1250", "no such encoding: ", style_.encoding);
    if (style_.declaration)
        bytes_ = R"(<?xml version="1.0" encoding=")" + style_.encoding + R"("?>)";
}

void Writer::open(const QString& name, const Attributes& attributes)
{
    open_ += startTag(name, attributes);
    bytes_ += '>';
}

void Writer::close()
{
    demand(!open_.isEmpty(), "nothing to close");
    const QByteArray name = open_.takeLast();
    startLine();
    bytes_.append("</").append(name).append('>');
}

void Writer::add(const QString& name, const QString& text, const Attributes& attributes)
{
    open(name, attributes);
    write(text);
    sameLine();
    close();
}

void Writer::add(const QString& name, QDate day, const Attributes& attributes)
{
    add(name, day.toString(Qt::ISODate), attributes);
}

void Writer::add(const QString& name, double amount, int decimals, const Attributes& attributes)
{
    add(name, QString::fromLatin1(decimalText(amount, decimals)), attributes);
}

void Writer::addEmpty(const QString& name, const Attributes& attributes)
{
    startTag(name, attributes);
    bytes_ += "/>";
}

void Writer::comment(const QString& text)
{
    bytes_ += "<!--";
    const qsizetype begin = bytes_.size();
    write(text);
    demand(bytes_.indexOf("--", begin) < 0 && !bytes_.endsWith('-'), "not a comment: ", text);
    bytes_ += "-->";
}

void Writer::emptyLine()
{
    bytes_ += style_.lineEnd;
}

void Writer::sameLine()
{
    staysOnLine_ = true;
}

QByteArray Writer::finish()
{
    demand(hasRoot_, "no root");
    while (!open_.isEmpty())
        close();
    return style_.endsLastLine ? bytes_ + style_.lineEnd : bytes_;
}

void Writer::startLine()
{
    if (std::exchange(staysOnLine_, false))
        return;
    bytes_ += style_.lineEnd;
    for (qsizetype level = 0; level < open_.size(); ++level)
        bytes_ += style_.indent;
}

/// All of it but the closing bracket. Gives the name as it was written.
QByteArray Writer::startTag(const QString& name, const Attributes& attributes)
{
    demand(!hasRoot_ || !open_.isEmpty(), "a second root: ", name);
    hasRoot_ = true;
    const QByteArray written = checkedName(name);
    startLine();
    bytes_.append('<').append(written);
    for (const auto& [attribute, value] : attributes) {
        demand(std::ranges::count(attributes, attribute, &Attributes::value_type::first) == 1, "twice: ", attribute);
        bytes_.append(' ').append(checkedName(attribute)).append("=\"");
        write(value, true);
        bytes_ += '"';
    }
    return written;
}

void Writer::write(QStringView text, bool inAttribute)
{
    for (qsizetype i = 0; i < text.size(); ++i) {
        char32_t c = text[i].unicode();
        if (QChar::isHighSurrogate(c) && i + 1 < text.size() && text[i + 1].isLowSurrogate())
            c = QChar::surrogateToUcs4(char16_t(c), text[++i].unicode());
        if (const char* escape = escapeOf(c, inAttribute, style_.escapeQuotes))
            bytes_ += escape;
        else if (isAllowed(c))
            writeLetter(c);
    }
}

void Writer::writeLetter(char32_t c)
{
    if (c < 0x80)
        bytes_ += char(c);
    else if (isUtf8_)
        bytes_ += QStringView(QChar::fromUcs4(c)).toUtf8();
    else if (is1252_ && byteIn1252(c))
        bytes_ += *byteIn1252(c);
    else if (!is1252_ && isInWindows1250(c))
        bytes_ += toWindows1250(QChar::fromUcs4(c));
    else
        bytes_ += "&#" + QByteArray::number(uint(c)) + ';';
}

} // namespace xml
