// Keeping what an installation changes, and putting it back.
#include "way_back.h"
#include "folders.h"
#include "installation/program_use.h"
#include "package.h"
#include "platform/os/files.h"
#include "platform/tables/disk/os_file.h"
#include "platform/tables/disk/paths.h"
#include "version.h"
#include <QDateTime>
#include <QDir>
#include <QJsonDocument>
#include <QSet>

namespace updater
{
namespace
{

/// What update_u_toku.json holds. The lists are there once the archive is whole.
struct Note {
    QString program, version;
    QStringList data;     ///< all files of the data folder: the archive also holds those of earlier days
    QStringList replaced; ///< by new files; below the program folder, as are those that are added
    QStringList added;

    static Note read(const QString& start_dir)
    {
        const auto note = QJsonDocument::fromJson(files::load(start_dir + unfinishedUpdate, largestPackage));
        const auto list = [&](const char* name) { return note[name].toVariant().toStringList(); };
        if (note["program"].toString().isEmpty())
            throw ErrorForUser("Ostecena je datoteka " + start_dir + unfinishedUpdate);
        return {note["program"].toString(), note["version"].toString(), list("data"), list("replaced"), list("added")};
    }

    void write(const QString& start_dir) const
    {
        const QVariantMap note{
            {"program", program}, {"version", version}, {"data", data}, {"replaced", replaced}, {"added", added}};
        files::save(start_dir + unfinishedUpdate, QJsonDocument::fromVariant(note).toJson());
        tables::syncFolder(start_dir);
    }

    QString archiveOfFiles(const Job& job) const { return job.start_dir + "ARHIVA/update_fajlovi/" + version + '/'; }
};

QString archiveOfData(const Job& job)
{
    return job.start_dir + "ARHIVA/update_arh";
}

QString oldProgram(const Job& job)
{
    return job.program() + ".temp";
}

bool archiveFiles(const Job& job, Note& note)
{
    const QString novi = job.update_dir() + "NOVI_FAJLOVI/";
    for (const QString& file : filesBelow(novi)) {
        const QString present = job.start_dir + file;
        if (!files::isFile(present))
            note.added += file;
        else if (files::load(present, largestPackage) == files::load(novi + file, largestPackage))
            continue;
        else if (copyAsItIs(present, note.archiveOfFiles(job) + file))
            note.replaced += file;
        else
            return false;
    }
    return true;
}

bool putBack(const Job& job, const QStringList& names, const QString& from, const QString& to)
{
    return std::ranges::all_of(names, [&](const QString& name) {
        job.display.showStatus(name);
        if (copyAsItIs(from + name, to + name))
            return true;
        job.pisilog("\t\tNeuspelo kopiranje : " + from + name);
        return false;
    });
}

/// Also in its time, by which a table knows its index.
bool isCopyOf(const QString& original, const QString& copy)
{
    QFile one(files::find(original)), other(files::find(copy));
    if (QFileInfo(one).lastModified() != QFileInfo(other).lastModified() || !one.open(QFile::ReadOnly) ||
        !other.open(QFile::ReadOnly) || one.size() != other.size())
        return false;
    constexpr qint64 most = 1 << 20;
    for (QByteArray piece = one.read(most); !piece.isEmpty(); piece = one.read(most))
        if (piece != other.read(most))
            return false;
    return one.atEnd();
}

QStringList changedSince(QStringList names, const QString& archive, const QString& now)
{
    names.removeIf([&](const QString& name) { return isCopyOf(archive + name, now + name); });
    return names;
}

/// What was changed or has come since goes first: a full disk has no room for the old beside the new, and the journal
/// would do its changes again.
bool putDataBack(const Job& job, const Note& note)
{
    const QString data = job.data() + '/', archive = archiveOfData(job) + '/';
    const QStringList changed = changedSince(note.data, archive, data);
    if (const auto lost = std::ranges::find_if_not(changed, files::isFile, [&](auto& file) { return archive + file; });
        lost != changed.end())
        throw ErrorForUser("U arhivi nema datoteke " + archive + *lost);
    const QSet<QString> unchanged = QSet(note.data.begin(), note.data.end()) - QSet(changed.begin(), changed.end());
    const auto isGone = [&](const QString& file) { return unchanged.contains(file) || files::remove(data + file); };
    return std::ranges::all_of(filesBelow(data), isGone) && putBack(job, changed, archive, data);
}

/// One that the user may not write has never been replaced.
bool putFilesBack(const Job& job, const Note& note)
{
    const QString archive = note.archiveOfFiles(job);
    return std::ranges::all_of(note.added, [&](const QString& file) { return files::remove(job.start_dir + file); }) &&
           putBack(job, changedSince(note.replaced, archive, job.start_dir), archive, job.start_dir);
}

bool putProgramBack(const Job& job)
{
    if (!files::isFile(oldProgram(job))) {
        job.display.stop("Nema ga temp exe");
        return false;
    }
    job.pisilog("VRACANJE STAROG EXE FAJLA...");
    if (copyAsItIs(oldProgram(job), job.program()))
        return true;
    job.display.stop("Neuspelo vraćanje stare izvršne datoteke");
    return false;
}

} // namespace

QString programOfUnfinishedUpdate(const QString& start_dir)
{
    return files::isFile(start_dir + unfinishedUpdate) ? Note::read(start_dir).program : QString();
}

void moveProgramAside(const Job& job)
{
    if (!copyAsItIs(job.program(), oldProgram(job)))
        throw ErrorForUser("Datoteka ne moze da se snimi: " + oldProgram(job));
    Note{job.exe_fajl, Version::ofProgram(job.program()).text()}.write(job.start_dir);
    if (!files::remove(job.program()))
        throw ErrorForUser("Datoteka ne moze da se obrise: " + job.program());
}

bool archiveWhatChanges(const Job& job)
{
    Note note = Note::read(job.start_dir);
    pripremi_dir(job, archiveOfData(job));
    if (!arhiviraj(job, job.data(), archiveOfData(job)) || !archiveFiles(job, note))
        return false;
    note.data = filesBelow(job.data());
    note.data.removeIf(tables::isOfWorkstations);
    note.write(job.start_dir);
    return true;
}

void closeWayBack(const Job& job)
{
    if (!files::remove(job.start_dir + unfinishedUpdate))
        throw ErrorForUser("Datoteka ne moze da se obrise: " + job.start_dir + unfinishedUpdate);
    tables::syncFolder(job.start_dir);
    files::remove(oldProgram(job));
}

bool goBack(const Job& job)
try {
    job.pisilog("\r\r!!!!!!!!!! NESTO JE KRENULO NAOPAKO !!!!!!!!!!!");
    job.display.showStatus("VRAĆANJE STARE VERZIJE, SAEEKAJTE !");
    if (!files::isFile(job.start_dir + unfinishedUpdate))
        return true;
    if (const Note note = Note::read(job.start_dir); !note.data.isEmpty()) {
        job.pisilog("VRACANJE PODATAKA IZ ARHIVE...");
        const bool isBack = putFilesBack(job, note) && putDataBack(job, note);
        job.pisilog(QString("KRAJ - VRACANJE PODATAKA IZ ARHIVE, status : ") + (isBack ? "USPEH" : "NEUSPEH"));
        if (!isBack)
            return false;
    }
    if (!putProgramBack(job))
        return false;
    closeWayBack(job);
    return true;
} catch (const ErrorForUser& error) {
    job.logError(error);
    return false;
}

} // namespace updater
