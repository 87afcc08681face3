// Export, import and take-over.
#include "prenos.h"
#include "brojevi_bolovanja.h"
#include "firm_folders.h"
#include "installation/installation.h"
#include "installation/pamcenje_placanja.h"
#include "platform/os/files.h"
#include "platform/os/part_of_path.h"
#include "platform/tables/folder_copy.h"
#include "platform/tables/journal/data_folder.h"
#include "schema/maticni.h"
#include "schema/of_firms.h"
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

static void appendCopy(const AnyTable& row, AnyTable& to, Field* leftOut = nullptr,
                       const RazmenaBolovanja* razmena = nullptr)
{
    to.leave();
    to.take(row);
    if (leftOut)
        leftOut->clear();
    if (razmena)
        razmena->exchangeIn(to);
    to.append();
}

/// A secret does not leave its installation, whose key alone could read it.
static Field* secretOf(const AnyTable& table)
{
    return table.field("FTP_PASS");
}

/// What has gone for these firms is known since then, and for what is older their user is asked.
static void beginMemory(AnyTable& table, const QStringList& firms, AnyTable* from)
{
    if (tableNameOf(table.path()) == "PLACANJA")
        pocniDaPamti(table, firms, from);
}

// --- out ----------------------------------------------------------------------------------------------------------

static void exportTable(const QString& path, const QStringList& firms, const QString& folder)
{
    AnyTable from, to;
    from.open(path);
    from.setOrderOfEntry();
    if (const Field* ok = from.field(fieldOfFirm))
        from.setFilter([&firms, ok] { return firms.contains(ok->value().toString()); });
    const QString copy = folder + '/' + QFileInfo(path).fileName();
    Change there(folder, Change::apart);
    tables::TableFile::create(copy, from.fieldInfos(), {});
    to.open(copy);
    Field* secret = secretOf(to);
    for (bool on = from.first(); on; on = from.next())
        appendCopy(from, to, secret);
    from.setFilter({});
    beginMemory(to, firms, &from);
    there.commit();
}

/// The folders in the data folder hold tables, too.
static void exportFiles(const Folder& data, const QStringList& firms, bool inData, const QString& to,
                        const Telling& tell)
{
    Open<F130> all(data);
    for (const QString& own : foldersOf(all, [&](const QString& ok) { return firms.contains(ok); }))
        if (const QString path = pathOfFolder(data.path, own); liesIn(path, data.path) == inData)
            copyFiles(path, to + '/' + own, tell);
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
        exportFiles(data, firms, true, folder, tell);
        nobodyWrites.commit();
        exportFiles(data, firms, false, folder, tell);
    });
    return int(paths.size());
}

// --- in -----------------------------------------------------------------------------------------------------------

QStringList firmsNamed(const QString& codes, const QString& folder)
{
    SourceTables source(folder, {"F130"});
    QStringList firms;
    if (AnyTable* all = source.find("F130"))
        forRowsOfFirms(*all, [&](const QString& ok) {
            if ((codes + ' ').contains(ok.leftJustified(2)))
                firms += ok;
        });
    return firms;
}

/// Whether it has the firm of the same code and tax number. The name decides only where one of them has no number.
static bool isAlsoIn(AnyTable& there, const AnyTable& firm)
{
    const auto isSame = [&] {
        for (const char* name : {"PIB", "NAZIV1"})
            if (const Field* here = firm.field(name), *other = there.field(name);
                here && other && !here->isBlank() && !other->isBlank())
                return here->value() == other->value();
        return false;
    };
    bool has = false;
    forRowsOfFirms(there, [&](const QString& ok) { has |= ok == firm.field(fieldOfFirm)->value() && isSame(); });
    return has;
}

/// The firms that come, and those that were here and stay.
struct Firms {
    QStringList coming, staying;
    bool isAll; ///< what belongs to neither goes
};

static Firms allFirms(AnyTable& here, AnyTable& there)
{
    Firms firms{.isAll = true};
    forRowsOfFirms(there, [&](const QString& ok) { firms.coming += ok; });
    forRowsOfFirms(here, [&](const QString& ok) {
        if (isAlsoIn(there, here))
            firms.staying += ok;
    });
    return firms;
}

static Firms someFirms(AnyTable& here, const QStringList& coming)
{
    Firms firms{.coming = coming, .isAll = false};
    forRowsOfFirms(here, [&](const QString& ok) {
        if (coming.contains(ok)) // it may have been entered since the user chose
            throw ErrorForUser("Oznaka vec postoji: " + ok + "\n\nNista nije promenjeno.");
        firms.staying += ok;
    });
    return firms;
}

/// What is here of a firm that stays is newer than what comes.
static QStringList foldersThatStay(const Folder& data, AnyTable& here, const Firms& firms)
{
    QStringList folders = foldersOf(here, [&](const QString& ok) { return firms.staying.contains(ok); });
    folders.removeIf([present = foldersIn(data.path)](const QString& folder) { return !present.contains(folder); });
    return folders;
}

