// Finding damaged tables, mending them, and putting their old files aside.
#include "repare_data.h"
#include "index_catalogue.h"
#include "platform/os/files.h"
#include "platform/tables/disk/paths.h"
#include "platform/tables/sharing/locks.h"
#include "schema/catalogue.h"
#include <QDateTime>
#include <QDirIterator>

std::vector<tables::TagInfo> tagsOf(const QString& table)
try {
    return IndexCatalogue(Folder{tables::dataFolderOf(table)}).tagsOf(table);
} catch (const TableError&) { // the catalogue may be damaged itself
    return IndexCatalogue().tagsOf(table);
}

/// The folder of the archive for what is put aside at this moment.
static QString folderOfThisRepair(const QString& data)
{
    return QDir::cleanPath(files::find(data + "/../arhiva/autorepare")) +
           QDateTime::currentDateTime().toString("/yyyyMMdd_HH-mm-ss/");
}

static void copyTableFiles(const QString& table, const QString& toWithoutEnding)
{
    for (const char* ending : {".DBF", ".FPT", ".CDX"})
        if (const QString file = tables::beside(table, ending); QFile::exists(file))
            if (const QString copy = toWithoutEnding + file.right(4); !files::copy(file, copy))
                throw TableError(TableError::io, copy, "the copy could not be written");
}

/// Keeps the files of the table as they are, in a new folder of the archive. Gives that folder.
static QString keepCopy(const QString& table)
{
    const QDir data(tables::dataFolderOf(table));
    const QString folder = folderOfThisRepair(data.path()) + data.relativeFilePath(QFileInfo(table).canonicalPath());
    files::makeFolder(folder);
    copyTableFiles(table, folder + "/" + QFileInfo(table).completeBaseName());
    return QDir::cleanPath(folder);
}

static tables::Salvaged salvageTable(const QString& file)
{
    const auto* type = tableType(QFileInfo(file).completeBaseName());
    return tables::salvage(file, type ? type->fields : std::vector<tables::FieldInfo>(), tagsOf(file));
}

std::optional<Repaired> Repare_DBF(const QString& table, int error)
{
    const QString file = tables::findFile(tables::withTableEnding(table));
    if (file.isEmpty() || !tables::isDamage(error))
        return {};
    {
        const tables::Locks nobodyHasItOpen(file, tables::Locks::exclusive);
    }
    const QString copy = keepCopy(file);
    return Repaired{salvageTable(file), copy};
}

// --- many tables --------------------------------------------------------------------------------------------------

static bool isDamaged(const QString& table, bool values)
try {
    tables::examine(table, values);
    return false;
} catch (const TableError& error) {
    if (tables::isDamage(error.code) || (error.code == TableError::notFound && FileSize(table) == 0))
        return true;
    throw;
}

static TableCheckInfo checkAndRepair(const QString& table, RepairOptions options)
{
    TableCheckInfo info{QFileInfo(table).fileName()};
    const bool hasLostAll = FileSize(table) == 0;
    try {
        info.ostecena = isDamaged(table, options.dataCheck);
        info.proverena = true;
        if (!info.ostecena)
            return info;
        if (options.backups)
            copyTableFiles(table, table.chopped(4) + QDateTime::currentDateTime().toString("'-backup'-yyMMddHHmmss"));
        const tables::Salvaged saved = salvageTable(table);
        info.popravljen = !isDamaged(table, options.dataCheck);
        if (hasLostAll) {
            info.poruka = "Datoteka je bila prazna, i svi slogovi su izgubljeni. Vratite tabelu iz arhive.";
            return info;
        }
        info.poruka = QString("Sacuvano slogova %1, izgubljeno %2, za proveru %3, izgubljeno napomena %4")
                          .arg(saved.rows)
                          .arg(saved.lostRows)
                          .arg(saved.doubtful)
                          .arg(saved.lostTexts);
    } catch (const ErrorForUser& error) {
        info.poruka = error.message().simplified();
    }
    return info;
}

std::vector<TableCheckInfo> repairTables(const QString& path, RepairOptions options, const Telling& tell)
{
    const QStringList all = QFileInfo(path).isDir() ? tableFilesBelow(path) : QStringList{path};
    std::vector<TableCheckInfo> list;
    for (const QString& table : all) {
        tell({table, qsizetype(list.size()) + 1, all.size()});
        list.push_back(checkAndRepair(table, options));
    }
    return list;
}

RepairResult resultOf(const std::vector<TableCheckInfo>& list)
{
    RepairResult result;
    for (const TableCheckInfo& table : list) {
        result.examined += table.proverena;
        result.corrupted += table.ostecena;
        result.repaired += table.popravljen;
        if (!table.poruka.isEmpty())
            result.remarks += table.tabela + ": " + table.poruka;
    }
    const bool isAllWell = result.examined == int(list.size()) && result.repaired == result.corrupted;
    result.outcome = isAllWell ? RepairResult::success : RepairResult::failure;
    return result;
}

void ObrisiCDX_zero(const Folder& data)
{
    for (const QFileInfo& index : QDir(files::find(data.path)).entryInfoList({"*.cdx"}, QDir::Files | QDir::Hidden))
        if (index.size() == 0)
            files::remove(index.filePath());
}

bool Skloni_Backupfajlove(const Folder& data)
{
    const QDir from(QFileInfo(files::find(data.path)).absoluteFilePath());
    const QString run = folderOfThisRepair(from.path());
    bool areAllMoved = true;
    for (QDirIterator each(from.path(), {"*-backup*"}, QDir::Files | QDir::Hidden, QDirIterator::Subdirectories);
         each.hasNext();) {
        const QString file = each.next(), copy = run + from.relativeFilePath(file);
        areAllMoved &= files::makeFolder(QFileInfo(copy).path()) && files::copy(file, copy) && files::remove(file);
    }
    return areAllMoved;
}
