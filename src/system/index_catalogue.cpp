// What the rows of INDEXI and the types of the schema say of tags and groups.
#include "index_catalogue.h"
#include "held_tables.h"
#include "schema/catalogue.h"
#include "schema/system.h"

IndexCatalogue::IndexCatalogue(const Folder& data)
    : data_(data)
{
    Open<INDEXI> catalogue(data);
    catalogue.setOrderOfEntry(); // its own index may be what is wrong
    for (const auto& row : catalogue.rows()) {
        Listed& table = tables_[QString(row.tabela).trimmed().toUpper()];
        table.group = row.meni;
        table.tags.push_back({.name = QString(row.ind).trimmed().toUpper().toLatin1(),
                              .expression = QString(row.opis).trimmed().toLatin1(),
                              .descending = row.opadajuci});
    }
    tables_.erase("INDEXI");
}

std::vector<tables::TagInfo> IndexCatalogue::tagsOf(const QString& path) const
{
    const QString name = tableNameOf(path);
    auto tags = tables_.contains(name) ? tables_.at(name).tags : std::vector<tables::TagInfo>();
    if (const auto* type = tableType(name))
        for (const auto& needed : type->tags) {
            const auto listed = std::ranges::find(tags, needed.name, &tables::TagInfo::name);
            if (listed == tags.end())
                tags.push_back(needed);
            else
                *listed = needed; // by another key the program would not find its rows
        }
    return tags;
}

/// A table that a newer program has brought, or whose name is too long for the catalogue, has the group of its type.
QString IndexCatalogue::groupOf(const QString& name) const
{
    if (tables_.contains(name))
        return tables_.at(name).group;
    const auto* type = tableType(name);
    return type && name != "INDEXI" ? type->group : QString();
}

QStringList IndexCatalogue::tablesOf(const QStringList& groups) const
{
    const QStringList all = tableFilesIn(data_.path);
    QStringList paths;
    for (const QString& group : groups)
        for (const QString& path : all)
            if (groupOf(tableNameOf(path)).startsWith(group))
                paths += path;
    return paths;
}
