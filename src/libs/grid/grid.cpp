// Moves, scrolls and paints a grid.
#include "grid.h"
#include "libs/controls/shown.h"
#include "libs/look/look.h"
#include "shown_rows.h"
#include <numeric>
#include <QContextMenuEvent>
#include <QKeyEvent>
#include <QMouseEvent>
#include <QPainter>
#include <QPen>
#include <QScopedValueRollback>
#include <QScrollBar>
#include <QWheelEvent>

Grid::Grid(AnyTable& table)
    : table_(table)
{
    setFrameShape(NoFrame);
    setMouseTracking(true);
    viewport()->setAutoFillBackground(false);
}

Column& Grid::column(const Field& field, const QString& header)
{
    return columns_.emplace_back(field, header);
}

Column& Grid::column(const QString& header, std::function<QVariant()> value)
{
    return columns_.emplace_back(header, std::move(value));
}

// --- the lines on the screen ---------------------------------------------------------------------------------

namespace
{

/// The room that a cell needs for its text.
class CellRuler
{
public:
    explicit CellRuler(QFont font)
        : plain(font)
        , bold((font.setBold(true), font))
    {
    }

    int widthOf(const QString& text, bool isBold) const
    {
        return std::min((isBold ? bold : plain).horizontalAdvance(text), widest) + margin;
    }

    const QFontMetrics plain, bold;
    const int margin = plain.height(), widest = plain.averageCharWidth() * 60;
};

} // namespace

Grid::Line Grid::read() const
{
    const CellRuler ruler(font());
    Line line{table_.rowNumber(), {}, rowColour ? rowColour() : QColor(), rowGround ? rowGround() : QColor()};
    line.cells.reserve(columns_.size());
    for (const auto& column : columns_) {
        Cell& cell = line.cells.emplace_back();
        if (column.hidden_)
            continue;
        const QVariant value = column.value_();
        if (value.typeId() == QMetaType::Bool)
            cell.tick = value.toBool();
        else
            cell.text = column.textOf(value);
        cell.width = ruler.widthOf(cell.text, column.bold_);
        cell.align = column.alignOf(value);
        if (column.colour_)
            cell.colour = column.colour_();
    }
    return line;
}

void Grid::show(int line, bool readAgain)
{
    const auto here = table_.rowNumber();
    const auto known = std::exchange(lines_, {});
    auto take = [&]() -> Line {
        if (!readAgain)
            for (const auto& old : known)
                if (old.row == table_.rowNumber())
                    return old;
        return read();
    };
    const int room = linesInView();
    if (here) {
        line = std::clamp(line, 0, room - 1);
        while (int(lines_.size()) < line && table_.previous())
            lines_.push_back(take());
        std::ranges::reverse(lines_);
        table_.go(here);
        do
            lines_.push_back(take());
        while (int(lines_.size()) < room && table_.next());
        if (int(lines_.size()) < room) {
            // The table ends above the bottom of the grid: what is free shows rows from above.
            std::vector<Line> above;
            table_.go(lines_.front().row);
            while (int(lines_.size() + above.size()) < room && table_.previous())
                above.push_back(take());
            lines_.insert(lines_.begin(), above.rbegin(), above.rend());
        }
        table_.go(here);
    }
    widen();
    setBars();
    viewport()->update();
}

void Grid::reload()
{
    if (!table_.isOpen() || table_.isChanged())
        return; // somebody is in the middle of a change
    const int line = lineOfCurrentRow();
    const auto here = table_.rowNumber();
    if (reloading)
        reloading();
    if (!standOn(here) && !standBeside(line))
        table_.first();
    total_ = aboutCount(table_);
    if (!isMeasured_ || widths_.size() != qsizetype(columns_.size()))
        measure();
    show(line >= 0 ? line : linesInView() / 2, true);
}

/// False when the row is not shown any more. Only the way to it from its neighbour tells that in every kind of order.
bool Grid::standOn(tables::RowNumber row)
{
    return table_.go(row) && (table_.previous() ? table_.next() : table_.first()) && table_.rowNumber() == row;
}

