// Which tables each deletion takes.
#include "brisanje.h"
#include "index_catalogue.h"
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
    deleteFromTables(data, ok,
                     {"F130", "KAD100", "KAD510", "KAD120", "VLA120", "KRE220", "KRE240", "KURS100", "KURS110"}, tell);
}

void deleteFirms(const Folder& data, const QStringList& firms, const QStringList& groups, const Telling& tell)
{
    const IndexCatalogue catalogue = catalogueToDelete(data);
    deleteRowsOf(firms, catalogue.tablesOf(groups), catalogue, tell);
}

static void addPlaceholder(AnyTable& firms)
{
    firms.field("OK")->set("XX");
    firms.field("NAZIV1")->set("DEMO");
    firms.append();
}

void deleteEverything(const Folder& data, const Telling& tell)
{
    const IndexCatalogue catalogue = catalogueToDelete(data);
    HeldTables all(tableFilesIn(data.path), tell);
    all.change([](AnyTable& table) {
        const QString name = tableNameOf(table.path());
        if (!isKeptCodeTable(name) || name == "KAD450")
            table.removeAll();
        if (name == "F130")
            addPlaceholder(table);
    });
    all.tidy([&](const QString& path) { return catalogue.tagsOf(path); });
}
