// Pages, buttons, and moving from box to box in a dialog.
#include "dialog.h"
#include "libs/dialogs/door.h"
#include "libs/look/look.h"
#include <QHBoxLayout>
#include <QLayout>
#include <QPushButton>
#include <QTabBar>
#include <QVBoxLayout>
#include <QWidget>

Dialog::Dialog(const QString& caption)
    : Form(caption)
    , Boxes(static_cast<Form&>(*this))
    , buttons(new QHBoxLayout)
    , cmdSacuvaj(new QPushButton(look::icon("ok"), "OK"))
    , cmdNecuvaj(new QPushButton(look::icon("prekid"), "Prekid"))
    , body_(new QWidget)
{
    auto* layout = new QVBoxLayout(this);
    layout->addWidget(body_);
    layout->addStretch();
    layout->addLayout(buttons);
    buttons->addWidget(LabelName);
    buttons->addStretch();
    buttons->addWidget(cmdSacuvaj);
    buttons->addWidget(cmdNecuvaj);
    begin(body_);

    cmdSacuvaj->setToolTip("Sacuvaj promene");
    cmdSacuvaj->setFocusPolicy(Qt::TabFocus);
    cmdNecuvaj->setToolTip("Prekid promena");
    cmdNecuvaj->setFocusPolicy(Qt::NoFocus);
    connect(cmdSacuvaj, &QPushButton::clicked, this, &Dialog::save);
    connect(cmdNecuvaj, &QPushButton::clicked, this, &Dialog::reject);
    key(Qt::Key_Escape, [this] { reject(); });
    for (auto modifier : {Qt::NoModifier, Qt::ControlModifier})
        for (auto page : {Qt::Key_PageUp, Qt::Key_PageDown})
            key(QKeyCombination(modifier, page), [this] { save(); });
}

/// To the next page that can be opened, or the last one before.
static void turn(QTabWidget& pages, int step)
{
    int page = pages.currentIndex();
    do
        page = (page + step + pages.count()) % pages.count();
    while (!pages.isTabEnabled(page));
    pages.setCurrentIndex(page);
}

void Dialog::page(const QString& caption)
{
    if (!pages_) {
        pages_ = new QTabWidget;
        pages_->tabBar()->setFocusPolicy(Qt::ClickFocus);
        delete layout()->replaceWidget(body_, pages_);
        delete std::exchange(body_, nullptr);
        connect(pages_, &QTabWidget::currentChanged, this, &Dialog::focusFirst);
        // Left to itself the tab widget would not ask the box whether the user may leave it.
        for (const auto& [tab, step] :
             {std::pair(Qt::CTRL | Qt::Key_Tab, 1), {Qt::CTRL | Qt::SHIFT | Qt::Key_Backtab, -1}})
            key(tab, [this, step = step] {
                if (leaveControl())
                    turn(*pages_, step);
            });
    }
    auto* page = new QWidget;
    pages_->addTab(page, caption);
    begin(page);
}

QPushButton& Dialog::bareButton(const QString& text, const QString& icon)
{
    auto* button = new QPushButton(look::icon(icon), look::withLetter(text));
    button->setFocusPolicy(Qt::TabFocus);
    buttons->insertWidget(buttons->count() - 2, button);
    return *button;
}

QPushButton& Dialog::button(const QString& text, const QString& icon, std::function<void()> action)
{
    auto& button = bareButton(text, icon);
    connect(&button, &QPushButton::clicked, this, [this, action = std::move(action)] {
        if (!leaveControl())
            return;
        action();
        userrefresh();
    });
    return button;
}

void Dialog::onlyOk()
{
    cmdNecuvaj->hide();
    cmdSacuvaj->setToolTip({});
    kod_pristupa = akcijaPregled;
}

bool Dialog::load()
{
    if (!Form::load())
        return false;
    if (isOpenedByName() && !kontrola_pristupa(kod_pristupa, true))
        allow(false);
    return true;
}

void Dialog::allow(bool may)
{
    cmdSacuvaj->setEnabled(may);
}

int Dialog::exec()
{
    QWidget* before = nullptr;
    for (auto* widget : placed())
        if (auto* last = std::exchange(before, widget))
            setTabOrder(last, widget);
    if (before)
        setTabOrder(before, cmdSacuvaj);
    for (int i = 0; pages_ && i < pages_->count(); ++i)
        pages_->setTabEnabled(i, pages_->widget(i)->findChild<QWidget*>());
    static_cast<QVBoxLayout*>(layout())->addStrut(look::widthOfTitle(this));
    userrefresh();
    focusFirst();
    return Form::exec();
}

