// The bytes go through the journal like all others, so nothing that it still holds can be written over them later.
#include "fix_dbf.h"
#include "platform/tables/change.h"
#include "platform/tables/disk/paths.h"
#include "platform/tables/files/dbf_header.h"
#include "platform/tables/sharing/locks.h"
#include <QFile>
#include <QtEndian>

static void withFileAlone(const QString& path, const std::function<void(tables::File&)>& work)
{
    std::optional<tables::Locks> alone;
    if (const QString table = tables::beside(path, ".DBF"); QFile::exists(table))
        alone.emplace(table, tables::Locks::exclusive);
    tables::Change change(path);
    const auto file = tables::File::open(path);
    work(*file);
    change.commit();
}

/// Room that was taken for a change that never came: zeros behind the end mark, and no rows.
static bool isSpareRoom(const tables::File& file, qint64 at, qint64 rowLength)
{
    return at + rowLength <= file.size() &&
           file.read(at, rowLength) == tables::endOfRows + QByteArray(rowLength - 1, '\0');
}

bool fixRowCount(const QString& table)
{
    bool isRewritten = false;
    withFileAlone(table, [&](tables::File& file) {
        const QByteArray head = file.read(0, 12);
        const qint64 stored = qFromLittleEndian<quint32>(head.data() + 4);
        const qint64 firstRow = qFromLittleEndian<quint16>(head.data() + 8);
        const qint64 rowLength = qFromLittleEndian<quint16>(head.data() + 10);
        if (rowLength == 0 || isSpareRoom(file, firstRow + stored * rowLength, rowLength))
            return;
        const quint32_le count(quint32(std::max<qint64>(file.size() - firstRow, 0) / rowLength));
        isRewritten = count != stored;
        if (isRewritten)
            file.write(4, &count, sizeof count);
    });
    return isRewritten;
}

constexpr quint16 memoBlockSize = 64;

/// Next free block, two zeros, size of a block.
static QByteArray rightMemoHead(const tables::File& file)
{
    const auto blockSize = qFromBigEndian<quint16>(file.read(6, 2).data());
    if (blockSize != memoBlockSize && blockSize != 0)
        throw ErrorForUser(QString("%1 ima blokove od %2 bajtova, a ne od 64.\nNista nije promenjeno.")
                               .arg(file.path(), QString::number(blockSize)));
    QByteArray head(8, '\0');
    qToBigEndian(quint32(file.size() / memoBlockSize + 1), head.data());
    qToBigEndian(memoBlockSize, head.data() + 6);
    return head;
}

bool isNextBlockRight(const QString& memos)
{
    bool isRight = false;
    withFileAlone(memos, [&](tables::File& file) { isRight = file.read(0, 8) == rightMemoHead(file); });
    return isRight;
}

void fixNextBlock(const QString& memos)
{
    withFileAlone(memos, [](tables::File& file) { file.write(0, rightMemoHead(file)); });
}

void detachMemos(const QString& table)
{
    withFileAlone(table, [](tables::File& file) { file.write(0, QByteArray("\x03")); });
}
