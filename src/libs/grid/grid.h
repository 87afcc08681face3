// The rows of a table on the screen.
#pragma once
#include "column.h"
#include "platform/tables/table.h"
#include <deque>
#include <QAbstractScrollArea>
#include <set>

/// Shows the rows of a table in its order, range and filter. The current row of the grid is the row on which the
/// table stands: moving in one moves the other. Nothing is copied but the lines on the screen, so a million rows
/// open as fast as ten. The current row always stays in view; who scrolls takes it along.
///
/// A number or date is seen whole or not at all: where it has no room, dots stand in its place.
class Grid : public QAbstractScrollArea
{
public:
    explicit Grid(AnyTable& table);

    Column& column(const Field& field, const QString& header);
    Column& column(const QString& header, std::function<QVariant()> value);
    void column(Column column) { columns_.push_back(std::move(column)); }
    std::deque<Column>& columns() { return columns_; }
    void freeze(int columns) { frozen_ = columns; } ///< the first ones stay when the rest scrolls sideways

    std::function<QColor()> rowColour; ///< of the text of the row on which the table stands; none is the usual one
    std::function<QColor()> rowGround;
    std::function<void()> rowChanged;
    std::function<void()> reloading; ///< for whoever holds the order of the rows in memory; it may move the table
    std::function<void()> doubleClicked;
    std::function<void()> rightClicked;
    std::function<void(int column)> headerClicked, headerRightClicked;
    int sortedBy = 0; ///< column number from 1, negative when descending: marked in its header

    /// The user may mark rows: one by a click, more with CTRL, and with SHIFT all from the last clicked one to this.
    bool marksRows = false;
    const std::set<tables::RowNumber>& marked() const { return marked_; }

    /// The table may stand elsewhere, or its rows, order, range or filter have changed. The current row keeps its line;
    /// when it has gone, the one that followed it takes its place.
    void reload();
    void follow(); ///< only the first of these
    void first();
    void last();
    void move(int rows);

    /// The column in which a picker seeks what is typed. None in other grids.
    int activeColumn() const { return active_; }
    void activate(int column);

    bool isEmpty() const { return lines_.empty(); }
    int widthOfColumns() const;
    int rowHeight() const;

protected:
    void paintEvent(QPaintEvent*) override;
    void resizeEvent(QResizeEvent*) override;
    void keyPressEvent(QKeyEvent*) override;
    void mousePressEvent(QMouseEvent*) override;
    void mouseMoveEvent(QMouseEvent*) override;
    void mouseReleaseEvent(QMouseEvent*) override;
    void mouseDoubleClickEvent(QMouseEvent*) override;
    void contextMenuEvent(QContextMenuEvent*) override;
    void wheelEvent(QWheelEvent*) override;
    void scrollContentsBy(int, int) override;

private:
    struct Cell {
        QString text;
        QColor colour;
        Qt::Alignment align;
        int width = 0;         ///< that it needs
        signed char tick = -1; ///< 0 or 1 in columns of ticks
    };
    struct Line {
        tables::RowNumber row = 0;
        std::vector<Cell> cells;
        QColor ink, ground;
    };

    Line read() const;
    /// Shows the row on which the table stands at this line, or as near to it as the ends of the table allow.
    void show(int line, bool readAgain);
    bool standOn(tables::RowNumber);
    bool standBeside(int line);
    void step(int rows); ///< moves the table only
    void moved();
    void measure();
    void widen();
    void setBars();
    void toggle(int column);
    void mark(Qt::KeyboardModifiers held);
    void markFromLastClicked();

    int linesInView() const;
    int lineOfCurrentRow() const;
    int columnAt(int x) const;
    int leftOf(int column) const;
    int widthOfFrozen() const;
    QRect inSight(int column) const;
    int borderAt(int x) const;
    int headerHeight() const { return rowHeight() * 5 / 4; }
    QColor groundOf(int line) const;
    void paintColumn(QPainter&, int column) const;
    void paintText(QPainter&, const QRect& place, const Cell&) const;
    void paintTick(QPainter&, const QRect& cell, bool ticked) const;

    AnyTable& table_;
    std::deque<Column> columns_;
    QList<int> widths_;
    std::vector<Line> lines_;
    std::set<tables::RowNumber> marked_;
    tables::RowNumber lastClicked_ = 0;
    int frozen_ = 0;
    int active_ = -1;
    int total_ = 0;    ///< rows that could be shown, estimated when there are many
    int dragged_ = -1; ///< the column whose border is being moved
    int rolled_ = 0;   ///< less than a line: a touch pad sends its way in small pieces
    bool isMeasured_ = false;
    bool isSettingBars_ = false; ///< they follow the rows then, not the rows them
};
