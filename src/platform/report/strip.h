// The pieces of which pages are made.
#pragma once
#include "document.h"

namespace report
{

struct Section;
class Scope;
class Table;

/// A piece of a report that is never divided between two pages.
struct Slice {
    std::vector<Mark> marks;
    int height = 0;
};

/// Slices that stand below each other.
using Strip = std::vector<Slice>;

int heightOf(const Strip&);
void append(Strip& to, Strip more);

/// How high a line of text is, and where in it the letters stand.
constexpr int lineHeight(int size)
{
    return size * 13 / 10;
}
constexpr int baseline(int size)
{
    return size;
}

/// What a section prints for the row where the report stands, `width` wide. `table` prints its totals.
Strip stripOf(const Section&, const Scope&, int width, int size, const Table* table);

} // namespace report
