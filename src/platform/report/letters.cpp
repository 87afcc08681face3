// Measures and wraps texts, the same for every device.
#include "letters.h"
#include <array>
#include <QFontMetricsF>
#include <QList>
#include <QStringList>

namespace report
{

QFont fontOf(const Style& style)
{
    QFont font;
    // The first has the widths that most office documents are made for. The last is always installed with the program.
    font.setFamilies({"Liberation Sans", "Arial", "DejaVu Sans"});
    font.setPixelSize(style.size);
    font.setBold(style.bold);
    font.setItalic(style.italic);
    // So that a text is as wide as its letters together, whatever its size and the device.
    font.setKerning(false);
    font.setHintingPreference(QFont::PreferNoHinting);
    return font;
}

namespace
{

constexpr int measuredSize = 1000;

/// The widths of the letters of one font. Asking the font each time would take longer than everything else.
class Widths
{
public:
    Widths(bool bold, bool italic)
        : metrics_(fontOf({measuredSize, bold, italic}))
    {
        known_.fill(-1);
    }

    double of(QStringView text)
    {
        double width = 0;
        for (const QChar letter : text)
            width += of(letter);
        return width;
    }

private:
    double of(QChar letter)
    {
        if (letter.unicode() >= known_.size())
            return metrics_.horizontalAdvance(letter);
        float& width = known_[letter.unicode()];
        if (width < 0)
            width = float(metrics_.horizontalAdvance(letter));
        return width;
    }

    QFontMetricsF metrics_;
    std::array<float, 0x500> known_; // Latin and Cyrillic
};

double widthOfThousand(QStringView text, const Style& style)
{
    static Widths fonts[] = {{false, false}, {false, true}, {true, false}, {true, true}};
    return fonts[2 * style.bold + style.italic].of(text);
}

} // namespace

int widthOf(QStringView text, const Style& style)
{
    return int(std::ceil(widthOfThousand(text, style) * style.size / measuredSize));
}

int longestWord(QStringView text, const Style& style)
{
    int width = 0;
    for (const QStringView word : text.split(u' '))
        width = std::max(width, widthOf(word, style));
    return width;
}

std::vector<QString> wrapped(const QString& text, int width, Style& style)
{
    if (const int longest = longestWord(text, style); longest > width && longest * 7 / 10 <= width)
        style.size = style.size * width / longest;

    std::vector<QString> parts;
    for (QStringView rest : QStringView(text).split(u'\n')) {
        while (rest.endsWith(u' ') || rest.endsWith(u'\r'))
            rest.chop(1);
        while (widthOf(rest, style) > width && rest.size() > 1) {
            qsizetype end = 1;
            qsizetype blank = 0;
            while (end < rest.size() && widthOf(rest.first(end + 1), style) <= width) {
                if (rest[end] == u' ')
                    blank = end;
                ++end;
            }
            if (end < rest.size() && rest[end] == u' ')
                blank = end;
            parts.push_back(rest.first(blank ? blank : end).toString());
            rest = rest.sliced(blank ? blank + 1 : end);
        }
        parts.push_back(rest.toString());
    }
    return parts;
}

Style fitting(QStringView text, int width, Style style)
{
    const int needed = widthOf(text, style);
    if (needed > width && width > 0)
        style.size = std::max(10, style.size * width / needed);
    return style;
}

} // namespace report
