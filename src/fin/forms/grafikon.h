// A chart of months: a group of bars for each, on the screen or as a picture for a layout.
#pragma once
#include "platform/tables/table.h"
#include <QWidget>

class Grafikon : public QWidget
{
public:
    struct Series {
        const Number* field;
        QString legend;
    };
    /// It takes the values that the rows have now. Bars with a `depth` have a top and a side.
    Grafikon(const QString& title, AnyTable& rows, const Number& month, std::vector<Series>, int depth = 0);

    QImage picture() const; ///< twice as wide as high, fine enough for paper

protected:
    void paintEvent(QPaintEvent*) override;

private:
    struct Group {
        QString label;
        QList<double> amounts;
    };
    void draw(QPainter&, const QRectF&) const;
    void drawAxes(QPainter&, const QRectF& plot) const;
    void drawBars(QPainter&, const QRectF& plot) const;
    void drawLegend(QPainter&, const QRectF& line) const;
    double heightOf(double amount, const QRectF& plot) const;

    QString title_;
    QStringList legends_;
    std::vector<Group> groups_;
    int depth_;
    double low_ = 0, high_ = 0, step_ = 1; ///< of the scale
};
