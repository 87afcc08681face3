// Why a document was not read.
#pragma once
#include "platform/text/error_for_user.h"

namespace xml
{

class Error : public ErrorForUser
{
public:
    Error(const QString& reason, int line)
        : ErrorForUser(QStringLiteral("%1, linija %2").arg(reason, QString::number(line)))
        , line(line)
    {
    }

    const int line;
};

} // namespace xml
