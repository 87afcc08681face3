// The data folder is copied beside the one in the archive, and then the two exchange their names.
#include "arhiva.h"
#include "held_tables.h"
#include "platform/os/files.h"
#include "platform/tables/disk/os_file.h"
#include "platform/tables/disk/paths.h"
#include <QDir>
#ifdef Q_OS_LINUX
#include <fcntl.h>
#endif

static void mustBeArchived(bool isDone, const QString& path)
{
    if (!isDone)
        throw ErrorForUser("Ne moze da se upise u arhivu:\n" + path);
}

/// All in the folder that `isWanted` agrees to. Programs stay programs, and the key of the secrets as closed as it was.
static void copyTree(const QFileInfo& from, const QString& to,
                     const std::function<bool(const QFileInfo&, const QString& copy)>& isWanted)
{
    mustBeArchived(from.isReadable() && files::makeFolder(to), from.filePath());
    for (const QFileInfo& entry : QDir(from.filePath()).entryInfoList(QDir::AllEntries | QDir::NoDotAndDotDot)) {
        const QString name = entry.fileName(), copy = files::find(to + '/' + name);
        if (tables::isOfWorkstations(name) || !isWanted(entry, copy))
            continue;
        if (entry.isFile()) {
            mustBeArchived(files::copy(entry.filePath(), copy), copy);
            QFile::setPermissions(copy, entry.permissions());
        } else if (!entry.isSymLink() || !(liesIn(from.filePath(), entry.filePath()) || liesIn(to, entry.filePath()))) {
            copyTree(entry, copy, isWanted);
        }
    }
}

/// What only the earlier archive has stays. An index or memo file of its moment must not come to lie beside a table of
/// this one.
static void keepOldFiles(const QString& old, const QString& made)
{
    const QStringList newTables = tableFilesBelow(made);
    copyTree(QFileInfo(old), made, [&](const QFileInfo& entry, const QString& copy) {
        const bool isPartOfTable = QStringList{"CDX", "FPT"}.contains(entry.suffix().toUpper()) &&
                                   newTables.contains(copy.chopped(3) + "DBF", Qt::CaseInsensitive);
        return entry.isDir() || !(QFile::exists(copy) || isPartOfTable);
    });
}

static void putInPlace(const QString& made, const QString& place, const QString& aside)
{
#ifdef Q_OS_LINUX
    if (renameat2(AT_FDCWD, QFile::encodeName(made), AT_FDCWD, QFile::encodeName(place), RENAME_EXCHANGE) == 0)
        return;
#endif
    mustBeArchived(!QFile::exists(place) || QDir().rename(place, aside), place);
    mustBeArchived(QDir().rename(made, place), place);
}

/// Where two folders cannot exchange their names, an archive may have been stopped between two renamings.
static void clearAway(const QString& place, const QString& aside)
{
    if (!QFile::exists(place) && QFile::exists(aside))
        mustBeArchived(QDir().rename(aside, place), place);
    const QFileInfo folder(place);
    for (const QFileInfo& left : folder.dir().entryInfoList({folder.fileName() + ".arhiviranje*"}, QDir::Dirs))
        QDir(left.filePath()).removeRecursively();
}

static void archiveData(const QString& data, const QString& place, const tables::CopyProgress& progress)
{
    const QString made = place + ".arhiviranje", aside = made + "-staro";
    clearAway(place, aside);
    tables::copyFolder(data, made, progress);
    if (QFile::exists(place))
        keepOldFiles(place, made);
    putInPlace(made, place, aside);
    tables::syncFolder(QFileInfo(place).path());
    clearAway(place, aside);
}

QString archiveProgramFolder(const Folder& folder, const QString& location, const tables::CopyProgress& progress)
{
    const QFileInfo data(QFileInfo(files::find(folder.path)).absoluteFilePath());
    const QString program = data.path(), archive = files::find(QDir(location).absoluteFilePath("ARHIVA"));
    if (liesIn(location, program) || liesIn(location, data.filePath()) || liesIn(program, archive))
        throw ErrorForUser("Arhiva mora da bude van foldera programa:\n" + program);
    mustBeArchived(files::makeFolder(archive), archive);
    tables::OsFile alone(archive + "/.arhiviranje", tables::OsFile::toCreate); // its lock ends with the process
    if (!alone.lock(0, tables::OsFile::exclusive))
        throw ErrorForUser("Druga radna stanica upravo arhivira u:\n" + archive);
    archiveData(data.filePath(), files::find(archive + '/' + data.fileName()), progress);
    copyTree(QFileInfo(program), archive,
             [&](const QFileInfo& entry, const QString&) { return entry.filePath() != data.filePath(); });
    return archive;
}
