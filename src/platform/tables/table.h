// A table, as the program uses it.
#pragma once
#include "platform/tables/files/handles.h"
#include "platform/tables/rows/order.h"
#include "platform/tables/rows/row.h"
#include "platform/tables/rows/tag.h"
#include "platform/tables/sharing/locks.h"
#include <functional>
#include <memory>
#include <string_view>

template <class Type> class Rows;

/// A handle on a table, and the row it stands on. Each handle has a row, order, range and filter of its own,
/// also when several are open on the same file. Schema types derive from Table<Type> below.
///
///     Open<KAD120> worker(data);
///     if (worker.find(firm, "0000017")) { worker.ime = "Ana"; worker.store(); }
///
///     for (auto& line : ld230.range(run.ok, run.godina, run.mesec, run.brdok, sifra))
///         total += line.iznos;
///
/// Whoever changes a row says `store` before he moves on; a forgotten one is an error at the next move.
class AnyTable : public Row, private tables::Handle
{
public:
    enum Mode {
        shared = tables::Locks::shared,
        exclusive = tables::Locks::exclusive,
        briefly = tables::Locks::briefly
    };
    AnyTable() = default;
    ~AnyTable() override;

    /// `path` in any case of letters, with or without ".DBF". The order is that of the tag named like the table,
    /// or of the first tag, or that of entry.
    void open(const QString& path, Mode = shared);
    void close();
    bool isOpen() const { return bool(file_); }
    QString path() const;

    // --- where the handle stands ------------------------------------------------------------------
    /// On no row: before any search, after one that found nothing, behind the last row. Fields then read as blank.
    bool isOn() const { return rowNumber() != 0; }
    tables::RowNumber rowNumber() const;
    bool isDeleted() const { return isOn() && *bytes_.constData() == '*'; }
    bool first();
    bool last();
    bool next();
    bool previous();
    bool go(tables::RowNumber); ///< whatever range and filter say; false when it is deleted or gone
    void leave();               ///< stands on no row
    void reread();              ///< the row as it is in the file now; what was not stored is forgotten

    // --- order, range, filter ---------------------------------------------------------------------
    void setOrder(const Tag& tag) { setOrder(QByteArray(tag.name())); }
    void setOrder(const QByteArray& tagName);
    void setOrderOfEntry();
    /// A temporary order in memory: `key` of the current row, only rows that meet `condition`. It follows what this
    /// handle stores, and is made again by setting it again. A number in the key is `sortableBytes(number)`.
    void setOrder(const std::function<QByteArray()>& key, const std::function<bool()>& condition,
                  bool descending = false);
    /// Any other order, whose keys the caller knows (order.h). Gives the one before.
    std::unique_ptr<tables::Order> setOrder(std::unique_ptr<tables::Order>);
    const tables::Order& order() const
    {
        mustBeOpen();
        return *order_;
    }

    /// From now on only rows whose key begins with these values, each a whole code.
    template <class... Values> void setRange(const Values&... values) { setRange(rangeOf({KeyValue(values)...})); }
    void setRange(const tables::Range&);
    void clearRange() { setRange(tables::Range()); }
    const tables::Range& range() const { return range_; }

    /// From now on only rows that meet the condition, which reads the fields of this table and of those that follow it.
    void setFilter(std::function<bool()> filter) { filter_ = std::move(filter); }
    const std::function<bool()>& filter() const { return filter_; }

    // --- seeks pass over deleted rows and obey range and filter -----------------------------------------
    /// The first row whose key has these values: as many as the tag has parts, or only the first few.
    template <class... Values> bool find(const Values&... values) { return find(rangeOf({KeyValue(values)...})); }
    bool find(const tables::Range&);
    /// The same, or else the next row in the order.
    template <class... Values> bool findNear(const Values&... values)
    {
        return findNear(rangeOf({KeyValue(values)...}));
    }
    bool findNear(const tables::Range&);
    bool findSame(const Row& row);                              ///< the first row that has the same key as this one
    QByteArray key() const { return entry_.key.toByteArray(); } ///< of the current row in the current order
    tables::Range rangeOf(std::initializer_list<KeyValue>) const;

    // --- how many, and about where: for lists and scroll bars ---------------------------------------
    tables::RowNumber rowCount() const; ///< in the file, deleted ones included
    int count();                        ///< of all that `next` would show; walks them and comes back
    double fraction() const;            ///< about where in order and range the row stands, 0 to 1
    bool goFraction(double);
    quint32 changes() const { return file_->changes(); } ///< another number after each change, whoever made it

