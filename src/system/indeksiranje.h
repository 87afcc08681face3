// Building the indexes anew, from the rows and the index catalogue. Others may stay in: each table is taken at its
// turn, and who opens it meanwhile waits.
#pragma once
#include "held_tables.h"

struct NotIndexed {
    QString table, why;
};

/// Each table of these groups, and the catalogue itself. A table that is in use or damaged keeps the tags that it has,
/// and the others go on. When the catalogue is in use, or has a key that cannot be built, an ErrorForUser comes before
/// any tag is touched. With `pack` the deleted rows go for good.
std::vector<NotIndexed> indeksiraj(const Folder& data, const QStringList& groups, bool pack,
                                   const Telling& = tellNobody);
