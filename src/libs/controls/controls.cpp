#include "controls.h"
#include "libs/forms/form.h"
#include "libs/look/look.h"
#include "platform/tables/table.h"
#include "platform/text/dates.h"
#include "platform/text/pictures.h"
#include "shown.h"
#include <QClipboard>
#include <QRadioButton>
#include <QRegularExpressionValidator>
#include <QToolTip>

// --- Control --------------------------------------------------------------------------------------------

Form* Control::form() const
{
    return dynamic_cast<Form*>(widget_->window());
}

bool Control::leave()
{
    return accepts();
}

void Control::refresh()
{
    const bool shown = !shownIf_ || shownIf_();
    widget_->setVisible(shown);
    if (label)
        label->setVisible(shown);
    widget_->setEnabled(isOpen && (!openIf_ || openIf_()));
    load();
}

void Control::changed()
{
    if (then_)
        then_();
    if (auto* form = this->form())
        form->userrefresh();
}

// --- Box ------------------------------------------------------------------------------------------------

Box::Box(Field& field)
    : Described(this, &field)
{
    if (isDate()) {
        length(10);
        setPlaceholderText("dd.mm.gggg");
    } else if (const QString picture = pictureFor(field); !picture.isEmpty()) {
        this->picture(picture);
    } else {
        length(field.type() == 'C' ? field.width() : lengthShown(field));
    }
}

Box& Box::length(int characters)
{
    setMaxLength(characters);
    setFixedWidth(look::widthOf(characters, this));
    return *this;
}

Box& Box::picture(const QString& picture)
{
    picture_ = picture;
    setAlignment(Qt::AlignRight);
    length(int(picture.size()));
    allowWhatFits();
    return *this;
}

void Box::allowWhatFits()
{
    const int decimals = decimalsOf(picture_);
    const auto whole = picture_.section('.', 0, 0).count('9');
    QString form = QString("-?\\d{0,%1}").arg(whole);
    if (decimals)
        form += QString("(\\.\\d{0,%1})?").arg(decimals);
    setValidator(new QRegularExpressionValidator(QRegularExpression(form), this));
}

Box& Box::digits()
{
    setValidator(new QRegularExpressionValidator(QRegularExpression("\\d*"), this));
    return *this;
}

Box& Box::capitals()
{
    capitals_ = true;
    return *this;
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
    selectAll();
    insert(pictureOf(number, picture_).remove(','));
}

/// A year of two digits is the last such year that is not far ahead: 24 is 2024, and 90 is 1990.
static QDate dateTyped(const QString& text)
{
    const QString year = text.section('.', 2, 2).trimmed();
    if (year.size() != 2)
        return year.size() == 4 ? parseDate(text) : QDate();
    const int last = QDate::currentDate().year() + 10;
    const int century = (last - year.toInt()) / 100 * 100;
    return parseDate(QString("%1.%2").arg(text.section('.', 0, 1)).arg(century + year.toInt()));
}

QVariant Box::typed() const
{
    if (isNumber())
        return numberFromPicture(text());
    if (isDate())
        return dateTyped(text());
    return capitals_ ? text().toUpper() : text(); // also what was pasted
}

/// Beside the box, and gone with the next key.
static void warnBeside(QWidget& box, const QString& text)
{
    QToolTip::showText(box.mapToGlobal(box.rect().bottomLeft()), text, &box);
}

bool Box::leave()
{
    const QVariant value = typed();
    if (isDate() && !text().isEmpty() && !value.toDate().isValid()) {
        warnBeside(*this, "Neispravan datum");
        selectAll();
        return false;
    }
    const QVariant before = field()->value();
    if (isModified())
        field()->set(value);
    setModified(false);
    if (!Control::leave()) {
        load();
        selectAll();
        return false;
    }
    if (field()->value() != before)
        changed();
    return true;
}

bool Box::isFull() const
{
    if (isNumber())
        return text().section('.', 0, 0).size() >= picture_.section('.', 0, 0).count('9') &&
               text().section('.', 1).size() >= decimalsOf(picture_);
    return text().size() >= maxLength();
}

/// Behind the two digits of a day and a month, or before the third when the user has deleted that point.
void Box::addPoint()
{
    const auto digits = text().size() - 1 - text().lastIndexOf('.');
    if (digits < 2 || text().count('.') == 2)
        return;
    if (digits == 2)
        return insert(".");
    cursorBackward(false);
    insert(".");
    end(false);
}

