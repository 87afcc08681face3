// Listing, copying and removing trees.
#include "folders.h"
#include "platform/os/access.h"
#include "platform/os/files.h"
#include "platform/tables/disk/os_file.h"
#include "platform/tables/disk/paths.h"
#include <filesystem>
#include <QDateTime>
#include <QDir>

namespace updater
{
namespace
{

QStringList foldersIn(const QDir& folder)
{
    return folder.entryList(QDir::Dirs | QDir::Hidden | QDir::NoDotAndDotDot);
}

QStringList filesIn(const QDir& folder)
{
    return folder.entryList(QDir::Files | QDir::Hidden);
}

bool takeAttributes(const QFileInfo& original, QFile& copy)
{
    if (copy.open(QFile::ReadWrite))
        copy.setFileTime(original.lastModified(), QFile::FileModificationTime);
    copy.close();
    files::takeAccessOfFolder(copy.fileName());
    QFile::Permissions mode = copy.permissions();
    if (!original.permission(QFile::WriteOwner))
        mode &= ~(QFile::WriteOwner | QFile::WriteUser | QFile::WriteGroup | QFile::WriteOther);
    if (original.permission(QFile::ExeOwner)) {
        mode |= QFile::ExeOwner;
        mode.setFlag(QFile::ExeGroup, mode.testFlag(QFile::ReadGroup));
        mode.setFlag(QFile::ExeOther, mode.testFlag(QFile::ReadOther));
    }
    copy.setPermissions(mode); // a shared drive may know no such bits, and then lets everything be run
    return !original.isExecutable() || QFileInfo(copy.fileName()).isExecutable();
}

} // namespace

QStringList filesBelow(const QString& path)
{
    const QDir folder(files::find(path));
    if (folder.exists() && !folder.isReadable())
        throw ErrorForUser("Folder ne moze da se procita: " + path);
    QStringList all = filesIn(folder);
    for (const QString& inner : foldersIn(folder))
        for (const QString& file : filesBelow(folder.filePath(inner)))
            all += inner + '/' + file;
    return all;
}

/// The copy gets its name last, so that no kill leaves a program that cannot be run.
bool copyAsItIs(const QString& from, const QString& to)
{
    const QFileInfo target(files::find(to));
    QFile made(target.filePath() + ".novo");
    std::error_code error;
    const bool isReady = files::makeFolder(target.path()) && files::copy(from, made.fileName()) &&
                         takeAttributes(QFileInfo(files::find(from)), made);
    if (isReady) {
#ifdef Q_OS_WIN // which puts nothing in the place of a read-only file
        QFile::setPermissions(target.filePath(), QFile::ReadOwner | QFile::WriteOwner);
#endif
        std::filesystem::rename(made.filesystemFileName(), target.filesystemFilePath(), error);
        tables::syncFolder(target.path());
    }
    files::remove(made.fileName());
    return isReady && !error;
}

void pripremi_dir(const Job& job, const QString& folder)
{
    job.pisilog("Priprema direktorijuma : " + folder);
    files::makeFolder(folder);
}

bool arhiviraj(const Job& job, const QString& from, const QString& to)
{
    const QDir source(files::find(from));
    if (!source.exists() || !source.isReadable()) {
        job.pisilog("Ne postoji direktorijum sa podacima : " + from);
        return false;
    }
    if (!files::isFolder(to)) {
        job.pisilog("Priprema Direktorijuma : " + to);
        pripremi_dir(job, to);
    }
    const auto copyFile = [&](const QString& name) {
        job.display.showStatus(name);
        if (tables::isOfWorkstations(name) || copyAsItIs(source.filePath(name), to + '/' + name))
            return true;
        job.pisilog("\t\tNeuspelo kopiranje : " + source.filePath(name));
        return false;
    };
    const auto copyFolder = [&](const QString& name) { return arhiviraj(job, source.filePath(name), to + '/' + name); };
    return std::ranges::all_of(filesIn(source), copyFile) && std::ranges::all_of(foldersIn(source), copyFolder);
}

void obrisi_dir(const Job& job, const QString& folder)
{
    job.pisilog("Brisanje direktorijuma : " + folder);
    const QString path = files::find(QDir::cleanPath(folder));
    if (QFileInfo(path).isSymLink()) // what it leads to is not ours
        QFile::remove(path);
    else
        QDir(path).removeRecursively();
}

void obrisi_bakupfajlove(const Job& job, const QString& path, const QString& endings)
{
    job.pisilog("Brisanje backup fajlova iz direktorijuma : " + path);
    const QDir folder(files::find(path));
    for (const QString& name : filesIn(folder))
        if (endings.split(';').contains(QFileInfo(name).suffix(), Qt::CaseInsensitive)) {
            job.pisilog("Brisanje : " + name);
            files::remove(folder.filePath(name));
        }
    for (const QString& inner : foldersIn(folder))
        obrisi_bakupfajlove(job, folder.filePath(inner), endings);
}

} // namespace updater
