// The editor of a user's rights.
#pragma once
#include <QString>

struct SYS110;

/// Lets an administrator set what the user may do in an application, which is given as the user tables hold it, and in
/// the current firm.
void urediPrava(const SYS110& user, const QString& application);
