// Keys, rights and focus, as every form has them.
#include "form.h"
#include "firm_line.h"
#include "form_name.h"
#include "libs/controls/controls.h"
#include "libs/dialogs/door.h"
#include "libs/look/focus_ring.h"
#include "libs/look/look.h"
#include "libs/look/title_bar.h"
#include "libs/session/pristup.h"
#include "libs/session/values.h"
#include <QAbstractButton>
#include <QApplication>
#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QEventLoop>
#include <QGuiApplication>
#include <QPointer>
#include <QScopeGuard>
#include <QTabBar>
#include <QThread>
#include <QWindow>

// --- keys and clicks, before the controls see them -------------------------------------------------------

namespace
{

/// What may still be typed for the box that was left because it was full.
class Jump
{
public:
    Jump() = default;
    Jump(QWidget& box, QChar closingSign)
        : box_(&box)
        , closingSigns_(QString('.') + closingSign)
        , isOpen_(true)
    {
    }

    /// Whether this key, which has come to that widget, was meant for the box.
    bool takes(const QKeyEvent& event, const QWidget& widget)
    {
        // Who has had the time to see where he is now means that place.
        if (event.key() == Qt::Key_Shift || !std::exchange(isOpen_, false) || unseen_.hasExpired())
            return false;
        if (event.text().size() == 1 && std::exchange(closingSigns_, {}).contains(event.text()))
            return isOpen_ = true; // an ENTER may follow it
        const bool isEnd = event.key() == Qt::Key_Return || event.key() == Qt::Key_Enter || event.key() == Qt::Key_Tab;
        if (!isEnd || (event.modifiers() & ~Qt::KeypadModifier) || &widget == box_)
            return false;
        if (box_ && box_->window() == widget.window()) // and not a picker or a message that the box has opened
            static_cast<Form*>(box_->window())->confirm(*box_);
        return true;
    }

private:
    QPointer<QWidget> box_;
    QString closingSigns_;
    bool isOpen_ = false;
    QDeadlineTimer unseen_{1500};
};

Jump lastJump;

/// ALTGR, which types the signs of a Serbian keyboard, comes as no modifier or as CTRL with ALT.
bool isAltLetter(const QKeyEvent& event)
{
    const auto held = event.modifiers() & (Qt::AltModifier | Qt::ControlModifier | Qt::GroupSwitchModifier);
    return held == Qt::AltModifier && !event.text().isEmpty() && event.text()[0].isLetterOrNumber();
}

/// Keys go to the map of the form in front first, and a click that would take the focus from a control asks that
/// control whether it may.
class InputFilter : public QObject
{
public:
    static void install()
    {
        static InputFilter* filter = nullptr;
        if (!filter)
            qApp->installEventFilter(filter = new InputFilter);
    }

protected:
    bool eventFilter(QObject* object, QEvent* event) override
    {
        switch (event->type()) {
        case QEvent::KeyPress:
        case QEvent::ShortcutOverride:
            if (auto* widget = qobject_cast<QWidget*>(object))
                return keyPressed(*widget, static_cast<QKeyEvent&>(*event));
            break;
        case QEvent::Shortcut:
            return letterPressed(qobject_cast<QAbstractButton*>(object), static_cast<QShortcutEvent&>(*event));
        case QEvent::Wheel:
            return qobject_cast<QTabBar*>(object); // it would turn the page without asking the box
        case QEvent::MouseButtonPress:
            lastJump = {};
            // Seen at the window: by the time a control gets its click, the focus has moved.
            if (auto* form = Form::front(); form && form->windowHandle() == object)
                return mousePressed(*form, static_cast<QMouseEvent&>(*event));
            break;
        default:
            break;
        }
        return false;
    }

private:
    InputFilter()
        : QObject(qApp)
    {
    }

