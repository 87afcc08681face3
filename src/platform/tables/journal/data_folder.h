// What the tables of one folder share.
#pragma once
#include "journal_file.h"
#include "journal_record.h"
#include "platform/tables/sharing/shared_use.h"
#include <memory>
#include <QString>
#include <vector>

namespace tables
{

class File;

/// What the tables of one data folder have in common in this process: the open change, the journal, and what is known
/// of other processes. Here a change becomes whole, and here is mended what a dead process left half done.
class DataFolder : public std::enable_shared_from_this<DataFolder>
{
public:
    /// The folder that a file belongs to.
    static std::shared_ptr<DataFolder> of(const QString& path);
    ~DataFolder();

    /// A table that is open in this process.
    class Member
    {
    public:
        virtual void catchUp() = 0;      ///< others may have changed it: what is out of date is forgotten
        virtual void beforeCommit() = 0; ///< writes to its files what it still has in memory
        virtual void afterCommit() = 0;
        virtual void takenBack() = 0; ///< what it knows of the change is void

    protected:
        ~Member() = default;
    };
    void add(Member*);
    void remove(Member*);

    const SharedUse& use() const { return use_; }
    const Ledger& ledger() { return use_.ledger(); }
    /// The folder's change counter: see SharedUse.
    quint32 changes() const { return isChanging() ? state_.changes : use_.changes(); }

    // --- the open change: see change.h ---
    void begin();
    void commit();
    void takeBack();
    bool isChanging() const { return depth_ > 0; }
    /// Grows when a change begins, and when this process locks a row. As long as it stays the same within a change,
    /// nobody gets the lock of a row.
    quint32 lockings() const { return lockings_; }
    void countLocking() { ++lockings_; }
    /// Grows when tables have to look whether their files are still the same: with each change, and when rows are
    /// locked.
    quint32 doubts() const { return doubts_; }
    /// Runs `work` when no change of another process is open, nor left half done by one that died.
    void betweenChanges(const std::function<void()>& work);
    /// Waits until `done()` for one who has a table briefly. When we have the folder, he may wait for us, and gives up.
    void waitForTable(const std::function<bool()>& done);
    void countBriefTables(int more) { briefTables_ += more; }                     ///< that this process has
    void join(std::shared_ptr<File>);                                             ///< the file has a part in it
    void keep(std::shared_ptr<void> table) { kept_.push_back(std::move(table)); } ///< until it ends

    /// Ends what a writer has begun to write to the tables and did not live to finish. False when somebody is writing.
    bool finishDeadWriter();

    /// Puts the content of files in the place of others, all or none. No change is open.
    struct Replacement {
        QString path;
        QString by;
        quint32 counter = 0; ///< as in RecordedFile
    };
    void replace(const std::vector<Replacement>&);

private:
    explicit DataFolder(const QString& path);

    void mustBeWritable() const;
    static void sayWaiting(bool);
    void takeTurn();
    void doubtFiles();
    void finishOthersAnd(const std::function<void()>& work);
    void adoptTables();
    void startJournalAnew();
    void write(const QByteArray& record);
    void endChange();
    void finishOthers();
    void shortenJournal();
    void emptyJournal(JournalEnd unsafe);

    const QString path_;
    SharedUse use_;
    JournalFile journal_;
    SharedUse::State state_; ///< while we write
    std::vector<Member*> members_;
    std::vector<std::shared_ptr<File>> changed_;
    std::vector<std::shared_ptr<void>> kept_;
    int depth_ = 0;
    int briefTables_ = 0;
    quint32 lockings_ = 0;
    quint32 doubts_ = 0;
    QDeadlineTimer trustsFiles_{0};
    bool isSpoilt_ = false; ///< an inner change was taken back
};

} // namespace tables
