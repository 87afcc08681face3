// Tables in memory, and how a second handle finds one by its path.
#include "memory_table.h"
#include "platform/tables/disk/paths.h"
#include <algorithm>
#include <QHash>

namespace tables
{

static QHash<QString, std::weak_ptr<MemoryTable>>& memoryTables()
{
    static auto& tables = *new QHash<QString, std::weak_ptr<MemoryTable>>; // outlives tables that statics hold
    return tables;
}

std::shared_ptr<MemoryTable> MemoryTable::create(const QString& name, std::vector<FieldInfo> fields,
                                                 const std::vector<TagInfo>& tags, QByteArray mainTag)
{
    static quint64 made = 0;
    const std::shared_ptr<MemoryTable> table(new MemoryTable);
    table->path_ = memoryFolder.toString() + QString::number(++made) + '/' + name;
    table->rowLength_ = fields.empty() ? 1 : fields.back().place + fields.back().width;
    table->fields_ = std::move(fields);
    table->mainTag_ = std::move(mainTag);
    for (const TagInfo& tag : tags)
        table->index_->build(tag, {});
    memoryTables()[table->path_] = table;
    return table;
}

std::shared_ptr<MemoryTable> MemoryTable::open(const QString& path)
{
    if (auto table = memoryTables().value(path).lock())
        return table;
    throw TableError(TableError::notFound, path, QStringLiteral("the work table is gone"));
}

MemoryTable::~MemoryTable()
{
    memoryTables().remove(path_);
}

size_t MemoryTable::placeOf(RowNumber row) const
{
    const size_t place = size_t(row - 1) * size_t(rowLength_);
    if (place >= rows_.size())
        throw TableError(TableError::rowGone, path_, QStringLiteral("there is no row %1").arg(row));
    return place;
}

void MemoryTable::readRow(RowNumber row, char* to) const
{
    std::copy_n(rows_.begin() + placeOf(row), rowLength_, to);
}

void MemoryTable::writeRow(RowNumber row, const char* from)
{
    std::copy_n(from, rowLength_, rows_.begin() + placeOf(row));
    ++changes_;
    handles_.rowWritten(row);
}

RowNumber MemoryTable::appendRow(const char* from)
{
    rows_.insert(rows_.end(), from, from + rowLength_);
    ++changes_;
    return rowCount();
}

quint32 MemoryTable::writeMemo(quint32 oldBlock, const QByteArray& text)
{
    if (oldBlock) {
        memos_[oldBlock - 1] = text;
        return oldBlock;
    }
    memos_.append(text);
    return quint32(memos_.size());
}

void MemoryTable::removeAllRows()
{
    rows_.clear();
    memos_.clear();
    ++timesEmptied_;
    ++changes_;
    for (const auto& tag : index_->tags())
        index_->build(TagInfo(tag->info()), {});
}

} // namespace tables
