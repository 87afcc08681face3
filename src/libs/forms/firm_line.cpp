// Draws the line with firm and year.
#include "firm_line.h"
#include "libs/look/look.h"
#include "libs/session/values.h"
#include <QPainter>

QSize FirmLine::sizeHint() const
{
    return {0, fontMetrics().height() * 3 / 2};
}

void FirmLine::paintEvent(QPaintEvent*)
{
    QPainter painter(this);
    painter.fillRect(rect(), look::band);
    painter.fillRect(0, height() - 1, width(), 1, look::line);
    QFont bold = font();
    bold.setBold(true);
    painter.setFont(bold);
    painter.setPen(look::accent);

    const QFontMetrics size(bold);
    const QRect inside = rect().adjusted(size.height() * 2 / 3, 0, -size.height() * 2 / 3, 0);
    const QString firm = values().zok + "  " + values().zimeok;
    const QString year = QString(" - %1").arg(values().zposlgodina.toInt());
    painter.drawText(inside, Qt::AlignVCenter,
                     size.elidedText(firm, Qt::ElideRight, inside.width() - size.horizontalAdvance(year)) + year);
}
