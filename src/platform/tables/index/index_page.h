// One page of an index tree.
#pragma once
#include <QtGlobal>
#include <vector>

namespace tables
{

struct TagInfo;

/// An entry whose key lies elsewhere. A key that is shorter than those of the tree stands before all that begin
/// with it, a longer one behind.
struct EntryView {
    const char* key;
    int length;
    quint32 row;
};

constexpr EntryView beforeAll{"", 0, 0};
extern const EntryView behindAll;

/// One page of an index tree, in memory with all its keys in full. In a leaf an entry is the key of a row; in an
/// inner page it is the highest entry of the child page below it.
///
/// In the file a page has 512 bytes. Numbers are little-endian, but for those of inner entries. Neighbours are the
/// pages beside it on the same level.
///
///     0             2                 4                8                 12                       512
///     | kind (2)    | entries (2)     | left (4)       | right (4)       | ...                      |
///     | 1 root      |                 | neighbour      | neighbour       |                          |
///     | 2 leaf      |                 |                |                 |                          |
///
/// An inner entry is a whole key, its row (4, big-endian) and the place of the child page (4, big-endian).
///
/// A leaf leaves out of each key what it shares with the one before it, and the pad bytes at its end. It keeps their
/// counts, packed into one number with the row. These numbers grow up, the texts of the keys grow down:
///
///     12 free bytes between them (2)
///     14 masks for row (4), shared (1), pad (1)
///     20 their widths in bits (1, 1, 1): the row has the lowest bits, then come shared and pad
///     23 bytes of such a number (1)
///     24 | number 1 | number 2 | number 3 | -->            <-- | text 3 | text 2 | text 1 | 512
///
/// The keys "AB  ", "ABC " and "AD  " lie there as "AB" (shared 0, pad 2), "C" (2, 1) and "D" (1, 2).
class Page
{
public:
    static constexpr int size = 512;
    static constexpr int headSize = 12;         ///< kind, count and neighbours
    static constexpr quint32 none = 0xFFFFFFFF; ///< a pointer to nowhere

    Page(const TagInfo& tag, quint32 place, bool isLeaf);

    const TagInfo& tag;  ///< whose tree it belongs to
    const quint32 place; ///< in the file
    quint32 left = none; ///< neighbours on the same level
    quint32 right = none;
    bool isLeaf;
    bool isRoot = false;
    enum Change { nothing, head, all } changed = nothing; ///< what differs from the file
    quint64 lastUse = 0;

    int count() const { return int(rows_.size()); }
    const char* key(int at) const { return keys_.data() + size_t(at) * keyLength_; }
    quint32 row(int at) const { return rows_[at]; }
    quint32 child(int at) const { return children_[at]; }
    const std::vector<quint32>& children() const { return children_; } ///< none in a leaf
    EntryView entry(int at) const { return {key(at), keyLength_, row(at)}; }

    /// Below 0 when the entry stands before the sought one, 0 when it is the same.
    int compare(int at, const EntryView&) const;
    /// The first entry that does not stand before the sought one; count() when all do.
    int find(const EntryView&) const;

    void insert(int at, const EntryView&, quint32 child = none);
    void remove(int at);
    void replace(int at, const EntryView&); ///< another highest entry for the same child
    void moveTail(int from, Page& to);      ///< the entries from there on, to an empty page

    /// A page may grow too large in memory; it has to be split before it is encoded.
    bool fits();
    void encode(uchar* to) const;
    void encodeHead(uchar* to) const; ///< only its first `headSize` bytes
    /// False when the bytes are no page of this tag's tree.
    bool decode(const uchar* from);

    qsizetype memory() const;
    void shrink(); ///< gives back spare memory, for a page that will hardly grow soon

private:
    int leafEntryBytes() const;
    int padBytes(int at) const;
    int sharedBytes(int at, int before, int used) const;
    int textBytes(int at, int before) const;
    void countText();
    void encodeLeaf(uchar* to) const;
    void encodeInner(uchar* to) const;
    bool decodeLeaf(const uchar* from, int count);
    bool decodeInner(const uchar* from, int count);
    bool isSorted() const;

    const int keyLength_;
    static constexpr int unknown = -1;
    int text_ = unknown; ///< bytes that the key texts of a leaf take in the file
    std::vector<char> keys_;
    std::vector<quint32> rows_;
    std::vector<quint32> children_;
};

} // namespace tables
