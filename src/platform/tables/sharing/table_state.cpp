// Notices the changes of others, and announces our own.
#include "table_state.h"
#include "platform/tables/disk/os_file.h"
#include "platform/tables/disk/paths.h"
#include "platform/tables/files/stamp.h"
#include "waiting.h"
#include <QFileInfo>

namespace tables
{

namespace
{

/// Unless the open change has written to it: nobody else has, then.
void forget(File& file)
{
    if (!file.isChanged())
        file.forget();
}

} // namespace

TableState::TableState(std::shared_ptr<File> file)
    : rows(std::move(file))
    , folder(rows->folder())
{
    folder.add(this);
}

TableState::~TableState()
{
    folder.remove(this);
}

// --- what others do ---------------------------------------------------------------------------------------

void TableState::bringUpToDate()
{
    if (filesSeenAt_ != folder.doubts())
        lookAtFiles();
    if (!isAsCounted())
        followCounters();
}

void TableState::lookAtFiles()
{
    for (File* file : {rows.get(), memos ? &memos->file() : nullptr, keys.get()})
        if (file && !isReplaced_ && !file->isChanged() && !file->isAsKnown()) {
            isStale_ = true;
            seen_ = never;
            file->followPath();
        }
    filesSeenAt_ = folder.doubts();
}

void TableState::followCounters()
{
    for (;;) {
        if (isReplaced_)
            throw TableError(TableError::inUse, rows->path(),
                             QStringLiteral("the table was made anew while it was open"));
        const quint32 folderNow = folder.changes();
        const quint32 now = DbfHeader::changesOf(*rows);
        if (!isStale_ && now == header.changes) {
            seen_ = folderNow % 2 ? never : folderNow;
            return;
        }
        if (now % 2) {
            waitForWriter(now);
            if (now != DbfHeader::changesOf(*rows))
                continue; // otherwise it is odd since the file was copied from somewhere in the middle of a change
        }
        try {
            reload();
            // When all fits we go on to see whether it was still so at the end.
            isStale_ = header.changes != now || !readOrigin(folderNow);
        } catch (const TableError&) {
            if (now == DbfHeader::changesOf(*rows))
                throw;
        }
    }
}

bool TableState::isStill(quint32 changes) const
{
    return changes == header.changes && (isCurrent() || changes == DbfHeader::changesOf(*rows));
}

/// False when it cannot be told yet: a writer changes the table first and then the ledger.
bool TableState::readOrigin(quint32 folderBefore)
{
    if (!folder.use().canWrite())
        return true; // no write can land on a wrong row
    const Ledger::Entry entry = folder.ledger().find(rows->realPath());
    const auto hasMoved = [&] {
        folder.use().expire();
        return folder.changes() != folderBefore;
    };
    if (entry.isOfOtherThan(rows->mark()) && !folder.isChanging() && (folderBefore % 2 || hasMoved())) {
        waitForOthers([&] { return hasMoved() || folder.finishDeadWriter(); });
        return false;
    }
    origin = entry.originOf(rows->mark()) + rows->timesFollowed();
    return true;
}

void TableState::waitForWriter(quint32 oddCounter) const
{
    if (!folder.isChanging())
        waitForOthers([&] { return DbfHeader::changesOf(*rows) != oddCounter || folder.finishDeadWriter(); });
}

void TableState::reload()
{
    isStale_ = true;
    seen_ = never;
    forget(*rows);
    DbfHeader now = DbfHeader::read(*rows);
    if (header.fields.empty()) // it is just being opened
        openOthers(now);
    else if (now.fields != header.fields || now.flags != header.flags)
        return setReplaced();
    if (memos)
        forget(memos->file());
    if (keys)
        forget(*keys);
    if (index)
        index->forget();
    header = std::move(now);
    isIndexInDoubt = keys && !Stamp::fits(*rows, *keys, header);
}

void TableState::openOthers(const DbfHeader& now)
{
    constexpr quint8 kindWithoutMemos = 0x03; // with memo fields: it was parted from a memo file beyond repair
    if (now.hasMemoFields() && now.kind != kindWithoutMemos)
        memos = std::make_unique<MemoFile>(openBeside(".FPT", TableError::damaged));
    if (now.flags & DbfHeader::hasIndex) {
        keys = openBeside(".CDX", TableError::indexMissing);
        index = Index::open(keys);
    }
}

std::shared_ptr<File> TableState::openBeside(const char* ending, TableError::Code whenMissing) const
{
    const QString name = beside(rows->path(), ending);
    if (!QFileInfo::exists(name))
        throw TableError(whenMissing, rows->path(), QStringLiteral("there is no %1").arg(QFileInfo(name).fileName()));
    const auto file = File::open(name);
    forget(*file);
    return file;
}

void TableState::setReplaced()
{
    isReplaced_ = true;
    seen_ = never;
}

// --- our own changes -----------------------------------------------------------------------------------------

void TableState::catchUp()
{
    isIndexNew = false;
    handles.changeBegins();
    try {
        if (!isAsCounted())
            followCounters();
    } catch (const TableError&) {
        seen_ = never; // whoever uses the table will hear of it
    }
}

bool TableState::isChanged() const
{
    return !isReplaced_ && (rows->isChanged() || (memos && memos->file().isChanged()) || (keys && keys->isChanged()));
}

void TableState::beforeCommit()
{
    if (index && !isReplaced_)
        index->flush();
    if (!isChanged())
        return;
    if (!rows->isAsKnown())
        throw TableError(TableError::inUse, rows->path(),
                         QStringLiteral("the file was deleted or replaced while it was open"));
    header.countChange(*rows);
    if (keys)
        isIndexInDoubt ? Stamp::writeNone(*rows) : Stamp::write(*rows, *keys, header);
}

void TableState::afterCommit()
{
    filesSeenAt_ = folder.doubts(); // a table that had no part in it can wait for the next change
    if (seen_ != never)
        seen_ = folder.changes();
}

void TableState::takenBack()
{
    if (index)
        index->forget();
    if (isChanged()) {
        isStale_ = true;
        seen_ = never;
        handles.takenBack();
    }
    if (isIndexNew) {
        index.reset();
        keys.reset();
        header.flags &= ~DbfHeader::hasIndex;
    }
}

} // namespace tables
