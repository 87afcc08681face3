// The buttons and keys of the preview.
#include "preview.h"
#include "libs/dialogs/door.h"
#include "libs/forms/side_button.h"
#include "libs/look/look.h"
#include "page_view.h"
#include "platform/report/error.h"
#include "printing.h"
#include <QHBoxLayout>
#include <QLabel>
#include <QLineEdit>
#include <QScreen>
#include <QScrollBar>
#include <QVBoxLayout>

Preview::Preview(const report::Document& document)
    : Form(document.title())
    , document_(document)
    , view_(new PageView(document))
    , buttons_(new QVBoxLayout)
    , sought_(new QLineEdit)
    , page_(new QLabel)
{
    setGeometry(screen()->availableGeometry());
    setWindowState(Qt::WindowMaximized);
    const int gap = fontMetrics().height() / 3;
    buttons_->setSpacing(gap);
    buttons_->setContentsMargins(gap * 2, gap * 2, gap * 2, gap * 2);
    QPalette palette;
    palette.setColor(QPalette::Window, look::band);
    setPalette(palette);
    auto* layout = new QHBoxLayout(this);
    layout->setContentsMargins(0, 0, 0, 0);
    layout->setSpacing(0);
    layout->addWidget(view_, 1);
    layout->addLayout(buttons_);

    button("Stampaj", "print", Qt::CTRL | Qt::Key_P, [this] { stampaj(); });
    button("Snimi PDF", "tekst", Qt::CTRL | Qt::Key_S, [this] { snimi(); });
    buttons_->addSpacing(gap * 2);
    buttons_->addWidget(page_);
    sought_->setPlaceholderText("broj strane ili tekst");
    buttons_->addWidget(sought_);
    button("Trazi", "trazi", Qt::Key_F3, [this] { trazi(); });
    buttons_->addSpacing(gap * 2);
    button("Uvecaj", "uvecaj", Qt::CTRL | Qt::Key_Plus, [this] { view_->zoom(1.25); });
    button("Umanji", "umanji", Qt::CTRL | Qt::Key_Minus, [this] { view_->zoom(0.8); });
    button("Cela strana", "cela strana", Qt::Key_F4, [this] { view_->showWhole(); });
    buttons_->addStretch();
    button("Izlaz", "izlaz", Qt::Key_Escape, [this] { accept(); });

    key(Qt::Key_Return, [this] { trazi(); });
    key(Qt::Key_PageDown, [this] { view_->go(view_->page() + 1); });
    key(Qt::Key_PageUp, [this] { view_->go(view_->page() - 1); });
    for (auto top : {Qt::Key_PageUp, Qt::Key_Home})
        key(Qt::CTRL | top, [this] { view_->go(0); });
    for (auto end : {Qt::Key_PageDown, Qt::Key_End})
        key(Qt::CTRL | end, [this] { view_->go(document_.pageCount() - 1); });
    for (const auto& [arrow, step] : {std::pair(Qt::Key_Up, QScrollBar::SliderSingleStepSub),
                                      std::pair(Qt::Key_Down, QScrollBar::SliderSingleStepAdd)})
        key(arrow, [this, step = step] { view_->verticalScrollBar()->triggerAction(step); });
    view_->moved = [this] { showPage(); };
    sought_->setFocus();
    showPage();
}

void Preview::button(const QString& text, const QString& icon, QKeyCombination key, std::function<void()> action)
{
    auto* button = new SideButton(text, icon, QKeySequence(key).toString(QKeySequence::NativeText));
    buttons_->addWidget(button);
    connect(button, &QPushButton::clicked, this, action);
    this->key(key, std::move(action));
}

void Preview::showPage()
{
    page_->setText(QString("Strana %1 od %2").arg(view_->page() + 1).arg(document_.pageCount()));
}

/// A number is that of a page, unless there are not so many. Everything else is a text that stands on a page.
void Preview::trazi()
{
    const QString sought = sought_->text().trimmed();
    if (sought.isEmpty())
        return;
    const int number = sought.startsWith('0') ? 0 : sought.toInt();
    const int page =
        number > 0 && number <= document_.pageCount() ? number - 1 : document_.find(sought, view_->page() + 1);
    if (page < 0)
        inform("Nema trazenog podatka!");
    else
        view_->go(page);
}

void Preview::stampaj()
{
    try {
        printWithDialog(document_, this);
    } catch (const report::Error& error) {
        refuse(error.message());
    }
}

void Preview::snimi()
{
    try {
        savePdfWithDialog(document_);
    } catch (const report::Error& error) {
        refuse(error.message());
    }
}
