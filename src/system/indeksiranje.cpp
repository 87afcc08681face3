// First all keys are tried, then table after table gets its tags. Each is held only while it is its turn, and whoever
// opens it then waits.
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
    table.open(path, AnyTable::briefly);
} catch (const TableError& error) {
    if (!isOfTheIndex(error) || !Repare_DBF(path, error.code))
        throw;
    table.open(path, AnyTable::briefly);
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

static void tryKeys(const QString& path, const std::vector<tables::TagInfo>& tags)
{
    AnyTable table;
    try {
        table.open(path);
    } catch (const TableError&) { // what keeps it from opening now is met again at its turn
        return;
    }
    mustBeKeysOf(table, tags);
}

static void IndeksirajBazu(const TableStep& step, bool pack)
{
    AnyTable table;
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
    const IndexCatalogue catalogue = readCatalogue(data);
    const QStringList paths = catalogue.tablesOf(groups);
    for (const QString& path : paths)
        tryKeys(path, catalogue.tagsOf(path));
    std::vector<NotIndexed> left;
    for (qsizetype i = 0; i < paths.size(); ++i) {
        const TableStep step{paths[i], i + 1, paths.size(), catalogue.tagsOf(paths[i])};
        tell(step);
        try {
            IndeksirajBazu(step, pack);
        } catch (const TableError& error) {
            left.push_back({tableNameOf(paths[i]), error.message()});
        }
    }
    return left;
}
