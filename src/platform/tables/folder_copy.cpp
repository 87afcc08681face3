// The folder is held like for a change, copied beside the place of the copy, and given its name when all is there.
#include "folder_copy.h"
#include "change.h"
#include "platform/os/access.h"
#include "platform/os/files.h"
#include "platform/tables/disk/os_file.h"
#include "platform/tables/disk/paths.h"
#include "platform/tables/journal/data_folder.h"
#include "table.h"
#include <QDateTime>
#include <QDeadlineTimer>
#include <QDirIterator>
#include <QTemporaryDir>
#include <QThread>

namespace tables
{

namespace
{

bool isTable(const QFileInfo& file)
{
    return file.isFile() && file.suffix().compare(QLatin1String("DBF"), Qt::CaseInsensitive) == 0;
}

QFileInfoList everythingIn(const QString& folder)
{
    QFileInfoList all;
    for (QDirIterator each(folder, QDir::AllEntries | QDir::Hidden | QDir::NoDotAndDotDot,
                           QDirIterator::Subdirectories | QDirIterator::FollowSymlinks);
         each.hasNext();)
        all += each.nextFileInfo();
    return all;
}

/// What is to be copied. The caller has the data folder.
QFileInfoList contentAtRest(const QString& data)
{
    QFileInfoList all = everythingIn(data);
    all.removeIf([](const QFileInfo& file) { return isOfWorkstations(file.fileName()); });
    const QString held = dataFolderOf(data);
    for (const QFileInfo& file : all) {
        if (file.isDir() && !(file.isReadable() && file.isExecutable())) // it would pass for an empty one
            throw TableError(TableError::io, file.filePath(), QStringLiteral("the folder may not be read"));
        if (!isTable(file))
            continue;
        if (dataFolderOf(file.filePath()) != held)
            throw TableError(TableError::io, file.filePath(), QStringLiteral("it belongs to another data folder"));
        const Locks nobodyHasItAlone(file.filePath(), Locks::shared);
    }
    return all;
}

void mustMakeFolder(const QString& path)
{
    if (!files::makeFolder(path))
        throw TableError(TableError::io, path, QStringLiteral("the folder cannot be made"));
}

/// With its time, by which a table knows its index (see stamp.h).
void copyFile(const QFileInfo& file, const QString& path, const std::function<void(qint64 bytes)>& copied)
{
    const OsFile from(file.filePath(), OsFile::toRead);
    from.refresh();
    const qint64 size = from.size();
    OsFile to(path, OsFile::toCreate);
    QByteArray part(std::min<qint64>(size, 1 << 20), Qt::Uninitialized);
    for (qint64 at = 0; const qint64 got = from.readUpTo(at, part.data(), std::min<qint64>(part.size(), size - at));
         at += got) {
        to.write(at, part.constData(), got);
        copied(got);
    }
    to.publish(); // or the server sets the time again
    if (QFile made(path); made.open(QFile::ReadWrite))
        made.setFileTime(QDateTime::fromSecsSinceEpoch(from.changedAt()), QFile::FileModificationTime);
}

void copyContent(const QFileInfoList& content, const QDir& from, const QDir& to, const CopyProgress& progress)
{
    qint64 done = 0, all = 0;
    for (const QFileInfo& file : content)
        all += file.isFile() ? file.size() : 0;
    const auto copied = [&](qint64 bytes) {
        done = std::min(done + bytes, all); // a log may have grown
        if (progress)
            progress(done, all);
    };
    for (const QFileInfo& file : content) {
        const QString path = to.filePath(from.relativeFilePath(file.filePath()));
        file.isDir() ? mustMakeFolder(path) : copyFile(file, path, copied);
    }
}

void copyOneMoment(const QString& data, const QString& to, const CopyProgress& progress, int milliseconds)
{
    for (const QDeadlineTimer end(milliseconds);; QThread::msleep(50)) {
        Change nobodyWrites(data); // which also finishes what a dead writer has left
        QFileInfoList content;
        try {
            content = contentAtRest(data);
        } catch (const TableError& error) {
            if (error.code == TableError::inUse && !end.hasExpired())
                continue; // he needs the folder to come to his end
            throw;
        }
        copyContent(content, data, to, progress);
        return nobodyWrites.commit();
    }
}

/// An index that was in doubt in the original is built now, when nobody waits for us any more.
void settleIndexes(const QString& copy)
{
    const auto folder = DataFolder::of(copy);
    for (const QFileInfo& file : everythingIn(copy))
        try {
            if (isTable(file))
                AnyTable().open(file.filePath());
        } catch (const TableError& error) {
            if (error.code == TableError::io)
                throw; // a damaged table is copied as it is
        }
}

void syncContent(const QString& copy)
{
    for (const QFileInfo& file : everythingIn(copy))
        if (isOfWorkstations(file.fileName()))
            QFile::remove(file.filePath());
        else if (file.isDir())
            syncFolder(file.filePath());
        else
            OsFile(file.filePath(), OsFile::toWrite).sync();
    syncFolder(copy);
}

/// Without links, as far as the path is there.
QString realPathOf(const QString& path)
{
    const QFileInfo file(QDir::cleanPath(QFileInfo(path).absoluteFilePath()));
    return file.exists() || file.isRoot() ? file.canonicalFilePath()
                                          : QDir(realPathOf(file.path())).filePath(file.fileName());
}

} // namespace

void copyFolder(const QString& data, const QString& copy, const CopyProgress& progress, int milliseconds)
{
    const QString from = realPathOf(files::find(data)), to = realPathOf(files::find(copy));
    if (!QFileInfo(from).isDir())
        throw TableError(TableError::notFound, data, QStringLiteral("there is no such folder"));
    if (QFileInfo::exists(to) || to.startsWith(from + '/'))
        throw TableError(TableError::io, copy, QStringLiteral("the copy needs a new folder outside the data"));
    if (DataFolder::of(from)->isChanging())
        throw std::logic_error("a data folder is copied inside a change: " + data.toStdString());
    makeFolderWhole(to, [&](const QString& made) {
        copyOneMoment(from, made, progress, milliseconds);
        settleIndexes(made);
    });
}

void makeFolderWhole(const QString& path, const std::function<void(const QString&)>& fill)
{
    const QString above = QFileInfo(path).path();
    mustMakeFolder(above);
    const QTemporaryDir beside(path + QLatin1String(".XXXXXX"));
    if (!beside.isValid())
        throw TableError(TableError::io, path, beside.errorString());
    files::takeAccessOfFolder(beside.path());
    const QString made = beside.filePath(QStringLiteral("DATA")); // so its tables have one journal meanwhile
    mustMakeFolder(made);
    fill(made);
    syncContent(made);
    if (!QDir().rename(made, path))
        throw TableError(TableError::io, path, QStringLiteral("the folder cannot be given its name"));
    syncFolder(above);
}

} // namespace tables
