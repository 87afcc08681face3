#pragma once
#include <QString>
#include <stdexcept>

namespace report
{

/// Why a report was not made or did not come out, in words for the user.
class Error : public std::runtime_error
{
public:
    enum Code { noLayout = 1, badLayout = 10, noOutput = 1104 };

    Error(Code code, const QString& text)
        : std::runtime_error(text.toStdString())
        , code(code)
    {
    }
    /// A fault in a layout, with the place where it can be mended.
    Error(const QString& text, const QString& layout, int line)
        : std::runtime_error(QString("%1, red %2: %3").arg(layout).arg(line).arg(text).toStdString())
        , code(badLayout)
        , line(line)
    {
    }

    const Code code;
    const int line = 0; ///< of the layout
    QString message() const { return QString::fromUtf8(what()); }
};

} // namespace report
