// Listing the tables of a folder, holding them, and changing them as one.
#include "held_tables.h"
#include "firm_folders.h"
#include "platform/os/files.h"
#include "platform/tables/change.h"
#include "platform/tables/disk/paths.h"
#include "schema/catalogue.h"
#include "schema/of_firms.h"
#include <QDir>
#ifdef Q_OS_UNIX
#include <sys/resource.h>
#endif

QString TableStep::text() const
{
    return QString("%1  (%2/%3)").arg(tableNameOf(path)).arg(number).arg(of);
}

QString tableNameOf(const QString& path)
{
    return QFileInfo(path).completeBaseName().toUpper();
}

QStringList tableFilesIn(const QString& folder)
{
    QStringList paths;
    for (const QFileInfo& file : QDir(files::find(folder)).entryInfoList({"*.dbf"}, QDir::Files))
        if (!tables::isLeftOver(file.fileName()))
            paths += file.absoluteFilePath();
    return paths;
}

QStringList tableFilesBelow(const QString& folder)
{
    QStringList paths = tableFilesIn(folder);
    for (const QFileInfo& inner :
         QDir(files::find(folder)).entryInfoList(QDir::Dirs | QDir::NoDotAndDotDot | QDir::NoSymLinks))
        paths += tableFilesBelow(inner.filePath());
    return paths;
}

QStringList tablesOfFirms(const Folder& data)
{
    QStringList paths = tableFilesIn(data.path);
    for (const TableType& type : allTables())
        if (!type.folder.isEmpty() && type.isPerFirm())
            if (const QString path = tables::findFile(type.pathIn(data) + ".DBF"); !path.isEmpty())
                paths += path;
    return paths;
}

bool isOfTheSystem(const AnyTable& table)
{
    const TableType* type = tableType(tableNameOf(table.path()));
    return type && !type->folder.isEmpty();
}

bool liesIn(const QString& path, const QString& folder)
{
    const auto real = [](const QString& asked) { return QFileInfo(files::find(asked)).canonicalFilePath() + '/'; };
    QString there = QFileInfo(files::find(path)).absoluteFilePath();
    // What is yet to be made will lie where its parent does.
    while (real(there) == "/" && there != QFileInfo(there).path())
        there = QFileInfo(there).path();
    return real(folder) != "/" && real(there).startsWith(real(folder), Qt::CaseInsensitive);
}

BusyTable::BusyTable(const TableError& why)
    : ErrorForUser("Imate otvorene tabele:" + QFileInfo(why.file).fileName() +
                   (why.code == TableError::inUse ? QString() : "\n\n" + why.message()))
{
}

void allowManyOpenFiles()
{
#ifdef Q_OS_UNIX
    constexpr rlim_t enough = 8192;
    if (rlimit limit; getrlimit(RLIMIT_NOFILE, &limit) == 0 && limit.rlim_cur < enough) {
        limit.rlim_cur = std::min(enough, limit.rlim_max);
        setrlimit(RLIMIT_NOFILE, &limit);
    }
#endif
}

HeldTables::HeldTables(const QStringList& paths, Telling tell, AnyTable::Mode mode)
try : tell_(std::move(tell)) {
    allowManyOpenFiles();
    for (const QString& path : paths)
        tables_.emplace_back().open(path, mode);
    if (!paths.isEmpty() && !others_.emplace(QDir::cleanPath(QFileInfo(paths.first()).absolutePath() + "/..")))
        throw BusyTable("Neko od korisnika je i dalje u programu.\nSvi ostali moraju da izadju iz programa.");
} catch (const TableError& error) {
    throw BusyTable(error);
}

AnyTable& HeldTables::table(const QString& name)
{
    const auto found =
        std::ranges::find(tables_, name, [](const AnyTable& table) { return tableNameOf(table.path()); });
    if (found == tables_.end())
        throw ErrorForUser("Nedostaje tabela " + name + ".\n\nNista nije promenjeno.");
    found->setOrderOfEntry();
    return *found;
}

void HeldTables::change(const std::function<void(AnyTable&)>& work, const FirmFolders* folders)
{
    if (tables_.empty())
        return;
    const auto before = counters();
    try {
        tables::Change change(tables_.front().path(), tables::Change::apart);
        qsizetype number = 0;
        for (AnyTable& table : tables_) {
            tell_({table.path(), ++number, qsizetype(tables_.size())});
            table.setOrderOfEntry();
            work(table);
        }
        if (folders)
            folders->agree();
        change.commit();
    } catch (const ErrorForUser& failure) {
        if (!wasWrittenAfterAll(before, failure))
            throw ErrorForUser(failure.message() + "\n\nNista nije promenjeno.");
    }
}

std::vector<quint32> HeldTables::counters() const
{
    std::vector<quint32> all;
    for (const AnyTable& table : tables_)
        all.push_back(table.changes());
    return all;
}

/// A change that has reached the journal is finished by the next one.
bool HeldTables::wasWrittenAfterAll(const std::vector<quint32>& before, const ErrorForUser& failure) const
try {
    tables::Change(tables_.front().path(), tables::Change::apart).commit();
    return counters() != before;
} catch (const TableError&) {
    throw ErrorForUser(failure.message() + "\n\nKad se ova greska otkloni, promena ce biti upisana cela ili nimalo.\n" +
                       "Proverite podatke pre nego sto je ponovite.");
}

void HeldTables::tidy(const std::function<std::vector<tables::TagInfo>(const QString&)>& tagsOf)
try {
    qsizetype number = 0;
    for (AnyTable& table : tables_) {
        const auto tags = tagsOf(table.path());
        tell_({table.path(), ++number, qsizetype(tables_.size()), tags});
        packIfNeeded(table);
        if (!tags.empty())
            table.buildTags(tags);
    }
} catch (const ErrorForUser& failure) {
    throw ErrorForUser(failure.message() + "\n\nPromena je upisana, ali tabele nisu sredjene.\n" +
                       "Kad se ova greska otkloni, izvrsite indeksiranje podataka.");
}

void forRowsOfFirms(AnyTable& table, const std::function<void(const QString&)>& work)
{
    const Field* ok = table.field(fieldOfFirm);
    for (bool on = ok && table.first(); on; on = table.next())
        if (!ok->isBlank())
            work(ok->value().toString());
}

void packIfNeeded(AnyTable& table)
{
    table.leave();
    table.setOrderOfEntry();
    if (tables::RowNumber(table.count()) < table.rowCount())
        table.pack();
}

static bool hasRowsOf(AnyTable& table, const QStringList& firms)
{
    const auto beginsWithFirm = [](const tables::TagInfo& tag) { return tag.expression.startsWith(fieldOfFirm); };
    if (const TableType* type = tableType(tableNameOf(table.path())))
        if (const auto tag = std::ranges::find_if(type->tags, beginsWithFirm); tag != type->tags.end()) {
            table.setOrder(tag->name);
            return std::ranges::any_of(firms, [&](const QString& ok) { return table.find(ok); });
        }
    bool has = false;
    table.setOrderOfEntry();
    forRowsOfFirms(table, [&](const QString& ok) { has |= firms.contains(ok); });
    return has;
}

QStringList tablesWithRowsOf(const QStringList& paths, const QStringList& firms)
{
    QStringList names;
    for (const QString& path : firms.isEmpty() ? QStringList() : paths) {
        AnyTable table;
        table.open(path);
        if (hasRowsOf(table, firms))
            names += tableNameOf(path);
    }
    return names;
}
