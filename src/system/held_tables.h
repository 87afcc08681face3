// Work that goes over all tables of a folder: it has every one of them alone before it writes to the first.
//
//     HeldTables all(tableFilesIn(data.path), tell);
//     all.change([&](AnyTable& table) { ... });
#pragma once
#include "installation/program_use.h"
#include "platform/tables/table.h"
#include <deque>
#include <functional>

/// The table at which such work is.
struct TableStep {
    QString path;
    qsizetype number, of;
    std::vector<tables::TagInfo> tags = {}; ///< that are being built

    QString text() const; ///< "LD210  (12/230)"
};
/// It may be called inside a change, so it asks nothing.
using Telling = std::function<void(const TableStep&)>;
inline void tellNobody(const TableStep&) {}

/// "LD210", whatever the folder and the case of the file.
QString tableNameOf(const QString& path);
/// The tables of the folder itself by name, without what repairs and kills have left.
QStringList tableFilesIn(const QString& folder);
/// Those of its folders too.
QStringList tableFilesBelow(const QString& folder);
/// All in which firms have rows, and the others of the data folder itself, which come first.
QStringList tablesOfFirms(const Folder& data);
/// Users, rights, mail accounts and their keys: what one firm had there is never handed down to another.
bool isOfTheSystem(const AnyTable&);
/// Whether it is that folder or lies in it, whatever the links on the way and the case of letters.
bool liesIn(const QString& path, const QString& folder);

class FirmFolders;

/// A table cannot be had alone. Nothing was changed.
struct BusyTable : ErrorForUser {
    using ErrorForUser::ErrorForUser;
    explicit BusyTable(const TableError& why);
};

/// Hundreds of tables are three files each, which is more than some systems allow by themselves.
void allowManyOpenFiles();

class HeldTables
{
public:
    /// Throws BusyTable for the first one that cannot be opened exclusively, and when another workstation is in the
    /// program. The first path lies in the data folder itself. `shared` leaves this program the tables that it has
    /// open.
    explicit HeldTables(const QStringList& paths, Telling = tellNobody, AnyTable::Mode = AnyTable::exclusive);

    /// Stands in the order of entry.
    AnyTable& table(const QString& name);

    /// Does this to each table, which stands in the order of entry, in one change. The message of a failure ends with
    /// what became of the data. The folders, if any, go with the change.
    void change(const std::function<void(AnyTable&)>& work, const FirmFolders* = nullptr);
    /// After a change: deleted rows go for good, and each table gets these tags.
    void tidy(const std::function<std::vector<tables::TagInfo>(const QString& path)>& tagsOf);

private:
    std::vector<quint32> counters() const;
    bool wasWrittenAfterAll(const std::vector<quint32>& before, const ErrorForUser& failure) const;

    std::optional<OthersOut> others_;
    std::deque<AnyTable> tables_;
    Telling tell_;
};

/// Calls `work` on each row that belongs to a firm. A table without the field OK has none.
void forRowsOfFirms(AnyTable&, const std::function<void(const QString& ok)>& work);
/// Removes the deleted rows, if there are any.
void packIfNeeded(AnyTable& alone);
/// The names of those of these tables that have rows of these firms. As quick in large tables as in small ones.
QStringList tablesWithRowsOf(const QStringList& paths, const QStringList& firms);
