// Where the rows, memos and keys of a table lie: in files (table_file.h) or in memory (memory_table.h).
#pragma once
#include "dbf_header.h"
#include "handles.h"
#include "platform/tables/change.h"
#include "platform/tables/index/index.h"
#include <memory>
#include <QScopeGuard>
#include <type_traits>
#include <vector>

namespace tables
{

/// One object serves all handles that a process has on a table. It knows bytes and pages; what a field means is the
/// business of table.h.
class TableStore
{
public:
    static std::shared_ptr<TableStore> open(const QString& path);
    virtual ~TableStore() = default;

    virtual const QString& path() const = 0;
    virtual const std::vector<FieldInfo>& fields() const = 0;
    virtual int rowLength() const = 0;
    virtual Index* index() const = 0; ///< null when the table has none
    /// The tag in whose order a new handle stands, if the table has it.
    virtual QByteArray mainTag() const = 0;

    /// Another program has changed the rows without the index, or the index is not ours. Who knows what the keys mean
    /// then compares or builds all tags, inside a change, and says so; until then no key may be trusted.
    virtual bool isIndexInDoubt() const = 0;
    virtual void trustIndex() = 0;
    /// A table that has none gets an empty one. Inside a change.
    virtual Index& makeIndex() = 0;

    /// Runs `read`, which looks at rows, memos and index, so that it sees no half-made change of another process:
    /// when somebody changed the table meanwhile it forgets what it knew and runs `read` again.
    /// The three below do so by themselves. An index needs it, and so does what has to belong together. A look inside
    /// a look is part of it.
    template <class Read> auto look(Read&& read) const;

    virtual RowNumber rowCount() const = 0; ///< deleted ones included
    virtual void readRow(RowNumber, char* to) const = 0;
    virtual QByteArray readMemo(quint32 block) const = 0;

    quint32 changes() const { return beginLook(); } ///< another number after each change, whoever made it
    /// Another one after other files were put in the place of the table's, or a work table was emptied: row numbers
    /// mean other rows then. As of the last look.
    virtual quint64 origin() const = 0;
    virtual Handles& handles() const = 0;
    virtual bool canWrite() const = 0; ///< not in a folder that may only be read
    virtual bool isHeld() const = 0;   ///< no other process can write to it: inside a change, and a work table always

    /// The rest only inside a change (change.h).
    virtual void writeRow(RowNumber, const char* from) = 0;
    virtual RowNumber appendRow(const char* from) = 0;
    /// Gives the block the text now begins at; the old block is used again when the text fits.
    virtual quint32 writeMemo(quint32 oldBlock, const QByteArray& text) = 0;
    virtual void removeAllRows() = 0;

protected:
    static constexpr int mostLooks = 10;
    /// Forgets what is out of date. Gives the state in which the table is now seen.
    virtual quint32 beginLook() const = 0;
    virtual bool isStill(quint32 state) const = 0; ///< nobody has changed the table since

    mutable bool isLooking_ = false;
};

template <class Read> auto TableStore::look(Read&& read) const
{
    if constexpr (std::is_void_v<decltype(read())>) {
        look([&] { return read(), true; });
    } else {
        if (isLooking_)
            return read();
        for (int looks = 0; looks < mostLooks || !canWrite(); ++looks) {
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
        Change calm(path(), Change::apart);
        auto result = read();
        calm.commit();
        return result;
    }
}

} // namespace tables
