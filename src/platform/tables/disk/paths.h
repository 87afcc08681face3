// The names of files in a data folder.
#pragma once
#include <QString>

namespace tables
{

/// The two files of a data folder that are no data.
constexpr char journalName[] = "ZEVIL.JRN", useName[] = "ZEVIL.USE";
bool isOfWorkstations(const QString& file); ///< whether it is one of them

/// How the name of a table that is being made anew ends.
constexpr char ofNewTable[] = "_NOVO";
/// Whether a repair or a kill has left the file beside the tables. It may be damaged, and nobody uses it.
bool isLeftOver(const QString& file);

/// The paths of work tables begin like this. They lead to no file, and need neither a journal nor locks.
inline constexpr QStringView memoryFolder = u"<memory>/";
inline bool isInMemory(QStringView path)
{
    return path.startsWith(memoryFolder);
}

/// The name under which a file really lies on the disk, whatever the case of letters in which it is asked for,
/// folders included. Empty when there is none.
QString findFile(const QString& path);

/// The file beside a table with another ending (".CDX"): the one that is there, in any case of letters, or else
/// the name that a new one gets.
QString beside(const QString& table, const QString& ending);

/// `path` with ".DBF" when it has no such ending.
QString withTableEnding(const QString& path);

/// The folder whose tables change together: the nearest one named DATA at or above a file or folder, or else
/// the folder itself. Without links. Throws notFound when there is no such folder.
QString dataFolderOf(const QString& path);

} // namespace tables
