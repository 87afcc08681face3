// The box for a text, a number or a date. It keeps whatever is typed, and judges it when the user wants to leave.
#include "controls.h"
#include "libs/forms/form.h"
#include "libs/look/look.h"
#include "platform/text/codepage.h"
#include "platform/text/numbers.h"
#include "platform/text/pictures.h"
#include "platform/text/typed.h"
#include "platform/text/words.h"
#include "shown.h"
#include <QRegularExpression>

static const char* const onlyDigits = "Ovde se unose samo cifre";

Box::Box(Field& field)
    : Described(this, &field)
{
    if (isDate()) {
        length(10);
        setPlaceholderText("dd.mm.gggg");
    } else if (field.type() == 'T') {
        length(lengthShown(field) + 2).zahtevaj_enter();
        setPlaceholderText("dd.mm.gggg cc:mm");
    } else if (const QString picture = pictureFor(field); !picture.isEmpty()) {
        this->picture(picture);
    } else {
        length(field.type() == 'C' ? field.width() : lengthShown(field));
    }
    connect(this, &QLineEdit::textEdited, this, [this](const QString& text) { hasShownPoint_ &= text.contains('.'); });
}

Box& Box::length(int characters)
{
    length_ = characters;
    setFixedWidth(look::widthOf(characters, this));
    return *this;
}

Box& Box::picture(const QString& picture)
{
    picture_ = picture;
    setAlignment(Qt::AlignRight);
    return length(int(picture.size()));
}

Box& Box::oneOf(const QStringList& letters)
{
    QStringList named = letters;
    std::ranges::replace(named, QString(), QString("prazno polje"));
    const auto isOne = [this, letters] {
        field()->set(prevedi_slova(field()->value().toString())); // who types Ž for a woman means Z
        return letters.contains(field()->value().toString());
    };
    return capitals().check(isOne, "Dozvoljeno je: " + named.join(", "));
}

Box& Box::stars()
{
    setEchoMode(Password);
    return *this;
}

void Box::load()
{
    // What is being typed is the user's, until he leaves the box.
    if (hasFocus() && isModified())
        return;
    const QVariant value = field()->value();
    QString text = shown(value, picture_);
    if (isNumber() && hasFocus())
        text.remove(',');
    hasShownPoint_ = text.contains('.');
    if (text == this->text())
        return;
    setText(text);
    if (hasFocus())
        selectAll();
    else
        setCursorPosition(0);
}

void Box::enter(double number)
{
    const QString text = QString::number(ROUND(number, places().decimals), 'f', places().decimals);
    if (const QString fault = typedAmount(text, places(), true).fault; !fault.isEmpty())
        return complain(fault);
    selectAll();
    insert(text);
    hasShownPoint_ = text.contains('.');
}

// --- what the text means --------------------------------------------------------------------------------

/// What both the picture and the field have room for.
Places Box::places() const
{
    const auto whole = [](const QString& picture) { return int(picture.section('.', 0, 0).count('9')); };
    const QString own = field()->type() == 'N' ? pictureFor(*field()) : picture_;
    return {std::min({whole(picture_), whole(own), length_}), std::min(decimalsOf(picture_), decimalsOf(own))};
}

/// The text in the letters in which it is stored.
QString Box::letters() const
{
    const QString text = capitals_ ? this->text().toUpper() : this->text(); // also what was pasted
    if (echoMode() == Password)
        return text;
    static const QRegularExpression breaks("[\\t\\r\\n]+");
    const QString latin = latinica(text).replace(breaks, " ");
    return capitals_ ? latin.toUpper() : latin;
}

Box::Typed Box::typed() const
{
    static const QRegularExpression blanksBehind(" +$"), noDigit("\\D");
    const QString text = letters().remove(blanksBehind);
    if (digits_ && text.contains(noDigit))
        return {{}, onlyDigits};
    if (isNumber()) {
        const auto [value, fault] = typedAmount(text, places(), hasShownPoint_);
        return {value, fault};
    }
    if (isDate()) {
        const QDate day = typedDate(text);
        return {day, day.isValid() || text.isEmpty() ? "" : "Neispravan datum"};
    }
    if (field()->type() == 'T') {
        const QDateTime moment = typedDateTime(text);
        return {moment, moment.isValid() || text.isEmpty() ? "" : "Unesite datum i vreme ovako: 5.3.2024 8:30"};
    }
    if (const QString fault = faultOfLetters(text); !fault.isEmpty())
        return {{}, echoMode() == Password ? "Lozinka se pise latinicom, bez stranih slova" : fault};
    if (text.size() > length_)
        return {{}, QString("Tekst je predugacak. Znakova: %1, a staje %2").arg(text.size()).arg(length_)};
    return {text, {}};
}

