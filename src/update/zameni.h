// How the updater is replaced by a newer one that a package brings. No system lets a program overwrite itself while it
// runs, so it leaves that to a copy of itself, named zameni, and ends.
#pragma once
#include "job.h"
#include <QStringList>

namespace updater
{

inline const QString replacerFile = "zameni" + programEnding;

bool proveri_update_exe(const Job&); ///< whether the work folder holds a newer updater

/// Starts the copy. `resumed` are the arguments with which the new updater goes on.
void zameni_update_exe(const Job&, const QStringList& resumed);

/// What the copy does. Its arguments are the new updater, the old one, and `resumed`.
void zameni(const QStringList& arguments);

} // namespace updater
