// Export, import and take-over.
#include "prenos.h"
#include "platform/os/files.h"
#include "platform/os/part_of_path.h"
#include "platform/tables/folder_copy.h"
#include "platform/tables/journal/data_folder.h"
#include "source_tables.h"
#include <QDir>

using tables::Change;

bool isKeptCodeTable(const QString& path)
{
    static const QStringList kept{"INDEXI", "KAD240", "KAD250", "KAD260", "KAD410", "KAD420",
                                  "KAD430", "KAD450", "KAD600", "KAD610", "KAD620", "KAD630",
                                  "KAD640", "KAD650", "OD",     "OD1",    "OPJ",    "OPJ1"};
    return kept.contains(tableNameOf(path));
}

QString codeListOf(const QStringList& firms)
{
    return firms.isEmpty() ? QString() : partOfPath(firms.join('_') + '_');
}

static void appendCopy(const AnyTable& row, AnyTable& to, Field* leftOut = nullptr)
{
    to.leave();
    to.take(row);
    if (leftOut)
        leftOut->clear();
    to.append();
}

/// A secret does not leave its installation, whose key alone could read it.
static Field* secretOf(const AnyTable& table)
{
    return table.field("FTP_PASS");
}

// --- out ----------------------------------------------------------------------------------------------------------

static void exportTable(const QString& path, const QStringList& firms, const QString& folder)
{
    AnyTable from, to;
    from.open(path);
    from.setOrderOfEntry();
    if (const Field* ok = from.field("OK"))
        from.setFilter([&firms, ok] { return firms.contains(ok->value().toString()); });
    const QString copy = folder + '/' + QFileInfo(path).fileName();
    Change there(folder, Change::apart);
    tables::TableFile::create(copy, from.fieldInfos(), {});
    to.open(copy);
    Field* secret = secretOf(to);
    for (bool on = from.first(); on; on = from.next())
        appendCopy(from, to, secret);
    there.commit();
}

int exportFirms(const Folder& data, const QStringList& firms, const QString& to, const Telling& tell)
{
    allowManyOpenFiles();
    const QStringList paths = tableFilesIn(data.path);
    tables::makeFolderWhole(to, [&](const QString& folder) {
        const auto oneJournal = tables::DataFolder::of(folder);
        Change nobodyWrites(data.path);
        for (qsizetype i = 0; i < paths.size(); ++i) {
            tell({paths[i], i + 1, paths.size()});
            exportTable(paths[i], firms, folder);
        }
        nobodyWrites.commit();
    });
    return int(paths.size());
}

// --- in -----------------------------------------------------------------------------------------------------------

/// `work` gets each table of the data folder but the kept ones, and that of the other folder, if it has one.
static void takeFrom(const QString& folder, const Folder& data, const Telling& tell,
                     const std::function<void(AnyTable* from, AnyTable& to)>& work)
{
    const QStringList paths = tableFilesIn(data.path);
    HeldTables all(paths, tell);
    QStringList names;
    for (const QString& path : paths)
        if (!isKeptCodeTable(path))
            names += tableNameOf(path);
    SourceTables source(folder, names);
    if (source.isEmpty())
        throw ErrorForUser("Folderi nemaju nijednu zajednicku tabelu:\n" + folder + '\n' + data.path);
    std::optional<Change> nobodyWritesThere;
    if (const auto there = tables::DataFolder::of(folder);
        there != tables::DataFolder::of(data.path) && there->use().canWrite())
        nobodyWritesThere.emplace(folder);
    all.change([&](AnyTable& table) {
        if (!isKeptCodeTable(table.path()))
            work(source.find(tableNameOf(table.path())), table);
    });
}

static void copyPictures(const QString& from, const Folder& data, const QString& kind)
{
    const QString below = "/SYS/PICTURES/" + kind + '/';
    for (const QFileInfo& file : QDir(files::find(from + below)).entryInfoList(QDir::Files))
        if (!files::makeFolder(data.path + below) || !files::copy(file.filePath(), data.path + below + file.fileName()))
            throw ErrorForUser("Promena je upisana, ali slike nisu preuzete:\n" + file.filePath());
}

void importFirms(const QString& folder, const QStringList& firms, const Folder& data, const Telling& tell)
{
    takeFrom(folder, data, tell, [&](AnyTable* from, AnyTable& to) {
        if (tableNameOf(to.path()) == "F130") // it may have been entered since the user chose
            forRowsOfFirms(to, [&](const QString& ok) {
                if (firms.contains(ok))
                    throw ErrorForUser("Oznaka vec postoji: " + ok);
            });
        if (!from)
            return;
        Field* secret = secretOf(to);
        forRowsOfFirms(*from, [&](const QString& ok) {
            if (firms.contains(ok))
                appendCopy(*from, to, secret);
        });
    });
    copyPictures(folder, data, "LOGOS");
    copyPictures(folder, data, "PHOTOS");
}

void takeOverAll(const QString& old, const Folder& data, const Telling& tell)
{
    takeFrom(old, data, tell, [](AnyTable* from, AnyTable& to) {
        to.removeAll();
        for (bool on = from && from->first(); on; on = from->next())
            appendCopy(*from, to);
    });
}

void takeOverFirms(const QString& old, const QString& codes, const Folder& data, const Telling& tell)
{
    takeFrom(old, data, tell, [&](AnyTable* from, AnyTable& to) {
        if (from)
            forRowsOfFirms(*from, [&](const QString& ok) {
                if ((codes + ' ').contains(ok.leftJustified(2)))
                    appendCopy(*from, to);
            });
    });
}
