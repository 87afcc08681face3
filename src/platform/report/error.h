// The error of reports.
#pragma once
#include "platform/text/error_for_user.h"

namespace report
{

/// Why a report was not made or did not come out, in words for the user.
class Error : public ErrorForUser
{
public:
    enum Code { noLayout = 1, badLayout = 10, noOutput = 1104 };

    Error(Code code, const QString& text)
        : ErrorForUser(text)
        , code(code)
    {
    }
    /// A fault in a layout, with the place where it can be mended.
    Error(const QString& text, const QString& layout, int line)
        : ErrorForUser(QString("%1, red %2: %3").arg(layout).arg(line).arg(text))
        , code(badLayout)
        , line(line)
    {
    }

    const Code code;
    const int line = 0; ///< of the layout
};

} // namespace report
