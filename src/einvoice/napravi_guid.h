// A new GUID: the id of a request, or the name of a file that has none.
#pragma once
#include <QUuid>

/// 36 characters, in capitals and without braces.
inline QString napravi_guid()
{
    return QUuid::createUuid().toString(QUuid::WithoutBraces).toUpper();
}
