// The index file of a table, and its tags.
#pragma once
#include "platform/tables/journal/file.h"
#include <algorithm>
#include <concepts>
#include <memory>
#include <QByteArrayView>
#include <vector>

namespace tables
{

using RowNumber = quint32;                       ///< rows are counted from 1; 0 is no row
constexpr RowNumber behindAllRows = 0xFFFF'FFFE; ///< with a key: the place behind all rows that have it

/// The bytes of a key. Nearly all of them fit into the object itself: a walk over many rows asks for no memory.
class Key
{
public:
    Key() = default;
    Key(const char* bytes, qsizetype length)
        : length_(length)
    {
        if (length <= longestShort)
            std::copy_n(bytes, length, short_.bytes);
        else
            long_ = QByteArray(bytes, length);
    }
    template <std::convertible_to<QByteArrayView> Bytes>
    Key(const Bytes& bytes)
        : Key(QByteArrayView(bytes).data(), QByteArrayView(bytes).size())
    {
    }
    operator QByteArrayView() const { return {length_ <= longestShort ? short_.bytes : long_.constData(), length_}; }
    QByteArray toByteArray() const { return QByteArrayView(*this).toByteArray(); }
    friend bool operator==(const Key& a, const Key& b) { return QByteArrayView(a) == QByteArrayView(b); }

private:
    static constexpr qsizetype longestShort = 48;
    struct {
        char bytes[longestShort];
    } short_ = {};
    QByteArray long_;
    qsizetype length_ = 0;
};

/// One entry of a tag: the key of a row.
struct Entry {
    Key key;
    RowNumber row = 0;
    explicit operator bool() const { return row != 0; }
};

/// What a tag's header says of it.
struct TagInfo {
    QByteArray name;         ///< up to ten characters, in capitals
    QByteArray expression;   ///< the key, as text: OK+STR(GODINA,4)
    QByteArray condition;    ///< only rows that meet it are in the tag; mostly empty
    int keyLength = 0;       ///< up to 240
    bool descending = false; ///< stored ascending, walked backwards by whoever uses the tag
    bool unique = false;
    char pad = ' ';            ///< fills the end of short keys: a blank in text keys, a zero byte in others
    bool hasNegatives = false; ///< a key may hold a negative number as text: see signed_keys.h
};

class BTree;
class Index;
class PageStore;

/// One tag: a tree of keys. Keys are compared by byte value, equal keys by row number.
/// Nobody keeps a place inside the tree: who walks it hands in the entry he stands on, so a
/// walk goes on correctly whatever was inserted or removed since.
class Tree
{
public:
    ~Tree();
    const TagInfo& info() const;

    /// The file does not say what kind of keys it holds, and takes them for text. Who knows better, from the
    /// fields of the key expression, says so before the first use of a tag that was opened.
    void setPad(char);
    bool hasNegatives() const;
    void setHasNegatives();

    /// The first entry with (key, row) not less than the asked one; no entry (row 0) behind the last.
    /// The key may be shorter than the tag's keys: it then stands before all that begin with it.
    Entry notBefore(QByteArrayView key, RowNumber row = 0) const;
    Entry after(const Entry&) const;
    Entry before(const Entry&) const;
    Entry first() const;
    Entry last() const;

    /// About where an entry stands, 0 to 1, and an entry that stands about there. For scroll bars over
    /// a million rows, so only the upper pages are looked at.
    double fractionOf(const Entry&) const;
    Entry at(double fraction) const;

    void insert(const Entry&);
    bool remove(const Entry&); ///< false when it was not there

private:
    friend class Index;
    Tree(const Index&, PageStore&);
    BTree& pages() const;

    const Index& index_;
    const std::unique_ptr<BTree> pages_;
};

/// A compound index file: several tags in one file. Lives as long as its table is open in this process.
///
/// Changes are made in memory. Before the change that they belong to is committed (see change.h), `flush` writes
/// them to the file, each page once; when it is taken back, `forget` drops them.
class Index
{
public:
    static std::unique_ptr<Index> open(std::shared_ptr<File>);
    /// Without a file it lies in memory, is never flushed or forgotten, and its tags may have long names.
    static std::unique_ptr<Index> create(std::shared_ptr<File>);
    ~Index();

    /// In the order of their names.
    const std::vector<std::unique_ptr<Tree>>& tags() const;
    Tree* tag(const QByteArray& name) const; ///< whatever the case; null when there is none

    /// Makes a tag from all its entries, which come in any order. An old tag of that name goes.
    Tree& build(const TagInfo&, std::vector<Entry> entries);
    void drop(const QByteArray& name);

    void flush();

    /// Others have changed the file, or a change was taken back: nothing kept in memory may be trusted.
    /// Trees stay valid; one whose tag is gone throws `noSuchTag`.
    void forget();

private:
    friend class Tree;
    explicit Index(std::shared_ptr<File>);
    void prepare() const;
    void readTags() const;
    Tree& addTag(const QByteArray& name) const;
    void removeTag(const Tree&) const;

    const std::unique_ptr<PageStore> store_;
    const std::unique_ptr<BTree> names_; ///< the tree of tag names
    mutable std::vector<std::unique_ptr<Tree>> tags_;
    mutable std::vector<std::unique_ptr<Tree>> gone_; ///< somebody may still hold them
    mutable bool isStale_ = false;                    ///< the file has to be looked at again
};

} // namespace tables
