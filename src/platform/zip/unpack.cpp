// Writes the entries of an archive into a folder.
#include "archive.h"
#include "names.h"
#include "platform/os/files.h"
#include <QDir>
#include <QFileInfo>

namespace zip
{
namespace
{

/// A link that lies in the folder already could lead out of it.
void checkTheWay(const Entry& entry, QString path)
{
    const QStringList parts = entry.name.split(u'/', Qt::SkipEmptyParts);
    for (const QString& part : parts) {
        path = files::find(path + u'/' + part);
        const QFileInfo there(path);
        const bool needsFolder = entry.isFolder() || &part != &parts.back();
        if (there.isSymLink() || there.isJunction() ||
            (there.exists() && !(needsFolder ? there.isDir() : there.isFile())))
            throw errorAbout(path, QStringLiteral("ZIP arhiva ne moze da se raspakuje preko"));
    }
}

void makeFolder(const QString& path)
{
    if (!files::makeFolder(path))
        throw errorAbout(path, QStringLiteral("Folder ne moze da se napravi"));
}

/// For all who may read it.
void setExecutable(const QString& path, bool isExecutable)
{
    const QFile::Permissions before = QFile::permissions(path);
    QFile::Permissions after = before & ~QFile::ExeUser;
    after.setFlag(QFile::ExeOwner, isExecutable);
    after.setFlag(QFile::ExeGroup, isExecutable && before.testFlag(QFile::ReadGroup));
    after.setFlag(QFile::ExeOther, isExecutable && before.testFlag(QFile::ReadOther));
    // A shared drive may know no such bits, which matters only to a program.
    if (!QFile::setPermissions(path, after) && isExecutable && !QFileInfo(path).isExecutable())
        throw errorAbout(path, QStringLiteral("Program ne moze da dobije pravo izvrsavanja"));
}

} // namespace

void unpack(const Entries& entries, const QString& folder)
{
    const QString root = QDir(files::find(folder)).absolutePath();
    checkNames(entries);
    for (const Entry& entry : entries)
        checkTheWay(entry, root);

    makeFolder(root);
    for (const Entry& entry : entries) {
        const QString path = files::find(root + u'/' + entry.name);
        makeFolder(QFileInfo(path).path());
        if (entry.isFolder())
            continue;
        files::save(path, entry.bytes);
        setExecutable(path, entry.isExecutable);
    }
}

} // namespace zip
