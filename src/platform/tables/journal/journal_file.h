// The journal of a data folder.
#pragma once
#include <functional>
#include <memory>
#include <QByteArray>
#include <QString>

namespace tables
{

class OsFile;

/// Where the next record belongs.
struct JournalEnd {
    quint64 generation = 0; ///< 0: there is no journal yet
    qint64 place = 0;
};

/// The journal of a data folder, ZEVIL.JRN: the latest changes, one record behind the other.
///
///     | ZEVILJRN (8) | generation (8) | - ... 512 | record | record | ... what is left of older times
///
/// The file keeps its length when it is emptied, since a write that makes no file longer is synced much sooner.
/// It gets another generation instead, which makes all records void. What a record holds: journal_record.h.
class JournalFile
{
public:
    explicit JournalFile(const QString& path);
    ~JournalFile();

    /// Answers when the record would survive a power cut. When it throws, the record does not count.
    JournalEnd append(JournalEnd, const QByteArray& record);

    /// Shows all whole records from that place on, and gives the place behind the last.
    JournalEnd walk(JournalEnd from, const std::function<void(const QByteArray& record)>& see);
    JournalEnd begin(); ///< the place of the first record
    /// Only when everything that it holds is safe in the tables.
    JournalEnd empty();
    static bool isLong(JournalEnd end) { return end.place > 8 * 1024 * 1024; }
    void shrink(); ///< an empty one, when it will not be needed for long
    void sync();
    qint64 touchedAt(); ///< as of OsFile; 0 when there is none

private:
    OsFile* file(); ///< null when there is none
    void makeRoom(qint64 end);

    const QString path_;
    std::unique_ptr<OsFile> file_;
    qint64 size_ = 0; ///< it had once; others may have shortened it
};

} // namespace tables