/// On the nearest of the rows on the screen that is still there, rather below than above.
bool Grid::standBeside(int line)
{
    if (line < 0)
        return false;
    for (int below = line + 1; below < int(lines_.size()); ++below)
        if (standOn(lines_[below].row))
            return true;
    for (int above = line - 1; above >= 0; --above)
        if (standOn(lines_[above].row))
            return table_.next() || table_.last();
    return false;
}

void Grid::follow()
{
    const int line = lineOfCurrentRow();
    show(line >= 0 ? line : linesInView() / 2, false);
    moved();
}

int Grid::linesInView() const
{
    return std::max(1, (viewport()->height() - headerHeight()) / rowHeight());
}

int Grid::lineOfCurrentRow() const
{
    const auto here = table_.rowNumber();
    const auto found = std::ranges::find(lines_, here, &Line::row);
    return found == lines_.end() ? -1 : int(found - lines_.begin());
}

// --- moving --------------------------------------------------------------------------------------------------

void Grid::first()
{
    table_.first();
    show(0, false);
    moved();
}

void Grid::last()
{
    table_.last();
    show(linesInView() - 1, false);
    moved();
}

void Grid::move(int rows)
{
    const int line = lineOfCurrentRow();
    step(rows);
    const bool isPage = std::abs(rows) >= linesInView() - 1;
    show(isPage ? line : line + rows, false);
    moved();
}

void Grid::step(int rows)
{
    auto here = table_.rowNumber();
    int left = std::abs(rows);
    for (; left && (rows > 0 ? table_.next() : table_.previous()); --left)
        here = table_.rowNumber();
    if (left && here)
        table_.go(here);
}

void Grid::moved()
{
    if (rowChanged)
        rowChanged();
}

void Grid::keyPressEvent(QKeyEvent* event)
{
    const int page = std::max(1, linesInView() - 1);
    switch (event->key()) {
    case Qt::Key_Up:
        return move(-1);
    case Qt::Key_Down:
        return move(1);
    case Qt::Key_PageUp:
        return move(-page);
    case Qt::Key_PageDown:
        return move(page);
    case Qt::Key_Home:
        return first();
    case Qt::Key_End:
        return last();
    case Qt::Key_Left:
    case Qt::Key_Right: {
        const int step = event->key() == Qt::Key_Left ? -1 : 1;
        if (active_ >= 0)
            activate(active_ + step);
        else
            horizontalScrollBar()->setValue(horizontalScrollBar()->value() + step * viewport()->width() / 8);
        return;
    }
    case Qt::Key_Space:
        for (int i = 0; i < int(columns_.size()); ++i)
            if (columns_[i].toggle_ && (active_ < 0 || active_ == i))
                return toggle(i);
        break;
    }
    event->ignore();
}

void Grid::activate(int column)
{
    if (column < 0 || column >= int(columns_.size()))
        return;
    active_ = column;
    auto* bar = horizontalScrollBar();
    const int left = leftOf(column), right = left + widths_.value(column);
    const int fixed = widthOfFrozen();
    if (column >= frozen_ && left < fixed)
        bar->setValue(bar->value() + left - fixed);
    else if (right > viewport()->width())
        bar->setValue(bar->value() + right - viewport()->width());
    viewport()->update();
}

void Grid::toggle(int column)
{
    if (!table_.isOn())
        return;
    columns_[column].toggle_();
    show(lineOfCurrentRow(), true);
}

// --- scrolling -----------------------------------------------------------------------------------------------

void Grid::setBars()
{
    // Their signals must not be blocked: by those they are shown and hidden, and a scroll is measured from the last.
    const QScopedValueRollback setting(isSettingBars_, true);
    const int room = linesInView();
    verticalScrollBar()->setRange(0, std::max(0, total_ - room));
    verticalScrollBar()->setPageStep(room);
    if (!lines_.empty() && total_ > room) {
        const auto here = table_.rowNumber();
        table_.go(lines_.front().row);
        verticalScrollBar()->setValue(qRound(table_.fraction() * (total_ - 1)));
        table_.go(here);
    }
    horizontalScrollBar()->setRange(0, std::max(0, widthOfColumns() - viewport()->width()));
    horizontalScrollBar()->setPageStep(viewport()->width());
}

