// Sets folders of files aside, and gives them the name that holds after the change of the tables.
#include "firm_folders.h"
#include "platform/os/access.h"
#include "platform/os/files.h"
#include "platform/tables/change.h"
#include "platform/tables/disk/os_file.h"
#include "platform/tables/journal/data_folder.h"
#include "schema/catalogue.h"
#include "schema/einvoice.h"
#include "schema/maticni.h"
#include "schema/of_firms.h"
#include "schema/system.h"
#include <QDir>
#include <QDirIterator>
#include <QtEndian>
#include <QUrl>
#include <QUuid>

QStringList foldersOf(AnyTable& firms, const std::function<bool(const QString&)>& isMeant)
{
    QStringList folders;
    for (bool on = firms.first(); on; on = firms.next())
        for (const FoldersOfFirms& kind : allFoldersOfFirms)
            if (const Field* key = firms.field(kind.key);
                key && !key->isBlank() && isMeant(firms.field(fieldOfFirm)->value().toString()))
                folders += kind.of(key->value().toString());
    folders.removeDuplicates(); // a branch, or the next year of a firm, has its tax number
    return folders;
}

static QString placeOf(const QString& data, const FoldersOfFirms& kind)
{
    const bool isInstallation = QDir(QDir::cleanPath(data)).dirName().compare("DATA", Qt::CaseInsensitive) == 0;
    return files::find(data + (kind.isInData || !isInstallation ? "/" : "/../") + kind.name);
}

QString pathOfFolder(const QString& data, const QString& folder)
{
    const auto kind =
        std::ranges::find(allFoldersOfFirms, folder.section('/', 0, 0), [](auto& one) { return QString(one.name); });
    return files::find(placeOf(data, *kind) + '/' + folder.section('/', 1));
}

/// What stands in the name of a folder that was set aside. Empty for any other one.
static QStringList partsOf(const QString& name)
{
    const QStringList parts = name.split('~');
    return parts.size() == 3 && parts.last().size() == 32 ? parts : QStringList();
}

static QStringList foldersIn(const QString& data, const FoldersOfFirms& kind)
{
    return QDir(placeOf(data, kind)).entryList(QDir::Dirs | QDir::NoDotAndDotDot);
}

QStringList foldersIn(const QString& data)
{
    QStringList folders;
    for (const FoldersOfFirms& kind : allFoldersOfFirms)
        for (const QString& name : foldersIn(data, kind))
            if (partsOf(name).isEmpty())
                folders += kind.of(name);
    return folders;
}

static bool isOfTable(const QString& file)
{
    return QStringList{"DBF", "FPT", "CDX"}.contains(QFileInfo(file).suffix().toUpper());
}

/// Thousands of payslips would take minutes if each waited for the disk.
static bool copyFile(const QString& file, const QString& copy)
{
    if (isOfTable(file))
        return files::copy(file, copy);
    const bool isDone = QFile::copy(file, copy);
    files::takeAccessOfFolder(copy);
    return isDone;
}

static QStringList filesBelow(const QString& folder)
{
    QStringList all;
    for (QDirIterator each(folder, QDir::Files, QDirIterator::Subdirectories); each.hasNext();)
        all += each.next();
    return all;
}

void copyFiles(const QString& from, const QString& to, const Telling& tell)
{
    const QStringList all = filesBelow(from);
    for (qsizetype i = 0; i < all.size(); ++i) {
        if (i % 100 == 0)
            tell({QFileInfo(from).path(), i + 1, all.size()});
        const QString copy = to + '/' + QDir(from).relativeFilePath(all[i]);
        if (!files::makeFolder(QFileInfo(copy).path()) || !copyFile(all[i], copy))
            throw ErrorForUser("Ne moze da se kopira:\n" + all[i]);
    }
}

FirmFolders::FirmFolders(const Folder& data)
    : data_(data)
    , mark_(QUuid::createUuid().toString(QUuid::Id128))
{
    settleFolders(data);
}

FirmFolders::~FirmFolders()
{
    try {
        settleFolders(data_);
    } catch (const ErrorForUser&) { // the next start of the program tries again
    }
}

/// The path that the folder has meanwhile. A code may hold any sign.
QString FirmFolders::aside(const QString& from, const QString& to) const
{
    const auto part = [](const QString& folder) {
        return QString::fromLatin1(QUrl::toPercentEncoding(folder.section('/', 1), {}, "~"));
    };
    const QString place = (from.isEmpty() ? to : from).section('/', 0, 0);
    return pathOfFolder(data_.path, QString("%1/%2~%3~%4").arg(place, part(from), part(to), mark_));
}

