// The data of a report.
#pragma once
#include "platform/tables/table.h"
#include <concepts>

namespace report
{

/// Rows that a report can run over.
class RowSource
{
public:
    virtual ~RowSource() = default;
    virtual bool first() = 0;
    virtual bool next() = 0;
    virtual void goBack() {} ///< to where it stood before `first`
    /// Reads a field of the row where the source stands. Empty when there is no such field.
    virtual std::function<QVariant()> field(const QString& name) const = 0;
};

/// What `RowSource::field` gives for a source that stands on a row of a table.
std::function<QVariant()> readerOf(const Row&, const QString& name);

/// Rows that are only in memory.
class RowsInMemory : public RowSource
{
public:
    RowsInMemory(QStringList fields, QList<QVariantList> rows)
        : fields_(std::move(fields))
        , rows_(std::move(rows))
    {
    }
    bool first() override { return (at_ = 0) < rows_.size(); }
    bool next() override { return ++at_ < rows_.size(); }
    std::function<QVariant()> field(const QString& name) const override;

private:
    QStringList fields_;
    QList<QVariantList> rows_;
    qsizetype at_ = -1;
};

/// All that a layout can read, under the names by which it reads it.
///
///     report::Data payslips(ld210);                               as the table stands: its order, range and filter
///     payslips.with(kad120).with(kad100).with(f130);              KAD120.IME: tables that follow it, or stand still
///     payslips.lines(ld220, ld210.ok, ld210.godina, ld210.mesec, ld210.brdok, ld210.sifra);
///                                                                 for each row the lines of LD220 with this key
class Data
{
public:
    Data(AnyTable& rows);
    Data(const QString& name, Row& row); ///< one row that is in memory: it is printed once
    Data(const QString& name, std::shared_ptr<RowSource> rows);

    Data& with(AnyTable&); ///< under the name of its file
    Data& with(const QString& name, Row&);

    template <std::derived_from<Field>... Fields> Data& lines(AnyTable& table, const Fields&... key)
    {
        return lines(nameOf(table), table, key...);
    }
    /// Under another name, when a table is read in two ways.
    template <std::derived_from<Field>... Fields>
    Data& lines(const QString& name, AnyTable& table, const Fields&... key)
    {
        return lines(name, rowsOf(table), [&table, &key...] { table.setRange(key...); });
    }
    /// A single value, which goes before a process-wide one of the same name.
    Data& value(const QString& name, const QVariant& value);
    /// `begin` makes the lines ready for the row where the report stands.
    Data& lines(const QString& name, std::shared_ptr<RowSource>, std::function<void()> begin);

private:
    friend class Run;
    struct Table {
        QString name;
        std::shared_ptr<RowSource> rows;
        std::function<void()> begin;
    };
    const Table* find(const QString& name) const;
    static QString nameOf(const AnyTable&);
    static std::shared_ptr<RowSource> rowsOf(AnyTable&);

    QVariantMap values_;        ///< by names in capitals
    std::vector<Table> tables_; ///< the first is the one that the report runs over
};

} // namespace report
