// What the updater does to whole trees of files.
#pragma once
#include "job.h"
#include <QStringList>

namespace updater
{

/// All files of a tree, hidden ones too, as paths below it: those of a folder before those of the folders in it.
/// A folder that may not be read is an ErrorForUser, since it would pass for an empty one.
QStringList filesBelow(const QString& folder);

/// Whole or not at all, into a folder that is made if need be. The copy keeps the time, by which a table knows its
/// index, and can be run or only be read when the original can.
bool copyAsItIs(const QString& from, const QString& to);

void pripremi_dir(const Job&, const QString& folder);
/// Copies a tree over another, whose other files stay. False at the first file that cannot be copied. Leaves out the
/// journal and the use file of a data folder.
bool arhiviraj(const Job&, const QString& from, const QString& to);
void obrisi_dir(const Job&, const QString& folder);                                  ///< what cannot be removed stays
void obrisi_bakupfajlove(const Job&, const QString& folder, const QString& endings); ///< "BAK;TBK"

} // namespace updater
