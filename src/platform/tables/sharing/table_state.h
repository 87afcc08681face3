// An open table while others change it.
#pragma once
#include "platform/tables/files/dbf_header.h"
#include "platform/tables/files/handles.h"
#include "platform/tables/files/memo_file.h"
#include "platform/tables/index/index.h"
#include "platform/tables/journal/data_folder.h"

namespace tables
{

/// What this process knows of an open table, and how that stays right while others change the table.
///
/// The change counter in the header of the DBF tells whether they did (see shared_use.h). Then all that is kept in
/// memory is dropped and read again: blocks of the files, pages of the index, the header itself.
class TableState : public DataFolder::Member
{
public:
    explicit TableState(std::shared_ptr<File> rows);
    ~TableState();

    /// Nothing has changed in the whole data folder since the last bringUpToDate().
    bool isCurrent() const { return filesSeenAt_ == folder.doubts() && isAsCounted(); }
    void bringUpToDate();
    /// What no counter tells is looked for whenever the folder doubts, and now: files that were copied over
    /// ours, or put in their place.
    void lookAtFiles();
    /// Nobody has changed the table since its change counter was this.
    bool isStill(quint32 changes) const;

    /// The table was made anew, perhaps with other fields. Those who have it open must open it again.
    void setReplaced();
    bool isReplaced() const { return isReplaced_; }

    void catchUp() override;
    void beforeCommit() override;
    void afterCommit() override;
    void takenBack() override;

    const std::shared_ptr<File> rows;
    DataFolder& folder;
    DbfHeader header;
    std::unique_ptr<MemoFile> memos; ///< null without memo fields
    std::shared_ptr<File> keys;      ///< null without an index, as the next one
    std::unique_ptr<Index> index;
    bool isIndexInDoubt = false;
    bool isIndexNew = false; ///< the open change gave the table its first one
    quint64 origin = 0;      ///< see ledger.h
    Handles handles;

private:
    static constexpr quint32 never = 1;

    bool isAsCounted() const { return seen_ != never && seen_ == folder.changes(); }
    void followCounters();
    bool readOrigin(quint32 folderBefore);
    void waitForWriter(quint32 oddCounter) const;
    void reload();
    void openOthers(const DbfHeader&);
    std::shared_ptr<File> openBeside(const char* ending, TableError::Code whenMissing) const;
    bool isChanged() const;

    bool isReplaced_ = false;
    bool isStale_ = true;  ///< what is kept in memory may be wrong
    quint32 seen_ = never; ///< the folder's change counter (always even) when all was right
    quint32 filesSeenAt_ = folder.doubts();
};

} // namespace tables