bool Box::leave()
{
    const QVariant before = field()->value();
    if (isModified()) {
        const auto [value, fault] = typed();
        if (!fault.isEmpty()) {
            complain(fault);
            selectAll();
            return false;
        }
        field()->set(value);
        setModified(false);
    }
    const bool isAccepted = Control::leave();
    isChangeUntold_ |= field()->value() != before;
    load(); // the check may have stored another value than was typed, or none
    if (!isAccepted) {
        selectAll();
        return false;
    }
    if (std::exchange(isChangeUntold_, false))
        changed();
    return true;
}

// --- typing ---------------------------------------------------------------------------------------------

/// An amount never is: nobody knows whether more digits or decimals will follow.
bool Box::isFull() const
{
    if (isDate())
        return text().section('.', 2).size() >= 4;
    static const QRegularExpression year("^(19|20)\\d\\d$");
    const bool isAmount = isNumber() && !digits_ && !(picture_ == "9999" && text().contains(year));
    return !isAmount && letters().size() >= length_;
}

/// Behind the two digits of a day and a month, or before the third when the user has deleted that point.
void Box::addPoint()
{
    const auto digits = text().size() - 1 - text().lastIndexOf('.');
    if (digits < 2 || text().count('.') >= 2)
        return;
    if (digits == 2)
        return insert(".");
    cursorBackward(false);
    insert(".");
    end(false);
}

void Box::keyPressEvent(QKeyEvent* event)
{
    if (event->matches(QKeySequence::Paste))
        hasShownPoint_ = false;
    if (const QString sign = event->text(); sign.size() == 1 && sign[0].isPrint())
        type(sign[0], *event);
    else
        QLineEdit::keyPressEvent(event);
}

void Box::type(QChar sign, const QKeyEvent& event)
{
    const QString before = text();
    if (selectedText().contains('.'))
        hasShownPoint_ = false;
    if (isDate() && (partsDates(sign) || sign == ' ')) {
        if (sign != ' ')
            closingSign_ = sign;
        if (!hasSelectedText() && before.left(cursorPosition()).endsWith('.'))
            return; // it has come by itself
        sign = '.';
    } else if ((isDate() || digits_) && !sign.isDigit()) {
        return complain(onlyDigits);
    }
    QKeyEvent key(event.type(), event.key(), event.modifiers(), capitals_ ? sign.toUpper() : sign);
    const bool isTypedOver = hasSelectedText();
    QLineEdit::keyPressEvent(&key);
    if ((text() == before && !isTypedOver) || cursorPosition() < text().size())
        return;
    if (isDate())
        addPoint();
    if (leavesWhenFull_ && isFull() && form())
        form()->jumpFrom(*this, std::exchange(closingSign_, '.'));
}

// --- coming and going -----------------------------------------------------------------------------------

static bool isInterruption(const QFocusEvent& event)
{
    return event.reason() == Qt::PopupFocusReason || event.reason() == Qt::ActiveWindowFocusReason;
}

/// He goes on typing where he was interrupted. The box after a picker or a message gets the keys in the same way, with
/// its window, but is new to him.
void Box::focusInEvent(QFocusEvent* event)
{
    QLineEdit::focusInEvent(event);
    load(); // numbers without commas
    if (!std::exchange(isInterrupted_, false) || !isInterruption(*event))
        selectAll();
    isJustEntered_ = !isInterruption(*event);
}

/// The first click marks the text, also when the box before has passed the focus on by itself: digits typed beside the
/// old amount would multiply it. Not when the user has typed or marked something.
void Box::mouseReleaseEvent(QMouseEvent* event)
{
    QLineEdit::mouseReleaseEvent(event);
    if (std::exchange(isJustEntered_, false) && !isModified() && !hasSelectedText())
        selectAll();
}

void Box::focusOutEvent(QFocusEvent* event)
{
    QLineEdit::focusOutEvent(event);
    if (event->reason() == Qt::PopupFocusReason)
        hasShownPoint_ = false; // its menu may paste
    isInterrupted_ = isInterruption(*event);
    if (isInterrupted_)
        return;
    if (const auto [value, fault] = typed(); isModified() && fault.isEmpty())
        field()->set(value);
    load();
}
