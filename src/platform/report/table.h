// The columns of a report.
#pragma once
#include "layout.h"
#include "strip.h"

namespace report
{

/// The columns of a layout fitted into a width: captions, rows, totals.
class Table
{
public:
    Table(const Columns&, int width, int size);

    Strip captions() const; ///< empty when there are none
    Strip row(const Scope&) const;
    /// A row with values of its own; none when `unlessZero` and there is no number but 0 in it.
    Strip cells(const std::vector<Expression>&, bool unlessZero, const Scope&) const;
    Strip total(const QString& text, const Scope&) const;

private:
    struct Place {
        int left, width;
    };
    struct Cell {
        Place place;
        Align align;
        Style style;
        std::vector<QString> parts;
    };
    void fit(int width);
    int wish(const Column&) const;
    Style styleOf(const Column&, bool bold) const;
    Cell numberCell(const Column&, Place, const QString& text, bool bold) const;
    Cell textCell(Place, Align, const QString& text, Style) const;
    Strip print(const std::vector<Cell>&, int extraHeight) const;
    void drawGrid(Strip&, const std::vector<Cell>&) const;
    Strip printRow(const std::vector<QVariant>& values) const;

    const Columns* columns_;
    int size_;
    int padding_;
    std::vector<Place> places_;
};

} // namespace report
