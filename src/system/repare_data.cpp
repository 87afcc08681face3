#include "repare_data.h"
#include "platform/os/files.h"
#include "platform/tables/disk/paths.h"
#include "platform/tables/sharing/locks.h"
#include "schema/catalogue.h"
#include "schema/system.h"
#include <QDateTime>
#include <QDir>

static std::vector<tables::TagInfo> listedTags(const QString& table)
{
    std::vector<tables::TagInfo> tags;
    try {
        Open<INDEXI> catalogue(Folder{tables::dataFolderOf(table)});
        const QString name = QFileInfo(table).completeBaseName().toUpper();
        catalogue.setFilter([&] { return catalogue.tabela == name; });
        for (const auto& row : catalogue.rows())
            tags.push_back({.name = QString(row.ind).toLatin1(),
                            .expression = QString(row.opis).toLatin1(),
                            .descending = row.opadajuci});
    } catch (const TableError&) {
        // The catalogue may be damaged itself. Its own tag is not listed in it.
    }
    return tags;
}

std::vector<tables::TagInfo> tagsOf(const QString& table)
{
    auto tags = listedTags(table);
    if (const auto* type = tableType(QFileInfo(table).completeBaseName()))
        for (const auto& needed : type->tags)
            if (std::ranges::find(tags, needed.name, &tables::TagInfo::name) == tags.end())
                tags.push_back(needed);
    return tags;
}

/// Keeps the files of the table as they are, in a new folder of the archive. Gives that folder.
static QString keepCopy(const QString& table)
{
    const QDir data(tables::dataFolderOf(table));
    const QString folder = files::find(data.filePath("../arhiva/autorepare")) +
                           QDateTime::currentDateTime().toString("/yyyyMMdd_HH-mm-ss/") +
                           data.relativeFilePath(QFileInfo(table).canonicalPath());
    files::makeFolder(folder);
    for (const char* ending : {".DBF", ".FPT", ".CDX"})
        if (const QString file = tables::beside(table, ending); QFile::exists(file))
            if (const QString copy = folder + "/" + QFileInfo(file).fileName(); !files::copy(file, copy))
                throw TableError(TableError::io, copy, "the copy could not be written");
    return QDir::cleanPath(folder);
}

std::optional<Repaired> Repare_DBF(const QString& table, int error)
{
    const QString file = tables::findFile(tables::withTableEnding(table));
    if (file.isEmpty() || !tables::isDamage(error))
        return {};
    {
        const tables::Locks nobodyHasItOpen(file, tables::Locks::exclusive);
    }
    const auto* type = tableType(QFileInfo(file).completeBaseName());
    const QString copy = keepCopy(file);
    return Repaired{tables::salvage(file, type ? type->fields : std::vector<tables::FieldInfo>(), tagsOf(file)), copy};
}
