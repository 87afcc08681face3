// Opens, builds and keeps the trees of an index file.
#include "index.h"
#include "index_btree.h"
#include "index_store.h"
#include <algorithm>
#include <cstring>

namespace tables
{

namespace
{

constexpr int nameLength = 10;
constexpr int nameLengthInMemory = 100;

EntryView viewOf(QByteArrayView key, RowNumber row)
{
    return {key.isNull() ? "" : key.data(), int(key.size()), row}; // memcmp takes no null pointer
}

EntryView viewOf(const Entry& entry)
{
    return viewOf(entry.key, entry.row);
}

Entry entryAt(const Position& position)
{
    if (!position.page)
        return {};
    const EntryView entry = position.page->entry(position.at);
    return {{entry.key, entry.length}, entry.row};
}

/// The same entry with a key as long as those of the tag.
Entry fullEntry(const Entry& entry, const TagInfo& tag)
{
    const QByteArrayView key = entry.key;
    return key.size() == tag.keyLength
               ? entry
               : Entry{key.toByteArray().leftJustified(tag.keyLength, tag.pad, true), entry.row};
}

QByteArray tagName(const QByteArray& anyCase, const BTree& names)
{
    return anyCase.left(names.header.tag.keyLength).toUpper();
}

TreeHeader readHeader(const PageStore& store, quint32 place)
{
    if (place % Page::size != 0)
        store.throwDamaged(place);
    uchar bytes[TreeHeader::size];
    store.file().read(place, bytes, TreeHeader::size);
    TreeHeader header;
    if (!header.decode(bytes))
        store.throwDamaged(place);
    return header;
}

/// False when there is nothing new to write.
bool writeHeader(const PageStore& store, BTree& tree)
{
    if (tree.headerChange == Page::nothing)
        return false;
    ++tree.header.changes;
    uchar bytes[TreeHeader::size];
    const bool isWhole = tree.headerChange == Page::all;
    isWhole ? tree.header.encode(bytes) : tree.header.encodeHead(bytes);
    store.file().write(tree.headerPlace, bytes, isWhole ? TreeHeader::size : TreeHeader::headSize);
    tree.headerChange = Page::nothing;
    return true;
}

} // namespace

// --- Tree ---

Tree::Tree(const Index& index, PageStore& store)
    : index_(index)
    , pages_(std::make_unique<BTree>(store))
{
}

Tree::~Tree() = default;

BTree& Tree::pages() const
{
    index_.prepare();
    if (pages_->headerPlace == Page::none)
        throw TableError(TableError::noSuchTag, index_.store_->path(), QString::fromLatin1(info().name));
    return *pages_;
}

const TagInfo& Tree::info() const
{
    return pages_->header.tag;
}

void Tree::setPad(char pad)
{
    pages_->header.tag.pad = pad;
}

bool Tree::hasNegatives() const
{
    return (index_.isStale_ ? pages() : *pages_).header.tag.hasNegatives; // asked at every step
}

void Tree::setHasNegatives()
{
    if (!std::exchange(pages().header.tag.hasNegatives, true))
        pages_->headerChange = Page::all;
}

Entry Tree::notBefore(QByteArrayView key, RowNumber row) const
{
    return entryAt(pages().notBefore(viewOf(key, row)));
}

Entry Tree::after(const Entry& entry) const
{
    return entryAt(pages().after(viewOf(entry)));
}

Entry Tree::before(const Entry& entry) const
{
    return entryAt(pages().before(viewOf(entry)));
}

Entry Tree::first() const
{
    return entryAt(pages().notBefore(beforeAll));
}

Entry Tree::last() const
{
    return entryAt(pages().before(behindAll));
}

double Tree::fractionOf(const Entry& entry) const
{
    return pages().fractionOf(viewOf(entry));
}

Entry Tree::at(double fraction) const
{
    return entryAt(pages().at(fraction));
}

void Tree::insert(const Entry& entry)
{
    BTree& pages = this->pages();
    pages.insert(viewOf(fullEntry(entry, info())));
}

bool Tree::remove(const Entry& entry)
{
    BTree& pages = this->pages();
    return pages.remove(viewOf(fullEntry(entry, info())));
}

// --- Index ---

Index::Index(std::shared_ptr<File> file)
    : store_(std::make_unique<PageStore>(std::move(file)))
    , names_(std::make_unique<BTree>(*store_))
{
}

Index::~Index() = default;

std::unique_ptr<Index> Index::open(std::shared_ptr<File> file)
{
    std::unique_ptr<Index> index(new Index(std::move(file)));
    index->readTags();
    return index;
}

std::unique_ptr<Index> Index::create(std::shared_ptr<File> file)
{
    const int length = file ? nameLength : nameLengthInMemory;
    std::unique_ptr<Index> index(new Index(std::move(file)));
    BTree& names = *index->names_;
    names.headerPlace = index->store_->extendFile(TreeHeader::size);
    names.header.tag.keyLength = length;
    names.fill({});
    return index;
}

const std::vector<std::unique_ptr<Tree>>& Index::tags() const
{
    prepare();
    return tags_;
}

Tree* Index::tag(const QByteArray& name) const
{
    const QByteArray sought = tagName(name, *names_);
    for (const auto& tag : tags())
        if (tag->info().name == sought)
            return tag.get();
    return nullptr;
}

void Index::forget()
{
    store_->forget();
    isStale_ = true;
}

void Index::prepare() const
{
    if (isStale_)
        readTags();
    store_->prepare();
}

void Index::readTags() const
{
    // Only a reading that comes to its end counts.
    isStale_ = true;
    names_->header = readHeader(*store_, 0);
    if (names_->header.tag.keyLength != nameLength)
        store_->throwDamaged(0);
    std::vector<std::pair<quint32, TreeHeader>> found;
    for (Entry name = entryAt(names_->notBefore(beforeAll)); name; name = entryAt(names_->after(viewOf(name)))) {
        found.emplace_back(name.row, readHeader(*store_, name.row));
        found.back().second.tag.name = name.key.toByteArray().trimmed();
    }
    isStale_ = false;

    names_->headerPlace = 0;
    names_->headerChange = Page::nothing;
    store_->firstFree = names_->header.firstFree;
    while (!tags_.empty())
        removeTag(*tags_.back());
    for (const auto& [place, header] : found) {
        BTree& pages = *addTag(header.tag.name).pages_;
        const char pad = pages.header.tag.pad;
        pages.header = header;
        pages.header.tag.pad = pad;
        pages.headerChange = Page::nothing;
        pages.headerPlace = place;
    }
}

Tree& Index::addTag(const QByteArray& name) const
{
    std::unique_ptr<Tree> tree;
    const auto old = std::find_if(gone_.begin(), gone_.end(), [&](auto& gone) { return gone->info().name == name; });
    if (old != gone_.end()) {
        tree = std::move(*old);
        gone_.erase(old);
    } else {
        tree.reset(new Tree(*this, *store_));
    }
    const auto next = std::find_if(tags_.begin(), tags_.end(), [&](auto& tag) { return tag->info().name > name; });
    return **tags_.insert(next, std::move(tree));
}

void Index::removeTag(const Tree& tree) const
{
    const auto place = std::find_if(tags_.begin(), tags_.end(), [&](auto& tag) { return tag.get() == &tree; });
    tree.pages_->headerPlace = Page::none;
    gone_.push_back(std::move(*place));
    tags_.erase(place);
}

Tree& Index::build(const TagInfo& info, std::vector<Entry> entries)
{
    TreeHeader header;
    header.tag = info;
    header.tag.name = tagName(info.name, *names_);
    if (!header.isSound())
        throw TableError(TableError::badExpression, store_->path(), QString::fromLatin1(info.expression));

    Tree* tree = tag(info.name);
    if (tree) {
        tree->pages_->clear();
        header.changes = tree->pages_->header.changes;
    } else {
        tree = &addTag(header.tag.name);
        tree->pages_->headerPlace = store_->extendFile(TreeHeader::size);
        names_->insert(viewOf(fullEntry({header.tag.name, tree->pages_->headerPlace}, names_->header.tag)));
    }
    tree->pages_->header = header;

    std::vector<EntryView> sorted;
    sorted.reserve(entries.size());
    for (Entry& entry : entries) {
        entry = fullEntry(entry, header.tag);
        sorted.push_back(viewOf(entry));
    }
    const auto compare = [](const EntryView& a, const EntryView& b) {
        const int order = memcmp(a.key, b.key, a.length);
        return order ? order < 0 : a.row < b.row;
    };
    std::sort(sorted.begin(), sorted.end(), compare);
    tree->pages_->fill(sorted);
    return *tree;
}

void Index::drop(const QByteArray& name)
{
    Tree* tree = tag(name);
    if (!tree)
        return;
    const quint32 place = tree->pages_->headerPlace;
    tree->pages_->clear();
    names_->remove(viewOf(fullEntry({tree->info().name, place}, names_->header.tag)));
    for (int page = 0; page < TreeHeader::size; page += Page::size)
        store_->free(place + page);
    removeTag(*tree);
}

void Index::flush()
{
    if (isStale_)
        return;
    store_->flush();
    bool isChanged = names_->headerChange != Page::nothing;
    for (const auto& tag : tags_)
        isChanged |= writeHeader(*store_, *tag->pages_);
    if (!isChanged)
        return;
    names_->headerChange = std::max(names_->headerChange, Page::head);
    names_->header.firstFree = store_->firstFree;
    writeHeader(*store_, *names_);
}

} // namespace tables
