// A copy of a data folder that is one moment of it, while others work: what archives are made of.
#pragma once
#include <functional>
#include <QString>

namespace tables
{

/// Told the bytes that are copied, and all of them. It may throw to give up, and must not write to the tables.
using CopyProgress = std::function<void(qint64 done, qint64 all)>;

/// Makes the folder `copy`, which must not be there nor lie in `data`, with all that `data` holds except journal and
/// use file. It is there whole and synced, or not at all, and its tables open without building an index.
///
/// Others go on reading; their saves wait until the bytes are copied. A table that somebody has open exclusively may be
/// half-way through a work of many changes: when he keeps it for longer than we wait, `inUse` names it. Not inside a
/// change.
void copyFolder(const QString& data, const QString& copy, const CopyProgress& = {}, int milliseconds = 2000);

/// Makes a new folder of tables, whole and synced or not at all. `fill` writes into an empty one that lies beside it,
/// and leaves no table open.
void makeFolderWhole(const QString& path, const std::function<void(const QString& empty)>& fill);

} // namespace tables