/// Other programs write 1.500,50 or 1,500.50, as their country does. The last of these signs begins the decimals,
/// unless it only parts the thousands.
static QString plainNumber(QString text, int decimals)
{
    text.remove(QRegularExpression("[^\\d.,-]"));
    const auto last = std::max(text.lastIndexOf('.'), text.lastIndexOf(','));
    const auto signs = text.count('.') + text.count(',');
    const bool hasDecimals =
        last >= 0 && text.count(text[last]) == 1 && (signs > 1 || decimals > 2 || text.size() - last != 4);
    const QString whole = text.left(hasDecimals ? last : text.size()).remove('.').remove(',');
    return hasDecimals ? whole + '.' + text.mid(last + 1) : whole;
}

void Box::keyPressEvent(QKeyEvent* event)
{
    if (isNumber() && event->matches(QKeySequence::Paste))
        return insert(plainNumber(QGuiApplication::clipboard()->text(), decimalsOf(picture_)));
    const QString before = text();
    QString sign = event->text();
    if (sign.size() == 1 && sign[0].isPrint()) {
        // The comma of the numeric pad begins the decimals too.
        if (isNumber() && sign == ",")
            sign = ".";
        if (isDate() && (sign == "." ? before.endsWith('.') : !sign[0].isDigit()))
            return;
        if (capitals_)
            sign = sign.toUpper();
        QKeyEvent key(event->type(), event->key(), event->modifiers(), sign, event->isAutoRepeat());
        QLineEdit::keyPressEvent(&key);
        if (isNumber() && text() == before && before.contains('.'))
            warnBeside(*this, "Hiljade se pisu bez tacke"); // 1.500,50 would otherwise become 1.50 unnoticed
        const bool atEnd = cursorPosition() == text().size();
        if (isDate() && atEnd)
            addPoint();
        if (text() != before && atEnd && leavesWhenFull_ && isFull())
            if (auto* form = dynamic_cast<Form*>(window()))
                form->goOn();
        return;
    }
    QLineEdit::keyPressEvent(event);
}

void Box::focusInEvent(QFocusEvent* event)
{
    QLineEdit::focusInEvent(event);
    load(); // numbers without commas
    if (event->reason() != Qt::PopupFocusReason && event->reason() != Qt::ActiveWindowFocusReason)
        selectAll();
    isJustClicked_ = event->reason() == Qt::MouseFocusReason;
}

/// The click that enters the box marks its text, unless the user has marked some himself.
void Box::mouseReleaseEvent(QMouseEvent* event)
{
    QLineEdit::mouseReleaseEvent(event);
    if (std::exchange(isJustClicked_, false) && !hasSelectedText())
        selectAll();
}

void Box::focusOutEvent(QFocusEvent* event)
{
    QLineEdit::focusOutEvent(event);
    if (event->reason() == Qt::PopupFocusReason || event->reason() == Qt::ActiveWindowFocusReason)
        return;
    if (isModified())
        field()->set(typed());
    load();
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
    field()->set(toPlainText());
    return Control::leave();
}

// --- Tick -----------------------------------------------------------------------------------------------

Tick::Tick(const QString& text, Field& field)
    : QCheckBox(text)
    , Described(this, &field)
{
    connect(this, &QCheckBox::clicked, this, [this](bool on) {
        this->field()->set(on);
        changed();
    });
}

void Tick::load()
{
    setChecked(field()->value().toBool());
}

void Tick::keyPressEvent(QKeyEvent* event)
{
    const bool isArrow = event->key() >= Qt::Key_Left && event->key() <= Qt::Key_Down;
    if (isArrow)
        event->ignore(); // the form knows where it leads
    else
        QCheckBox::keyPressEvent(event);
}

// --- Choice ---------------------------------------------------------------------------------------------

std::vector<Option> optionsOf(AnyTable& table, const Field& code, const Field& text)
{
    std::vector<Option> options;
    const auto here = table.rowNumber();
    for (bool on = table.first(); on; on = table.next())
        options.push_back({code.value(), code.value().toString() + "  " + text.value().toString()});
    if (here)
        table.go(here);
    return options;
}

