// How a report flows over its pages.
#pragma once
#include "strip.h"
#include <functional>

namespace report
{

struct Layout;

/// Puts strips below each other on pages, and begins a new page when one is full.
class Flow
{
public:
    /// `headAndFoot` gives what stands at the top and at the bottom of a new page.
    Flow(const Layout&, std::function<std::pair<Strip, Strip>()> headAndFoot);

    enum Tie {
        alone,
        withNext,    ///< never the last thing on a page: headings
        withPrevious ///< never the first thing on a page: totals
    };
    void add(Strip, Tie = alone);
    /// Captions stand on top of each page that follows, until others take their place.
    void addCaptions(const Strip&);
    void repeatCaptions(Strip captions) { repeated_ = std::move(captions); }
    const Strip& repeatedCaptions() const { return repeated_; }

    void newPage();
    void flush(); ///< to the page with what was held back for a total

    /// Two blocks beside each other: what follows `left` stands in so much width on the left, what follows `right`
    /// begins again at the same height on the right, what follows `full` stands below both.
    void left();
    void right(int width);
    void full();

    int page() const { return place_.page + 1; } ///< counts from 1
    Document finish();

private:
    struct Place {
        int page = -1;
        int y = 0;
        bool isFresh = true; ///< nothing but captions above it
        auto operator<=>(const Place&) const = default;
    };
    struct Page {
        int top, bottom; ///< of the room between head and foot
    };
    void put(const Strip&);
    void nextPage();
    void stamp(int page, const Slice&, int x, int y);
    void draw(int page, const Mark&, int x, int y);

    const Layout& layout_;
    std::function<std::pair<Strip, Strip>()> headAndFoot_;
    int height_; ///< of a page
    int pagesOnSheet_ = 1;
    Document document_;
    std::vector<Page> pages_;

    Place place_;
    Place start_, deepest_; ///< of blocks beside each other
    int x_ = 0;

    Strip held_;
    bool isHeldComplete_ = false;
    Strip repeated_, opened_;

    struct Late {
        int page;
        Mark mark;
        int x, y;
    };
    std::vector<Late> late_; ///< texts that tell how many pages there are
};

} // namespace report
