// Written by hand: nlohmann's writer knows neither fixed decimals nor the layouts and the code page of the banks.
#include "json.h"
#include "platform/text/codepage.h"

namespace json
{

class Writer
{
public:
    explicit Writer(const Style& style)
        : style_(style)
    {
    }

    QByteArray bytesOf(const Value& value)
    {
        write(value, 0);
        return (style_.windows1250 ? toWindows1250(text_) : text_.toUtf8()) + style_.lineEnd;
    }

private:
    void write(const Value& value, int level)
    {
        if (value.kind_ == Kind::array || value.kind_ == Kind::object)
            writeInner(value, level);
        else if (value.kind_ == Kind::text)
            writeQuoted(value.text_);
        else
            text_ += value.text_;
    }

    void writeInner(const Value& value, int level)
    {
        const bool isObject = value.kind_ == Kind::object;
        text_ += isObject ? u'{' : u'[';
        for (const Value& inner : value.inner_) {
            if (&inner != &value.inner_.front())
                text_ += u',';
            startLine(level + 1);
            if (isObject) {
                writeQuoted(inner.name_);
                text_ += QLatin1String(style_.colon);
            }
            write(inner, level + 1);
        }
        startLine(level);
        text_ += isObject ? u'}' : u']';
    }

    void startLine(int level) { text_ += QLatin1String(style_.lineEnd + style_.indent.repeated(level)); }

    void writeQuoted(const QString& text)
    {
        constexpr QStringView special = u"\"\\\n\r\t", escaped = u"\"\\nrt";
        text_ += u'"';
        // Through UTF-8, which makes a sign of half a character: a reader would refuse it.
        for (const QChar c : text.isValidUtf16() ? text : QString::fromUtf8(text.toUtf8())) {
            if (const qsizetype place = special.indexOf(c); place >= 0)
                text_.append(u'\\').append(escaped[place]);
            else if (c < u' ' || (style_.windows1250 && !isInWindows1250(c.unicode())))
                text_ += QString::asprintf("\\u%04x", c.unicode());
            else
                text_ += c;
        }
        text_ += u'"';
    }

    const Style& style_;
    QString text_;
};

QByteArray write(const Value& value, const Style& style)
{
    return Writer(style).bytesOf(value);
}

} // namespace json
