// Fetches, frees and writes back the pages of an index.
#include "index_store.h"
#include <algorithm>
#include <QtEndian>

namespace tables
{

namespace
{

constexpr qsizetype memoryLimit = 64 << 20;

} // namespace

PageStore::PageStore(std::shared_ptr<File> file)
    : file_(std::move(file))
{
}

void PageStore::throwDamaged(quint32 place) const
{
    if (!file_)
        throw TableError(TableError::indexMismatch, {}, {});
    file_->throwDamaged(QStringLiteral("the index is damaged at byte %1").arg(place));
}

Page& PageStore::load(const TagInfo& tag, quint32 place)
{
    if (place % Page::size != 0)
        throwDamaged(place);
    uchar bytes[Page::size];
    file_->read(place, bytes, Page::size);
    auto page = std::make_unique<Page>(tag, place, true);
    if (!page->decode(bytes))
        throwDamaged(place);
    return keep(std::move(page));
}

Page& PageStore::create(const TagInfo& tag, bool isLeaf)
{
    Page& page = keep(std::make_unique<Page>(tag, takePlace(), isLeaf));
    setChanged(page);
    return page;
}

Page& PageStore::keep(std::unique_ptr<Page> page)
{
    const size_t at = page->place / Page::size;
    if (pages_.find(at)) // two trees, or a tree and the free pages, lay claim to it
        throwDamaged(page->place);
    ++loaded_;
    page->lastUse = ++uses_;
    return pages_.keep(at, std::move(page));
}

void PageStore::setChanged(Page& page, Page::Change change)
{
    if (page.changed == Page::nothing)
        changed_.push_back(page.place);
    page.changed = std::max(page.changed, change);
}

void PageStore::free(quint32 place)
{
    pages_.drop(place / Page::size);
    free_.insert(place);
    ++generation;
}

quint32 PageStore::takePlace()
{
    if (!free_.empty())
        return free_.extract(free_.begin()).value();
    if (firstFree != Page::none) {
        uchar bytes[Page::size];
        const bool isPage = firstFree % Page::size == 0 && file_->readUpTo(firstFree, bytes, Page::size) == Page::size;
        if (isPage && std::all_of(bytes + 4, std::end(bytes), [](uchar byte) { return byte == 0; }))
            return std::exchange(firstFree, qFromLittleEndian<quint32>(bytes));
        // Others may chain free pages in ways of their own. Such a chain is given up: a longer file does less
        // harm than a page that was in use.
        firstFree = Page::none;
    }
    return extendFile(Page::size);
}

quint32 PageStore::extendFile(int bytes)
{
    if (end_ == 0 && file_)
        end_ = (file_->size() + Page::size - 1) / Page::size * Page::size;
    const qint64 place = end_;
    end_ += bytes;
    if (end_ > Page::none)
        throw TableError(TableError::io, path(), QStringLiteral("the index file is full"));
    return quint32(place);
}

void PageStore::flush()
{
    mustBeWhole();
    chainFreePages();
    std::sort(changed_.begin(), changed_.end());
    for (const quint32 place : changed_) {
        Page* page = pages_.find(place / Page::size);
        if (!page || page->changed == Page::nothing)
            continue;
        uchar bytes[Page::size];
        if (page->changed == Page::all)
            page->encode(bytes);
        else
            page->encodeHead(bytes);
        file_->write(place, bytes, page->changed == Page::all ? Page::size : Page::headSize);
        page->changed = Page::nothing;
    }
    changed_.clear();
}

void PageStore::chainFreePages()
{
    for (const quint32 place : free_) {
        uchar bytes[Page::size] = {};
        qToLittleEndian(firstFree, bytes);
        file_->write(place, bytes, Page::size);
        firstFree = place;
    }
    free_.clear();
}

void PageStore::forget()
{
    pages_.clear();
    changed_.clear();
    free_.clear();
    end_ = 0;
    loaded_ = 0;
    isHalfChanged = false;
    ++generation;
}

/// Drops the pages that were not used for the longest time when they take too much memory.
void PageStore::dropOldest()
{
    loaded_ = 0;
    qsizetype memory = 0;
    std::vector<quint64> uses;
    for (size_t at = 0; at < pages_.end(); ++at)
        if (const Page* page = pages_.find(at)) {
            memory += page->memory();
            uses.push_back(page->lastUse);
        }
    if (memory <= memoryLimit)
        return;

    flush();
    const auto middle = uses.begin() + uses.size() / 2;
    std::nth_element(uses.begin(), middle, uses.end());
    for (size_t at = 0; at < pages_.end(); ++at)
        if (const Page* page = pages_.find(at); page && page->lastUse < *middle)
            pages_.drop(at);
    ++generation;
}

} // namespace tables
