// Plays the journal's records again.
#include "recovery.h"
#include "journal_record.h"
#include "platform/tables/disk/os_file.h"
#include "platform/tables/sharing/ledger.h"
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

/// The change counters that the records lead a table through.
struct Way {
    quint32 first = 0, last = 0;
    bool isFromNothing = false; ///< they make it, so it does not matter what is there
};

std::map<QString, Way> waysOfTables(JournalFile& journal, JournalEnd from, const QString& folder)
{
    std::map<QString, Way> ways;
    journal.walk(from, [&](const QByteArray& record) {
        for (const RecordedFile& file : filesIn(record, folder)) {
            if (!file.counter)
                continue;
            Way& way = ways.try_emplace(file.path, Way{file.counter - std::min(file.counter, 3u)}).first->second;
            way.last = file.counter;
            way.isFromNothing |= isMade(file);
        }
    });
    return ways;
}

bool isOffItsWay(const QString& table, const Way& way)
{
    quint32 counter = 0;
    if (QFileInfo::exists(table))
        OsFile(table, OsFile::toRead).readUpTo(16, &counter, sizeof counter);
    counter = qFromLittleEndian(counter);
    return !way.isFromNothing && (counter < way.first || counter > way.last);
}

/// A copy from before the last changes has the very bytes that a power cut could leave. Only its time tells.
bool wasPutBack(const QString& table, const Way& way, const Ledger& ledger)
{
    const Ledger::Entry entry = ledger.find(table);
    if (entry.counter != way.last || !QFileInfo::exists(table))
        return false;
    const OsFile file(table, OsFile::toRead);
    return entry.isOfOtherThan(markOf(file)) && file.touchedAt() > entry.writtenAt;
}

JournalEnd applyRecords(JournalFile& journal, JournalEnd from, const QString& folder, const QSet<QString>& strange)
{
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

} // namespace

JournalEnd applyAgain(JournalFile& journal, JournalEnd from, const QString& folder, Ledger& ledger)
{
    const auto ways = waysOfTables(journal, from, folder);
    const bool timesTell = journal.touchedAt() <= ledger.lastWriting(); // not when the whole folder is a copy
    QSet<QString> strange;
    QStringList ours;
    for (const auto& [table, way] : ways)
        if (isOffItsWay(table, way) || (timesTell && wasPutBack(table, way, ledger)))
            strange.insert(tableOf(table));
        else
            ours += table;
    ledger.doubt(ours);
    const JournalEnd end = applyRecords(journal, from, folder, strange);
    for (const QString& table : ours)
        if (QFileInfo::exists(table)) {
            const OsFile file(table, OsFile::toRead);
            ledger.noteWriting(table, file, markOf(file), ways.at(table).last);
        }
    return end;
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
