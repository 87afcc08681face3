// The controls of forms: each shows a value and takes over what the user enters.
#pragma once
#include "platform/tables/rows/field.h"
#include <functional>
#include <QCheckBox>
#include <QComboBox>
#include <QFrame>
#include <QLabel>
#include <QLineEdit>
#include <QPlainTextEdit>

class AnyTable;
class Form;
class QRadioButton;
struct Places;

/// What a control does for the value behind it. Forms get their controls from Boxes (boxes.h) and say what is
/// special about one in the same line:
///
///     box("Sifra", row.sifra).key().digits();
///     box("(% radnog vremena)", row.proc_rsati).shownIf(row.skraceno);
class Control
{
public:
    virtual ~Control() = default;

    virtual void load() = 0; ///< shows the value as it is now
    /// Takes over what was typed. False, and the focus stays, when it is no value or the check refuses it.
    virtual bool leave();
    void refresh(); ///< value, and whether it is shown and open
    /// A change has shown or opened it, and the user has not been through it since.
    bool isUnchecked() const { return isUnchecked_; }
    /// Says what is wrong beside the control, in no window that a hurried ENTER would close.
    void complain(const QString& text);

    Field* field() const { return field_; }
    QWidget* widget() const { return widget_; }
    QLabel* label = nullptr;
    bool isKey = false;             ///< open only for a new row
    bool isOpenKey = false;         ///< open for all rows
    std::function<bool()> keyCheck; ///< of the form that holds the key; asked after the control's own check
    bool isOpen = true;

protected:
    Control(QWidget* widget, Field* field)
        : widget_(widget)
        , field_(field)
    {
    }
    /// Whether what the user entered, which is in the field by now, may stay there.
    virtual bool accepts() { return (!check_ || check_()) && (!keyCheck || keyCheck()); }
    /// The user changed the value: the other controls follow.
    void changed();
    Form* form() const;
    static QString faultOfLetters(const QString&); ///< no text when the tables can hold them all

    std::function<bool()> check_, shownIf_, openIf_;
    std::function<void()> then_;

private:
    QWidget* widget_;
    Field* field_;
    bool isInUse_ = true, isUnchecked_ = false;
};

/// The words by which forms describe a control.
template <class Self> class Described : public Control
{
public:
    using Control::Control;
    /// Part of what tells one row from all others: open only for a new one, and no other row may have the same.
    Self& key() { return isKey = true, required(); }
    /// The same of a key that may be changed later.
    Self& openKey() { return isOpenKey = true, key(); }
    /// Marked as such. Whether something stands in it is the business of the form.
    Self& required() { return widget()->setProperty("obavezan", true), self(); }
    /// Runs when the user leaves the control, and says itself what is wrong. False keeps him there.
    Self& check(std::function<bool()> check) { return check_ = std::move(check), self(); }
    /// The same, and what he reads beside the control when it does not hold.
    Self& check(std::function<bool()> holds, const QString& otherwise)
    {
        return check([this, holds = std::move(holds), otherwise] { return holds() || (complain(otherwise), false); });
    }
    Self& shownIf(std::function<bool()> condition) { return shownIf_ = std::move(condition), self(); }
    Self& openIf(std::function<bool()> condition) { return openIf_ = std::move(condition), self(); }
    /// While something stands in this field: a tick, or any other value.
    Self& shownIf(const Field& field)
    {
        return shownIf([&field] { return !field.isBlank(); });
    }
    Self& openIf(const Field& field)
    {
        return openIf([&field] { return !field.isBlank(); });
    }
    /// Runs after the user has changed the value.
    Self& then(std::function<void()> action) { return then_ = std::move(action), self(); }
    Self& hint(const QString& text) { return widget()->setToolTip(text), self(); }
    /// Reached with the mouse only.
    Self& passedOver() { return widget()->setFocusPolicy(Qt::ClickFocus), self(); }

private:
    Self& self() { return static_cast<Self&>(*this); }
};

/// Text, number or date; which of them, and how long, the field tells. What does not fit, or has no one meaning
/// (platform/text/typed.h), stays in the box, and so does the user.
class Box : public QLineEdit, public Described<Box>
{
public:
    explicit Box(Field&);

