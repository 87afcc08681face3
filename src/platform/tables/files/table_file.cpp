// Reads and changes rows together with their memos and keys.
#include "table_file.h"
#include "platform/tables/disk/paths.h"
#include "platform/tables/sharing/table_state.h"
#include "stamp.h"
#include "uncounted_row.h"
#include <QFile>
#include <QFileInfo>
#include <QHash>

namespace tables
{

namespace
{

QHash<const File*, std::weak_ptr<TableFile>>& openTables()
{
    static auto& tables = *new QHash<const File*, std::weak_ptr<TableFile>>; // outlives tables that statics hold
    return tables;
}

void mustBeOutsideChange(const QString& table)
{
    if (Change::isAnyOpen())
        throw std::logic_error("the files of a table cannot be replaced inside a change: " + table.toStdString());
}

void mustFitIntoFile(const QByteArray& name, const QString& table)
{
    if (name.size() > 10)
        throw TableError(TableError::noSuchField, table, QString::fromLatin1(name + " has more than ten letters"));
}

} // namespace

// --- opening and making ---------------------------------------------------------------------------------

TableFile::TableFile(std::shared_ptr<File> rows)
    : d(std::make_unique<TableState>(std::move(rows)))
{
}

TableFile::~TableFile()
{
    if (openTables().value(d->rows.get()).expired())
        openTables().remove(d->rows.get());
}

std::shared_ptr<TableFile> TableFile::open(const QString& path)
{
    const auto rows = File::open(withTableEnding(path));
    if (rows->size() == 0) // all that is left of a table whose making was interrupted
        throw TableError(TableError::notFound, path, QStringLiteral("the table is empty"));
    auto table = openTables().value(rows.get()).lock();
    if (!table || table->d->isReplaced())
        table = share(new TableFile(rows));
    else
        table->d->lookAtFiles();
    table->beginLook();
    return table;
}

/// A table that nobody has open any more lives on to the end of the open change, which may have a part in it.
std::shared_ptr<TableFile> TableFile::share(TableFile* newTable)
{
    const auto close = [](TableFile* table) {
        if (table->d->folder.isChanging())
            table->d->folder.keep(share(table));
        else
            delete table;
    };
    const std::shared_ptr<TableFile> table(newTable, close);
    openTables()[table->d->rows.get()] = table;
    return table;
}

void TableFile::create(const QString& path, std::vector<FieldInfo> fields, const std::vector<TagInfo>& tags)
{
    const QString table = withTableEnding(path);
    for (const FieldInfo& field : fields)
        mustFitIntoFile(field.name, table);
    for (const TagInfo& tag : tags)
        mustFitIntoFile(tag.name, table);
    DbfHeader header = DbfHeader::ofNewTable(std::move(fields), !tags.empty());
    Change change(table);
    const auto rows = File::create(table);
    if (const auto old = openTables().value(rows.get()).lock())
        old->d->setReplaced();
    header.changes = DbfHeader::changesOf(*rows);
    header.write(*rows);
    header.countChange(*rows);
    if (header.hasMemoFields())
        MemoFile::create(beside(table, ".FPT"));
    if (!tags.empty()) {
        const auto keys = File::create(beside(table, ".CDX"));
        const auto index = Index::create(keys);
        for (const TagInfo& tag : tags)
            index->build(tag, {});
        index->flush();
        Stamp::write(*rows, *keys, header);
    }
    change.commit();
}

void TableFile::replace(const QString& path, const QString& by)
{
    mustBeOutsideChange(path);
    const QString table = withTableEnding(path);
    const auto made = open(by);
    const auto old = File::open(table);
    if (&old->folder() != &made->d->folder)
        throw std::logic_error("a table can only be replaced by one of the same data folder: " + by.toStdString());
    const bool isIndexRight = made->index() && !made->isIndexInDoubt();
    std::vector<DataFolder::Replacement> files{
        {old->path(), made->path(),
         DbfHeader::changesAfter(std::max(DbfHeader::changesOf(*old), made->d->header.changes))}};
    for (const char* ending : {".FPT", ".CDX"})
        if (const QString file = findFile(beside(made->path(), ending)); !file.isEmpty())
            files.push_back({beside(old->path(), ending), file});
    old->folder().replace(files);
    old->forget();

    if (const auto open = openTables().value(old.get()).lock())
        open->d->setReplaced();
    made->d->setReplaced();
    for (const auto& file : files)
        QFile::remove(file.by);
    if (isIndexRight) {
        const auto now = open(table);
        Change change(table);
        now->trustIndex();
        change.commit();
    }
}

void TableFile::makeAnew(const QString& path, const std::function<void(const QString&)>& make)
{
    mustBeOutsideChange(path);
    const QString made = path.chopped(4) + ofNewTable; // without ".DBF"
    bool isReady = false;
    try {
        make(made);
        isReady = true;
        replace(path, made);
    } catch (const std::exception& error) {
        // From the moment the journal names them, they are needed. Nothing has begun when others had the folder.
        const auto* ofTable = dynamic_cast<const TableError*>(&error);
        if (!isReady || (ofTable && ofTable->code == TableError::locked))
            for (const char* ending : {".DBF", ".FPT", ".CDX"})
                QFile::remove(made + ending);
        throw;
    }
}

// --- reading ---------------------------------------------------------------------------------------------

const QString& TableFile::path() const
{
    return d->rows->path();
}

const std::vector<FieldInfo>& TableFile::fields() const
{
    return d->header.fields;
}

int TableFile::rowLength() const
{
    return d->header.rowLength;
}

QByteArray TableFile::mainTag() const
{
    return QFileInfo(path()).completeBaseName().toUpper().toLatin1();
}

quint32 TableFile::beginLook() const
{
    if (!d->isCurrent())
        d->bringUpToDate();
    return d->header.changes;
}

bool TableFile::isStill(quint32 state) const
{
    return d->isStill(state);
}

bool TableFile::canWrite() const
{
    return d->folder.use().canWrite();
}

RowNumber TableFile::rowCount() const
{
    if (!isLooking_)
        beginLook();
    return d->header.rowCount;
}

void TableFile::readRow(RowNumber row, char* to) const
{
    look([&] {
        mustHave(row);
        d->rows->read(d->header.placeOf(row), to, d->header.rowLength);
    });
}

QByteArray TableFile::readMemo(quint32 block) const
{
    return look([&] { return d->memos ? d->memos->read(block) : QByteArray(); });
}

quint64 TableFile::origin() const
{
    return d->origin;
}

Handles& TableFile::handles() const
{
    return d->handles;
}

bool TableFile::isHeld() const
{
    return d->folder.isChanging();
}

void TableFile::mustHave(RowNumber row) const
{
    if (row - 1 >= d->header.rowCount)
        throw TableError(TableError::indexMismatch, path(), QStringLiteral("there is no row %1").arg(row));
}

// --- changing ---------------------------------------------------------------------------------------------

void TableFile::writeRow(RowNumber row, const char* from)
{
    beginLook();
    mustHave(row);
    d->rows->write(d->header.placeOf(row), from, d->header.rowLength);
    d->handles.rowWritten(row);
}

RowNumber TableFile::appendRow(const char* from)
{
    beginLook();
    mustCountAllRows(*d->rows, d->header);
    d->rows->write(d->header.placeOf(d->header.rowCount + 1), from, d->header.rowLength);
    d->handles.rowAdded(++d->header.rowCount);
    if (hasUncountedRow(*d->rows, d->header)) // only what another tool has left behind the end mark
        d->rows->write(d->header.placeOf(d->header.rowCount + 1), &endOfRows, 1);
    return d->header.rowCount;
}

quint32 TableFile::writeMemo(quint32 oldBlock, const QByteArray& text)
{
    beginLook();
    if (!d->memos)
        throw TableError(TableError::damaged, path(), QStringLiteral("it was parted from its memo file"));
    return d->memos->write(oldBlock, text);
}

void TableFile::removeAllRows()
{
    beginLook();
    d->header.rowCount = 0;
    d->rows->truncate(d->header.length);
    if (d->memos)
        d->memos->removeAll();
    if (d->index)
        for (size_t tag = 0; tag < d->index->tags().size(); ++tag)
            d->index->build(TagInfo(d->index->tags()[tag]->info()), {});
}

// --- the index ---------------------------------------------------------------------------------------------

Index* TableFile::index() const
{
    return d->index.get();
}

bool TableFile::isIndexInDoubt() const
{
    beginLook();
    return d->isIndexInDoubt;
}

void TableFile::trustIndex()
{
    beginLook();
    d->isIndexInDoubt = false;
    Stamp::write(*d->rows, *d->keys, d->header);
}

Index& TableFile::makeIndex()
{
    beginLook();
    d->isIndexNew = true;
    d->header.flags |= DbfHeader::hasIndex;
    d->keys = File::create(beside(path(), ".CDX"));
    d->index = Index::create(d->keys);
    return *d->index;
}

void TableFile::dropIndex(const QString& path)
{
    mustBeOutsideChange(path);
    const auto rows = File::open(withTableEnding(path));
    Change change(rows->path());
    if (const auto table = openTables().value(rows.get()).lock())
        table->d->setReplaced();
    DbfHeader header = DbfHeader::read(*rows);
    header.flags &= ~DbfHeader::hasIndex;
    header.countChange(*rows);
    change.commit();
    QFile::remove(beside(rows->path(), ".CDX"));
}

} // namespace tables
