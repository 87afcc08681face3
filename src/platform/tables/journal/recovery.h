#pragma once
#include "journal_file.h"

namespace tables
{

/// Does again what the records from that place on say, because the process that wrote them died, or the computer lost
/// its power. Gives the place behind the last record. A table that was put there from elsewhere since, such as
/// an older copy, is left alone: it shows by a change counter that the records do not lead on from.
JournalEnd applyAgain(JournalFile&, JournalEnd from, const QString& folder);

/// After this, all that the journal holds from that place on is safe in the tables themselves.
void syncTables(JournalFile&, JournalEnd from, const QString& folder);

} // namespace tables
