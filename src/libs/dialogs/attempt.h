// For work that may fail through nobody's fault: a locked row, a full disk. Uncaught, that would end the program.
#pragma once
#include "door.h"
#include "platform/tables/error.h"
#include "platform/tables/salvage.h"

/// False when it has failed; the user has then read why. Damage is left to the error handler, which offers to mend it.
template <class Work> bool attempt(Work work)
try {
    work();
    return true;
} catch (const ErrorForUser& error) {
    if (auto* ofTable = dynamic_cast<const TableError*>(&error); ofTable && tables::isDamage(ofTable->code))
        throw;
    refuse(error.message(), "Greska");
    return false;
}
