// The pages in a preview.
#pragma once
#include "platform/report/document.h"
#include <QAbstractScrollArea>

/// The pages of a report below each other. Only those that are seen are drawn, so their number does not matter.
class PageView : public QAbstractScrollArea
{
public:
    explicit PageView(const report::Document&);

    int page() const; ///< the one that takes most of the view, from 0
    void go(int page);
    void zoom(double factor);
    void showWhole(); ///< the page as a whole, and the next time in its full width again

    std::function<void()> moved;

protected:
    void paintEvent(QPaintEvent*) override;
    void resizeEvent(QResizeEvent*) override;
    void scrollContentsBy(int dx, int dy) override;
    void wheelEvent(QWheelEvent*) override;

private:
    int gap() const { return fontMetrics().height() / 2; }
    QSize pageSize() const;
    int pageStep() const { return pageSize().height() + gap(); }
    double fullWidth() const;
    void setScale(double pixelsPerMillimetre);

    const report::Document& document_;
    double scale_ = 0; ///< pixels per millimetre
    bool isFullWidth_ = true;
};
