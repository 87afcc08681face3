#include "recovery.h"
#include "journal_record.h"
#include "platform/tables/disk/os_file.h"
#include <map>
#include <QFileInfo>
#include <QSet>
#include <QtEndian>
#include <vector>

namespace tables
{

namespace
{

/// DBF, FPT and CDX of one table have it in common.
QString tableOf(const QString& path)
{
    return path.left(path.lastIndexOf('.'));
}

bool isMade(const RecordedFile& file)
{
    return file.cut == 0 || !file.copyOf.isEmpty();
}

/// Null when it is gone, and is not made by the record itself.
std::unique_ptr<OsFile> open(const RecordedFile& file)
{
    const bool isThere = QFileInfo::exists(file.path);
    if (!isThere && !(isMade(file) && QFileInfo::exists(QFileInfo(file.path).path())))
        return nullptr;
    if (isThere && QFileInfo(file.path).canonicalFilePath() != file.path) // a link could lead out of the data folder
        return nullptr;
    return std::make_unique<OsFile>(file.path, isThere ? OsFile::toWrite : OsFile::toCreate);
}

/// The tables whose change counter is none that the records begin with, pass through or end with.
QSet<QString> strangeTables(JournalFile& journal, JournalEnd from, const QString& folder)
{
    struct Way {
        quint32 first, last;
    };
    std::map<QString, Way> ways;
    journal.walk(from, [&](const QByteArray& record) {
        for (const RecordedFile& file : filesIn(record, folder)) {
            if (!file.counter)
                continue;
            Way& way = ways.try_emplace(file.path, Way{file.counter - std::min(file.counter, 3u), 0}).first->second;
            way.last = std::max(way.last, file.counter);
            if (isMade(file))
                way = {0, ~0u};
        }
    });
    QSet<QString> strange;
    for (const auto& [path, way] : ways) {
        quint32 counter = 0;
        if (QFileInfo::exists(path))
            OsFile(path, OsFile::toRead).readUpTo(16, &counter, sizeof counter);
        counter = qFromLittleEndian(counter);
        if (counter < way.first || counter > way.last)
            strange.insert(tableOf(path));
    }
    return strange;
}

} // namespace

JournalEnd applyAgain(JournalFile& journal, JournalEnd from, const QString& folder)
{
    const QSet<QString> strange = strangeTables(journal, from, folder);
    return journal.walk(from, [&](const QByteArray& record) {
        std::vector<std::unique_ptr<OsFile>> opened;
        apply(record, folder, [&](const RecordedFile& file) -> OsFile* {
            if (strange.contains(tableOf(file.path)))
                return nullptr;
            opened.push_back(open(file));
            return opened.back().get();
        });
    });
}

void syncTables(JournalFile& journal, JournalEnd from, const QString& folder)
{
    QSet<QString> files, folders;
    journal.walk(from, [&](const QByteArray& record) {
        for (const RecordedFile& file : filesIn(record, folder)) {
            files.insert(file.path);
            if (isMade(file))
                folders.insert(QFileInfo(file.path).path());
        }
    });
    for (const QString& file : files)
        if (QFileInfo::exists(file))
            OsFile(file, OsFile::toWrite).sync();
    for (const QString& path : folders)
        syncFolder(path);
}

} // namespace tables
