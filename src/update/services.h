// The programs that a package brings to do what no dictionary can say, such as filling a new field.
//
//     *.srv   any program. An exit code other than 0 fails the update
//     *.bat   commands for the computer's shell. How they end is not looked at
//
// Other files are their data. They run in their own folder, two below the program folder.
#pragma once
#include "job.h"

namespace updater
{

/// In the order of their names, until one fails. `folder` lies in the work folder, and may be missing.
bool runServices(const Job&, const QString& folder);

} // namespace updater
