// Opens a table without which a record cannot be made.
#pragma once
#include "platform/tables/error.h"
#include "platform/tables/salvage.h"
#include "platform/tables/table.h"

/// When that fails, the user reads `failure` and why. Damage is left to the error handler, which offers to mend it.
template <class Type> void otvoriTabelu(Type& table, const Folder& data, const QString& failure)
try {
    table.open(data);
} catch (const TableError& error) {
    if (tables::isDamage(error.code))
        throw;
    throw ErrorForUser(failure + "\r\r" + error.message());
}
