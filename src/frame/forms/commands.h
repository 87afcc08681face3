// What stands behind the entries of menus.
#pragma once
#include "frame/menu.h"

/// Whether there is something behind a command. What has nothing is shown, and cannot be chosen.
bool isAvailable(const Command&);
/// What an entry of a menu does.
void run(const Command&);
/// The name of the one that was run last.
const QString& lastCommand();
