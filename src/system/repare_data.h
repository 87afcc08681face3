#pragma once
#include "platform/tables/salvage.h"
#include <optional>

// The repair of tables that the program cannot use any more.

struct Repaired : tables::Salvaged {
    QString copy; ///< the folder in which the damaged files are kept
};

/// The tags that a table should have: those that the index catalogue lists, and what the program needs besides.
std::vector<tables::TagInfo> tagsOf(const QString& table);

/// Makes the table anew from what can be read in it, with all its tags. Nothing happens when the error is none that
/// means a damaged table, or there is no such table. Nobody else may have it open.
std::optional<Repaired> Repare_DBF(const QString& table, int error);
