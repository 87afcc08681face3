// Locks on rows and tables.
#pragma once
#include "platform/tables/index/index.h"
#include <set>

namespace tables
{

class DataFolder;
class OsFile;

/// The locks of one handle on one table, as byte ranges far behind the end of the DBF. Each handle has
/// its own, also inside one process, and closing one never drops another's.
class Locks
{
public:
    /// `briefly` is exclusive too, but who comes meanwhile waits for its end. It asks the user nothing, then.
    enum Mode { shared, exclusive, briefly };
    /// Throws inUse when others have the table open and one of us wants it alone.
    Locks(const QString& path, Mode);
    ~Locks();

    /// False when another handle holds it to the end. To wait for somebody's change takes nothing of that time.
    bool lockRow(RowNumber, int milliseconds = 2000);
    /// Inside a change: nobody else has the row. Whoever asks for it from now on waits until the change is over, so a
    /// write needs no lock.
    bool mayWrite(RowNumber);
    void unlockRow(RowNumber);
    void unlockAll();
    bool holds(RowNumber) const;
    bool holdsAny() const { return !rows_.empty(); }
    /// Other files may have been put in the place of the table's: lets go of all rows, and locks those from now on.
    void beginAnew();

private:
    void lockTable();
    bool tryTable();

    const Mode mode_;
    std::shared_ptr<DataFolder> folder_;
    std::unique_ptr<OsFile> file_;
    std::set<RowNumber> rows_;
    quint32 allFreeSince_ = 0; ///< the folder's count of lockings when nobody else had any row
};

} // namespace tables
