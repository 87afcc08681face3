// Cleans a text that is bound for XML.
#pragma once
#include <QString>

inline QString XmlEscapeString(const QString& text)
{
    return text.toHtmlEscaped().replace(u'\'', "&apos;");
}

/// Without the characters 1 to 8, 11 and 14 to 31. NUL and form feed stay: xml::Writer leaves those out.
inline QString xml_sterilizacija(QString text, bool escape = false)
{
    text.removeIf([](QChar letter) {
        const int code = letter.unicode();
        return (code >= 1 && code <= 8) || code == 11 || (code >= 14 && code <= 31);
    });
    return escape ? XmlEscapeString(text) : text;
}
