// How workstations know of each other.
#pragma once
#include "ledger.h"
#include "platform/tables/journal/journal_file.h"
#include <atomic>
#include <functional>
#include <QDeadlineTimer>
#include <QElapsedTimer>
#include <vector>

namespace tables
{

class OsFile;

/// How the processes that use a data folder know of each other: the file ZEVIL.USE in it.
///
/// It holds the folder's change counter, which is odd while a change is being written to the tables, and even
/// otherwise. Each table has another such counter in the header of its DBF. So a reader needs no lock: he looks at the
/// counters, reads, and looks again. When the folder's counter is even and still the same, nothing at all has changed.
/// When it is not, the counter of his table says whether he has to read again.
///
///     writer:  folder odd | table odd | ... bytes of DBF, FPT, CDX ... | table even | folder even
///     reader:      look at the counters | ... read ... | look again: the same and even?
///
/// Far behind its end the file carries locks: one that all hold in common as long as they use the folder, one for him
/// who writes, and a line of those who wait for that, each on a byte behind those who came before. Somebody who stores
/// a thousand rows one by one would always be quicker than they, so now and then he has to line up behind them.
///
/// The ledger lies in the file too. Nothing in it has to survive a power cut.
class SharedUse
{
public:
    explicit SharedUse(const QString& folder);
    ~SharedUse();

    /// Where the folder cannot be written, its tables are read without knowing of others: `changes` is always odd.
    bool canWrite() const;
    quint32 changes() const { return shared_ ? std::atomic_ref(shared_->changes).load() : changesInFile(); }
    /// On a network drive `changes` may be some milliseconds old, but never older than the last call of this.
    void expire() const { isFresh_ = false; }

    /// True when nobody else uses the folder, and nobody can begin to before `enter` or our end.
    bool enterAlone();
    void enter();      ///< waits for one who is alone
    bool isLast();     ///< nobody else is in, and nobody can enter before our end
    bool tryWriting(); ///< never waits
    /// Waits for its turn however long it takes. False when `givesUp` said so meanwhile.
    bool beginWriting(const std::function<bool()>& givesUp);
    void endWriting();
    bool isAnybodyWriting() const; ///< but us
    /// The writer lets others know that he waits for another folder.
    void setWriterWaiting(bool);
    bool isWriterWaiting() const;
    bool isAtItsPath() const; ///< otherwise those who come from now on do not know of us

    Ledger& ledger() { return ledger_; }

    /// For the writer, or who is alone. This is what the file holds.
    struct State {
        quint32 changes = 0;
        quint32 isDiskFailing = 0; ///< it refused to sync a table: only the journal is sure to hold the last changes
        JournalEnd journal;
        quint64 isWriting = 0; ///< a record is being put into the journal and then into the tables
        char run[96] = {};     ///< another text each time the computer is started
    };
    State read() const;
    void write(const State&);
    /// The computer has run ever since: whatever was written to a table is still there.
    bool isOfThisRun(const State&) const;
    void setThisRun(State&) const;

private:
    quint32 changesInFile() const;
    qint64 lineUp();
    QByteArray thisRun() const; ///< empty when it cannot be known, as on a network drive

    std::unique_ptr<OsFile> file_;
    Ledger ledger_;
    bool isAlone_ = false;
    QDeadlineTimer mustLineUp_{0}; ///< expires when we have written before others for long enough
    State* shared_ = nullptr;      ///< the file itself, except on network drives
    mutable quint32 lastSeen_ = 1;
    mutable bool isFresh_ = false;
    mutable QElapsedTimer sinceSeen_;
};

/// Tells readers, by the change counters of the tables, that these files are being written.
class TableWriting
{
public:
    static constexpr qint64 counterPlace = 16; ///< in a DBF

    struct Part {
        OsFile* disk;
        quint32 counter; ///< that the table gets when all is done; 0: the file has none
    };
    explicit TableWriting(std::vector<Part> parts)
        : parts_(std::move(parts))
    {
    }
    void begin();
    void finish(); ///< not when an error ends it: the tables then wait for somebody who does it again

private:
    static void write(const Part&, quint32 counter);

    const std::vector<Part> parts_;
};

} // namespace tables
