// A header that counts too few rows: the others must stay as they are, for the repair to find them.
#pragma once
#include "dbf_header.h"
#include "platform/tables/journal/file.h"

namespace tables
{

/// A whole row stands where the end mark belongs.
inline bool hasUncountedRow(const File& file, const DbfHeader& header)
{
    if (header.placeOf(header.rowCount + 2) > file.size())
        return false;
    char mark;
    file.read(header.placeOf(header.rowCount + 1), &mark, 1);
    return mark == ' ' || mark == '*';
}

/// Before a write that would lose them.
inline void mustCountAllRows(const File& file, const DbfHeader& header)
{
    if (hasUncountedRow(file, header))
        file.throwDamaged(QStringLiteral("it has more rows than it says"));
}

} // namespace tables