    bool keyPressed(QWidget& widget, QKeyEvent& event)
    {
        const bool isPress = event.type() == QEvent::KeyPress;
        QWidget* window = widget.window();
        if (isPress && (waitedTooLong(event) || cameFromAnotherWindow(event, window) || lastJump.takes(event, widget)))
            return true;
        if (QApplication::activePopupWidget())
            return false;
        auto* form = dynamic_cast<Form*>(window);
        const auto* action = form ? form->keys().find(event) : nullptr;
        if (!action)
            action = keysEverywhere().find(event);
        if (!action)
            return isPress && form && isAltLetter(event); // no button has taken it, and it is no text
        event.accept();
        if (isPress) {
            const auto act = *action; // it may close the form, and its map with it
            act();
        }
        return true;
    }

    /// Left to itself the button acts a tenth of a second later, and the next key would come before it.
    static bool letterPressed(QAbstractButton* button, const QShortcutEvent& event)
    {
        if (!button || event.isAmbiguous())
            return false;
        lastJump = {};
        button->click();
        return true;
    }

    /// What was pressed while the program was busy is dropped: it was meant for what stood on the screen then.
    /// Keys bear the time of the window system, whose clock differs from ours by a constant that is learned here.
    bool waitedTooLong(const QKeyEvent& event)
    {
        constexpr qint64 patience = 500, otherClock = 60'000;
        if (!event.timestamp())
            return false;
        const qint64 difference = QDeadlineTimer::current().deadline() - qint64(event.timestamp());
        if (difference < leastDifference_ || difference - leastDifference_ > otherClock)
            leastDifference_ = difference;
        return difference - leastDifference_ > patience;
    }

    /// A key that is held a little too long must not go on in the form that it has opened.
    bool cameFromAnotherWindow(const QKeyEvent& event, QWidget* window)
    {
        if (!event.isAutoRepeat())
            pressedIn_ = window;
        return pressedIn_ != window;
    }

    bool mousePressed(Form& form, const QMouseEvent& event)
    {
        const QWidget* there = form.childAt(event.position().toPoint());
        while (there && !((there->focusPolicy() & Qt::ClickFocus) && there->isEnabled()))
            there = there->parentWidget(); // the one that will get the focus
        const bool isElsewhere = there && there != form.focusWidget();
        return isElsewhere && !form.leaveControl();
    }

    qint64 leastDifference_ = std::numeric_limits<qint64>::max();
    QPointer<QWidget> pressedIn_;
};

bool hasFrontWindowTheKeys()
{
    const QWindow *focus = QGuiApplication::focusWindow(), *modal = QGuiApplication::modalWindow();
    return focus && focus->isVisible() && (!modal || modal == focus);
}

/// X11 gives the keyboard to a window a moment after it has come to the front. What is typed meanwhile would be lost,
/// such as the first letter of a name; so it waits. False when it has waited in vain.
bool holdKeysForFrontWindow(int milliseconds = 400)
{
    if (QGuiApplication::platformName() != "xcb")
        return true;
    for (const QDeadlineTimer patience(milliseconds); !hasFrontWindowTheKeys(); QThread::msleep(1)) {
        if (patience.hasExpired())
            return false;
        QCoreApplication::processEvents(QEventLoop::ExcludeUserInputEvents);
    }
    return true;
}

/// When a form goes together with its waiting window or its message, the desktop may hand the keyboard from the one to
/// the other, and so to nobody.
void giveKeysBack(const QPointer<QWidget>& behind)
{
    if (holdKeysForFrontWindow(100))
        return;
    if (QWidget* front = QApplication::activeModalWidget() ? QApplication::activeModalWidget() : behind.data())
        front->activateWindow();
    holdKeysForFrontWindow();
}

} // namespace

// --- Form -------------------------------------------------------------------------------------------------

static std::vector<Form*> openForms;

Form* Form::front()
{
    return openForms.empty() ? nullptr : openForms.back();
}

