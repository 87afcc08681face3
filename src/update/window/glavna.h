// The updater's one window, from its command line to its end.
#pragma once
#include <QStringList>

namespace updater
{

/// Works in the current folder. The arguments:
///
///     exe_fajl        the program. Without it nothing is done, unless an update was cut short: that is taken back
///     update_fajl     how the names of its packages begin; like the program when it is empty
///     zamena          1: it goes on where the updater that it has replaced left off
///     zabrani_local   1: only from the server, and without a click
///     tip_azuriranja  the source offered first: 1 the server, 2 a file
///     pokreni         1: the program is started at the end; 2: and the window closes by itself
void glavni(const QStringList& arguments);

} // namespace updater
