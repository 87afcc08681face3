// Reads and writes the blocks of memos.
#include "memo_file.h"
#include <cstring>
#include <QtEndian>

namespace tables
{

namespace
{

constexpr int blockSizeOfNewFiles = 64;
constexpr qint64 textHeadSize = 8;
constexpr quint32 kindText = 1;

template <class Number> Number readNumber(const File& file, qint64 at)
{
    Number number;
    file.read(at, &number, sizeof number);
    return qFromBigEndian(number);
}

template <class Number> void writeNumber(File& file, qint64 at, Number number)
{
    number = qToBigEndian(number);
    file.write(at, &number, sizeof number);
}

} // namespace

MemoFile::MemoFile(std::shared_ptr<File> file)
    : file_(std::move(file))
    , blockSize_(readNumber<quint16>(*file_, 6))
{
    if (blockSize_ == 0)
        file_->throwDamaged(QStringLiteral("the blocks have no size"));
}

void MemoFile::create(const QString& path)
{
    const auto file = File::create(path);
    file->write(0, QByteArray(memoHeadSize, '\0'));
    writeNumber(*file, 0, quint32(memoHeadSize / blockSizeOfNewFiles));
    writeNumber(*file, 6, quint16(blockSizeOfNewFiles));
}

QByteArray MemoFile::read(quint32 block) const
{
    if (block == 0)
        return {};
    const qint64 at = qint64(block) * blockSize_;
    if (at < memoHeadSize)
        file_->throwDamaged(QStringLiteral("no text can begin at block %1").arg(block));
    return file_->read(at + textHeadSize, readNumber<quint32>(*file_, at + 4));
}

qint64 MemoFile::roomAt(quint32 block) const
{
    const qint64 at = qint64(block) * blockSize_;
    if (at < memoHeadSize || at + textHeadSize > file_->size())
        return 0;
    const qint64 taken = textHeadSize + readNumber<quint32>(*file_, at + 4);
    if (at + taken > file_->size())
        return 0;
    return (taken + blockSize_ - 1) / blockSize_ * blockSize_ - textHeadSize;
}

/// The first behind the file's end, where others may have left more than the header says.
quint32 MemoFile::takeBlocks(qint64 bytes)
{
    const auto blocks = [this](qint64 size) { return quint32((size + blockSize_ - 1) / blockSize_); };
    const quint32 block = blocks(file_->size());
    if (readNumber<quint32>(*file_, 0) > block) // texts are missing, and rows may still point to them
        file_->throwDamaged(QStringLiteral("the file ends before its next free block"));
    const quint32 next = block + blocks(bytes);
    writeNumber(*file_, 0, next);
    file_->write(qint64(next) * blockSize_ - 1, "", 1); // the last block is there in full
    return block;
}

quint32 MemoFile::write(quint32 oldBlock, const QByteArray& text)
{
    if (text.isEmpty())
        return 0;
    const quint32 block = text.size() <= roomAt(oldBlock) ? oldBlock : takeBlocks(textHeadSize + text.size());
    const qint64 at = qint64(block) * blockSize_;
    writeNumber(*file_, at, kindText);
    writeNumber(*file_, at + 4, quint32(text.size()));
    file_->write(at + textHeadSize, text);
    return block;
}

void MemoFile::removeAll()
{
    file_->truncate(memoHeadSize);
    writeNumber(*file_, 0, quint32((memoHeadSize + blockSize_ - 1) / blockSize_));
}

quint32 memoPointer(const char* field, int width)
{
    if (width != memoPointerWidth)
        return QByteArray(field, width).trimmed().toUInt();
    quint32 block;
    memcpy(&block, field, sizeof block);
    return qFromLittleEndian(block);
}

void setMemoPointer(char* field, int width, quint32 block)
{
    if (width != memoPointerWidth) {
        memcpy(field, (block ? QByteArray::number(block) : QByteArray()).rightJustified(width).constData(),
               size_t(width));
        return;
    }
    block = qToLittleEndian(block);
    memcpy(field, &block, sizeof block);
}

} // namespace tables
