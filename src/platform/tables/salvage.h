// Mending a damaged table.
#pragma once
#include "error.h"
#include "platform/tables/files/dbf_header.h"
#include "platform/tables/index/index.h"

namespace tables
{

/// Whether a table with this error can only be used again after it was mended.
constexpr bool isDamage(int error)
{
    return error == TableError::damaged || error == TableError::indexMismatch || error == TableError::indexMissing;
}

/// Reads all of a table, and throws an error of that kind when rows, memos or keys are not as they should be. With
/// `values` it also minds numbers and dates that are none. Nobody else may have the table open.
void examine(const QString& path, bool values);

/// What came out of a damaged table.
struct Salvaged {
    int rows = 0;     ///< that it has again, those marked as deleted included
    int doubtful = 0; ///< of these: a number, date or yes/no in them is no longer one
    int lostRows = 0;
    int lostTexts = 0; ///< memos that are gone, or of which only the beginning is left
};

/// Makes a table anew from all that can still be read in its files, whatever is wrong with them: a header that
/// contradicts the rows, an end that is missing, a memo file or an index that is broken or gone.
///
/// `fields` are those that it should have, for the case that it cannot tell its own. Of the tags it gets those whose
/// fields it has. Nobody else may have the table open, or this throws `inUse`. It throws `damaged` when nothing tells
/// where rows could be. Then, and whenever else it ends early, the table stays as it was.
Salvaged salvage(const QString& path, const std::vector<FieldInfo>& fields, std::vector<TagInfo> tags);

} // namespace tables
