// First all tables are opened and all keys are tried, then table after table gets its tags in a change of its own.
#include "indeksiranje.h"
#include "index_catalogue.h"
#include "platform/tables/rows/key.h"
#include "repare_data.h"
#include "schema/system.h"

static bool isOfTheIndex(const TableError& error)
{
    return error.code == TableError::indexMissing || error.code == TableError::indexMismatch;
}

/// Also one whose index is too broken for that: it is made anew first.
static void openToIndex(AnyTable& table, const QString& path)
try {
    table.open(path, AnyTable::exclusive);
} catch (const TableError& error) {
    if (!isOfTheIndex(error) || !Repare_DBF(path, error.code))
        throw;
    table.open(path, AnyTable::exclusive);
}

static IndexCatalogue readCatalogue(const Folder& data)
try {
    INDEXI own;
    openToIndex(own, INDEXI::pathIn(data));
    packIfNeeded(own);
    own.buildTags();
    own.close();
    return IndexCatalogue(data);
} catch (const TableError& error) {
    if (error.code == TableError::inUse)
        throw BusyTable(error);
    throw;
}

static void mustBeKeysOf(const AnyTable& table, const std::vector<tables::TagInfo>& tags)
{
    for (const auto& tag : tags) {
        try {
            if (KeyExpression(tag.expression, table.fieldInfos()).length() > 0 && !tag.name.isEmpty())
                continue;
        } catch (const TableError&) {
        }
        throw ErrorForUser(QString("Neispravan red u tabeli indeksa.\nTabela: %1\nIndex: %2\nIzraz: %3\n\n"
                                   "Nista nije indeksirano.")
                               .arg(tableNameOf(table.path()), tag.name, tag.expression));
    }
}

/// What keeps a table from opening now is met again at its turn.
static void tryToOpen(AnyTable& table, const QString& path)
try {
    table.open(path, AnyTable::exclusive);
} catch (const TableError&) {
}

static void IndeksirajBazu(AnyTable& table, const TableStep& step, bool pack)
{
    if (!table.isOpen())
        openToIndex(table, step.path);
    if (pack)
        packIfNeeded(table);
    try {
        if (!step.tags.empty())
            table.buildTags(step.tags);
    } catch (const TableError& error) { // the pages of the old tags could not even be given back
        table.close();
        if (!isOfTheIndex(error) || !Repare_DBF(step.path, error.code))
            throw;
    }
}

std::vector<NotIndexed> indeksiraj(const Folder& data, const QStringList& groups, bool pack, const Telling& tell)
{
    allowManyOpenFiles();
    const IndexCatalogue catalogue = readCatalogue(data);
    const QStringList paths = catalogue.tablesOf(groups);
    std::deque<AnyTable> all(paths.size());
    for (qsizetype i = 0; i < paths.size(); ++i) {
        tryToOpen(all[i], paths[i]);
        if (all[i].isOpen())
            mustBeKeysOf(all[i], catalogue.tagsOf(paths[i]));
    }
    std::vector<NotIndexed> left;
    for (qsizetype i = 0; i < paths.size(); ++i) {
        const TableStep step{paths[i], i + 1, paths.size(), catalogue.tagsOf(paths[i])};
        tell(step);
        try {
            IndeksirajBazu(all[i], step, pack);
        } catch (const TableError& error) {
            left.push_back({tableNameOf(paths[i]), error.message()});
        }
        all[i].close(); // what was read of it goes too
    }
    return left;
}
