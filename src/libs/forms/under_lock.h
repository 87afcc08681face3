// For a list's own buttons that write its current row.
#pragma once
#include "libs/dialogs/attempt.h"
#include "platform/tables/table.h"
#include <QScopeGuard>

/// Runs the action while the row is ours, and as it is in the file now. The user reads it when somebody else has it,
/// or when the action fails (see `attempt`); the row is then as it is in the file.
template <class Action> void underLock(AnyTable& table, Action action)
{
    if (!must(table.lock(), "Trenutno nije dostupno za ispravku"))
        return;
    const auto done = qScopeGuard([&table] { table.unlock(); });
    if (!attempt(action))
        table.reread();
}