    // --- changes ------------------------------------------------------------------------------------
    /// Whether the user may change rows of this table in what he does now. Else `append`, `store` and `erase` throw
    /// `noRight`, or `readOnly` in a folder that may only be read; work that only keeps figures up to date while he
    /// looks asks first.
    bool mayChange() const { return hasRight() && !isReadOnly(); }
    /// It lies in a folder that may only be read: no row can be locked, but what belongs to one can be shown.
    bool isReadOnly() const { return file_ && !file_->canWrite(); }
    using RuleOfChange = bool (*)(const QString& table);
    static inline RuleOfChange ruleOfChange = nullptr; ///< set by whoever knows his rights; null allows all

    // When other files were put in the place of the table's since the row was read, or a work table was emptied, its
    // number may be another's now: `lock` is false, `store` and `erase` throw `rowGone`, and the handle stands on no
    // row.

    /// Waits up to 2 seconds. Then the row is ours until `unlock`, and read afresh. False when refused or deleted.
    [[nodiscard]] bool lock(int milliseconds = 2000);
    void unlock(); ///< all rows of this handle
    void append(); ///< adds the row in memory as a new one and stands on it
    /// Appends the row with the number after the highest one, in a step in which nobody else can take it. Counted are
    /// the rows that agree with it in all that stands before `number` in the key of `tag`, whatever order, range and
    /// filter say. A text gets zeros in front, and may be given its first letters: "12" makes "1200001".
    ///     runs.appendNumbered(runs.ld200, runs.brdok);       the next in its firm, year and month
    /// Throws TableError::noNumberLeft.
    void appendNumbered(const Tag& tag, Field& number, const QString& beginning = {});
    /// Only gives the row in memory that number: as a proposal, or inside a change that goes on to append it.
    void takeNextNumber(const Tag& tag, Field& number, const QString& beginning = {});
    /// Writes the fields that were changed since the row was read; what others changed in it meanwhile stays. When they
    /// changed one of the same fields it throws TableError::changedMeanwhile; not so for fields that were set
    /// under a lock or inside a change. Locks the row itself when this handle holds no lock, and throws
    /// TableError::locked when another does.
    void store();
    void erase(); ///< marks the row deleted: hidden, but in the file until `pack`

    /// This table follows another one: it always stands on its first row whose key has the given values, or on none.
    ///     sector.follow(worker, sector.kad100, worker.ok, worker.sector);
    template <class... Values> void follow(AnyTable& leader, const Tag& order, const Values&... values);
    void followNobody();

    // --- the whole table, which must be open exclusively -----------------------------------------------
    /// Removes deleted rows for good. The handle is then as after `open`, but keeps its followers. Not inside a change.
    void pack();
    /// The same for a table that is not open in this process; `begins` is called when it is to be had. Who opens it
    /// meanwhile waits. False when others use it or it may only be read: then the rows stay for the next time.
    static bool packIfAlone(
        const QString& path, const std::function<void()>& begins = [] {});
    void removeAll();
    /// All tags anew, and no others: those of the type, or any others by name, expression and direction.
    void buildTags() { buildTags(tagInfos()); }
    void buildTags(std::vector<tables::TagInfo>);
    /// Gives the table other fields. Values go over by name; texts are cut to their new width. When a number does not
    /// fit into its new field, that is an error, and the table stays as it was. Not inside a change.
    void remake(const std::vector<tables::FieldInfo>& fields);

protected:
    template <class> friend class Rows;
    friend class WorkRow;

    void catchUp() const override;
    QByteArray loadMemo(quint32 block) const override { return file_ ? file_->readMemo(block) : QByteArray(); }
    QString tablePath() const override { return path(); }

private:
    using Step = tables::Entry (tables::Order::*)(const tables::Entry&) const;
    struct TagInFile {
        tables::Tree* tree;
        KeyExpression expression;
    };

    class RowChange;

    void readTags();
    void fillTags();
    void settleIndex();
    bool meetOtherFiles();
    void copyRowsTo(const QString& otherTable);
    void mustBeAlone();
    void mustBeAloneOnDisk();
    const TagInFile& tagNamed(const QByteArray&);
    QByteArray highestValue(const TagInFile&, const Field&, int knownLetters);
    void follow(AnyTable& leader, const Tag& order, std::function<tables::Range()> where);

