// Shares out the width among columns, and draws their cells.
#include "table.h"
#include <numeric>

namespace report
{

namespace
{

constexpr int captionPercent = 88; ///< of the letters in the rows

} // namespace

Table::Table(const Columns& columns, int width, int size)
    : columns_(&columns)
    , size_(columns.size > 0 ? columns.size : size)
    , padding_(fromMillimetres(1))
{
    fit(width);
}

/// What a column needs: its own width, or that of its picture and its caption. 0: whatever is left.
int Table::wish(const Column& column) const
{
    if (column.width >= 0)
        return column.width;
    if (column.picture.isEmpty())
        return 0;
    const int caption = longestWord(column.caption, {size_ * captionPercent / 100, true});
    return std::max(widthOf(column.picture, {size_, bool(column.total) || column.bold}), caption) + 2 * padding_;
}

/// Columns without a width share what the others leave. When that is too little everything becomes smaller, letters
/// too, so that nothing is cut off.
void Table::fit(int width)
{
    const int leastShare = fromMillimetres(22);
    std::vector<int> widths;
    int sharing = 0;
    for (const auto& column : columns_->columns) {
        widths.push_back(wish(column));
        sharing += widths.back() == 0;
    }
    const int fixed = std::accumulate(widths.begin(), widths.end(), 0);
    const int needed = fixed + sharing * leastShare;
    const double scale = needed > width ? double(width) / needed : 1;
    size_ = int(size_ * scale);
    padding_ = int(padding_ * scale);

    int left = 0;
    for (const int wished : widths) {
        const int own = wished ? int(wished * scale) : int((width - fixed * scale) / sharing);
        places_.push_back({left, own});
        left += own;
    }
}

Style Table::styleOf(const Column& column, bool bold) const
{
    return {size_, bold || column.bold, column.italic, column.gray};
}

namespace
{

Align alignOf(const Column& column)
{
    return column.align.value_or(column.picture.isEmpty() ? Align::left : Align::right);
}

} // namespace

/// An amount stays on one line, if need be in smaller letters.
Table::Cell Table::numberCell(const Column& column, Place place, const QString& text, bool bold) const
{
    return {place, alignOf(column), fitting(text, place.width - 2 * padding_, styleOf(column, bold)), {text}};
}

Table::Cell Table::textCell(Place place, Align align, const QString& text, Style style) const
{
    const auto parts = wrapped(text, place.width - 2 * padding_, style);
    return {place, align, style, parts};
}

/// One slice for each line of text, so that a very long cell can go on over the page.
Strip Table::print(const std::vector<Cell>& cells, int extraHeight) const
{
    size_t lines = 1;
    for (const auto& cell : cells)
        lines = std::max(lines, cell.parts.size());
    Strip strip(lines, Slice{{}, lineHeight(size_)});
    strip.back().height += extraHeight;
    for (const auto& cell : cells)
        for (size_t i = 0; i < cell.parts.size(); ++i)
            strip[i].marks.push_back(
                {Mark::text,
                 cell.align,
                 {cell.place.left + padding_, 0, cell.place.width - 2 * padding_, baseline(size_) + extraHeight / 2},
                 cell.style,
                 cell.parts[i]});
    if (columns_->grid)
        drawGrid(strip, cells);
    return strip;
}

/// No line runs through a cell that has several lines of text, or lies across several columns.
void Table::drawGrid(Strip& strip, const std::vector<Cell>& cells) const
{
    const auto rule = [](Slice& slice, QRect way) {
        slice.marks.push_back({Mark::line, Align::left, way, {}, {}, {}, 3});
    };
    const int width = places_.back().left + places_.back().width;
    rule(strip.front(), {0, 0, width, 0});
    rule(strip.back(), {0, strip.back().height, width, 0});
    for (auto& slice : strip) {
        rule(slice, {width, 0, 0, slice.height});
        for (const Place& place : places_) {
            const auto liesAcross = [&](const Cell& cell) {
                return cell.place.left < place.left && place.left < cell.place.left + cell.place.width;
            };
            if (std::ranges::none_of(cells, liesAcross))
                rule(slice, {place.left, 0, 0, slice.height});
        }
    }
}

Strip Table::row(const Scope& scope) const
{
    std::vector<QVariant> values;
    for (const auto& column : columns_->columns)
        values.push_back(column.value ? column.value(scope) : QVariant());
    return printRow(values);
}

Strip Table::cells(const std::vector<Expression>& cells, bool unlessZero, const Scope& scope) const
{
    std::vector<QVariant> values;
    for (const auto& cell : cells)
        values.push_back(cell ? cell(scope) : QVariant());
    values.resize(places_.size());
    const auto counts = [](const QVariant& value) { return isNumber(value) && value.toDouble() != 0; };
    return unlessZero && std::none_of(values.begin(), values.end(), counts) ? Strip() : printRow(values);
}

Strip Table::printRow(const std::vector<QVariant>& values) const
{
    std::vector<Cell> cells;
    for (size_t i = 0; i < places_.size(); ++i) {
        const Column& column = columns_->columns[i];
        const QVariant& value = values[i];
        const QString text = formatted(value, column.picture, column.blankZero);
        cells.push_back(isNumber(value) ? numberCell(column, places_[i], text, false)
                                        : textCell(places_[i], alignOf(column), text, styleOf(column, false)));
    }
    Strip strip = print(cells, padding_);
    if (!columns_->grid)
        strip.back().marks.push_back(
            {Mark::hairline, Align::left, {0, strip.back().height, places_.back().left + places_.back().width, 0}});
    return strip;
}

Strip Table::captions() const
{
    if (!columns_->captions)
        return {};
    const int size = size_ * captionPercent / 100;
    std::vector<Cell> captions;
    size_t lines = 1;
    for (size_t i = 0; i < places_.size(); ++i) {
        const Column& column = columns_->columns[i];
        captions.push_back(textCell(places_[i], alignOf(column), column.caption, {size, true}));
        lines = std::max(lines, captions.back().parts.size());
    }

    const int width = places_.back().left + places_.back().width;
    Slice slice{{}, lineHeight(size) * int(lines) + 2 * padding_};
    slice.marks.push_back({Mark::background, Align::left, {0, 0, width, slice.height}});
    slice.marks.push_back({Mark::line, Align::left, {0, slice.height, width, 0}, {}, {}, {}, 4});
    for (size_t i = 0; i < places_.size(); ++i) {
        const auto& [place, align, style, parts] = captions[i];
        for (size_t part = 0; part < parts.size(); ++part) {
            const int above = lineHeight(size) * int(lines - parts.size() + part) + padding_;
            slice.marks.push_back({Mark::text,
                                   align,
                                   {place.left + padding_, above, place.width - 2 * padding_, baseline(size)},
                                   style,
                                   parts[part]});
        }
        if (columns_->grid)
            slice.marks.push_back(
                {Mark::frame, Align::left, {places_[i].left, 0, places_[i].width, slice.height}, {}, {}, {}, 3});
    }
    return {std::move(slice)};
}

Strip Table::total(const QString& text, const Scope& scope) const
{
    std::vector<Cell> cells;
    int textEnd = places_.back().left + places_.back().width;
    for (size_t i = 0; i < places_.size(); ++i) {
        const Column& column = columns_->columns[i];
        if (!column.total)
            continue;
        textEnd = std::min(textEnd, places_[i].left);
        cells.push_back(
            numberCell(column, places_[i], formatted(column.total(scope), column.picture, column.blankZero), true));
    }
    if (textEnd > 0)
        cells.push_back(textCell({0, textEnd}, Align::left, text, {size_, true}));
    Strip strip = print(cells, padding_);
    strip.front().marks.push_back(
        {Mark::line, Align::left, {0, 0, places_.back().left + places_.back().width, 0}, {}, {}, {}, 4});
    return strip;
}

} // namespace report
