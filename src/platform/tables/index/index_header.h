// The head of an index tree.
#pragma once
#include "index.h"
#include "index_page.h"

namespace tables
{

/// The header of an index tree. The first one, at the start of the file, is that of the tree of tag names, and
/// speaks for the whole file too. Numbers are little-endian.
///
///       0 root page (4)
///       4 first page of the chain of free pages (4); only in the first header
///       8 number of changes (4)
///      12 length of a key (2)
///      14 0x60 for a tag, 0xE0 for the tree of names; 1 added when unique, 8 when it has a row condition (1)
///      15 always 1 (1)
///      24 1 when keys may hold negative numbers as text; our own, in a byte that the format leaves free (1)
///     502 1 when descending (2)
///     504 place in the pool and length of the row condition (2, 2)
///     508 place in the pool and length of the key expression (2, 2)
///     512 the pool: both texts, each closed by a zero byte that counts in its length
struct TreeHeader {
    static constexpr int size = 1024;
    static constexpr int headSize = 12; ///< what changes with the tree

    quint32 root = Page::none;
    quint32 firstFree = Page::none;
    quint32 changes = 0; ///< grows with every change, so that readers know when to look again
    TagInfo tag;

    void encode(uchar* to) const;
    void encodeHead(uchar* to) const; ///< only its first `headSize` bytes
    /// False when the bytes are no header. The tag's name and pad byte are not in there.
    bool decode(const uchar* from);
    bool isSound() const; ///< key and expression have a length that the format allows
};

} // namespace tables
