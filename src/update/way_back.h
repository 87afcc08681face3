// How an installation is taken back. All that this needs lies on the disk before anything is changed, so it is the
// same after a failure and after a kill, and may itself be cut short and done again:
//
//     zevil.temp                           the old program
//     ARHIVA/update_arh                    the old data
//     ARHIVA/update_fajlovi/<old version>  the files that the package overwrites with others
//     update_u_toku.json                   which of these there are so far. The update holds when it is removed
#pragma once
#include "job.h"

namespace updater
{

/// The program of an update that is neither finished nor taken back; no text when there is none.
QString programOfUnfinishedUpdate(const QString& start_dir);

// The two below fail by an ErrorForUser or by false, and nothing else may be changed before they have succeeded.
void moveProgramAside(const Job&);
bool archiveWhatChanges(const Job&);

void closeWayBack(const Job&);
/// True when program, files and data are the old ones. Otherwise the way back stays open.
bool goBack(const Job&);

} // namespace updater
