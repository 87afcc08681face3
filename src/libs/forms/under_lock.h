// For forms and buttons that write the current row of a table themselves.
#pragma once
#include "libs/dialogs/attempt.h"
#include "libs/look/busy.h"
#include "platform/tables/table.h"
#include <QScopeGuard>

inline constexpr const char* rowIsHeld = "Trenutno nije dostupno za ispravku";

/// Locks the current row. The user reads it when somebody else has it, or when the folder may only be read.
inline bool mustLock(AnyTable& table)
{
    bool isOurs = false;
    const auto lock = [&] {
        const Busy busy; // it may wait for the other one
        isOurs = table.lock();
    };
    return attempt(lock) && must(isOurs, rowIsHeld);
}

/// Runs the action while the row is ours, and as it is in the file now. The user reads it when somebody else has it,
/// or when the action fails (see `attempt`); the row is then as it is in the file.
template <class Action> void underLock(AnyTable& table, Action action)
{
    if (!mustLock(table))
        return;
    const auto done = qScopeGuard([&table] { table.unlock(); });
    if (!attempt(action))
        table.reread();
}