    void mustBeOpen() const
    {
        if (!file_)
            throw std::logic_error("a table was used that is not open");
    }
    bool hasRight() const { return !ruleOfChange || ruleOfChange(path()); }
    void mustHaveRight() const;
    void mustBeStored() const
    {
        if (row_ && isChanged())
            throwNotStored();
    }
    [[noreturn]] void throwNotStored() const;
    /// Stands on the first visible row from the entry that `find` gives.
    template <class Find> bool stand(Find find, Step step, const tables::Range& range);
    /// Reads the row of the entry that `find` gives; false when there is none within the range.
    template <class Find> bool read(Find find, const tables::Range& range);
    bool isVisible() const { return *bytes_.constData() != '*' && (!filter_ || filter_()); }

    // What a change does to a handle: fresh_rows.cpp
    void changeBegins() override;
    void rowWritten(tables::RowNumber) override;
    void takenBack(tables::NewRows) override;
    void prepare() ///< before anything that needs the file or its tags
    {
        mustBeOpen();
        if (doubts_.isTakenBack)
            recover();
    }
    void recover();
    void refresh();
    void sortAgain();
    void keepWhatOthersChanged(const QByteArray& now);
    void mustNotOverwriteOthers(const QByteArray& now) const;

    void writeMemos(const char* before);
    void setKeys(tables::RowNumber, const char* before);
    void changed();

    std::shared_ptr<tables::TableStore> file_;
    std::unique_ptr<tables::Locks> locks_;
    quint64 origin_ = 0; ///< of the files in which the row was read, or locked
    bool isAlone_ = false;
    std::vector<TagInFile> tags_;
    std::unique_ptr<tables::Order> order_;
    tables::Range range_;
    std::function<bool()> filter_;
    tables::Entry entry_; ///< where the row stands in the order
    tables::RowNumber row_ = 0;
    quint32 moves_ = 1; ///< grows when the row changes: followers compare it

    /// What changes have left for this handle to see to when it is used next.
    struct Doubts {
        bool isRowOld = false; ///< it was read before the open change began, or before another handle wrote it
        bool isTakenBack = false;
        bool areTagsNew = false; ///< built in the open change
        bool isOrderVoid = false;
        std::function<std::unique_ptr<tables::Keys>()> sort; ///< made a temporary order in the open change
    } doubts_;

    AnyTable* leader_ = nullptr;
    std::function<tables::Range()> where_;
    std::vector<AnyTable*> followers_;
    mutable quint32 leaderMoves_ = 0;
};

/// The rows of a table one after the other, for `for`. The body may change, store and erase the row; one whose
/// key it moves ahead is met again.
template <class Type> class Rows
{
public:
    Rows(Type& table, tables::Range range)
        : table_(table)
        , range_(std::move(range))
    {
    }

    struct End {
    };
    class Iterator
    {
    public:
        explicit Iterator(Rows& rows)
            : rows_(rows)
        {
            on_ = rows_.first(entry_);
        }
        Type& operator*() const { return rows_.table_; }
        Iterator& operator++()
        {
            on_ = rows_.next(entry_);
            return *this;
        }
        bool operator!=(End) const { return on_; }

    private:
        Rows& rows_;
        tables::Entry entry_;
        bool on_;
    };
    Iterator begin() { return Iterator(*this); }
    End end() const { return {}; }

private:
    bool first(tables::Entry&);
    bool next(tables::Entry&);

    Type& table_;
    tables::Range range_;
};

/// The data folder of an installation.
struct Folder {
    QString path;
};

/// "KAD120" of the type KAD120.
template <class Type> constexpr std::string_view nameOfType();

/// What a table of the schema adds to a handle: its name, its place, and rows of its own type.
template <class Type> class Table : public AnyTable
{
public:
    static constexpr const char* folder = ""; ///< below the data folder
    static constexpr const char* group = "";  ///< in the index catalogue; empty when it is not listed there
    static constexpr bool installed = true;   ///< false: made where and when somebody needs it

    static QString pathIn(const Folder& data);
    using AnyTable::open;
    void open(const Folder& data, Mode mode = shared) { AnyTable::open(pathIn(data), mode); }

    /// All rows, or those whose key begins with the given values, within this handle's range and filter.
    Rows<Type> rows() { return {static_cast<Type&>(*this), range()}; }
    using AnyTable::range;
    template <class First, class... More> Rows<Type> range(const First& first, const More&... more)
    {
        return {static_cast<Type&>(*this), rangeOf({KeyValue(first), KeyValue(more)...}).within(range())};
    }
};

/// A table of the schema, open: Open<KAD120> worker(data);
template <class Type> class Open : public Type
{
public:
    explicit Open(const Folder& data, AnyTable::Mode mode = AnyTable::shared) { this->open(data, mode); }
};

#include "table_templates.h"
