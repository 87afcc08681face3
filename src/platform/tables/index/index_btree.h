// One tree of an index.
#pragma once
#include "index_header.h"
#include <QVarLengthArray>

namespace tables
{

class PageStore;

/// Where an entry lies in memory. Good until the next use of the index.
struct Position {
    Page* page = nullptr; ///< null when there is no such entry
    int at = 0;
};

/// The pages of one tag as a tree. All entries lie in the leaves, from left to right; an inner page holds the
/// highest entry of each page below it:
///
///                      [ C7  F2 ]                        root
///                    /            \                      .
///             [ A9  C7 ]   <->   [ E1  F2 ]              inner pages
///             /       \          /        \              .
///       [A1 A9] <-> [B4 C7] <-> [D3 E1] <-> [F1 F2]      leaves
///
/// A page that grows too large is split, and an empty one is freed; all others may stay as they are.
class BTree
{
public:
    explicit BTree(PageStore&);

    TreeHeader header;
    quint32 headerPlace = Page::none;          ///< in the file; none when the tag is gone
    Page::Change headerChange = Page::nothing; ///< what differs from the file

    Position notBefore(const EntryView&);
    Position after(const EntryView&);
    Position before(const EntryView&);

    double fractionOf(const EntryView&);
    Position at(double fraction);

    void insert(const EntryView&);
    bool remove(const EntryView&);
    void clear(); ///< frees all pages; `fill` has to follow
    void fill(const std::vector<EntryView>& sorted);

private:
    using Path = QVarLengthArray<Position, 16>; ///< from the root down, in each page the entry that leads on

    Page& page(quint32 place);
    Path find(const EntryView&);
    Position beyond(const Page&, quint32 Page::*side, const EntryView&);
    bool standsOn(const EntryView&) const;
    Position stand(Position);

    std::vector<quint32> parts();
    double partsBefore(const EntryView&, const std::vector<quint32>& parts);

    void settle(Path&);
    bool settleLast(Path&);
    int split(Page&, int grownAt, Page& above, int at);
    Page& append(Page&);
    void link(quint32 left, quint32 right);
    Page& raiseRoot(Page&);
    void lowerRoot(Page&);
    quint32 fillLevel(const std::vector<EntryView>&, const std::vector<quint32>& children);

    PageStore& store_;
    Position here_;         ///< what was given out last: walks go on from there without a search
    quint64 hereSince_ = 0; ///< the generation of the pages in memory for which that holds
};

} // namespace tables
