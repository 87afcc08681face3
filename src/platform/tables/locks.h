#pragma once
#include "index.h"
#include <set>

namespace tables {

class DataFolder;
class OsFile;

/// The locks of one handle on one table, as byte ranges far behind the end of the DBF. Each handle has
/// its own, also inside one process, and closing one never drops another's.
class Locks {
public:
    enum Mode { shared, exclusive };
    /// Throws inUse when others have the table open and one of us wants it alone.
    Locks(const QString& path, Mode);
    ~Locks();

    bool lockRow(RowNumber, int milliseconds = 2000);  ///< false when another handle holds it to the end
    /// For a single write. Inside a change it is enough that nobody else has the row: who asks for it from now on is
    /// made to wait until the change is over. Otherwise this is `lockRow`.
    bool reserveRow(RowNumber, int milliseconds = 2000);
    void unlockRow(RowNumber);
    void unlockAll();
    bool holds(RowNumber) const;

private:
    std::shared_ptr<DataFolder> folder_;
    std::unique_ptr<OsFile> file_;
    std::set<RowNumber> rows_;
};

}  // namespace tables
