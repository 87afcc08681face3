// A table file like those of the program's own data. It is made in a folder for itself, so that nothing but the file
// itself lands in the user's.
#include "output.h"
#include "platform/os/files.h"
#include "platform/tables/change.h"
#include "platform/tables/table.h"
#include <QTemporaryDir>

namespace
{

/// Ten characters tell fields apart in such a file: a repeated name gets a number.
QByteArray fieldName(const QString& name, const Row& row)
{
    QByteArray field = name.toLatin1().left(10);
    for (int i = 2; row.field(field); ++i) {
        const QByteArray number = QByteArray::number(i);
        field = field.left(10 - number.size()) + number;
    }
    return field;
}

class DbfTable : public Sheet
{
public:
    DbfTable(const QString& path, const std::vector<Column>& columns)
        : path_(path)
    {
        for (const auto& [name, type, width, decimals] : columns) {
            const int usual = type == 'C' ? 100 : type == 'N' ? 16 : type == 'L' ? 1 : 8;
            fields_.push_back(&table_.add(fieldName(name, table_), type, width ? width : usual,
                                          !width && type == 'N' ? 4 : decimals));
        }
        change_.emplace(made(), tables::Change::apart);
        tables::TableFile::create(made(), table_.fieldInfos(), {});
        table_.open(made());
    }

    void add(const std::vector<QVariant>& row) override
    {
        if (!change_)
            change_.emplace(made(), tables::Change::apart);
        table_.leave();
        for (size_t i = 0; i < fields_.size(); ++i)
            fields_[i]->set(row[i]);
        table_.append();
        if (table_.rowNumber() % 10'000 == 0) // a change lies in memory until it is whole
            commit();
    }

    void finish() override
    {
        commit();
        table_.close();
        files::save(path_, files::load(made(), FileSize(made())));
    }

private:
    void commit()
    {
        if (change_)
            change_->commit();
        change_.reset();
    }

    QString made() const { return folder_.filePath("EKSPORT.DBF"); }

    QString path_;
    QTemporaryDir folder_;
    AnyTable table_;
    std::vector<Field*> fields_;
    std::optional<tables::Change> change_;
};

} // namespace

std::unique_ptr<Sheet> dbfTable(const QString& path, const std::vector<Sheet::Column>& columns)
{
    return std::make_unique<DbfTable>(path, columns);
}
