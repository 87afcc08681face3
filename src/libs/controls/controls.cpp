// What all controls have in common, and the two simple ones.
#include "controls.h"
#include "libs/forms/form.h"
#include "libs/look/complaint.h"
#include "libs/look/look.h"
#include "platform/text/codepage.h"
#include "platform/text/pictures.h"
#include "shown.h"
#include <QApplication>

// --- Control --------------------------------------------------------------------------------------------

Form* Control::form() const
{
    return dynamic_cast<Form*>(widget_->window());
}

bool Control::leave()
{
    const QWidget& window = *widget_->window();
    removeComplaint(window);
    if (accepts()) {
        isUnchecked_ = false;
        return true;
    }
    // The check may have said nothing, or said it in a message that a hurried ENTER has closed.
    if (complaintIn(window).isEmpty())
        complain("Proverite ovo polje");
    return false;
}

void Control::complain(const QString& text)
{
    QApplication::beep();
    showComplaint(*widget_, text);
}

QString Control::faultOfLetters(const QString& text)
{
    const QString foreign = firstOutside1250(text);
    return foreign.isEmpty() ? QString() : QString("Znak \"%1\" ne moze da se sacuva").arg(foreign);
}

void Control::refresh()
{
    const bool shown = !shownIf_ || shownIf_();
    const bool open = isOpen && (!openIf_ || openIf_());
    const bool wasInUse = std::exchange(isInUse_, shown && open);
    isUnchecked_ = isInUse_ && (isUnchecked_ || (!wasInUse && widget_->window()->isVisible()));
    widget_->setVisible(shown);
    if (label)
        label->setVisible(shown);
    widget_->setEnabled(open);
    load();
}

void Control::changed()
{
    if (then_)
        then_();
    if (auto* form = this->form())
        form->userrefresh();
}

// --- Note -----------------------------------------------------------------------------------------------

Note::Note(Field& field, int lines)
    : Described(this, &field)
{
    setTabChangesFocus(true);
    setFixedHeight(fontMetrics().lineSpacing() * lines + fontMetrics().height());
    setMinimumWidth(look::widthOf(60, this));
}

void Note::load()
{
    if (!hasFocus() && toPlainText() != field()->value().toString())
        setPlainText(field()->value().toString());
}

bool Note::leave()
{
    const QString text = latinica(toPlainText());
    if (const QString fault = faultOfLetters(text); !fault.isEmpty()) {
        moveCursor(QTextCursor::Start);
        find(firstOutside1250(text), QTextDocument::FindCaseSensitively); // a long text is hard to search
        complain(fault);
        return false;
    }
    field()->set(text);
    if (text != toPlainText())
        setPlainText(text);
    return Control::leave();
}

void Note::keyPressEvent(QKeyEvent* event)
{
    const bool isUp = event->key() == Qt::Key_Up;
    const bool isArrow = (isUp || event->key() == Qt::Key_Down) && !(event->modifiers() & Qt::ShiftModifier);
    if (isArrow && !textCursor().movePosition(isUp ? QTextCursor::Up : QTextCursor::Down))
        event->ignore(); // past its first and last line lie the neighbours
    else
        QPlainTextEdit::keyPressEvent(event);
}

// --- Readout --------------------------------------------------------------------------------------------

Readout::Readout(const Field& field)
    : Readout([&field] { return shown(field.value(), pictureFor(field)); }, lengthShown(field))
{
    if (field.decimals() > 0) // a whole number may be a code
        setAlignment(Qt::AlignRight);
}

Readout::Readout(std::function<QString()> text, int length)
    : Described(this, nullptr)
    , text_(std::move(text))
{
    setReadOnly(true);
    setFocusPolicy(Qt::NoFocus);
    setFixedWidth(look::widthOf(length, this));
}

void Readout::load()
{
    const QString text = text_();
    const int frame = look::widthOf(0, this);
    if (isFigure(text))
        setFixedWidth(std::max(width(), fontMetrics().horizontalAdvance(text) + frame));
    setText(fontMetrics().elidedText(text, Qt::ElideRight, width() - frame + fontMetrics().averageCharWidth()));
    setCursorPosition(0);
}

Figure::Figure(std::function<double()> value)
    : Readout([this, value = std::move(value)] { return (blankZero_ ? pictureOrBlank : pictureOf)(value(), picture_); },
              0)
{
    setAlignment(Qt::AlignRight);
    picture("9,999,999.99");
}

/// A figure beyond it widens the box, and is not shown as asterisks.
Figure& Figure::picture(const QString& picture)
{
    picture_ = "999,999,999,999,999" + (picture.contains('.') ? "." + picture.section('.', 1) : QString());
    return length(int(picture.size()));
}

Figure& Figure::length(int characters)
{
    setFixedWidth(look::widthOf(characters, this));
    return *this;
}

Figure& Figure::stressed()
{
    setStyleSheet("font-weight: bold");
    if (label)
        label->setStyleSheet("font-weight: bold");
    return *this;
}
