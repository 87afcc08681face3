// The dictionary of a package: three tables, TABELE, POLJA and INDEKSI, that say what all the others must look like.
#pragma once
#include "platform/tables/table.h"

namespace updater
{

struct ListedTag {
    QString name, expression;
    QString clause; ///< "DESCENDING", or nothing
};

struct ListedTable {
    QString name;
    QString folder; ///< below the data folder, with a slash at its end; none for that itself
    std::vector<tables::FieldInfo> fields;
    std::vector<ListedTag> tags;
};
using Dictionary = std::vector<ListedTable>;

Dictionary dictionaryOfSchema(); ///< all tables that an installation has
void writeDictionary(const Dictionary&, const QString& folder);
int dictionaryFilesIn(const QString& folder); ///< of the three
/// Everything in the order of its numbers.
Dictionary readDictionary(const QString& folder);

} // namespace updater