/// `work` gets each table of the data folder, and that of the other folder, if it has one. Without `coming` all firms
/// come. Gives the folders of theirs that were left out.
static QStringList takeFrom(const QString& folder, const Folder& data, const std::optional<QStringList>& coming,
                            const Telling& tell, const std::function<void(AnyTable* from, AnyTable& to)>& work)
{
    HeldTables all(tablesOfFirms(data), tell);
    QStringList names;
    for (const QString& path : tableFilesIn(data.path))
        if (!isKeptCodeTable(path))
            names += tableNameOf(path);
    SourceTables source(folder, names);
    AnyTable &here = all.table("F130"), *there = source.find("F130");
    if (!there)
        throw ErrorForUser("U tom folderu nema spiska firmi (F130.DBF):\n" + folder);
    std::optional<Change> nobodyWritesThere;
    if (const auto other = tables::DataFolder::of(folder);
        other != tables::DataFolder::of(data.path) && other->use().canWrite())
        nobodyWritesThere.emplace(folder);

    const Firms firms = coming ? someFirms(here, *coming) : allFirms(here, *there);
    const QStringList staying = foldersThatStay(data, here, firms);
    QStringList left;
    FirmFolders folders(data);
    for (const QString& own : firms.isAll ? foldersIn(data.path) : QStringList())
        if (!staying.contains(own))
            folders.remove(own);
    for (const QString& own : foldersOf(*there, [&](const QString& ok) { return firms.coming.contains(ok); }))
        if (!staying.contains(own))
            folders.bring(pathOfFolder(folder, own), own, tell);
        else if (files::isFolder(pathOfFolder(folder, own)))
            left += own;

    const auto change = [&](AnyTable& table) {
        if (!isOfTheSystem(table))
            return work(source.find(tableNameOf(table.path())), table);
        forRowsOfFirms(table, [&](const QString& ok) { // rights and keys of a firm that is gone are not handed down
            if (!firms.staying.contains(ok) && (firms.isAll || firms.coming.contains(ok)))
                table.erase();
        });
    };
    all.change(change, &folders);
    return left;
}

/// None when both installations call sick leave by the same number.
static std::optional<RazmenaBolovanja> razmenaIz(const QString& folder, const Folder& data)
{
    SourceTables source(folder, {"KAD620", "PPPPD10"}), own(data.path, {"KAD620"});
    const Bolovanje there = brojBolovanja(source.find("KAD620")), here = brojBolovanja(own.find("KAD620"));
    if (there == here || there == Bolovanje::nepoznato || here == Bolovanje::nepoznato)
        return {};
    return RazmenaBolovanja(source.find("PPPPD10"));
}

static void copyPictures(const QString& from, const Folder& data, const QString& kind)
{
    const QString below = "/SYS/PICTURES/" + kind + '/';
    for (const QFileInfo& file : QDir(files::find(from + below)).entryInfoList(QDir::Files))
        if (!files::makeFolder(data.path + below) || !files::copy(file.filePath(), data.path + below + file.fileName()))
            throw ErrorForUser("Promena je upisana, ali slike nisu preuzete:\n" + file.filePath());
}

static QStringList takeRows(const QString& folder, const QStringList& firms, const Folder& data, const Telling& tell,
                            bool withSecrets)
{
    const auto razmena = razmenaIz(folder, data);
    return takeFrom(folder, data, firms, tell, [&](AnyTable* from, AnyTable& to) {
        Field* leftOut = withSecrets ? nullptr : secretOf(to);
        const auto* exchange = razmena && RazmenaBolovanja::concerns(to) ? &*razmena : nullptr;
        if (from)
            forRowsOfFirms(*from, [&](const QString& ok) {
                if (firms.contains(ok))
                    appendCopy(*from, to, leftOut, exchange);
            });
        beginMemory(to, firms, from);
    });
}

QStringList importFirms(const QString& folder, const QStringList& firms, const Folder& data, const Telling& tell)
{
    const QStringList left = takeRows(folder, firms, data, tell, false);
    copyPictures(folder, data, "LOGOS");
    copyPictures(folder, data, "PHOTOS");
    return left;
}

QStringList takeOverFirms(const QString& old, const QStringList& firms, const Folder& data, const Telling& tell)
{
    return takeRows(old, firms, data, tell, true);
}

void takeOverAll(const QString& old, const Folder& data, const QString& material, const Telling& tell)
{
    const auto razmena = razmenaIz(old, data);
    takeFrom(old, data, {}, tell, [&](AnyTable* from, AnyTable& to) {
        if (!isKeptCodeTable(to.path()))
            to.removeAll();
        const auto* exchange = razmena && RazmenaBolovanja::concerns(to) ? &*razmena : nullptr;
        for (bool on = from && from->first(); on; on = from->next())
            appendCopy(*from, to, nullptr, exchange);
        if (!to.first())
            addDeliveredRows(to, material);
        beginMemory(to, {""}, nullptr);
    });
}
