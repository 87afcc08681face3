// What the program tells its own user tables about itself.
#pragma once
#include "platform/tables/table.h"

/// Makes the program known to its user tables: its name, the jobs and actions for which rights can be given, its
/// menus, and what it says of itself. `material` is the folder `install` that comes with the program. What is there
/// already stays.
void prepareApplication(const Folder& data, const QString& material);
