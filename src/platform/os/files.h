// Files as the data and the texts of an installation name them: with backslashes, in any case of letters, and
// below the program folder, which is the current folder of the process. What is made here is as open as the folder it
// lies in (access.h).
#pragma once
#include "platform/text/error_for_user.h"
#include <functional>
#include <QString>
#include <QStringList>

namespace files
{

/// The path under which it lies on this computer. What is not there, a new file say, keeps the name it was asked by.
QString find(const QString& path);
bool isFile(const QString& path);
bool isFolder(const QString& path);

/// Saves whole or not at all: after an ErrorForUser, a kill or a power cut, a file that was there is as it was.
void save(const QString& path, QByteArrayView bytes);
/// The same for what is too large for memory. A Writer is false when a piece could not be written.
using Writer = std::function<bool(QByteArrayView)>;
void saveInPieces(const QString& path, const std::function<void(const Writer&)>& fill);
/// All that the file holds. An ErrorForUser when it cannot be read or has more than `mostBytes`.
QByteArray load(const QString& path, qint64 mostBytes);

/// With the folders above it that are missing. True when it is there now.
bool makeFolder(const QString& path);

/// Whole or not at all, as `save`, and also from and to read-only files. The copy can be written, but not run.
bool copy(const QString& from, const QString& to);
/// Leaves a file that is there as it is.
bool copyIfMissing(const QString& from, const QString& to);
/// Also a read-only one. True when it is gone or never was there.
bool remove(const QString& path);
/// Removes the files that match ("*.idx"), whatever their case. One that cannot be removed stays.
void removeMatching(const QString& folder, const QStringList& patterns);

/// Appends one line in one write, so that workstations can share a log. False when it could not be written.
bool appendLine(const QString& path, const QString& line);

/// The user's folder for temporary files on this computer. Made when it is missing.
QString temporaryFolder();
/// What earlier runs left behind.
void removeStale();

} // namespace files

/// A new path in the temporary folder, made of computer, user and time. Without an ending: the caller adds his.
QString imeindeksa();

/// In bytes; -1 when there is no such file.
qint64 FileSize(const QString& path);
