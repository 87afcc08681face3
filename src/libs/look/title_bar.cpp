// The bar keeps its clicks to itself: on the form below it they would save or cancel.
#include "title_bar.h"
#include <QLabel>
#include <QLayout>
#include <QMouseEvent>
#include <QScreen>
#include <QWindow>

namespace
{

class TitleBar : public QLabel
{
protected:
    void mousePressEvent(QMouseEvent* event) override
    {
        if (event->button() == Qt::LeftButton)
            window()->windowHandle()->startSystemMove();
    }
    void mouseDoubleClickEvent(QMouseEvent*) override {}
};

} // namespace

void replaceFrame(QWidget& window)
{
    auto* bar = new TitleBar;
    bar->setProperty("naslov", true);
    bar->setTextFormat(Qt::PlainText);
    bar->setText(window.windowTitle());
    QObject::connect(&window, &QWidget::windowTitleChanged, bar, &QLabel::setText);
    window.setWindowFlag(Qt::FramelessWindowHint);
    window.setProperty("okvir", true);
    window.layout()->setMenuBar(bar);
}

void placeInMiddle(QWidget& window)
{
    window.adjustSize();
    const QWidget* behind = window.parentWidget();
    const QRect room = (behind ? behind : &window)->screen()->availableGeometry();
    const QPoint corner = room.center() - window.rect().center();
    window.move(std::max(corner.x(), room.left()), std::max(corner.y(), room.top()));
}
