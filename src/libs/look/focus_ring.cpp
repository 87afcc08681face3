// The ring follows the focus. How thick it is, the style says (look.cpp).
#include "focus_ring.h"
#include "look.h"
#include <QApplication>
#include <QPainter>
#include <QPushButton>
#include <QStyle>

static const char* const ringProperty = "uokviren";

FocusRing::FocusRing(QWidget& window)
    : QFocusFrame(&window)
{
    hide();
    connect(qApp, &QApplication::focusChanged, this, [this, &window](QWidget*, QWidget* now) {
        if (!now || now->window() != &window)
            return; // behind a message or a picker he still sees which box it is about
        setWidget(now->property(ringProperty).toBool() || qobject_cast<QPushButton*>(now) ? now : nullptr);
        raise(); // also over a neighbour that touches the control
    });
}

void FocusRing::surrounds(QWidget& widget)
{
    widget.setProperty(ringProperty, true);
}

void FocusRing::paintEvent(QPaintEvent*)
{
    const double thickness = style()->pixelMetric(QStyle::PM_FocusFrameHMargin, nullptr, this);
    const double half = thickness / 2;
    QPainter painter(this);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(QPen(look::focus, thickness));
    painter.drawRoundedRect(QRectF(rect()).adjusted(half, half, -half, -half), thickness, thickness);
}
