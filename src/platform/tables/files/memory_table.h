// The rows, memos and keys of a work table. No other process sees them, and no change takes them back.
#pragma once
#include "table_store.h"
#include <deque>
#include <QByteArrayList>

namespace tables
{

class MemoryTable final : public TableStore
{
public:
    /// An empty one, with a path that no other has and that ends with `name`. It lives as long as somebody holds it.
    static std::shared_ptr<MemoryTable> create(const QString& name, std::vector<FieldInfo> fields,
                                               const std::vector<TagInfo>& tags, QByteArray mainTag);
    static std::shared_ptr<MemoryTable> open(const QString& path); ///< throws notFound
    ~MemoryTable() override;

    const QString& path() const override { return path_; }
    const std::vector<FieldInfo>& fields() const override { return fields_; }
    int rowLength() const override { return rowLength_; }
    Index* index() const override { return index_.get(); }
    QByteArray mainTag() const override { return mainTag_; }

    bool isIndexInDoubt() const override { return false; }
    void trustIndex() override {}
    Index& makeIndex() override { return *index_; }

    RowNumber rowCount() const override { return RowNumber(rows_.size() / size_t(rowLength_)); }
    void readRow(RowNumber, char* to) const override;
    QByteArray readMemo(quint32 block) const override { return memos_.value(block - 1); }
    quint64 origin() const override { return timesEmptied_; }
    Handles& handles() const override { return handles_; }
    bool canWrite() const override { return true; }
    bool isHeld() const override { return true; }

    void writeRow(RowNumber, const char* from) override;
    RowNumber appendRow(const char* from) override;
    quint32 writeMemo(quint32 oldBlock, const QByteArray& text) override;
    void removeAllRows() override;

private:
    MemoryTable() = default;
    quint32 beginLook() const override { return changes_; }
    bool isStill(quint32) const override { return true; }
    size_t placeOf(RowNumber) const;

    QString path_;
    std::vector<FieldInfo> fields_;
    int rowLength_ = 0;
    QByteArray mainTag_;
    mutable Handles handles_;
    quint32 changes_ = 0;
    quint32 timesEmptied_ = 0;
    std::deque<char> rows_; ///< grows without moving what it has
    QByteArrayList memos_;  ///< each is one block, counted from 1
    const std::unique_ptr<Index> index_ = Index::create(nullptr);
};

} // namespace tables
