// The measures and fonts of reports.
#pragma once
#include <QFont>
#include <QString>
#include <vector>

namespace report
{

/// Everything on a page is measured in tenths of a point, 720 to an inch: fine enough for print, and whole numbers.
constexpr int unitsPerInch = 720;
inline int fromMillimetres(double mm)
{
    return qRound(mm * unitsPerInch / 25.4);
}

/// How letters look.
struct Style {
    int size = 90; ///< tenths of a point
    bool bold = false;
    bool italic = false;
    bool gray = false;
    bool operator==(const Style&) const = default;
};

QFont fontOf(const Style&);

/// The width of a text as it will be drawn, the same on every device.
int widthOf(QStringView text, const Style&);

int longestWord(QStringView text, const Style&);

/// The style with smaller letters, if need be, so that the text fits.
Style fitting(QStringView text, int width, Style);

/// The parts of a text that stand below each other when it has to fit into `width`. Parts end at blanks. For a word
/// that is too long the letters become smaller, and when that would be too small to read it is divided.
std::vector<QString> wrapped(const QString& text, int width, Style&);

} // namespace report