void Grid::scrollContentsBy(int, int down)
{
    if (down == 0 || isSettingBars_) {
        viewport()->update();
        return;
    }
    const int room = linesInView(), line = std::max(0, lineOfCurrentRow());
    const auto* bar = verticalScrollBar();
    if (bar->value() == bar->maximum() && std::abs(down) >= room)
        return last();
    if (std::abs(down) < room) {
        // The current row goes along only when it would leave the view.
        const int wanted = line + down, there = std::clamp(wanted, 0, room - 1);
        step(there - wanted);
        show(there, false);
    } else {
        table_.goFraction(double(bar->value()) / std::max(1, total_ - 1));
        step(line);
        show(line, false);
    }
    moved();
}

void Grid::wheelEvent(QWheelEvent* event)
{
    constexpr int perLine = 40;
    rolled_ += event->angleDelta().y();
    const int lines = rolled_ / perLine;
    rolled_ %= perLine;
    if (lines && total_ > linesInView())
        scrollContentsBy(0, lines);
}

void Grid::resizeEvent(QResizeEvent*)
{
    show(std::max(0, lineOfCurrentRow()), false);
}

// --- columns -------------------------------------------------------------------------------------------------

int Grid::rowHeight() const
{
    return fontMetrics().height() * 3 / 2;
}

/// Measuring takes longer than reading. All digits are equally wide, so most figures and dates of a column are one.
static QString withZeros(QString text)
{
    std::ranges::replace_if(
        text, [](QChar sign) { return sign.isDigit(); }, QChar('0'));
    return text;
}

/// As wide as the longest text among rows from all over the table.
void Grid::measure()
{
    std::vector<QSet<QString>> texts(columns_.size());
    const auto here = table_.rowNumber();
    for (const double place : {0.0, 0.25, 0.5, 0.75}) {
        bool on = table_.goFraction(place);
        isMeasured_ = on;
        for (int row = 0; on && row < 50; ++row, on = table_.next())
            for (size_t i = 0; i < columns_.size(); ++i)
                if (const Column& column = columns_[i]; !column.hidden_ && !column.width_)
                    if (const QVariant value = column.value_(); value.typeId() != QMetaType::Bool)
                        texts[i] << withZeros(column.textOf(value));
    }
    if (here)
        table_.go(here);

    const CellRuler ruler(font());
    widths_ = QList<int>(qsizetype(columns_.size()), 0);
    for (size_t i = 0; i < columns_.size(); ++i) {
        const Column& column = columns_[i];
        if (!column.hidden_)
            widths_[i] = column.width_ ? column.width_ * ruler.plain.averageCharWidth() + ruler.margin
                                       : ruler.bold.horizontalAdvance(column.header_) + ruler.margin * 3 / 2;
        for (const QString& text : texts[i])
            widths_[i] = std::max(widths_[i], ruler.widthOf(text, column.bold_));
    }
}

/// Texts that are longer than those that were measured get the room that the columns leave free, figures all they need.
/// So do the texts of a list that is just being filled: its first row was no measure for them.
void Grid::widen()
{
    const bool isShort = total_ < 50;
    for (const auto& line : lines_)
        for (qsizetype i = 0; i < widths_.size(); ++i) {
            const int missing = line.cells[i].width - widths_[i];
            if (missing <= 0 || columns_[i].isDragged_)
                continue;
            if (isFigure(line.cells[i].text))
                widths_[i] += missing;
            else if (!columns_[i].width_)
                widths_[i] += isShort ? missing : std::clamp(viewport()->width() - widthOfColumns(), 0, missing);
        }
}

int Grid::widthOfColumns() const
{
    return std::accumulate(widths_.begin(), widths_.end(), 0);
}

int Grid::leftOf(int column) const
{
    const int left = std::accumulate(widths_.begin(), widths_.begin() + column, 0);
    return column < frozen_ ? left : left - horizontalScrollBar()->value();
}

int Grid::widthOfFrozen() const
{
    return std::accumulate(widths_.begin(), widths_.begin() + std::min<qsizetype>(frozen_, widths_.size()), 0);
}

