// An income is posted by forming its tax return, and un-posted by taking that back. Both are whole or not at all, and
// work on the row on which `income` stands.
#pragma once
#include "prihodi.h"
#include <optional>
#include <QStringList>

/// Why it cannot have a return; no text when it can.
QString obstacleToPosting(const LD920& income, Odnos);

/// Its return was deleted, and the next income got the same number for one of its own.
bool hasLostItsNumber(const LD920& income);
/// What its return declares.
void takeAmounts(PPPPD20& declared, const LD920& income, Odnos);

/// Gives the text that tells the user how it went. Nothing, and nothing is done, when it is posted already.
std::optional<QString> postIncome(const Folder& data, LD920& income, Odnos);

/// Also deletes the lines of the journal under which the firm's bookkeeping installation has booked it. An ErrorForUser
/// when these cannot be reached, or the return is closed; nothing has changed then. A filed return stays, and the
/// income keeps its number until it is posted again.
void unpostIncome(const Folder& data, LD920& income);
/// The same for one that is being deleted, posted or not. Gives what the user has to do about a return that was filed.
QStringList abandonIncome(const Folder& data, LD920& income);
