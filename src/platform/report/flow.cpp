// Breaks pages, and repeats their heads.
#include "flow.h"
#include "layout.h"

namespace report
{

Flow::Flow(const Layout& layout, std::function<std::pair<Strip, Strip>()> headAndFoot)
    : layout_(layout)
    , headAndFoot_(std::move(headAndFoot))
    , height_(fromMillimetres(layout.paper.height()))
    , document_(layout.sheet.isEmpty() ? layout.paper : layout.sheet, layout.name)
{
    if (!layout.sheet.isEmpty())
        pagesOnSheet_ = std::max(1, int(layout.sheet.height() / layout.paper.height() + 0.01));
}

void Flow::add(Strip strip, Tie tie)
{
    if (strip.empty())
        return;
    if (isHeldComplete_ && tie != withPrevious)
        flush();
    append(held_, std::move(strip));
    isHeldComplete_ |= tie != withNext;
}

void Flow::addCaptions(const Strip& captions)
{
    add(captions, withNext);
    opened_ = captions;
}

void Flow::flush()
{
    if (!held_.empty())
        put(std::exchange(held_, {}));
    isHeldComplete_ = false;
    if (!opened_.empty())
        repeated_ = std::exchange(opened_, {});
}

/// Keeps the strip together when a page can hold it.
void Flow::put(const Strip& strip)
{
    if (place_.page < 0)
        nextPage();
    const Page page = pages_[size_t(place_.page)];
    const int height = heightOf(strip);
    if (place_.y + height > page.bottom && !place_.isFresh && height <= page.bottom - page.top)
        nextPage();
    for (const auto& slice : strip) {
        if (place_.y + slice.height > pages_[size_t(place_.page)].bottom && !place_.isFresh)
            nextPage();
        stamp(place_.page, slice, x_, place_.y);
        place_.y += slice.height;
        place_.isFresh = false;
    }
}

void Flow::newPage()
{
    flush();
    if (place_.page >= 0 && !place_.isFresh)
        nextPage();
}

/// The page may be there already: then the block on the left has made it.
void Flow::nextPage()
{
    ++place_.page;
    if (place_.page == int(pages_.size())) {
        if (place_.page % pagesOnSheet_ == 0)
            document_.addPage();
        const auto [head, foot] = headAndFoot_();
        const int bottom = height_ - layout_.bottom - heightOf(foot);
        pages_.push_back({layout_.top + heightOf(head), bottom});
        int y = layout_.top;
        for (const auto& slice : head) {
            stamp(place_.page, slice, 0, y);
            y += slice.height;
        }
        y = bottom;
        for (const auto& slice : foot) {
            stamp(place_.page, slice, 0, y);
            y += slice.height;
        }
    }
    place_.y = pages_[size_t(place_.page)].top;
    place_.isFresh = true;
    for (const auto& slice : repeated_) {
        stamp(place_.page, slice, x_, place_.y);
        place_.y += slice.height;
    }
}

void Flow::stamp(int page, const Slice& slice, int x, int y)
{
    for (const auto& mark : slice.marks) {
        if (mark.letters.contains(pagesMark))
            late_.push_back({page, mark, x, y});
        else
            draw(page, mark, x, y);
    }
}

void Flow::draw(int page, const Mark& mark, int x, int y)
{
    const int sheetHeight = fromMillimetres(document_.pageSize().height());
    document_.draw(page / pagesOnSheet_, mark,
                   {layout_.left + x, y + page % pagesOnSheet_ * (sheetHeight / pagesOnSheet_)});
}

void Flow::left()
{
    // What is held is a heading. It goes to the next page when the captions and a row below it have no room here.
    constexpr int captionsAndRow = 12;
    const bool isHeading = !held_.empty() && !isHeldComplete_ && place_.page >= 0 && !place_.isFresh;
    if (isHeading && place_.y + heightOf(held_) + fromMillimetres(captionsAndRow) > pages_[size_t(place_.page)].bottom)
        nextPage();
    full();
    if (place_.page < 0)
        nextPage();
    start_ = deepest_ = place_;
}

void Flow::right(int width)
{
    flush();
    deepest_ = std::max(deepest_, place_);
    place_ = start_;
    x_ = fromMillimetres(layout_.paper.width()) - layout_.left - layout_.right - width;
}

void Flow::full()
{
    flush();
    place_ = std::max(deepest_, place_);
    x_ = 0;
}

Document Flow::finish()
{
    flush();
    if (pages_.empty())
        nextPage();
    for (auto& [page, mark, x, y] : late_) {
        mark.letters.replace(pagesMark, QString::number(pages_.size()));
        draw(page, mark, x, y);
    }
    return std::move(document_);
}

} // namespace report
