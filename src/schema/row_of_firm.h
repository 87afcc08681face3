// For tables of parameters, which have one row for each firm.
#pragma once
#include "platform/tables/change.h"

/// Stands on the firm's row. One that has none gets an empty one, also when two workstations come at once.
template <class Type> void findOrAddRowOfFirm(Type& table, const QString& ok)
{
    if (table.find(ok))
        return;
    tables::Change change(table.path());
    if (!table.find(ok)) {
        table.ok = ok;
        table.append();
    }
    change.commit();
}
