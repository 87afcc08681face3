// The table that a list or browse form shows: a stored one, or a work table.
#pragma once
#include "libs/session/values.h"
#include "platform/tables/work_table.h"

template <class Type> struct FormTable {
    using RowType = Type;
    static constexpr bool isWork = false;
    Open<Type> table{values().data};
};

/// An empty one that the form fills, or a handle on the rows of one that it is given. All its rows are shown, of
/// whatever firm.
template <class Type> struct FormTable<Work<Type>> {
    using RowType = Type;
    static constexpr bool isWork = true;
    FormTable() = default;
    explicit FormTable(const Work<Type>& rows)
        : table(rows.again())
    {
    }
    Work<Type> table;
};
