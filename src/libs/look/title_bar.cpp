// The bars keep their clicks to themselves: on the form below them they would save or cancel.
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
};

class Top : public QWidget
{
protected:
    void mousePressEvent(QMouseEvent*) override {}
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
    addAtTop(window, bar);
}

void addAtTop(QWidget& window, QWidget* bar)
{
    QLayout& layout = *window.layout();
    if (!layout.menuBar()) {
        auto* top = new Top;
        auto* bars = new QVBoxLayout(top);
        bars->setContentsMargins(1, 1, 1, 0); // the border of the window
        bars->setSpacing(0);
        layout.setMenuBar(top);
    }
    layout.menuBar()->layout()->addWidget(bar);
}

void placeInMiddle(QWidget& window)
{
    window.adjustSize();
    const QWidget* behind = window.parentWidget();
    const QRect room = (behind ? behind : &window)->screen()->availableGeometry();
    const QPoint corner = room.center() - window.rect().center();
    window.move(std::max(corner.x(), room.left()), std::max(corner.y(), room.top()));
}
