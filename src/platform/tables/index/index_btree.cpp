// Searches, walks and changes a tree of keys.
#include "index_btree.h"
#include "index_store.h"
#include <algorithm>

namespace tables
{

namespace
{

/// No sound tree is as high: only pointers that lead in circles are.
constexpr int greatestHeight = 64;

} // namespace

BTree::BTree(PageStore& store)
    : store_(store)
{
}

Page& BTree::page(quint32 place)
{
    return store_.page(header.tag, place);
}

// --- search and walk ---

BTree::Path BTree::find(const EntryView& sought)
{
    Path path;
    for (quint32 place = header.root; path.size() < greatestHeight; place = path.back().page->child(path.back().at)) {
        Page& page = this->page(place);
        const int at = page.find(sought);
        path.append({&page, page.isLeaf ? at : std::min(at, page.count() - 1)});
        if (page.isLeaf)
            return path;
    }
    store_.throwDamaged(header.root);
}

Position BTree::notBefore(const EntryView& sought)
{
    const Position found = find(sought).back();
    return stand(found.at < found.page->count() ? found : beyond(*found.page, &Page::right, sought));
}

Position BTree::after(const EntryView& entry)
{
    const EntryView next{entry.key, entry.length, entry.row + 1};
    if (!standsOn(entry))
        return notBefore(next);
    if (here_.at + 1 < here_.page->count())
        return stand({here_.page, here_.at + 1});
    return stand(beyond(*here_.page, &Page::right, next));
}

Position BTree::before(const EntryView& entry)
{
    const Position from = standsOn(entry) ? here_ : find(entry).back();
    return stand(from.at > 0 ? Position{from.page, from.at - 1} : beyond(*from.page, &Page::left, entry));
}

bool BTree::standsOn(const EntryView& entry) const
{
    return here_.page && hereSince_ == store_.generation && here_.at < here_.page->count() &&
           here_.page->compare(here_.at, entry) == 0;
}

Position BTree::stand(Position position)
{
    here_ = position;
    hereSince_ = store_.generation;
    return position;
}

/// The nearest entry on the leaves to one side. In a damaged file they may lead in circles: so it has to lie on the
/// same side of the sought entry.
Position BTree::beyond(const Page& from, quint32 Page::*side, const EntryView& sought)
{
    const bool toTheRight = side == &Page::right;
    const Page* last = &from;
    for (int emptyPages = 0; last->*side != Page::none; ++emptyPages) {
        Page& next = page(last->*side);
        const Position found{&next, toTheRight ? 0 : next.count() - 1};
        if (next.count() > 0 && next.isLeaf && toTheRight == (next.compare(found.at, sought) >= 0))
            return found;
        if (next.count() > 0 || emptyPages > 1000)
            store_.throwDamaged(next.place);
        last = &next;
    }
    return {};
}

// --- fractions ---

/// The tree in about a hundred parts or more, from left to right: the pages of the highest level that has so many,
/// or the leaves. They are taken for equally large.
std::vector<quint32> BTree::parts()
{
    std::vector<quint32> pages{header.root};
    for (int height = 0; pages.size() < 100 && height < greatestHeight; ++height) {
        std::vector<quint32> below;
        for (const quint32 place : pages) {
            const auto& children = page(place).children();
            below.insert(below.end(), children.begin(), children.end());
        }
        if (below.empty())
            break;
        pages.swap(below);
    }
    return pages;
}

double BTree::partsBefore(const EntryView& sought, const std::vector<quint32>& parts)
{
    const Path path = find(sought);
    double inside = 0;
    for (auto step = path.rbegin(); step != path.rend(); ++step) {
        inside = (step->at + inside) / std::max(1, step->page->count());
        const auto part = std::find(parts.begin(), parts.end(), step->page->place);
        if (part != parts.end())
            return double(part - parts.begin()) + inside;
    }
    return 0;
}

double BTree::fractionOf(const EntryView& entry)
{
    const auto parts = this->parts();
    const Position last = before(behindAll);
    const double all = last.page ? partsBefore(last.page->entry(last.at), parts) : 0;
    return all > 0 ? std::min(1.0, partsBefore(entry, parts) / all) : 0;
}

Position BTree::at(double fraction)
{
    const auto parts = this->parts();
    const Position last = before(behindAll);
    if (!last.page)
        return {};
    double inside = std::clamp(fraction, 0.0, 1.0) * partsBefore(last.page->entry(last.at), parts);
    /// Which of so many equal pieces; what is left of `inside` tells where in that piece.
    const auto piece = [&inside](int count) {
        const int at = std::min(int(inside + 1e-9), count - 1);
        inside -= at;
        return at;
    };
    quint32 place = parts[piece(int(parts.size()))];
    for (int height = 0; height < greatestHeight; ++height) {
        Page& page = this->page(place);
        if (page.count() == 0)
            return {};
        inside *= page.count();
        const int at = piece(page.count());
        if (page.isLeaf)
            return stand({&page, at});
        place = page.child(at);
    }
    store_.throwDamaged(header.root);
}

// --- changes ---

void BTree::insert(const EntryView& entry)
{
    Path path = find(entry);
    const auto [leaf, at] = path.back();
    if (at < leaf->count() && leaf->compare(at, entry) == 0)
        return;
    leaf->insert(at, entry);
    settle(path);
}

bool BTree::remove(const EntryView& entry)
{
    Path path = find(entry);
    const auto [leaf, at] = path.back();
    if (at == leaf->count() || leaf->compare(at, entry) != 0)
        return false;
    leaf->remove(at);
    settle(path);
    return true;
}

/// The page at the end of the path has changed: makes it and those above it right again.
void BTree::settle(Path& path)
{
    store_.isHalfChanged = true;
    while (settleLast(path)) {
    }
    headerChange = std::max(headerChange, Page::head);
    store_.isHalfChanged = false;
}

/// Takes the last page off the path. False when those above it are right.
bool BTree::settleLast(Path& path)
{
    const auto [page, at] = path.back();
    store_.setChanged(*page);
    const bool fits = page->fits();
    if (path.size() == 1) {
        if (fits) {
            lowerRoot(*page);
            return false;
        }
        path.insert(path.begin(), {&raiseRoot(*page), 0});
    }
    path.pop_back();
    auto& [above, child] = path.back();
    if (page->count() == 0) {
        above->remove(child);
        link(page->left, page->right);
        store_.free(page->place);
        return true;
    }
    if (fits && above->compare(child, page->entry(page->count() - 1)) == 0)
        return false;
    child += split(*page, at, *above, child);
    return true;
}

/// Splits the page until all its parts fit, and tells the page above their highest entries. Gives the number of new
/// parts. A page that grew at its end leaves the new entry to the next one: rows often come in the order of their
/// keys, and pages are then filled up.
int BTree::split(Page& page, int grownAt, Page& above, int at)
{
    int parts = 0;
    while (!page.fits()) {
        const int from = grownAt == page.count() - 1 ? grownAt : page.count() / 2;
        Page& next = append(page);
        page.moveTail(from, next);
        above.insert(at + 1, next.entry(next.count() - 1), next.place);
        parts += 1 + split(next, -1, above, at + 1);
    }
    above.replace(at, page.entry(page.count() - 1));
    return parts;
}

/// An empty page at the right of this one.
Page& BTree::append(Page& page)
{
    Page& next = store_.create(header.tag, page.isLeaf);
    link(next.place, page.right);
    link(page.place, next.place);
    return next;
}

/// Makes two pages neighbours. One of them may be none.
void BTree::link(quint32 left, quint32 right)
{
    if (left != Page::none) {
        Page& page = this->page(left);
        page.right = right;
        store_.setHeadChanged(page);
    }
    if (right != Page::none) {
        Page& page = this->page(right);
        page.left = left;
        store_.setHeadChanged(page);
    }
}

/// Puts a new root above the old one.
Page& BTree::raiseRoot(Page& old)
{
    Page& root = store_.create(header.tag, false);
    root.isRoot = true;
    old.isRoot = false;
    root.insert(0, old.entry(old.count() - 1), old.place);
    header.root = root.place;
    return root;
}

/// A root with a single page below it gives way to that page.
void BTree::lowerRoot(Page& root)
{
    if (root.isLeaf || root.count() > 1)
        return;
    if (root.count() == 0) {
        root.isLeaf = true;
        return;
    }
    Page& below = page(root.child(0));
    below.isRoot = true;
    store_.setHeadChanged(below);
    header.root = below.place;
    store_.free(root.place);
    lowerRoot(below);
}

void BTree::clear()
{
    std::vector<quint32> all{header.root};
    try {
        for (size_t i = 0; i < all.size(); ++i) {
            const auto& children = page(all[i]).children();
            all.insert(all.end(), children.begin(), children.end());
            if (all.size() > Page::none / Page::size)
                store_.throwDamaged(all[i]);
        }
    } catch (const TableError&) {
        return; // a damaged tree keeps its pages: some of them may belong to others
    }
    for (const quint32 place : all)
        store_.free(place);
}

void BTree::fill(const std::vector<EntryView>& sorted)
{
    store_.isHalfChanged = true;
    header.root = fillLevel(sorted, {});
    headerChange = Page::all;
    store_.isHalfChanged = false;
}

/// Puts pages over the entries, and a level above them, up to the root.
quint32 BTree::fillLevel(const std::vector<EntryView>& entries, const std::vector<quint32>& children)
{
    const bool isLeaf = children.empty();
    std::vector<Page*> pages{&store_.create(header.tag, isLeaf)};
    for (size_t i = 0; i < entries.size(); ++i) {
        Page* page = pages.back();
        const quint32 child = isLeaf ? Page::none : children[i];
        page->insert(page->count(), entries[i], child);
        if (page->fits())
            continue;
        page->remove(page->count() - 1);
        page->shrink();
        pages.push_back(&append(*page));
        pages.back()->insert(0, entries[i], child);
    }
    if (pages.size() == 1) {
        pages[0]->isRoot = true;
        return pages[0]->place;
    }
    std::vector<EntryView> highest;
    std::vector<quint32> places;
    for (const Page* page : pages) {
        highest.push_back(page->entry(page->count() - 1));
        places.push_back(page->place);
    }
    return fillLevel(highest, places);
}

} // namespace tables
