// Gives a report its rows and values by name.
#include "rows.h"
#include <QFileInfo>

namespace report
{

namespace
{

class RowsOfTable : public RowSource
{
public:
    explicit RowsOfTable(AnyTable& table)
        : table_(table)
    {
    }
    bool first() override
    {
        before_ = table_.rowNumber();
        return table_.first();
    }
    bool next() override { return table_.next(); }
    void goBack() override
    {
        if (before_)
            table_.go(before_);
    }
    std::function<QVariant()> field(const QString& name) const override { return readerOf(table_, name); }

private:
    AnyTable& table_;
    tables::RowNumber before_ = 0;
};

class OneRow : public RowSource
{
public:
    explicit OneRow(const Row& row)
        : row_(row)
    {
    }
    bool first() override { return true; }
    bool next() override { return false; }
    std::function<QVariant()> field(const QString& name) const override { return readerOf(row_, name); }

private:
    const Row& row_;
};

} // namespace

std::function<QVariant()> readerOf(const Row& row, const QString& name)
{
    const Field* field = row.field(name);
    return field ? [field] { return field->value(); } : std::function<QVariant()>();
}

std::function<QVariant()> RowsInMemory::field(const QString& name) const
{
    for (qsizetype i = 0; i < fields_.size(); ++i)
        if (fields_[i].compare(name, Qt::CaseInsensitive) == 0)
            return [this, i] { return at_ >= 0 && at_ < rows_.size() ? rows_[at_].value(i) : QVariant(); };
    return {};
}

QString Data::nameOf(const AnyTable& table)
{
    return QFileInfo(table.path()).completeBaseName();
}

std::shared_ptr<RowSource> Data::rowsOf(AnyTable& table)
{
    return std::make_shared<RowsOfTable>(table);
}

Data::Data(AnyTable& rows)
    : Data(nameOf(rows), rowsOf(rows))
{
}

Data::Data(const QString& name, Row& row)
    : Data(name, std::make_shared<OneRow>(row))
{
}

Data::Data(const QString& name, std::shared_ptr<RowSource> rows)
    : tables_{{name, std::move(rows), {}}}
{
}

Data& Data::with(AnyTable& table)
{
    return with(nameOf(table), table);
}

Data& Data::with(const QString& name, Row& row)
{
    tables_.push_back({name, std::make_shared<OneRow>(row), {}});
    return *this;
}

Data& Data::lines(const QString& name, std::shared_ptr<RowSource> rows, std::function<void()> begin)
{
    tables_.push_back({name, std::move(rows), std::move(begin)});
    return *this;
}

Data& Data::value(const QString& name, const QVariant& value)
{
    values_[name.toUpper()] = value;
    return *this;
}

const Data::Table* Data::find(const QString& name) const
{
    for (const auto& table : tables_)
        if (table.name.compare(name, Qt::CaseInsensitive) == 0)
            return &table;
    return nullptr;
}

} // namespace report
