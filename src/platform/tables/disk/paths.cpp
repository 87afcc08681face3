// Finds the files of a data folder, whatever their case.
#include "paths.h"
#include "platform/os/files.h"
#include "platform/tables/error.h"
#include <QDir>
#include <QFileInfo>

namespace tables
{

bool isOfWorkstations(const QString& file)
{
    const QString name = QFileInfo(file).fileName();
    return name == QLatin1String(journalName) || name == QLatin1String(useName);
}

bool isLeftOver(const QString& file)
{
    const QString name = QFileInfo(file).completeBaseName();
    return name.endsWith(QLatin1String(ofNewTable), Qt::CaseInsensitive) ||
           name.contains(QLatin1String("-backup"), Qt::CaseInsensitive);
}

QString findFile(const QString& path)
{
    const QFileInfo file(files::find(path));
    return file.exists() ? file.absoluteFilePath() : QString();
}

QString beside(const QString& table, const QString& ending)
{
    const bool isSmall = table.back().isLower();
    const QString name = table.left(table.lastIndexOf('.')) + (isSmall ? ending.toLower() : ending.toUpper());
    const QString there = findFile(name);
    return there.isEmpty() ? name : there;
}

QString withTableEnding(const QString& path)
{
    return path.endsWith(QLatin1String(".dbf"), Qt::CaseInsensitive) ? path : path + QLatin1String(".DBF");
}

QString dataFolderOf(const QString& path)
{
    const QFileInfo file(path);
    const QString folder = findFile(file.isDir() ? path : file.absolutePath());
    if (folder.isEmpty())
        throw TableError(TableError::notFound, path, QStringLiteral("there is no such folder"));
    const QString own =
        file.isFile() ? QFileInfo(file.canonicalFilePath()).path() : QFileInfo(folder).canonicalFilePath();
    // The folder may be a link to one of another name, or the path may come through a link to somewhere below it.
    for (const QString& way : {folder, own})
        for (QDir above(way); !above.isRoot(); above.setPath(QFileInfo(above.path()).path()))
            if (above.dirName().compare(QLatin1String("DATA"), Qt::CaseInsensitive) == 0) {
                const QString real = above.canonicalPath();
                if ((own + '/').startsWith(real + '/'))
                    return real;
            }
    return own;
}

} // namespace tables