    /// And nothing else. A number is a code then, or a month: it is left when it is full, as amounts are not.
    Box& digits() { return digits_ = true, *this; }
    Box& capitals() { return capitals_ = true, *this; }
    Box& oneOf(const QStringList& letters); ///< capitals, and no others than these; "" allows an empty box
    Box& stars();                           ///< hides what is typed
    Box& picture(const QString& picture);   ///< for numbers that need another than their field's
    Box& length(int characters);            ///< to be typed; the field may be longer
    /// Typing the box full does not leave it, as it does otherwise.
    Box& zahtevaj_enter() { return leavesWhenFull_ = false, *this; }

    bool isNumber() const { return !picture_.isEmpty(); }
    /// Puts it there as if the user had typed it. One for which there is no room changes nothing.
    void enter(double number);

    void load() override;
    bool leave() override;

protected:
    void keyPressEvent(QKeyEvent*) override;
    void focusInEvent(QFocusEvent*) override;
    void focusOutEvent(QFocusEvent*) override;
    void mouseReleaseEvent(QMouseEvent*) override;

private:
    bool isDate() const { return field()->type() == 'D'; }
    struct Typed {
        QVariant value;
        QString fault; ///< why the text is no value
    };
    Typed typed() const;
    Places places() const;
    QString letters() const;
    bool isFull() const;
    void addPoint();
    void type(QChar sign, const QKeyEvent&);

    QString picture_;
    int length_ = 0;
    bool leavesWhenFull_ = true;
    bool capitals_ = false, digits_ = false;
    bool hasShownPoint_ = false;  ///< the point in the text is still the one that the box wrote
    QChar closingSign_ = '.';     ///< by which the user parts this date
    bool isChangeUntold_ = false; ///< the field has a new value, which its check has refused so far
    bool isJustEntered_ = false;
    bool isInterrupted_ = false; ///< the user has not left it: a menu or another window has the keys
};

/// Text of several lines.
class Note : public QPlainTextEdit, public Described<Note>
{
public:
    explicit Note(Field&, int lines = 4);
    void load() override;
    bool leave() override;

protected:
    void keyPressEvent(QKeyEvent*) override;
};

class Tick : public QCheckBox, public Described<Tick>
{
public:
    Tick(const QString& text, Field&);
    void load() override;

protected:
    void keyPressEvent(QKeyEvent*) override;
};

/// One of the values that a choice offers: what is stored, and what the user reads.
struct Option {
    QVariant value;
    QString text;
};
/// The rows that a table shows, as a choice of their codes. The user reads code and text.
std::vector<Option> optionsOf(AnyTable&, const Field& code, const Field& text);
/// Each is stored as it is shown.
std::vector<Option> plainOptions(const QStringList& texts);

/// A drop-down list. SPACE, F4 and ALT+DOWN open it, and the first letters of an entry choose that one. Who picks with
/// the mouse stands in the next control then, as after typing a box full.
class Choice : public QComboBox, public Described<Choice>
{
public:
    Choice(Field&, const std::vector<Option>&);
    void offer(const std::vector<Option>&);
    /// The user cannot go on before he has chosen. Who tries sees what there is to choose.
    Choice& needed();
    void load() override;

protected:
    void keyPressEvent(QKeyEvent*) override;
    void wheelEvent(QWheelEvent*) override;
    void paintEvent(QPaintEvent*) override;

private:
    bool isPicked_ = false; ///< with the mouse
};

/// A few values, all in sight, each with a button. LEFT and RIGHT go through them. Several groups of one field work as
/// one, so that boxes may stand beside the value to which they belong.
class Options : public QFrame, public Described<Options>
{
public:
    Options(Field&, const std::vector<Option>&);
    void load() override;

protected:
    void keyPressEvent(QKeyEvent*) override;

private:
    void pick(int option);

    std::vector<Option> options_;
    std::vector<QRadioButton*> buttons_;
};

/// Shows what the user cannot change here, such as the name that belongs to a code. It grows for a figure that has no
/// room in it; a text ends in dots.
class Readout : public QLineEdit, public Described<Readout>
{
public:
    explicit Readout(const Field&);
    Readout(std::function<QString()> text, int length);
    void load() override;

private:
    std::function<QString()> text_;
};

/// An amount or hours to be read. It stands at the right, so that those below each other add up by eye.
class Figure : public Readout
{
public:
    explicit Figure(std::function<double()> value);
    Figure& picture(const QString& picture); ///< gives decimals and length; "9,999,999.99" without it
    Figure& length(int characters);
    Figure& blankZero() { return blankZero_ = true, *this; }
    Figure& stressed(); ///< the result among the figures

private:
    QString picture_;
    bool blankZero_ = false;
};
