// What is done to a table as a whole: its index, its deleted rows, its fields.
#include "change.h"
#include "platform/tables/disk/paths.h"
#include "platform/tables/files/uncounted_row.h"
#include "table.h"
#include <QScopeGuard>

using tables::Change;
using tables::RowNumber;
using tables::TagInfo;

/// Takes the tags as the file has them.
void AnyTable::readTags()
{
    tags_.clear();
    if (!file_->index())
        return;
    for (const auto& tree : file_->index()->tags()) {
        const TagInfo& info = tree->info();
        if (!info.condition.isEmpty()) // rows that belong to it or not: we could not keep it right
            throw TableError(TableError::badExpression, path(),
                             QString::fromLatin1(info.name + " FOR " + info.condition));
        try {
            tags_.push_back({tree.get(), KeyExpression(info.expression, file_->fields())});
        } catch (const TableError&) { // it belongs to another table, or is damaged
            throw TableError(TableError::indexMismatch, path(), QString::fromLatin1(info.name + ' ' + info.expression));
        }
        tree->setPad(tags_.back().expression.pad());
    }
}

/// Builds all tags anew from the rows.
void AnyTable::fillTags()
{
    Change change(path(), Change::apart); // also who only reads the table comes here
    QByteArray row(file_->rowLength(), Qt::Uninitialized);
    for (auto& tag : tags_) {
        TagInfo info = tag.tree->info();
        info.hasNegatives = false;
        std::vector<tables::Entry> entries;
        entries.reserve(file_->rowCount());
        for (RowNumber number = 1; number <= file_->rowCount(); ++number) {
            file_->readRow(number, row.data());
            entries.push_back({tag.expression.keyInFile(row.constData()), number});
            info.hasNegatives |= tag.expression.isNegative(entries.back().key);
        }
        tag.tree = &file_->index()->build(info, std::move(entries));
    }
    file_->trustIndex();
    change.commit();
}

/// When another program has changed the rows.
void AnyTable::settleIndex()
{
    if (!file_->isIndexInDoubt())
        return;
    Change change(path(), Change::apart);
    if (file_->isIndexInDoubt()) // the one we waited for may have done it
        fillTags();
    change.commit();
}

/// Before a write. True when the table has other files than those in which the row was read.
bool AnyTable::meetOtherFiles()
{
    settleIndex();
    if (origin_ == file_->origin())
        return false;
    locks_->beginAnew();
    origin_ = file_->origin();
    return true;
}

void AnyTable::buildTags(std::vector<TagInfo> tags)
{
    mustBeAloneOnDisk();
    Change change(path());
    setOrderOfEntry();
    doubts_.areTagsNew = true;
    tables::Index& index = file_->index() ? *file_->index() : file_->makeIndex();
    while (!index.tags().empty())
        index.drop(QByteArray(index.tags().front()->info().name));
    for (TagInfo& tag : tags) {
        const KeyExpression key(tag.expression, file_->fields());
        tag.keyLength = key.length();
        tag.pad = key.pad();
        index.build(tag, {});
    }
    readTags();
    fillTags();
    change.commit();
}

void AnyTable::removeAll()
{
    mustBeAlone();
    Change change(path());
    file_->removeAllRows();
    change.commit();
    unlock();
    leave();
}

void AnyTable::pack()
{
    mustBeOpen();
    remake(file_->fields());
}

bool AnyTable::packIfAlone(const QString& path, const std::function<void()>& begins)
try {
    AnyTable table;
    table.open(path, briefly);
    begins();
    table.pack();
    return true;
} catch (const TableError& error) {
    using enum TableError::Code;
    if (error.code != inUse && error.code != locked && error.code != readOnly)
        throw;
    return false;
}

static void mustCountAllRowsOf(const QString& table)
{
    const auto rows = tables::File::open(table);
    tables::mustCountAllRows(*rows, tables::DbfHeader::read(*rows));
}

void AnyTable::remake(const std::vector<tables::FieldInfo>& fields)
{
    mustBeAloneOnDisk();
    mustCountAllRowsOf(path());
    followNobody();
    std::vector<TagInfo> tags;
    for (const auto& tag : tags_)
        tags.push_back(tag.tree->info());
    const QString table = path();
    tables::TableFile::makeAnew(table, [&](const QString& made) {
        tables::TableFile::create(made, fields, tags);
        copyRowsTo(made);
    });
    const auto keep = qScopeGuard([this, followers = std::exchange(followers_, {})] { followers_ = followers; });
    open(table, exclusive);
}

void AnyTable::copyRowsTo(const QString& other)
{
    constexpr RowNumber together = 10'000; // rows of one change, which lie in memory until it is whole
    AnyTable copy;
    copy.open(other);
    range_ = {};
    filter_ = {};
    setOrderOfEntry();
    for (bool on = first(); on;) {
        Change change(other);
        for (RowNumber i = 0; on && i < together; ++i, on = next()) {
            copy.leave();
            copy.take(*this);
            copy.append();
        }
        change.commit();
    }
}

void AnyTable::mustBeAlone()
{
    prepare();
    if (!isAlone_)
        throw std::logic_error("the whole table is changed, but not open exclusively: " + path().toStdString());
}

/// Each handle on a work table counts as alone, and the others would go on with its old tags and fields.
void AnyTable::mustBeAloneOnDisk()
{
    mustBeAlone();
    if (tables::isInMemory(path()))
        throw std::logic_error("a work table is not packed, made anew or given other tags: " + path().toStdString());
}
