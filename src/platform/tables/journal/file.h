// A file whose changes go through the journal.
#pragma once
#include "platform/tables/error.h"
#include <memory>
#include <QByteArray>
#include <QString>

namespace tables
{

class DataFolder;
class OsFile;
class RecordWriter;

/// One file of a table (DBF, FPT or CDX), read and changed in pieces.
///
/// All handles of a process share one `File` for one file on disk. It keeps the blocks that were read. Changes are
/// made in these blocks and stay in memory until the change they belong to is committed (see change.h); the
/// process that makes them sees them at once, all others see either none or all of them.
class File : public std::enable_shared_from_this<File>
{
public:
    /// Finds the file whatever the case of its name. Throws notFound or io.
    static std::shared_ptr<File> open(const QString& path);
    /// Makes an empty file in place of any that is there. The caller has made sure that nobody uses it.
    static std::shared_ptr<File> create(const QString& path);
    ~File();

    const QString& path() const;
    bool canWrite() const;

    /// Its length, uncommitted writes included.
    qint64 size() const;
    /// Throws as throwDamaged() when the file ends before that.
    void read(qint64 at, void* to, qint64 bytes) const;
    QByteArray read(qint64 at, qint64 bytes) const;
    /// Reads as much as there is, up to `bytes`.
    qint64 readUpTo(qint64 at, void* to, qint64 bytes) const;

    /// `damaged`; of an index `indexMismatch`, since it can be made anew from the rows.
    [[noreturn]] void throwDamaged(const QString& what) const;

    /// Only inside a change (see Change). The file grows as needed.
    void write(qint64 at, const void* from, qint64 bytes);
    void write(qint64 at, const QByteArray& bytes) { write(at, bytes.constData(), bytes.size()); }
    void truncate(qint64 size);

    /// For the data folder and the table, which know when others change the file and when a change ends.
    DataFolder& folder() const;
    OsFile& disk() const;
    const QString& realPath() const; ///< without links
    quint64 mark() const;            ///< of the file that we know: see ledger.h
    void readMark();                 ///< after we have written to it
    bool isAsKnown() const;          ///< it is still at its path, and has that mark
    void followPath();               ///< to another file that was put in its place
    quint32 timesFollowed() const;
    void forget();               ///< what was read is out of date
    void takeBack() noexcept;    ///< the open change does not count
    bool isChanged() const;      ///< in the open change
    qint64 changedBytes() const; ///< hardly more
    void makeRoom() const;       ///< lets a full disk refuse the change while it still can be taken back
    void recordChanges(RecordWriter&) const;
    void announceChanges(); ///< tells readers of a table to wait, before any of its files is written to
    void applyChanges();    ///< to the disk; the file has then no part in a change any more
    /// The number at byte 16 that a table's DBF gets as the last thing of this change (see shared_use.h).
    void countChange(quint32 number);
    quint32 counter() const;

private:
    File();
    void join();
    struct Data;
    std::unique_ptr<Data> d;
};

} // namespace tables
