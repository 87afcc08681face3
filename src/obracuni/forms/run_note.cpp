// The run is locked from the double click until the user leaves the box, and no longer.
#include "run_note.h"
#include "libs/dialogs/door.h"
#include "libs/forms/form.h"
#include "libs/forms/under_lock.h"
#include "libs/session/pristup.h"
#include "run_work.h"

RunNote::RunNote(const LD200& current)
    : Note(typed.napomena, 2)
    , current_(current)
{
    allowTyping(false);
}

void RunNote::allowTyping(bool may)
{
    setReadOnly(!may);
    setFocusPolicy(may ? Qt::StrongFocus : Qt::NoFocus);
}

void RunNote::load()
{
    if (!isReadOnly())
        return;
    typed.napomena.set(current_.napomena.value());
    setPlainText(typed.napomena.value().toString());
}

void RunNote::begin()
{
    if (!mustBeThere(current_) || !form()->kontrola_pristupa(akcijaIspravi) ||
        !must(held.go(current_.rowNumber()) && held.lock(), rowIsHeld))
        return;
    setPlainText(held.napomena.value().toString());
    allowTyping(true);
    moveCursor(QTextCursor::End);
    setFocus();
    began();
}

bool RunNote::end()
{
    if (isReadOnly())
        return true;
    if (!leave()) {
        QMetaObject::invokeMethod(
            this, [this] { setFocus(); }, Qt::QueuedConnection); // it may just be leaving
        return false;
    }
    allowTyping(false);
    held.napomena.set(typed.napomena.value());
    held.store();
    held.unlock();
    ended();
    return true;
}

void RunNote::mouseDoubleClickEvent(QMouseEvent* event)
{
    if (isReadOnly())
        begin();
    else
        Note::mouseDoubleClickEvent(event);
}

void RunNote::focusOutEvent(QFocusEvent* event)
{
    Note::focusOutEvent(event);
    if (event->reason() != Qt::PopupFocusReason && event->reason() != Qt::ActiveWindowFocusReason)
        end();
}
