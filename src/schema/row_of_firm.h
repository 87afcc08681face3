// For tables of parameters, which have one row for each firm.
#pragma once
#include "platform/tables/change.h"
#include "platform/tables/rows/row.h"

/// Stands on the row of the firm. One that has none gets an empty one or a copy of `first`, also when two workstations
/// come at once; but not from a user who may only look.
template <class Type> void findOrAddRowOfFirm(Type& table, const QString& ok, const Row* first = nullptr)
{
    if (table.find(ok) || !table.mayChange())
        return;
    tables::Change change(table.path());
    if (!table.find(ok)) {
        if (first)
            table.take(*first);
        table.ok = ok;
        table.append();
    }
    change.commit();
}
