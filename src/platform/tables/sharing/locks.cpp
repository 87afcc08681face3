// Takes and gives up the byte ranges that stand for locks.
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
constexpr qint64 briefPlace = tablePlace - 1;
} // namespace

Locks::Locks(const QString& path, Mode mode)
    : mode_(mode)
{
    if (isInMemory(path))
        return;
    const QString table = findFile(withTableEnding(path));
    if (table.isEmpty())
        throw TableError(TableError::notFound, path, QStringLiteral("there is no such table"));
    folder_ = DataFolder::of(table);
    file_ = std::make_unique<OsFile>(table, OsFile::toWrite);
    lockTable();
    if (mode_ == briefly)
        folder_->countBriefTables(1);
}

/// Who has the table briefly also has the place before it, so that others know whom to wait for.
bool Locks::tryTable()
{
    const auto lock = [this] { return file_->lock(tablePlace, mode_ == shared ? OsFile::shared : OsFile::exclusive); };
    if (mode_ == briefly)
        return file_->lock(briefPlace, OsFile::exclusive) && lock();
    if (lock())
        return true;
    folder_->waitForTable([this] { return file_->lock(briefPlace, OsFile::shared); });
    const bool isOurs = lock(); // nobody can take it briefly now
    file_->unlock(briefPlace);
    return isOurs;
}

void Locks::lockTable()
{
    if (mode_ != shared && !file_->canWrite())
        throw TableError(TableError::readOnly, file_->path(), QStringLiteral("the table may only be read"));
    if (!tryTable())
        throw TableError(TableError::inUse, file_->path(), QStringLiteral("others have the table open"));
}

void Locks::beginAnew()
{
    if (!file_)
        return;
    unlockAll();
    allFreeSince_ = 0;
    if (!file_->isAtItsPath())
        file_->reopen();
    lockTable();
}

Locks::~Locks()
{
    if (folder_ && mode_ == briefly)
        folder_->countBriefTables(-1);
}

bool Locks::lockRow(RowNumber row, int milliseconds)
{
    if (holds(row))
        return true;
    if (!file_->canWrite())
        throw TableError(TableError::readOnly, file_->path(), QStringLiteral("the table may only be read"));
    // The last holder may have let go of the row inside a change that is still open: who reads it now must see what
    // that change makes of it. And who took the row before he waits would keep it from the one he waits for.
    QDeadlineTimer end(milliseconds);
    for (bool isOurs = false; !isOurs;) {
        if (!waitUntil(end, [&] { return file_->isFree(tablePlace + row); }))
            return false;
        const auto left = end.remainingTimeAsDuration();
        folder_->betweenChanges([&] { isOurs = file_->lock(tablePlace + row, OsFile::exclusive); });
        end.setRemainingTime(left);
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
