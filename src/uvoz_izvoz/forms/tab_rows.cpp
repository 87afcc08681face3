// The tabs are buttons, of which one is down.
#include "tab_rows.h"
#include "libs/look/look.h"
#include <QAbstractButton>
#include <QPushButton>
#include <QStackedWidget>

TabRows::TabRows()
    : pages_(new QStackedWidget(this))
{
    setStyleSheet(QString("QPushButton:checked { background: %1; color: white; }").arg(look::accent.name()));
}

void TabRows::add(const QString& title, QWidget* page)
{
    auto* tab = new QPushButton(QString(title).replace('&', "&&"), this);
    tab->setCheckable(true);
    tab->setAutoExclusive(true);
    tab->setFocusPolicy(Qt::NoFocus);
    tab->setChecked(tabs_.isEmpty());
    tabs_ << tab;
    pages_->addWidget(page);
    connect(tab, &QPushButton::clicked, this, [=, this] {
        pages_->setCurrentWidget(page);
        activated();
    });
}

int TabRows::current() const
{
    return pages_->currentIndex();
}

void TabRows::setTabEnabled(int tab, bool isEnabled)
{
    tabs_[tab]->setEnabled(isEnabled);
}

void TabRows::turn(int step)
{
    const int count = int(tabs_.size());
    for (int i = 1; i < count; ++i)
        if (auto* tab = tabs_[(current() + count + i * step) % count]; tab->isEnabled())
            return tab->click();
}

void TabRows::resizeEvent(QResizeEvent*)
{
    const int gap = fontMetrics().height() / 4;
    QRect place;
    for (auto* tab : std::as_const(tabs_)) {
        const QSize size = tab->sizeHint();
        const int left = place.isNull() ? 0 : place.right() + gap;
        const bool fits = left == 0 || left + size.width() <= width();
        place = QRect(fits ? QPoint(left, place.top()) : QPoint(0, place.bottom() + gap), size);
        tab->setGeometry(place);
    }
    pages_->setGeometry(rect().adjusted(0, place.bottom() + gap, 0, 0));
}
