// Changes to several tables, whole or not at all.
#pragma once
#include <memory>
#include <QString>

namespace tables
{

class DataFolder;

/// Makes changes whole. All tables of a data folder share one journal, the file ZEVIL.JRN in the folder
/// named DATA at or above them (or beside a table that lies in no such folder).
///
/// A change gathers the writes to all its files in memory. The commit appends them, with a check sum, to the
/// journal, syncs it once, and only then touches the tables. Whoever finds a change half-applied, because its
/// process died, applies it again from the journal: the same bytes at the same places, so twice does no harm.
/// There is one writer at a time in a data folder; readers are never kept waiting by one who prepares a change.
///
/// Inside a change all tables of the folder show their newest state, and nobody else can alter them: also the
/// row on which a handle already stood. When it is taken back, so is what handles have seen of it.
///
/// A change covers one data folder, so writing to another one while it is open is a logic_error. Who copies from folder
/// to folder says that he knows: `Change there(otherFolder, Change::apart)` is committed or taken back by itself.
/// Work tables belong to no folder: a change that is given the path of one does nothing.
class Change
{
public:
    enum Kind { ordinary, apart };
    /// Waits for the writers before us, however long they take (sharing/waiting.h). A change inside a change joins it:
    /// both are committed with the outer one, and when the inner one is taken back, so must be the outer one.
    explicit Change(const QString& anyPathInTheDataFolder, Kind = ordinary);
    ~Change(); ///< takes back what was not committed
    Change(const Change&) = delete;
    Change& operator=(const Change&) = delete;
    void commit(); ///< the outermost one answers only when the change would survive a power cut

    static bool isAnyOpen(); ///< in this process, in whatever folder

private:
    std::shared_ptr<DataFolder> folder_; ///< null when nothing is left to commit or take back
};

} // namespace tables
