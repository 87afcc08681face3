// The memo file of a table.
#pragma once
#include "platform/tables/journal/file.h"

namespace tables
{

constexpr qint64 memoHeadSize = 512;

/// The long texts of a table (FPT). The file is a row of blocks; a row of the table holds the number of the block
/// in which its text begins, 0 when it is empty. All numbers are big-endian.
///
///     | next free block (4) | - (2) | size of a block (2) | - ... 512 | kind (4) | length (4) | text ... | ... |
class MemoFile
{
public:
    explicit MemoFile(std::shared_ptr<File>); ///< throws `damaged` when it is none
    static void create(const QString& path);

    /// Throws `damaged` when no text can begin at that block.
    QByteArray read(quint32 block) const;
    /// Gives the block where the text now begins: the old one (0: none) if it fits there.
    quint32 write(quint32 oldBlock, const QByteArray& text);
    void removeAll();
    File& file() const { return *file_; }

private:
    qint64 roomAt(quint32 block) const; ///< bytes that the text there may take; 0 when none begins there
    quint32 takeBlocks(qint64 bytes);

    std::shared_ptr<File> file_;
    int blockSize_;
};

/// How a row names the block of its memo: with a number of four bytes, or in older tables with ten digits.
constexpr int memoPointerWidth = 4;
quint32 memoPointer(const char* field, int width);
void setMemoPointer(char* field, int width, quint32 block);

} // namespace tables
