// For the long rows of checks that a document passes on its way to a service.
#pragma once
#include "platform/text/error_for_user.h"

inline void refuseIf(bool isRefused, const QString& message)
{
    if (isRefused)
        throw ErrorForUser(message);
}