void FirmFolders::rename(const QString& folder, const QString& to)
{
    const QString path = pathOfFolder(data_.path, folder);
    if (!QFileInfo(path).isDir())
        return;
    for (const QString& file : filesBelow(path)) // after a power cut the journal would look for them here
        if (isOfTable(file))
            tables::OsFile(file, tables::OsFile::toWrite).sync();
    if (!QDir().rename(path, aside(folder, to)))
        throw ErrorForUser("Ne moze da se premesti folder:\n" + path + "\n\nNista nije promenjeno.");
    hasAny_ = true;
}

void FirmFolders::remove(const QString& folder)
{
    rename(folder, {});
}

void FirmFolders::bring(const QString& path, const QString& to, const Telling& tell)
{
    if (!QFileInfo(path).isDir())
        return;
    remove(to);
    copyFiles(path, aside({}, to), tell);
    hasAny_ = true;
}

/// An inbox that somebody has only looked into has tables without rows.
static bool holdsNothing(const QString& folder)
{
    return std::ranges::all_of(filesBelow(folder), [](const QString& path) {
        QFile file(path);
        const bool isRows = path.endsWith(".DBF", Qt::CaseInsensitive);
        return isOfTable(path) && (!isRows || (file.open(QFile::ReadOnly) && file.seek(4) &&
                                               qFromLittleEndian<quint32>(file.read(4).leftJustified(4)) == 0));
    });
}

/// The services are then asked for the invoices of these days again.
static void forgetFetchedDays(const Folder& data, const QString& ok)
{
    if (!files::isFile(ERNDAN::pathIn(data) + ".DBF"))
        return;
    Open<ERNDAN> days(data);
    for (auto& day : days.range(ok))
        day.erase();
}

QStringList FirmFolders::follow(const F130& before, const F130& now)
{
    if (before.pib == now.pib || before.pib.isBlank() || now.pib.isBlank())
        return {};
    bool isOldInUse = false, isNewOfStranger = false;
    Open<F130> firms(data_);
    for (const auto& firm : firms.rows()) {
        const bool isOther = firm.ok != before.ok;
        isOldInUse |= isOther && firm.pib == before.pib;
        isNewOfStranger |= isOther && firm.pib == now.pib && (firm.matbroj.isBlank() || firm.matbroj != now.matbroj);
    }
    QStringList left;
    for (const FoldersOfFirms& kind : allFoldersOfFirms) {
        const QString from = kind.of(before.pib), to = kind.of(now.pib);
        if (isOldInUse || now.pib.name() != QLatin1StringView(kind.key) || !foldersIn(data_.path).contains(from))
            continue;
        if (isNewOfStranger || !holdsNothing(pathOfFolder(data_.path, to))) {
            left += from;
            continue;
        }
        remove(to);
        rename(from, to);
    }
    if (isOldInUse || !left.isEmpty())
        forgetFetchedDays(data_, before.ok);
    return left;
}

/// One whose making was interrupted is empty.
static bool hasChanges(const Folder& data)
{
    return QFileInfo(files::find(SELIDBE::pathIn(data) + ".DBF")).size() > 0;
}

void FirmFolders::agree() const
{
    if (!hasAny_)
        return;
    if (!hasChanges(data_)) {
        files::makeFolder(QFileInfo(SELIDBE::pathIn(data_)).path());
        tableType("SELIDBE")->create(data_);
    }
    Open<SELIDBE> changes(data_);
    changes.oznaka = mark_;
    changes.append();
}

static bool isAgreed(const Folder& data, const QString& mark)
{
    tables::Change nobodyElse(data.path, tables::Change::apart); // who has set it aside may be about to agree
    bool is = false;
    if (hasChanges(data)) {
        Open<SELIDBE> changes(data);
        changes.setFilter([&] { return changes.oznaka == mark; });
        is = changes.first();
    }
    nobodyElse.commit();
    return is;
}

void settleFolders(const Folder& data)
{
    for (const FoldersOfFirms& kind : allFoldersOfFirms)
        for (const QString& name : foldersIn(data.path, kind)) {
            const QStringList parts = partsOf(name);
            if (parts.isEmpty())
                continue;
            if (!tables::DataFolder::of(data.path)->use().canWrite())
                return;
            const QString place = placeOf(data.path, kind) + '/',
                          now = QUrl::fromPercentEncoding(parts[isAgreed(data, parts[2])].toLatin1());
            now.isEmpty() ? QDir(place + name).removeRecursively() : QDir().rename(place + name, place + now);
        }
}
