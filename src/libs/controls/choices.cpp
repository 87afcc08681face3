// The controls in which the user chooses instead of typing. UP and DOWN change none of them: they lead to the
// neighbours.
#include "controls.h"
#include "libs/forms/form.h"
#include "libs/grid/each_row.h"
#include "libs/look/look.h"
#include "platform/tables/table.h"
#include "platform/text/search.h"
#include <QAbstractItemView>
#include <QApplication>
#include <QBoxLayout>
#include <QElapsedTimer>
#include <QPainter>
#include <QRadioButton>

// --- Tick -----------------------------------------------------------------------------------------------

Tick::Tick(const QString& text, Field& field)
    : QCheckBox(text)
    , Described(this, &field)
{
    connect(this, &QCheckBox::clicked, this, [this](bool on) {
        this->field()->set(this->field()->type() == 'C' ? QVariant(on ? "D" : "N") : QVariant(on));
        changed();
    });
}

void Tick::load()
{
    setChecked(field()->type() == 'C' ? field()->value() == "D" : field()->value().toBool());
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
    forEachRow(table, [&] {
        options.push_back({code.value(), code.value().toString() + "  " + text.value().toString()});
    });
    return options;
}

std::vector<Option> plainOptions(const QStringList& texts)
{
    std::vector<Option> options;
    for (const QString& text : texts)
        options.push_back({text, text});
    return options;
}

/// The number at the beginning of an entry, such as 1 in "01.Januar" or " 1 - 01.01.2026"; -1 when there is none.
static qint64 leadingNumber(const QString& entry)
{
    const QString text = entry.trimmed();
    const auto end = std::ranges::find_if_not(text, [](QChar sign) { return sign.isDigit(); });
    bool isNumber = false;
    const qint64 number = text.left(end - text.begin()).toLongLong(&isNumber);
    return isNumber ? number : -1;
}

static bool isNumber(const QString& word)
{
    return std::ranges::all_of(word, [](QChar sign) { return sign.isDigit(); });
}

/// What is typed in a choice, open or not, picks an entry: by its number, or else by its first letters.
class EntryKeys : public QObject
{
public:
    explicit EntryKeys(QComboBox& box)
        : QObject(&box)
        , box_(box)
    {
        box.installEventFilter(this);
        box.view()->installEventFilter(this);
    }

protected:
    bool eventFilter(QObject* object, QEvent* event) override
    {
        if (event->type() == QEvent::FocusOut && static_cast<QFocusEvent*>(event)->reason() != Qt::PopupFocusReason)
            word_.clear();
        const QString sign = event->type() == QEvent::KeyPress ? static_cast<QKeyEvent*>(event)->text() : QString();
        if (sign.isEmpty() || !sign[0].isPrint() || sign == " ")
            return false;
        const bool isOpen = object == box_.view();
        const int here = isOpen ? box_.view()->currentIndex().row() : box_.currentIndex(), row = meant(sign, here);
        if (row < 0 || row == here)
            return true;
        if (isOpen) {
            box_.view()->setCurrentIndex(box_.model()->index(row, 0));
        } else {
            box_.setCurrentIndex(row);
            const QString word = word_;
            emit box_.activated(row);
            if (mayGoOn(word)) {
                box_.setFocus(); // a list that it has changed takes the focus, and 12 would end at 1
                word_ = word;
            }
        }
        return true;
    }

private:
    /// A letter that is typed again leads from one entry to the next. A digit joins those before it however late it
    /// comes, while they still mean the current entry.
    int meant(const QString& sign, int here)
    {
        const bool isDigit = sign[0].isDigit();
        const bool isSoon = sinceLastKey_.isValid() && !sinceLastKey_.hasExpired(QApplication::keyboardInputInterval());
        const bool isOneNumber = isDigit && isNumber(word_) && find(word_, here) == here;
        const bool goesOn = !word_.isEmpty() && (isSoon || isOneNumber);
        sinceLastKey_.start();
        const bool isRepeated = goesOn && !isDigit && word_ == sign;
        word_ = goesOn && !isRepeated ? word_ + sign : sign;
        const int row = find(word_, !goesOn || isRepeated ? here + 1 : here);
        return row < 0 && isDigit ? find(word_ = sign, here + 1) : row;
    }

    /// Whether one more digit could mean another entry.
    bool mayGoOn(const QString& word) const
    {
        for (int i = 0; i < box_.count(); ++i)
            if (const QString number = QString::number(leadingNumber(box_.itemText(i)));
                number.size() > word.size() && number.startsWith(word))
                return true;
        return false;
    }

    int find(const QString& word, int from) const
    {
        const Words words(word);
        const std::function<bool(const QString&)> ways[] = {
            [&](const QString& entry) { return isNumber(word) && leadingNumber(entry) == word.toLongLong(); },
            [&](const QString& entry) { return words.beginWithMarks(entry); },
            [&](const QString& entry) { return words.begin(entry); },
        };
        const int count = box_.count();
        for (const auto& isMeant : ways)
            for (int i = 0; i < count; ++i)
                if (const int row = (std::max(from, 0) + i) % count; isMeant(box_.itemText(row)))
                    return row;
        return -1;
    }

    QComboBox& box_;
    QString word_;
    QElapsedTimer sinceLastKey_;
};

Choice::Choice(Field& field, const std::vector<Option>& options)
    : Described(this, &field)
{
    new EntryKeys(*this);
    setProperty("strelica", true);   // it draws its own
    setFocusPolicy(Qt::StrongFocus); // the wheel does not bring the focus here
    setMaxVisibleItems(20);
    offer(options);
    connect(view(), &QAbstractItemView::pressed, this, [this] { isPicked_ = true; });
    connect(this, &QComboBox::activated, this, [this](int chosen) {
        this->field()->set(itemData(chosen));
        changed();
        if (std::exchange(isPicked_, false) && form() && form()->focusWidget() == this)
            form()->goOn();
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
    return check(
        [this] {
            if (currentIndex() < 0)
                showPopup();
            return currentIndex() >= 0;
        },
        "Izaberite jednu od ponudjenih vrednosti");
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
    static const QList<int> ofTheForm{Qt::Key_Return, Qt::Key_Enter,  Qt::Key_Up,
                                      Qt::Key_Down,   Qt::Key_PageUp, Qt::Key_PageDown};
    if (ofTheForm.contains(event->key()) && !(event->modifiers() & Qt::AltModifier))
        return event->ignore();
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
            if (form() && hasFocus())
                form()->goOn();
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
    else if (key == Qt::Key_Right && here < last)
        pick(here + 1);
    else if (key == Qt::Key_Left && here > 0)
        pick(here - 1);
    else
        event->ignore();
}