Choice::Choice(Field& field, const std::vector<Option>& options)
    : Described(this, &field)
{
    setProperty("strelica", true); // it draws its own
    setMaxVisibleItems(20);
    offer(options);
    connect(view(), &QAbstractItemView::pressed, this, [this] { isPicked_ = true; });
    connect(this, &QComboBox::activated, this, [this](int chosen) {
        this->field()->set(itemData(chosen));
        changed();
        auto* form = dynamic_cast<Form*>(window());
        if (std::exchange(isPicked_, false) && form)
            form->goOn();
    });
}

void Choice::offer(const std::vector<Option>& options)
{
    clear();
    for (const auto& option : options)
        addItem(option.text, option.value);
}

Choice& Choice::needed()
{
    return check([this] {
        if (currentIndex() < 0)
            showPopup();
        return currentIndex() >= 0;
    });
}

/// Whether the field holds this value. Numbers and texts may stand for each other.
static bool holds(const Field& field, const QVariant& value)
{
    return field.value() == value || field.value().toString() == value.toString();
}

void Choice::load()
{
    for (int i = 0; i < count(); ++i)
        if (holds(*field(), itemData(i)))
            return setCurrentIndex(i);
    setCurrentIndex(-1);
}

void Choice::keyPressEvent(QKeyEvent* event)
{
    if (event->key() == Qt::Key_Return || event->key() == Qt::Key_Enter)
        event->ignore(); // the form goes on to the next control
    else
        QComboBox::keyPressEvent(event);
}

void Choice::wheelEvent(QWheelEvent* event)
{
    event->ignore(); // rolling over a form must not change what it holds
}

void Choice::paintEvent(QPaintEvent* event)
{
    QComboBox::paintEvent(event);
    QPainter painter(this);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(QPen(isEnabled() ? look::accent : look::faint, height() / 15.0));
    const double arm = height() / 7.0;
    const QPointF tip(width() - height() / 2.0, height() / 2.0 + arm / 2);
    painter.drawPolyline(QPolygonF{tip + QPointF(-arm, -arm), tip, tip + QPointF(arm, -arm)});
}

// --- Options --------------------------------------------------------------------------------------------

Options::Options(Field& field, const std::vector<Option>& options)
    : Described(this, &field)
    , options_(options)
{
    constexpr int longestLine = 60;
    int length = 0;
    for (const auto& option : options)
        length += int(option.text.size()) + 3;
    auto* layout = new QBoxLayout(length > longestLine ? QBoxLayout::TopToBottom : QBoxLayout::LeftToRight, this);
    const int margin = fontMetrics().height() / 6;
    layout->setContentsMargins(margin, margin, margin, margin);
    layout->setSpacing(fontMetrics().height() / 2);
    for (int i = 0; i < int(options.size()); ++i) {
        auto* button = new QRadioButton(options[i].text);
        button->setAutoExclusive(false); // the field tells which one is on
        button->setFocusPolicy(Qt::NoFocus);
        layout->addWidget(button);
        buttons_.push_back(button);
        connect(button, &QRadioButton::clicked, this, [this, i] {
            pick(i);
            if (auto* form = dynamic_cast<Form*>(window()); form && hasFocus())
                form->goOn();
        });
    }
    setFocusPolicy(Qt::StrongFocus);
    setProperty("grupa", true);
}

void Options::load()
{
    for (size_t i = 0; i < options_.size(); ++i)
        buttons_[i]->setChecked(holds(*field(), options_[i].value));
}

void Options::pick(int option)
{
    field()->set(options_[option].value);
    load();
    changed();
}

void Options::keyPressEvent(QKeyEvent* event)
{
    const int last = int(options_.size()) - 1;
    const auto on = std::ranges::find_if(buttons_, [](auto* button) { return button->isChecked(); });
    const int here = on == buttons_.end() ? -1 : int(on - buttons_.begin());
    const int key = event->key();
    if (key == Qt::Key_Space)
        pick(std::max(here, 0));
    else if ((key == Qt::Key_Down || key == Qt::Key_Right) && here >= 0 && here < last)
        pick(here + 1);
    else if ((key == Qt::Key_Up || key == Qt::Key_Left) && here > 0)
        pick(here - 1);
    else
        event->ignore(); // past the ends, and before anything is chosen, the arrows lead to the neighbours
}

// --- Readout --------------------------------------------------------------------------------------------

Readout::Readout(const Field& field)
    : Readout([&field] { return shown(field.value(), pictureFor(field)); }, lengthShown(field))
{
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
