// Finishing what a dead process has left.
#pragma once
#include "journal_file.h"

namespace tables
{

class Ledger;

/// Does again what the records from that place on say, because the process that wrote them died, or the computer lost
/// its power. Gives the place behind the last record. A table that was put there from elsewhere since, such as
/// an older copy, is left alone: it shows by a change counter that the records do not lead on from, or by having
/// become another after the ledger saw their last one in it.
JournalEnd applyAgain(JournalFile&, JournalEnd from, const QString& folder, Ledger&);

/// After this, all that the journal holds from that place on is safe in the tables themselves.
void syncTables(JournalFile&, JournalEnd from, const QString& folder);

} // namespace tables
