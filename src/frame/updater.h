// How the main program hands over to the updater.
#pragma once
#include <QStringList>

/// What the updater is started with: the program file, the name of its packages, whether it goes on after it has
/// replaced itself, and then `choices`: no package from a local file, the source offered first (1 internet, 2 a
/// file), whether it starts the program again, and whether it also takes the package of the installed version.
QStringList updaterArguments(const QString& programFile, const QString& choices);
