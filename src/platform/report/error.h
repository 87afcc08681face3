// The error of reports.
#pragma once
#include "platform/text/error_for_user.h"

namespace report
{

/// Where something stands in the text of a layout.
struct Origin {
    QString layout;
    int line = 0;
};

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
    Error(const QString& text, const Origin& origin)
        : ErrorForUser(QString("%1, red %2: %3").arg(origin.layout).arg(origin.line).arg(text))
        , code(badLayout)
        , line(origin.line)
    {
    }

    const Code code;
    const int line = 0; ///< of the layout
};

} // namespace report
