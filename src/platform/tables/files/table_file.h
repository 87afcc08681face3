#pragma once
#include "dbf_header.h"
#include "platform/tables/change.h"
#include "platform/tables/index/index.h"
#include <functional>
#include <memory>
#include <QScopeGuard>
#include <type_traits>
#include <vector>

namespace tables
{

class TableState;

/// The three files of one table: rows (DBF), memos (FPT) and index (CDX). One object serves all handles
/// that a process has on the table. It knows bytes and pages; what a field means is the business of table.h.
class TableFile
{
public:
    /// `path` with or without ".DBF", in any case of letters.
    /// Throws notFound, damaged, indexMissing, indexMismatch.
    static std::shared_ptr<TableFile> open(const QString& path);
    /// Makes an empty table, in place of one that is there. Fields get their places here.
    static void create(const QString& path, std::vector<FieldInfo> fields, const std::vector<TagInfo>& tags);
    /// Puts the table `by` in the place of this one: all its files or none, whenever the computer stops. Then `by` is
    /// gone. The caller has the old table alone; whoever still has either of them open must open it again.
    static void replace(const QString& path, const QString& by);
    /// For pack, repair and other fields: `make` makes and fills a table of the given path, which lies beside the old
    /// one and then replaces it. When `make` throws, nothing of it is left.
    static void makeAnew(const QString& path, const std::function<void(const QString&)>& make);
    ~TableFile();

    const QString& path() const;
    const std::vector<FieldInfo>& fields() const;
    int rowLength() const;
    Index* index() const; ///< null when the table has none

    /// Another program has changed the rows without the index, or the index is not ours. Who knows what the keys mean
    /// then compares or builds all tags, inside a change, and says so; until then no key may be trusted.
    bool isIndexInDoubt() const;
    void trustIndex();
    /// A table that has none gets an empty one. Inside a change.
    Index& makeIndex();
    /// The table opens without an index from now on, also when the one it had is damaged or gone. The caller has the
    /// table alone.
    static void dropIndex(const QString& path);

    /// Runs `read`, which looks at rows, memos and index, so that it sees no half-made change of another process:
    /// when somebody changed the table meanwhile it forgets what it knew and runs `read` again.
    /// The three below do so by themselves. An index needs it, and so does what has to belong together. A look inside
    /// a look is part of it.
    template <class Read> auto look(Read&& read) const;

    RowNumber rowCount() const; ///< deleted ones included
    void readRow(RowNumber, char* to) const;
    QByteArray readMemo(quint32 block) const;

    quint32 changes() const { return beginLook(); } ///< another number after each change, whoever made it
    /// Grows when a change is taken back that had written to the table.
    int timesTakenBack() const;

    /// The rest only inside a change (change.h).
    void writeRow(RowNumber, const char* from);
    RowNumber appendRow(const char* from);
    /// Gives the block the text now begins at; the old block is used again when the text fits.
    quint32 writeMemo(quint32 oldBlock, const QByteArray& text);
    void removeAllRows();

private:
    explicit TableFile(std::shared_ptr<File> rows);
    static std::shared_ptr<TableFile> share(TableFile*);
    static constexpr int mostLooks = 10;
    /// Forgets what is out of date. Gives the state in which the table is now seen.
    quint32 beginLook() const;
    bool isStill(quint32 state) const; ///< nobody has changed the table since
    void mustHave(RowNumber) const;

    const std::unique_ptr<TableState> d;
    mutable bool isLooking_ = false;
};

template <class Read> auto TableFile::look(Read&& read) const
{
    if constexpr (std::is_void_v<decltype(read())>) {
        look([&] { return read(), true; });
    } else {
        if (isLooking_)
            return read();
        for (int looks = 0; looks < mostLooks; ++looks) {
            const quint32 state = beginLook();
            try {
                isLooking_ = true;
                const auto end = qScopeGuard([this] { isLooking_ = false; });
                auto result = read();
                if (isStill(state))
                    return result;
            } catch (...) {
                if (isStill(state))
                    throw; // otherwise it may come from bytes that were half old and half new
            }
        }
        // Others write without a pause: they have to wait for once.
        Change calm(path());
        auto result = read();
        calm.commit();
        return result;
    }
}

} // namespace tables
