// Work tables: what a form or report works out for itself. They lie in memory and end with their last handle.
#pragma once
#include "table.h"
#include <concepts>
#include <exception>

/// The row of a work table that is being filled. It is stored when this object ends: with its statement, or with its
/// block when it was given a name. The table must not move until then.
class WorkRow
{
public:
    WorkRow(const WorkRow&) = delete;
    ~WorkRow() noexcept(false);

    bool isNew() const { return isNew_; }
    /// Adds the fields of the same names in `from` to these amounts; when none is named, to all numbers outside the
    /// key.
    template <std::same_as<Number>... Amounts> void addUp(const Row& from, Amounts&... amounts)
    {
        add(from, {&amounts...});
    }

protected:
    template <class> friend class Work;
    using Values = std::initializer_list<QVariant>;

    explicit WorkRow(AnyTable&);
    static void makeTable(AnyTable&, std::string_view type, const Row& extended);
    static void leave(AnyTable&);
    void append(const Row* from);
    void findOrAppend(Values key);
    void findOrAppend(const Row& from);

    AnyTable& table_;

private:
    void add(const Row& from, std::initializer_list<Number*> amounts);
    const Tag* key() const;
    std::span<const Tag::Part> keyParts() const;
    bool findKey();

    bool isNew_ = false;
    const int exceptions_ = std::uncaught_exceptions();
};

/// A work table, open and empty. Its type is declared like that of a stored table, or is one, or extends one; names
/// may have any length.
///
///     struct SEKTORI : Table<SEKTORI> {                      struct KARTICA : LD240 {
///         Text   sector{this, "SECTOR", 3};                      Date datdok{this, "DATDOK"};
///         Number neto  {this, "NETO", 15, 2};                };
///         Tag    key   {this, "KEY", sector};
///     };
///
///     Work<SEKTORI> totals;                                  Work<KARTICA> card;
///     for (auto& line : ld210.range(ok, godina))             card.fill(ld240.range(ok, sifra),
///         totals.addUp(line);                                          [&] { card.datdok = run.datdok; });
///
/// Its key is the first tag that the type declares itself, or else the first of the table that it extends. It opens in
/// this order and is totalled by it, whatever order, range and filter the handle has then. Reports know it by the name
/// of its type. It has no part in any Change, its rows are always free to lock, each handle sees at once what another
/// has stored, and it is never packed or given other tags.
template <class Type> class Work : public Type
{
public:
    class Filled;

    Work() { WorkRow::makeTable(*this, nameOfType<Type>(), decltype(extended(*this))()); }
    /// Another handle on the same rows: auto other = card.again();
    Work again() const { return Work(AnyTable::path()); }

    ///     card.newRow(line)->datdok = run.datdok;
    Filled newRow() { return {*this, nullptr}; }
    Filled newRow(const Row& from) { return {*this, &from}; } ///< with its fields of the same names
    /// A new row from each of these. `more` completes it before it is added.
    template <class Source, class More = void (*)()>
    void fill(
        Rows<Source> rows, More more = [] {})
    {
        for (const Row& from : rows) {
            WorkRow::leave(*this);
            Row::take(from);
            more();
            AnyTable::append();
        }
    }

    /// The row with this whole key, made if it is missing.
    ///     totals.rowFor(worker.sector)->neto += line.neto;
    ///     totals.rowFor(worker.sector).addUp(line);
    template <class... Values> Filled rowFor(const Values&... key) { return {*this, WorkRow::Values{valueOf(key)...}}; }
    /// The same for the key that `from` has in its fields of the same names. A new row takes all its other fields from
    /// there too.
    ///     totals.addUp(line, totals.neto, totals.sati);
    template <std::same_as<Number>... Amounts> void addUp(const Row& from, Amounts&... amounts)
    {
        WorkRow row(*this);
        row.findOrAppend(from);
        if (!row.isNew())
            row.addUp(from, amounts...);
    }

    // As in Table, but these rows have the added fields too.
    Rows<Work> rows() { return {*this, range()}; }
    using AnyTable::range;
    template <class First, class... More> Rows<Work> range(const First& first, const More&... more)
    {
        return {*this, AnyTable::rangeOf({KeyValue(first), KeyValue(more)...}).within(range())};
    }

private:
    explicit Work(const QString& path) { AnyTable::open(path, AnyTable::exclusive); }

    template <class Stored>
    static std::conditional_t<std::is_same_v<Stored, Type>, Row, Stored> extended(const Table<Stored>&);

    template <class Value> static QVariant valueOf(const Value& value)
    {
        if constexpr (std::derived_from<Value, Field>)
            return value.value();
        else
            return value;
    }
};

template <class Type> class Work<Type>::Filled : public WorkRow
{
public:
    Work* operator->() const { return static_cast<Work*>(&table_); }

private:
    friend class Work;
    Filled(Work& table, const Row* from)
        : WorkRow(table)
    {
        append(from);
    }
    Filled(Work& table, Values key)
        : WorkRow(table)
    {
        findOrAppend(key);
    }
};
