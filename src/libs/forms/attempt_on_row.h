// For a list's own buttons whose write may fail through nobody's fault.
#pragma once
#include "libs/dialogs/attempt.h"
#include "under_lock.h"

/// `attempt` under the row's lock. After a failure the row is as it is in the file.
template <class Action> void attemptOnRow(AnyTable& table, Action action)
{
    underLock(table, [&] {
        if (!attempt(action))
            table.reread();
    });
}
