// The layout of an error's block.
#include "fmtexcerr.h"
#include <system_error>

QString fmtexcerr(const std::exception& error, int breaks, std::source_location place)
{
    const auto* numbered = dynamic_cast<const std::system_error*>(&error);
    const QString procedure = QString::fromUtf8(place.function_name()).section(u'(', 0, 0).section(u' ', -1);
    const QString rule(28, u'-');
    return QString(std::max(breaks, 1), u'\r') +
           QStringLiteral("%1\rError: %2-%3\rProc.: %4\rLineNo: %5\rKod: \r%1")
               .arg(rule, QString::number(numbered ? numbered->code().value() : 0), QString::fromUtf8(error.what()),
                    procedure.section("::", -1), QString::number(place.line()));
}