void Dialog::save()
{
    if (cmdSacuvaj->isEnabled() && isAllRight())
        accept();
    // When the form stays open, what he types next takes the place of what was there.
    if (auto* box = qobject_cast<QLineEdit*>(focusWidget()))
        box->selectAll();
}

bool Dialog::isAllRight()
{
    return leaveControl() && leaveUnchecked() && proveraunosa();
}

bool Dialog::leaveUnchecked()
{
    QWidget* here = focusWidget();
    for (auto* control : controls()) {
        if (!control->isUnchecked() || !control->field())
            continue;
        standIn(*control->widget());
        if (!control->leave())
            return false;
    }
    if (here && here != focusWidget())
        standIn(*here);
    return true;
}

bool Dialog::mustIn(const Field& field, bool holds, const QString& otherwise)
{
    if (must(holds, otherwise))
        return true;
    for (auto* control : controls())
        if (control->field() == &field)
            standIn(*control->widget());
    return false;
}

// --- moving from box to box ---------------------------------------------------------------------------------

static bool takesTab(const QWidget* widget)
{
    return (widget->focusPolicy() & Qt::TabFocus) && widget->isEnabled() && !widget->isHidden();
}

void Dialog::focusFirst()
{
    const QWidget* page = pages_ ? pages_->currentWidget() : body_;
    const auto first =
        std::ranges::find_if(placed(), [=](auto* widget) { return takesTab(widget) && page->isAncestorOf(widget); });
    (first == placed().end() ? cmdSacuvaj : *first)->setFocus(Qt::TabFocusReason);
}

void Dialog::standIn(QWidget& widget)
{
    for (int i = 0; pages_ && i < pages_->count(); ++i)
        if (pages_->widget(i)->isAncestorOf(&widget))
            pages_->setCurrentIndex(i);
    widget.setFocus();
}

QWidget* Dialog::lastControl() const
{
    const auto last = std::find_if(placed().rbegin(), placed().rend(), takesTab);
    return last == placed().rend() ? nullptr : *last;
}

QWidget* Dialog::controlBefore(const QWidget* widget) const
{
    const auto here = std::find(placed().rbegin(), placed().rend(), widget);
    const auto before = here == placed().rend() ? here : std::find_if(here + 1, placed().rend(), takesTab);
    return before == placed().rend() ? nullptr : *before;
}

bool Dialog::focusNextPrevChild(bool next)
{
    // A control that was hidden or disabled, with its page or alone, loses the focus: nobody has left it.
    if (const auto* focus = focusWidget(); focus && !(focus->isVisible() && focus->isEnabled()))
        return QDialog::focusNextPrevChild(next);
    if (next && focusWidget() && focusWidget() == lastControl()) {
        save();
        return true;
    }
    if (auto* before = controlBefore(focusWidget()); !next && before && !before->isVisible()) { // on an earlier page
        if (leaveControl())
            standIn(*before);
        return true;
    }
    Form::focusNextPrevChild(next);
    if (next)
        turnPage();
    return true;
}

void Dialog::goOn()
{
    Form::goOn();
    turnPage();
}

void Dialog::confirm(const QWidget& box)
{
    if (&box == lastControl())
        save();
}

/// The way from the last box of a page to the buttons leads over the pages that follow.
void Dialog::turnPage()
{
    while (pages_ && focusWidget() == cmdSacuvaj && pages_->currentIndex() + 1 < pages_->count())
        pages_->setCurrentIndex(pages_->currentIndex() + 1);
}

// --- clicks on the empty form -------------------------------------------------------------------------------

/// Ticks, buttons, tabs and closed boxes hand on to their form the clicks that they have no use for.
static bool isOnEmptyForm(const Dialog& form, const QMouseEvent& click)
{
    for (auto* each = form.childAt(click.position().toPoint()); each && each != &form; each = each->parentWidget())
        if (dynamic_cast<Control*>(each) || qobject_cast<QAbstractButton*>(each) || qobject_cast<QTabBar*>(each))
            return false;
    return true;
}

void Dialog::mousePressEvent(QMouseEvent* event)
{
    if (event->button() == Qt::RightButton && isOnEmptyForm(*this, *event))
        reject();
}

void Dialog::mouseDoubleClickEvent(QMouseEvent* event)
{
    if (event->button() == Qt::LeftButton && isOnEmptyForm(*this, *event))
        save();
}
