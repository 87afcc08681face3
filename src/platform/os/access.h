// Who may use what the program makes. Several users of the operating system share a program folder through its group,
// so a new file or folder is as open as the folder it lies in, whatever the umask of him who happened to make it.
//
// The tables and everything in files.h see to that. Code that makes a file in another way has to, and tools/access
// tells it so. Under Windows the system hands rights down by itself.
#pragma once
#include <QString>

namespace files
{

/// Gives a file or folder the group and mode of its folder, as far as we may. Not in a folder of everybody, such as
/// that for temporary files: those who meet there share nothing.
void takeAccessOfFolder(const QString& path);

/// The same for a secret: the group may read it only where it may write the folder, and others never.
void takeAccessAsSecret(const QString& path);

} // namespace files
