// Draws a button with its picture and its key.
#include "side_button.h"
#include "libs/look/look.h"
#include <QPainter>

SideButton::SideButton(const QString& text, const QString& icon, const QString& keyName)
    : QPushButton(look::icon(icon), keyName.isEmpty() ? look::withLetter(text) : text)
    , keyName_(keyName)
{
    setFocusPolicy(Qt::NoFocus); // the grid keeps it
    setStyleSheet("text-align: left");
}

QSize SideButton::sizeHint() const
{
    QSize size = QPushButton::sizeHint();
    if (!keyName_.isEmpty())
        size.rwidth() += QFontMetrics(look::small()).horizontalAdvance(keyName_) + fontMetrics().height();
    return size;
}

void SideButton::paintEvent(QPaintEvent* event)
{
    QPushButton::paintEvent(event);
    QPainter painter(this);
    painter.setFont(look::small());
    painter.setPen(look::faint);
    painter.drawText(rect().adjusted(0, 0, -fontMetrics().height() / 2, 0), Qt::AlignRight | Qt::AlignVCenter,
                     keyName_);
}
