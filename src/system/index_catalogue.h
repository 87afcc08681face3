// The index catalogue INDEXI as it was read at one moment, so that it can be asked while all tables are held.
#pragma once
#include "platform/tables/table.h"
#include <map>

class IndexCatalogue
{
public:
    IndexCatalogue() = default; ///< knows only what the program needs
    explicit IndexCatalogue(const Folder& data);

    /// What the program needs, and those that the catalogue lists besides, in whatever group.
    std::vector<tables::TagInfo> tagsOf(const QString& path) const;
    /// The files of these groups that are there, group by group. The catalogue itself is in none.
    QStringList tablesOf(const QStringList& groups) const;

private:
    struct Listed {
        QString group;
        std::vector<tables::TagInfo> tags;
    };
    QString groupOf(const QString& name) const;

    Folder data_;
    std::map<QString, Listed> tables_;
};
