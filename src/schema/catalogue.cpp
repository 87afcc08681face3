// Lists every table type of the schema.
#include "catalogue.h"
#include "all_tables.h"
#include "of_firms.h"
#include <algorithm>

template <class Type> static TableType describe()
{
    const Type row;
    const auto name = nameOfType<Type>();
    return {QByteArray(name.data(), qsizetype(name.size())), Type::folder, Type::group, Type::installed,
            row.fieldInfos(), row.tagInfos()};
}

const std::vector<TableType>& allTables()
{
    static const std::vector<TableType> all{
#define TABLE(Type) describe<Type>(),
#include "all_tables.inc"
#undef TABLE
    };
    return all;
}

const TableType* tableType(const QString& name)
{
    const auto found = std::ranges::find_if(allTables(), [&](const TableType& type) {
        return name.compare(QLatin1StringView(type.name), Qt::CaseInsensitive) == 0;
    });
    return found == allTables().end() ? nullptr : &*found;
}

bool TableType::isPerFirm() const
{
    return std::ranges::any_of(fields, [](const auto& field) { return field.name == fieldOfFirm; });
}

QString TableType::pathIn(const Folder& data) const
{
    return data.path + '/' + (folder.isEmpty() ? folder : folder + '/') + QLatin1StringView(name);
}

void TableType::create(const Folder& data) const
{
    tables::TableFile::create(pathIn(data), fields, tags);
}
