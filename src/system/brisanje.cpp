// Which tables each deletion takes.
#include "brisanje.h"
#include "firm_folders.h"
#include "index_catalogue.h"
#include "installation/installation.h"
#include "prenos.h"

static IndexCatalogue catalogueToDelete(const Folder& data)
try {
    return IndexCatalogue(data);
} catch (const TableError& error) {
    throw BusyTable(error);
}

static void deleteRowsOf(const QStringList& firms, const QStringList& paths, const IndexCatalogue& catalogue,
                         const Telling& tell)
{
    HeldTables all(paths, tell);
    all.change([&](AnyTable& table) {
        forRowsOfFirms(table, [&](const QString& ok) {
            if (firms.contains(ok))
                table.erase();
        });
    });
    all.tidy([&](const QString& path) { return catalogue.tagsOf(path); });
}

static void deleteFromTables(const Folder& data, const QString& ok, const QStringList& names, const Telling& tell)
{
    if (ok.trimmed().isEmpty())
        throw ErrorForUser("Nije izabrana firma.");
    QStringList paths = tableFilesIn(data.path);
    paths.removeIf([&](const QString& path) { return !names.contains(tableNameOf(path)); });
    deleteRowsOf({ok}, paths, catalogueToDelete(data), tell);
}

void bris_obracun(const Folder& data, const QString& ok, const Telling& tell)
{
    deleteFromTables(data, ok, {"LD200", "LD210", "LD220", "LD230", "LD240", "LD250", "REKAPIT", "LD920", "LD930"},
                     tell);
}

void bris_maticni(const Folder& data, const QString& ok, const Telling& tell)
{
    deleteFromTables(data, ok, {"KAD100", "KAD510", "KAD120", "VLA120", "KRE220", "KRE240", "KURS100", "KURS110"},
                     tell);
}

void deleteFromGroups(const Folder& data, const QStringList& firms, const QStringList& groups, const Telling& tell)
{
    const IndexCatalogue catalogue = catalogueToDelete(data);
    QStringList paths = catalogue.tablesOf(groups);
    paths.removeIf([](const QString& path) { return tableNameOf(path) == "F130"; });
    deleteRowsOf(firms, paths, catalogue, tell);
}

void deleteFirms(const Folder& data, const QStringList& firms, const Telling& tell, AnyTable::Mode mode)
{
    const IndexCatalogue catalogue = mode == AnyTable::exclusive ? catalogueToDelete(data) : IndexCatalogue();
    HeldTables all(tablesOfFirms(data), tell, mode);
    FirmFolders folders(data);
    const auto isMeant = [&](const QString& ok) { return firms.contains(ok); };
    // A firm that has begun a year under another code has the same tax number, and the same invoices.
    const QStringList ofOthers = foldersOf(all.table("F130"), std::not_fn(isMeant));
    for (const QString& folder : foldersOf(all.table("F130"), isMeant))
        if (!ofOthers.contains(folder))
            folders.remove(folder);
    const auto erase = [&](AnyTable& table) {
        forRowsOfFirms(table, [&](const QString& ok) {
            if (isMeant(ok))
                table.erase();
        });
    };
    all.change(erase, &folders);
    if (mode == AnyTable::exclusive)
        all.tidy([&](const QString& path) { return catalogue.tagsOf(path); });
}

static void addPlaceholder(AnyTable& firms)
{
    firms.field("OK")->set("XX");
    firms.field("NAZIV1")->set("DEMO");
    firms.append();
}

void deleteEverything(const Folder& data, const QString& material, const Telling& tell)
{
    const IndexCatalogue catalogue = catalogueToDelete(data);
    HeldTables all(tablesOfFirms(data), tell);
    FirmFolders folders(data);
    for (const QString& folder : foldersIn(data.path))
        folders.remove(folder);
    const auto empty = [&](AnyTable& table) {
        const QString name = tableNameOf(table.path());
        if (isOfTheSystem(table))
            return forRowsOfFirms(table, [&](const QString&) { table.erase(); });
        if (!isKeptCodeTable(name) || name == "KAD450")
            table.removeAll();
        if (!table.first())
            addDeliveredRows(table, material);
        if (name == "F130")
            addPlaceholder(table);
    };
    all.change(empty, &folders);
    all.tidy([&](const QString& path) { return catalogue.tagsOf(path); });
}
