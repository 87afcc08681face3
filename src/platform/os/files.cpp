// Finding, saving, copying and removing files.
#include "files.h"
#include "access.h"
#include "platform/text/codepage.h"
#include "programs.h"
#include <atomic>
#include <QDateTime>
#include <QDir>
#include <QFileInfo>
#include <QSaveFile>
#include <QStandardPaths>
#ifndef Q_OS_WIN
#include <dirent.h>
#endif

namespace
{

void allowWriting(const QString& path)
{
    QFile::setPermissions(path, QFile::permissions(path) | QFile::ReadOwner | QFile::WriteOwner);
}

/// Counts microseconds, and goes on by one when it is asked twice in the same.
qint64 nextMoment()
{
    static std::atomic<qint64> last = 0;
    const qint64 now =
        std::chrono::duration_cast<std::chrono::microseconds>(std::chrono::system_clock::now().time_since_epoch())
            .count();
    qint64 before = last;
    while (!last.compare_exchange_weak(before, std::max(now, before + 1)))
        ;
    return std::max(now, before + 1);
}

/// How the folder spells this name; no text when it has none such. Of several the least, on every computer.
QString spellingIn([[maybe_unused]] const QString& folder, [[maybe_unused]] const QString& name)
{
    QString least;
#ifndef Q_OS_WIN // which finds any spelling by itself
    // Not by QDir, which looks at every file: a folder of payslips has a thousand, and each new one comes here.
    DIR* const listing = opendir(QFile::encodeName(folder + u'.').constData());
    if (!listing)
        return {};
    while (const dirent* entry = readdir(listing)) {
        const QString other = QFile::decodeName(entry->d_name);
        if (other.compare(name, Qt::CaseInsensitive) == 0 && (least.isEmpty() || other < least))
            least = other;
    }
    closedir(listing);
#endif
    return least;
}

ErrorForUser unreadable(const QString& path, const QFile& file)
{
    return ErrorForUser(QStringLiteral("Datoteka ne moze da se procita: %1 (%2)").arg(path, file.errorString()));
}

} // namespace

namespace files
{

QString find(const QString& asked)
{
    const QString path = QString(asked).replace(u'\\', u'/');
    if (path.isEmpty() || QFileInfo::exists(path))
        return path;
    const qsizetype slash = path.lastIndexOf(u'/');
    const QString folder = slash < 0 ? QString() : slash == 0 ? QStringLiteral("/") : find(path.left(slash)) + u'/';
    const QString name = path.mid(slash + 1);
    if (QFileInfo::exists(folder + name))
        return folder + name;
    const QString spelling = spellingIn(folder, name);
    return folder + (spelling.isEmpty() ? name : spelling);
}

bool isFile(const QString& path)
{
    return QFileInfo(find(path)).isFile();
}

bool isFolder(const QString& path)
{
    return QFileInfo(find(path)).isDir();
}

void save(const QString& path, QByteArrayView bytes)
{
    saveInPieces(path, [&](const Writer& write) { write(bytes); });
}

void saveInPieces(const QString& path, const std::function<void(const Writer&)>& fill)
{
    QSaveFile file(find(path));
    // Unbuffered, because `commit` does not notice when the rest of a buffer finds no room on the disk.
    bool isWhole = file.open(QFile::WriteOnly | QFile::Unbuffered);
    if (isWhole)
        fill([&](QByteArrayView piece) { return isWhole &= file.write(piece.data(), piece.size()) == piece.size(); });
    if (!isWhole || !file.commit())
        throw ErrorForUser(QStringLiteral("Datoteka ne moze da se snimi: %1 (%2)").arg(path, file.errorString()));
    takeAccessOfFolder(file.fileName());
}

QByteArray load(const QString& path, qint64 mostBytes)
{
    QFile file(find(path));
    QByteArray bytes;
    if (file.open(QFile::ReadOnly)) {
        if (file.size() > mostBytes)
            throw ErrorForUser(QStringLiteral("Datoteka je prevelika: %1").arg(path));
        bytes = file.read(file.size());
    }
    if (file.error() != QFile::NoError)
        throw unreadable(path, file);
    return bytes;
}

bool makeFolder(const QString& path)
{
    const QFileInfo folder(QDir::cleanPath(QFileInfo(find(path)).absoluteFilePath()));
    if (folder.exists() || folder.isRoot())
        return folder.isDir();
    if (makeFolder(folder.path()) && QDir().mkdir(folder.filePath()))
        takeAccessOfFolder(folder.filePath());
    return QFileInfo(folder.filePath()).isDir(); // another workstation may have been quicker
}

bool copy(const QString& from, const QString& to)
try {
    QFile source(find(from));
    if (!source.open(QFile::ReadOnly))
        return false;
    allowWriting(find(to));
    saveInPieces(to, [&](const Writer& write) {
        for (QByteArray piece; !(piece = source.read(1 << 20)).isEmpty() && write(piece);)
            ;
        if (source.error() != QFile::NoError)
            throw unreadable(from, source);
        source.close(); // it may be the file that is now replaced
    });
    return true;
} catch (const ErrorForUser&) {
    return false;
}

bool copyIfMissing(const QString& from, const QString& to)
{
    return QFileInfo::exists(find(to)) || copy(from, to);
}

bool remove(const QString& path)
{
    const QString file = find(path);
    if (!QFileInfo::exists(file) || QFile::remove(file))
        return true;
    allowWriting(file);
    return QFile::remove(file);
}

void removeMatching(const QString& folder, const QStringList& patterns)
{
    const QDir inside(find(folder));
    for (const QString& name : inside.entryList(patterns, QDir::Files | QDir::Hidden))
        remove(inside.filePath(name));
}

bool appendLine(const QString& path, const QString& line)
{
    const QString oneLine = QString(line).replace(u'\r', u' ').replace(u'\n', u' ');
    const QByteArray bytes = toWindows1250(oneLine) + "\r\n";
    QFile file(find(path));
    if (!file.open(QFile::Append | QFile::Unbuffered))
        return false;
    if (file.size() == 0)
        takeAccessOfFolder(file.fileName());
    return file.write(bytes) == bytes.size();
}

QString temporaryFolder()
{
    // Not the folder that all users share: temporary tables hold wages.
    const QString folder =
        QStandardPaths::writableLocation(QStandardPaths::GenericCacheLocation) + QStringLiteral("/zevil/APPTEMP");
    QDir().mkpath(folder);
    return folder;
}

void removeStale()
{
    removeMatching(temporaryFolder(), {QStringLiteral("*.idx")});
}

} // namespace files

QString imeindeksa()
{
    constexpr qint64 nineDigits = 101'559'956'668'416; // of base 36
    const QString suffix = QString::number(nextMoment() % nineDigits, 36).rightJustified(9, u'0').toUpper();
    const QString name = QStringLiteral("IND") + computerName() + loginName().toUpper() + u'_' + suffix;
    return files::temporaryFolder() + u'/' + QString(name).remove(u' ');
}

qint64 FileSize(const QString& path)
{
    const QFileInfo file(files::find(path));
    return file.exists() ? file.size() : -1;
}