/// What the frozen columns and the edges of the grid leave of a column.
QRect Grid::inSight(int column) const
{
    const QRect whole(leftOf(column), 0, widths_[column], viewport()->height());
    const int left = column < frozen_ ? 0 : widthOfFrozen();
    return whole & QRect(left, 0, std::max(0, viewport()->width() - left), viewport()->height());
}

int Grid::columnAt(int x) const
{
    for (int i = 0; i < int(widths_.size()); ++i)
        if (const int left = leftOf(i); x >= left && x < left + widths_[i])
            return i; // the frozen ones come first: they lie above the others
    return -1;
}

// --- mouse ---------------------------------------------------------------------------------------------------

void Grid::mousePressEvent(QMouseEvent* event)
{
    const QPoint place = event->position().toPoint();
    const int column = columnAt(place.x());
    if (place.y() < headerHeight()) {
        dragged_ = borderAt(place.x());
        if (dragged_ >= 0 || column < 0)
            return;
        if (event->button() == Qt::LeftButton && headerClicked)
            headerClicked(column + 1);
        else if (event->button() == Qt::RightButton && headerRightClicked)
            headerRightClicked(column + 1);
        return;
    }
    const int line = (place.y() - headerHeight()) / rowHeight();
    if (line >= int(lines_.size()))
        return;
    if (active_ >= 0 && column >= 0)
        activate(column);
    if (lines_[line].row != table_.rowNumber()) {
        table_.go(lines_[line].row);
        viewport()->update();
    }
    moved(); // he means the current one, too, when he clicks it
    if (event->button() != Qt::LeftButton)
        return;
    if (marksRows)
        mark(event->modifiers());
    if (column >= 0 && columns_[column].toggle_)
        toggle(column);
}

void Grid::mark(Qt::KeyboardModifiers held)
{
    if (!(held & (Qt::ShiftModifier | Qt::ControlModifier)))
        marked_.clear();
    if (held & Qt::ShiftModifier)
        markFromLastClicked();
    lastClicked_ = table_.rowNumber();
    marked_.insert(lastClicked_);
    viewport()->update();
}

void Grid::markFromLastClicked()
{
    const auto here = table_.rowNumber();
    for (const auto step : {&AnyTable::next, &AnyTable::previous}) {
        std::vector<tables::RowNumber> passed{here};
        while (passed.back() != lastClicked_ && (table_.*step)())
            passed.push_back(table_.rowNumber());
        table_.go(here);
        if (passed.back() == lastClicked_) {
            marked_.insert(passed.begin(), passed.end());
            return;
        }
    }
}

void Grid::mouseMoveEvent(QMouseEvent* event)
{
    const QPoint place = event->position().toPoint();
    if (dragged_ >= 0) {
        widths_[dragged_] = std::max(rowHeight(), place.x() - leftOf(dragged_));
        columns_[dragged_].width_ = widths_[dragged_] / fontMetrics().averageCharWidth();
        columns_[dragged_].isDragged_ = true;
        setBars();
        viewport()->update();
    }
    const bool isOnBorder = place.y() < headerHeight() && borderAt(place.x()) >= 0;
    viewport()->setCursor(isOnBorder ? Qt::SplitHCursor : Qt::ArrowCursor);
}

void Grid::mouseReleaseEvent(QMouseEvent*)
{
    dragged_ = -1;
}

void Grid::mouseDoubleClickEvent(QMouseEvent* event)
{
    const int y = int(event->position().y()) - headerHeight();
    if (y < 0)
        mousePressEvent(event); // the second click on a header, however soon it comes
    else if (y / rowHeight() < int(lines_.size()) && doubleClicked)
        doubleClicked();
}

void Grid::contextMenuEvent(QContextMenuEvent* event)
{
    if (event->y() >= headerHeight() && rightClicked)
        rightClicked();
}

/// The column whose right border one would take hold of there.
int Grid::borderAt(int x) const
{
    const int reach = rowHeight() / 5;
    for (int i = 0; i < int(widths_.size()); ++i)
        if (widths_[i] && std::abs(leftOf(i) + widths_[i] - x) <= reach)
            return i;
    return -1;
}

