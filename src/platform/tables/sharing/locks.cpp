#include "locks.h"
#include "patience.h"
#include "platform/tables/disk/os_file.h"
#include "platform/tables/disk/paths.h"
#include "platform/tables/journal/data_folder.h"

namespace tables
{

namespace
{
constexpr qint64 tablePlace = qint64(1) << 40; // far behind the end of any DBF; the row locks follow it
} // namespace

Locks::Locks(const QString& path, Mode mode)
{
    if (isInMemory(path))
        return;
    const bool isAlone = mode == exclusive;
    const QString table = findFile(withTableEnding(path));
    if (table.isEmpty())
        throw TableError(TableError::notFound, path, QStringLiteral("there is no such table"));
    folder_ = DataFolder::of(table);
    file_ = std::make_unique<OsFile>(table, OsFile::toWrite);
    if (isAlone && !file_->canWrite())
        throw TableError(TableError::readOnly, path, QStringLiteral("the table may only be read"));
    if (!file_->lock(tablePlace, isAlone ? OsFile::exclusive : OsFile::shared))
        throw TableError(TableError::inUse, path, QStringLiteral("others have the table open"));
}

Locks::~Locks() = default;

bool Locks::lockRow(RowNumber row, int milliseconds)
{
    if (holds(row))
        return true;
    if (!file_->canWrite())
        throw TableError(TableError::readOnly, file_->path(), QStringLiteral("the table may only be read"));
    if (!waitUntil(QDeadlineTimer(milliseconds), [&] { return file_->lock(tablePlace + row, OsFile::exclusive); }))
        return false;
    // The last holder may have let go of the row inside a change that is still open: who reads it now must see what
    // that change makes of it, and go on from there.
    if (!folder_->waitForWriter(milliseconds)) {
        file_->unlock(tablePlace + row);
        return false;
    }
    folder_->use().expire();
    folder_->countLocking();
    rows_.insert(row);
    return true;
}

bool Locks::mayWrite(RowNumber row)
{
    constexpr qint64 allRows = std::numeric_limits<RowNumber>::max();
    if (holds(row) || allFreeSince_ == folder_->lockings())
        return true;
    if (!file_->isFree(tablePlace + 1, allRows))
        return file_->isFree(tablePlace + row);
    allFreeSince_ = folder_->lockings(); // a change of many rows asks only once
    return true;
}

void Locks::unlockRow(RowNumber row)
{
    if (rows_.erase(row))
        file_->unlock(tablePlace + row);
}

void Locks::unlockAll()
{
    while (!rows_.empty())
        unlockRow(*rows_.begin());
}

bool Locks::holds(RowNumber row) const
{
    return !file_ || rows_.count(row) > 0; // all rows of a work table are its owner's
}

} // namespace tables