Form::Form(const QString& caption)
    : QDialog(front() ? front() : QApplication::activeWindow(),
              Qt::Dialog | Qt::CustomizeWindowHint | Qt::WindowTitleHint)
    , area_(currentArea())
{
    look::apply();
    InputFilter::install();
    setWindowTitle(caption);
    LabelName = new QLabel(this);
    LabelName->setFont(look::small());
    LabelName->setForegroundRole(QPalette::PlaceholderText);
    new FocusRing(*this);
}

Form::~Form() = default;

int Form::exec()
{
    if (!load())
        return 0;
    std::optional<RadUPoslu> atWork;
    if (!kod_posla.isEmpty())
        atWork.emplace(kod_posla);
    LabelName->setText(objectName().toUpper());
    if (namesFirm && !values().zok.isEmpty() && layout() && !std::exchange(hasFirmLine_, true))
        addAtTop(*this, new FirmLine);
    openForms.push_back(this);
    const auto closed = qScopeGuard([behind = QPointer(parentWidget())] {
        openForms.pop_back();
        // Not at once: the form behind must not wake before it has taken this one's answer.
        QMetaObject::invokeMethod(
            qApp, [behind] { giveKeysBack(behind); }, Qt::QueuedConnection);
    });
    return QDialog::exec();
}

void Form::setVisible(bool visible)
{
    QDialog::setVisible(visible);
    if (visible)
        holdKeysForFrontWindow();
}

bool Form::load()
{
    if (const Form* caller = front()) {
        if (!caller->kod_posla.isEmpty())
            kod_posla = caller->kod_posla;
        else if (!caller->kod_posla.isNull() && objPristup)
            objPristup->eorg_assign({});
    }
    if (!kod_posla.isEmpty() && objPristup)
        objPristup->eidposao_assign(kod_posla);
    return !isOpenedByName_ || kontrola_pristupa(akcijaPregled);
}

void Form::openedAs(const char* name)
{
    setObjectName(name);
    isOpenedByName_ = true;
}

bool Form::kontrola_pristupa(int action, bool quiet)
{
    const bool may = !zabranjeno(kod_posla.isEmpty() ? area_ : kod_posla, action, firmsOf(action));
    return quiet ? may : mustHaveRight(may);
}

bool Form::kontrola_pristupa(int action, const QStringList& firms)
{
    return mustHaveRight(!zabranjeno(kod_posla.isEmpty() ? area_ : kod_posla, action, firms));
}

bool mustHaveRight(bool has)
{
    if (!has)
        answer({Message::stop, "Nemate pravo pristupa!", "", {"OK"}, 0, 5});
    return has;
}

void Form::add(Control& control)
{
    controls_.push_back(&control);
}

void Form::userrefresh()
{
    for (auto* control : controls_)
        control->refresh();
}

bool Form::leaveControl()
{
    auto* control = dynamic_cast<Control*>(focusWidget());
    return !control || control->leave();
}

void Form::goOn()
{
    Form::focusNextPrevChild(true);
}

void Form::jumpFrom(QWidget& box, QChar closingSign)
{
    lastJump = Jump(box, closingSign);
    goOn();
}

bool Form::focusNextPrevChild(bool next)
{
    return !leaveControl() || QDialog::focusNextPrevChild(next);
}

void Form::keyPressEvent(QKeyEvent* event)
{
    switch (event->key()) {
    case Qt::Key_Return:
    case Qt::Key_Enter:
        focusNextPrevChild(true);
        break;
    case Qt::Key_Down: // moves only: in the last box ENTER would save
        goOn();
        break;
    case Qt::Key_Up:
        focusNextPrevChild(false);
        break;
    case Qt::Key_Escape:
        closeRequested();
        break;
    default:
        event->ignore();
    }
}

void Form::closeEvent(QCloseEvent* event)
{
    event->ignore();
    closeRequested();
}

bool mustHaveOpenBook()
{
    return must(!values().zzatvoreno, "Nije dozvoljeno!");
}