// --- painting ------------------------------------------------------------------------------------------------

void Grid::paintEvent(QPaintEvent*)
{
    QPainter painter(viewport());
    painter.fillRect(viewport()->rect(), Qt::white);
    painter.fillRect(0, 0, viewport()->width(), headerHeight(), look::band);
    const int height = rowHeight(), columns = int(widths_.size());

    for (int i = 0; i < int(lines_.size()); ++i)
        painter.fillRect(0, headerHeight() + i * height, viewport()->width(), height, groundOf(i));
    for (int column = 0; column < columns; ++column)
        paintColumn(painter, column);
    painter.setPen(look::line);
    painter.drawLine(0, headerHeight() - 1, viewport()->width(), headerHeight() - 1);
}

QColor Grid::groundOf(int line) const
{
    const auto& [row, cells, ink, ground] = lines_[line];
    if (marked_.contains(row))
        return look::accent;
    if (row == table_.rowNumber())
        return look::current;
    return ground.isValid() ? ground : line % 2 ? look::stripe : QColor(Qt::white);
}

void Grid::paintColumn(QPainter& painter, int column) const
{
    const QRect seen = inSight(column);
    if (seen.isEmpty())
        return;
    const int height = rowHeight(), left = seen.left(), width = seen.width();
    const auto& description = columns_[column];
    painter.save();
    painter.setClipRect(seen);

    QFont font = this->font();
    font.setBold(true);
    painter.setFont(font);
    const QRect header(left, 0, width, headerHeight());
    painter.fillRect(header, column == active_ ? look::current : look::band);
    painter.setPen(look::ink);
    const QString arrow = std::abs(sortedBy) != column + 1 ? QString() : sortedBy > 0 ? " \u25B4" : " \u25BE";
    painter.drawText(header, Qt::AlignCenter,
                     painter.fontMetrics().elidedText(description.header_ + arrow, Qt::ElideRight, width - 2));

    font.setBold(description.bold_);
    painter.setFont(font);
    for (int i = 0; i < int(lines_.size()); ++i) {
        const Line& line = lines_[i];
        const Cell& cell = line.cells[column];
        const QRect place(left, headerHeight() + i * height, width, height);
        // An ink that was chosen for the row's own ground may not be readable on that of the current row.
        const bool hasOwnInk = line.ink.isValid() && !(line.ground.isValid() && line.row == table_.rowNumber());
        const QColor ink = cell.colour.isValid() ? cell.colour : hasOwnInk ? line.ink : look::ink;
        painter.setPen(marked_.contains(line.row) ? QColor(Qt::white) : ink);
        if (cell.tick >= 0)
            paintTick(painter, place, cell.tick);
        else
            paintText(painter, place, cell);
    }
    const int border = leftOf(column) + widths_[column] - 1;
    painter.setPen(look::line);
    painter.drawLine(border, 0, border, headerHeight() + int(lines_.size()) * height);
    painter.restore();
}

void Grid::paintText(QPainter& painter, const QRect& place, const Cell& cell) const
{
    const int margin = place.height() / 4;
    const QRect inside = place.adjusted(margin, 0, -margin, 0);
    QString text = painter.fontMetrics().elidedText(cell.text, Qt::ElideRight, inside.width());
    if (text != cell.text && isFigure(cell.text))
        text = "\u2026";
    painter.drawText(inside, cell.align | Qt::AlignVCenter, text);
}

void Grid::paintTick(QPainter& painter, const QRect& cell, bool ticked) const
{
    const int side = cell.height() * 5 / 9;
    QRect box(0, 0, side, side);
    box.moveCenter(cell.center());
    painter.save();
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(QPen(look::faint, 1));
    painter.setBrush(Qt::white);
    painter.drawRoundedRect(box, 2, 2);
    if (ticked) {
        painter.setPen(QPen(look::accent, side / 6.0, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
        const QPointF corner = box.topLeft();
        painter.drawPolyline(QPolygonF{corner + QPointF(side * 0.22, side * 0.55),
                                       corner + QPointF(side * 0.42, side * 0.75),
                                       corner + QPointF(side * 0.8, side * 0.28)});
    }
    painter.restore();
}
