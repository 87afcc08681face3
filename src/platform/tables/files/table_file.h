// The files of one table, kept in step.
#pragma once
#include "table_store.h"
#include <functional>

namespace tables
{

class TableState;

/// The three files of one table: rows (DBF), memos (FPT) and index (CDX).
class TableFile final : public TableStore
{
public:
    /// `path` with or without ".DBF", in any case of letters.
    /// Throws notFound, damaged, indexMissing, indexMismatch.
    static std::shared_ptr<TableFile> open(const QString& path);
    /// Makes an empty table, in place of one that is there. Fields get their places here.
    /// Names of fields and tags have at most ten letters.
    static void create(const QString& path, std::vector<FieldInfo> fields, const std::vector<TagInfo>& tags);
    /// Puts the table `by` in the place of this one: all its files or none, whenever the computer stops. Then `by` is
    /// gone. The caller has the old table alone; whoever still has either of them open must open it again.
    /// This cannot be taken back, so it is refused inside a change, as are `makeAnew` and `dropIndex`.
    static void replace(const QString& path, const QString& by);
    /// For pack, repair and other fields: `make` makes and fills a table of the given path, which lies beside the old
    /// one and then replaces it. When `make` throws, nothing of it is left.
    static void makeAnew(const QString& path, const std::function<void(const QString&)>& make);
    /// The table opens without an index from now on, also when the one it had is damaged or gone. The caller has the
    /// table alone.
    static void dropIndex(const QString& path);
    ~TableFile() override;

    const QString& path() const override;
    const std::vector<FieldInfo>& fields() const override;
    int rowLength() const override;
    Index* index() const override;
    QByteArray mainTag() const override; ///< named like the table

    bool isIndexInDoubt() const override;
    void trustIndex() override;
    Index& makeIndex() override;

    RowNumber rowCount() const override;
    void readRow(RowNumber, char* to) const override;
    QByteArray readMemo(quint32 block) const override;
    Handles& handles() const override;
    bool canWrite() const override;
    bool isHeld() const override;
    quint64 origin() const override;

    void writeRow(RowNumber, const char* from) override;
    RowNumber appendRow(const char* from) override;
    quint32 writeMemo(quint32 oldBlock, const QByteArray& text) override;
    void removeAllRows() override;

private:
    explicit TableFile(std::shared_ptr<File> rows);
    static std::shared_ptr<TableFile> share(TableFile*);
    quint32 beginLook() const override;
    bool isStill(quint32 state) const override;
    void mustHave(RowNumber) const;

    const std::unique_ptr<TableState> d;
};

} // namespace tables
