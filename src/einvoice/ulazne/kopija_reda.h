// Rows that a received document keeps after their tables are closed.
#pragma once
#include "platform/tables/table.h"

template <class Type> std::shared_ptr<const Type> kopijaReda(const Type& row)
{
    const auto copy = std::make_shared<Type>();
    copy->take(row);
    return copy;
}

/// Null when none of the rows fits, or more than one.
template <class Type, class Condition> std::shared_ptr<const Type> jediniRed(Rows<Type> rows, Condition fits)
{
    std::shared_ptr<const Type> found;
    for (const Type& row : rows) {
        if (!fits(row))
            continue;
        if (found)
            return nullptr;
        found = kopijaReda(row);
    }
    return found;
}

template <class Type> std::shared_ptr<const Type> jediniRed(Rows<Type> rows)
{
    return jediniRed(rows, [](const Type&) { return true; });
}
