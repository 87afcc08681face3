// A walk over the rows that a list shows, which its user does not notice.
#pragma once
#include "platform/tables/table.h"

/// Stands on each row of the table's range and filter in turn, and then where it stood.
template <class Visit> void forEachRow(AnyTable& table, Visit visit)
{
    const auto here = table.rowNumber();
    for (bool on = table.first(); on; on = table.next())
        visit();
    table.go(here);
}
