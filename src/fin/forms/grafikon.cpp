// Draws the chart.
#include "grafikon.h"
#include "libs/look/look.h"
#include "platform/text/pictures.h"
#include <QPainter>

static QColor colourOfSeries(qsizetype series)
{
    static const QColor colours[] = {look::accent, {0xE0, 0x8E, 0x1B}, {0x3C, 0x9A, 0x5F}, {0xB5, 0x3F, 0x4A}};
    return colours[series % std::size(colours)];
}

/// 1, 2 or 5 with zeros, so that some six lines cover the span.
static double roundStep(double span)
{
    const double least = std::max(span, 1000.0) / 6, tens = std::pow(10, std::floor(std::log10(least)));
    for (const double factor : {1, 2, 5})
        if (tens * factor >= least)
            return tens * factor;
    return tens * 10;
}

static QString scaleText(double amount)
{
    return pictureOf(amount, u"999,999,999,999,999");
}

Grafikon::Grafikon(const QString& title, AnyTable& rows, const Number& month, std::vector<Series> series, int depth)
    : title_(title)
    , depth_(depth)
{
    for (const Series& one : series)
        legends_ << one.legend;
    for (bool on = rows.first(); on; on = rows.next()) {
        Group& group = groups_.emplace_back(QString::number(month.toInt()), QList<double>());
        for (const Series& one : series) {
            group.amounts << *one.field;
            low_ = std::min<double>(low_, *one.field);
            high_ = std::max<double>(high_, *one.field);
        }
    }
    step_ = roundStep(high_ - low_);
    low_ = std::floor(low_ / step_) * step_;
    high_ = std::max(std::ceil(high_ / step_) * step_, low_ + step_);
    setSizePolicy(QSizePolicy::Expanding, QSizePolicy::Expanding);
}

QImage Grafikon::picture() const
{
    constexpr int fineness = 2;
    const QSize size = QSize(64, 32) * fontMetrics().height();
    QImage image(size * fineness, QImage::Format_RGB32);
    QPainter painter(&image);
    painter.scale(fineness, fineness);
    draw(painter, QRectF({}, size));
    painter.end();
    return image;
}

void Grafikon::paintEvent(QPaintEvent*)
{
    QPainter painter(this);
    draw(painter, rect());
}

void Grafikon::draw(QPainter& painter, const QRectF& all) const
{
    const double line = fontMetrics().height();
    painter.fillRect(all, Qt::white);
    painter.setPen(look::ink);
    QFont bold = font();
    bold.setBold(true);
    painter.setFont(bold);
    painter.drawText(QRectF(0, 0, all.width(), line * 2), Qt::AlignCenter, title_);
    painter.setFont(font());

    const double scale =
        std::max(fontMetrics().horizontalAdvance(scaleText(low_)), fontMetrics().horizontalAdvance(scaleText(high_)));
    const QRectF plot = all.adjusted(scale + line * 2, line * 3, -line * 2, -line * 4.5);
    drawAxes(painter, plot);
    drawBars(painter, plot);
    drawLegend(painter, QRectF(plot.left(), all.bottom() - line * 1.5, plot.width(), line));
}

double Grafikon::heightOf(double amount, const QRectF& plot) const
{
    return plot.bottom() - (amount - low_) / (high_ - low_) * plot.height();
}

void Grafikon::drawAxes(QPainter& painter, const QRectF& plot) const
{
    const double line = fontMetrics().height();
    for (double amount = low_; amount <= high_; amount += step_) {
        const double y = heightOf(amount, plot);
        painter.setPen(amount == 0 ? look::ink : look::line);
        painter.drawLine(QLineF(plot.left(), y, plot.right(), y));
        painter.setPen(look::ink);
        painter.drawText(QRectF(0, y - line / 2, plot.left() - line / 2, line), Qt::AlignRight, scaleText(amount));
    }
    painter.setPen(look::faint);
    painter.drawText(QPointF(line / 2, plot.top() - line), "Dinara");
    painter.drawText(QRectF(plot.left(), plot.bottom() + line * 1.5, plot.width(), line), Qt::AlignCenter, "Periodi");
}

static void drawBar(QPainter& painter, const QRectF& bar, const QColor& colour, double depth)
{
    const QPointF back(depth, -depth);
    painter.setPen(Qt::NoPen);
    painter.setBrush(colour.darker(140));
    painter.drawPolygon(QPolygonF{bar.topLeft(), bar.topLeft() + back, bar.topRight() + back, bar.bottomRight() + back,
                                  bar.bottomRight(), bar.topRight()});
    QLinearGradient fill(bar.topLeft(), bar.bottomLeft());
    fill.setStops({{0, colour.lighter(130)}, {1, colour}});
    painter.fillRect(bar, fill);
}

void Grafikon::drawBars(QPainter& painter, const QRectF& plot) const
{
    const double line = fontMetrics().height();
    const double groupWidth = plot.width() / groups_.size(), barWidth = groupWidth / (legends_.size() + 1);
    double left = plot.left();
    for (const Group& group : groups_) {
        painter.setPen(look::ink);
        painter.drawText(QRectF(left, plot.bottom() + line / 4, groupWidth, line), Qt::AlignCenter, group.label);
        for (qsizetype series = 0; series < group.amounts.size(); ++series) {
            const double x = left + barWidth * (series + 0.5);
            const QRectF bar(QPointF(x, heightOf(group.amounts[series], plot)),
                             QPointF(x + barWidth, heightOf(0, plot)));
            if (group.amounts[series] != 0)
                drawBar(painter, bar.normalized(), colourOfSeries(series), depth_);
        }
        left += groupWidth;
    }
}

void Grafikon::drawLegend(QPainter& painter, const QRectF& place) const
{
    const double line = place.height();
    QRectF rest = place;
    painter.setPen(look::ink);
    for (qsizetype series = 0; series < legends_.size(); ++series) {
        painter.fillRect(QRectF(rest.left(), rest.top() + line * 0.15, line * 0.7, line * 0.7), colourOfSeries(series));
        painter.drawText(rest.adjusted(line, 0, 0, 0), Qt::AlignLeft, legends_[series]);
        rest.setLeft(rest.left() + fontMetrics().horizontalAdvance(legends_[series]) + line * 2.5);
    }
}
