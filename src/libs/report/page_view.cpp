// Scales, scrolls and paints the pages of a preview.
#include "page_view.h"
#include "libs/look/look.h"
#include <QPainter>
#include <QScrollBar>
#include <QWheelEvent>

PageView::PageView(const report::Document& document)
    : document_(document)
{
    setFrameShape(QFrame::NoFrame);
    viewport()->setBackgroundRole(QPalette::Mid);
}

QSize PageView::pageSize() const
{
    return (document_.pageSize() * scale_).toSize();
}

/// The whole width of the view, but letters hardly larger than those of the program.
double PageView::fullWidth() const
{
    const double largest = fontMetrics().height() / 3.0;
    return std::min((viewport()->width() - 2 * gap()) / document_.pageSize().width(), largest);
}

/// What stands at the top of the view stays there.
void PageView::setScale(double scale)
{
    const double place = scale_ ? double(verticalScrollBar()->value()) / pageStep() : 0;
    scale_ = std::clamp(scale, 0.5, 40.0);
    verticalScrollBar()->setRange(0, std::max(0, document_.pageCount() * pageStep() + gap() - viewport()->height()));
    verticalScrollBar()->setPageStep(viewport()->height());
    verticalScrollBar()->setSingleStep(3 * fontMetrics().height());
    horizontalScrollBar()->setRange(0, std::max(0, pageSize().width() + 2 * gap() - viewport()->width()));
    horizontalScrollBar()->setPageStep(viewport()->width());
    verticalScrollBar()->setValue(qRound(place * pageStep()));
    scrollContentsBy(0, 0);
}

void PageView::zoom(double factor)
{
    isFullWidth_ = false;
    setScale(scale_ * factor);
}

void PageView::showWhole()
{
    const int page = this->page();
    isFullWidth_ = !isFullWidth_;
    setScale(isFullWidth_ ? fullWidth()
                          : std::min((viewport()->height() - 2 * gap()) / document_.pageSize().height(), fullWidth()));
    go(page);
}

int PageView::page() const
{
    const int middle = verticalScrollBar()->value() + viewport()->height() / 2;
    return std::clamp(middle / pageStep(), 0, document_.pageCount() - 1);
}

void PageView::go(int page)
{
    verticalScrollBar()->setValue(page * pageStep());
}

void PageView::paintEvent(QPaintEvent*)
{
    QPainter painter(viewport());
    painter.setRenderHints(QPainter::Antialiasing | QPainter::TextAntialiasing | QPainter::SmoothPixmapTransform);
    const QSize size = pageSize();
    const int left = std::max(gap(), (viewport()->width() - size.width()) / 2) - horizontalScrollBar()->value();
    const int from = verticalScrollBar()->value();
    for (int page = from / pageStep(); page < document_.pageCount(); ++page) {
        const QRect place(QPoint(left, gap() + page * pageStep() - from), size);
        if (place.top() > viewport()->height())
            break;
        painter.fillRect(place.adjusted(-1, -1, 1, 1), look::line);
        painter.fillRect(place, Qt::white);
        painter.save();
        painter.setClipRect(place);
        painter.translate(place.topLeft());
        const double scale = scale_ * 25.4 / report::unitsPerInch;
        painter.scale(scale, scale);
        document_.paint(painter, page);
        painter.restore();
    }
}

void PageView::resizeEvent(QResizeEvent*)
{
    setScale(isFullWidth_ ? fullWidth() : scale_);
}

void PageView::scrollContentsBy(int, int)
{
    viewport()->update();
    if (moved)
        moved();
}

void PageView::wheelEvent(QWheelEvent* event)
{
    if (event->modifiers() & Qt::ControlModifier)
        zoom(event->angleDelta().y() > 0 ? 1.15 : 1 / 1.15);
    else
        QAbstractScrollArea::wheelEvent(event);
}
