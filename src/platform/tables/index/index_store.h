// The pages of an index in memory.
#pragma once
#include "index_page.h"
#include "platform/tables/journal/file.h"
#include "platform/tables/journal/pieces.h"
#include <set>

namespace tables
{

/// The pages of an index file that are kept in memory, of all its trees. Changed ones go to the file with
/// flush(), each of them once, however often it was changed.
///
/// Free pages are chained through their first four bytes; the rest of them is zero.
class PageStore
{
public:
    explicit PageStore(std::shared_ptr<File>); ///< without a file all pages stay in memory

    /// Before every use of the index. After an error in the midst of a change it throws until `forget`.
    void prepare()
    {
        mustBeWhole();
        if (loaded_ >= loadsBetweenTrims && file_)
            dropOldest();
    }

    /// Stays where it is in memory until the next call of prepare or forget. Throws `damaged`.
    Page& page(const TagInfo& tag, quint32 place)
    {
        const size_t at = place / Page::size;
        if (Page* page = pages_.find(at); page && &page->tag == &tag && place % Page::size == 0) {
            page->lastUse = ++uses_;
            return *page;
        }
        return load(tag, place);
    }
    Page& create(const TagInfo& tag, bool isLeaf);
    void free(quint32 place);
    void setChanged(Page& page) { setChanged(page, Page::all); }
    void setHeadChanged(Page& page) { setChanged(page, Page::head); }

    quint32 extendFile(int bytes); ///< gives the place of the new bytes
    void flush();
    void forget();

    File& file() const { return *file_; }
    QString path() const { return file_ ? file_->path() : QString(); }
    [[noreturn]] void throwDamaged(quint32 place) const;

    quint32 firstFree = Page::none; ///< of the chain in the file
    quint64 generation = 0;         ///< grows whenever pages leave the memory
    bool isHalfChanged = false;     ///< pages do not yet fit together

private:
    static constexpr int loadsBetweenTrims = 1000;

    void mustBeWhole() const
    {
        if (isHalfChanged)
            throwDamaged(0);
    }
    Page& load(const TagInfo& tag, quint32 place);
    Page& keep(std::unique_ptr<Page>);
    void setChanged(Page&, Page::Change);
    quint32 takePlace();
    void chainFreePages();
    void dropOldest();

    std::shared_ptr<File> file_;
    Pieces<Page> pages_; ///< by place
    std::vector<quint32> changed_;
    std::set<quint32> free_; ///< not yet chained
    qint64 end_ = 0;         ///< of the file with all that is to come; 0 when not yet asked for
    quint64 uses_ = 0;
    int loaded_ = 0;
};

} // namespace tables
