// The picker's window, and seeking in it by typing.
#include "picker_window.h"
#include "door.h"
#include "libs/grid/grid.h"
#include "libs/look/complaint.h"
#include "libs/look/look.h"
#include "libs/session/values.h"
#include "platform/text/codepage.h"
#include "platform/text/numbers.h"
#include "platform/text/search.h"
#include "platform/text/typed.h"
#include "platform/text/words.h"
#include <QApplication>
#include <QHBoxLayout>
#include <QKeyEvent>
#include <QLabel>
#include <QPushButton>
#include <QScreen>
#include <QVBoxLayout>

PickerWindow::PickerWindow(const QString& title, AnyTable& table, std::vector<Column> columns)
    : Form(properCase(title))
    , table(table)
    , grid(new Grid(table))
    , buttons_(new QHBoxLayout)
    , typed_(new QLabel)
{
    if (values().pikerfn != "Arial" || values().pikerfs != 9) // as installed: the font of all other windows
        setFont(QFont(values().pikerfn, values().pikerfs.toInt()));
    for (auto& column : columns) {
        column.setHeader(properCase(column.header()));
        grid->column(std::move(column));
    }
    grid->doubleClicked = [this] { ok(); };
    grid->rowChanged = [this] { rowChanged(); };
    grid->activate(0);

    buttons_->addWidget(LabelName);
    buttons_->addWidget(typed_);
    buttons_->addStretch();
    button("OK", "ok", [this] { ok(); })->setToolTip(title);
    button("Prekid", "prekid", [this] { reject(); })->setToolTip("Prekid izbora");

    key(Qt::Key_Return, [this] { ok(); });
    key(Qt::Key_Escape, [this] { reject(); });
    key(Qt::Key_F1, [this] { help(); });
    for (auto start : {Qt::Key_PageUp, Qt::Key_Home})
        key(Qt::CTRL | start, [this] { grid->first(); });
    for (auto end : {Qt::Key_PageDown, Qt::Key_End})
        key(Qt::CTRL | end, [this] { grid->last(); });
}

QPushButton* PickerWindow::button(const QString& text, const QString& icon, std::function<void()> action)
{
    auto* button = new QPushButton(look::icon(icon), text);
    button->setFocusPolicy(Qt::NoFocus);
    buttons_->addWidget(button);
    connect(button, &QPushButton::clicked, this, std::move(action));
    return button;
}

void PickerWindow::layOut(QWidget* line, bool isSmall)
{
    if (isSmall)
        setFont(look::small());
    auto* layout = new QVBoxLayout(this);
    layout->addWidget(grid, 1);
    if (line)
        layout->addWidget(line);
    layout->addLayout(buttons_);

    grid->reload();
    grid->setFocus();
    const QSize room = screen()->availableSize();
    const int width = grid->widthOfColumns() + grid->rowHeight() * 3;
    if (isSmall)
        resize(std::min(width, room.width() / 2), grid->rowHeight() * 16);
    else
        resize(std::clamp(width, room.width() / 3, room.width() * 9 / 10), room.height() * 6 / 10);
}

void PickerWindow::help()
{
    inform("• RASPOLOZIVE TIPKE:\n\n• ZA NAVIGACIJU: {GORE, DOLE, DESNO, LEVO}, {Ctrl+PAGEUP} i {Ctrl+PAGEDOWN}\n\n"
           "• ZA PREKID    : {Escape} ili klik na{Cancel}\n\n• ZA IZBOR     : {Enter} ili klik {OK}",
           "HELP  Izborna lista");
}

// --- seeking by typing -----------------------------------------------------------------------------------------

/// TAB goes through the columns.
bool PickerWindow::focusNextPrevChild(bool next)
{
    grid->activate((grid->activeColumn() + (next ? 1 : -1)) % int(grid->columns().size()));
    return true;
}

void PickerWindow::keyPressEvent(QKeyEvent* event)
{
    const QString sign = event->text();
    const bool isBackspace = event->key() == Qt::Key_Backspace;
    if (!isBackspace && !(sign.size() == 1 && sign[0].isPrint()))
        return Form::keyPressEvent(event);
    forgetOldWord();
    if (isBackspace)
        word_.chop(1);
    else
        word_ += latinica(sign).toUpper();
    seek();
}

/// After a pause, and in another column, a new word begins.
void PickerWindow::forgetOldWord()
{
    const int pause = std::max(500, QApplication::doubleClickInterval());
    const int column = grid->activeColumn();
    const bool isSameColumn = std::exchange(wordColumn_, column) == column;
    if (!isSameColumn || !sinceLastKey_.isValid() || sinceLastKey_.hasExpired(pause))
        word_.clear();
}

/// Numbers are sought by their whole part, dates as they are written.
static QString soughtText(const QVariant& value)
{
    switch (value.typeId()) {
    case QMetaType::Double:
    case QMetaType::Int:
        return QString::number(ROUND(value.toDouble(), 0), 'f', 0);
    case QMetaType::QDate:
        return value.toDate().toString("dd.MM.yyyy");
    case QMetaType::QDateTime:
        return value.toDateTime().toString("dd.MM.yyyy");
    case QMetaType::Bool:
        return {};
    default:
        return value.toString();
    }
}

/// What was typed, as `soughtText` writes values like this one.
static QString soughtWord(QString word, const QVariant& value)
{
    if (value.typeId() == QMetaType::QDate || value.typeId() == QMetaType::QDateTime) {
        std::ranges::replace_if(word, partsDates, '.');
    } else if (value.typeId() == QMetaType::Double || value.typeId() == QMetaType::Int) {
        if (const auto amount = typedAmount(word, {15, 2}); amount.fault.isEmpty())
            return soughtText(amount.value);
    }
    return word;
}

void PickerWindow::seek()
{
    sinceLastKey_.start();
    isFound_ = true; // else the step to the found row would end the word
    const bool isFound = word_.trimmed().isEmpty() || !table.isOn() || find();
    grid->follow();
    showWord(isFound);
}

bool PickerWindow::find()
{
    const int active = grid->activeColumn();
    if (find(grid->columns()[active]))
        return true;
    const auto isIn = [this](const Column& each) { return each.isNamed() && find(each); };
    return active == 0 && word_[0].isLetter() && std::ranges::any_of(grid->columns(), isIn);
}

/// False when no row begins so: the table stays where it is.
bool PickerWindow::find(const Column& column)
{
    const auto here = table.rowNumber();
    table.first();
    const Words word(soughtWord(word_, column.value()));
    tables::RowNumber found = 0;
    for (bool on = true; on; on = table.next()) {
        const QString text = soughtText(column.value());
        if (!word.begin(text))
            continue;
        const bool isAsTyped = word.beginWithMarks(text);
        if (isAsTyped || !found)
            found = table.rowNumber();
        if (isAsTyped)
            break;
    }
    table.go(found ? found : here);
    return found;
}

void PickerWindow::showWord(bool isFound)
{
    isFound_ = isFound;
    removeComplaint(*this);
    typed_->setText(word_);
    typed_->setStyleSheet(isFound ? QString() : QString("color: %1").arg(look::redRow.name()));
}

void PickerWindow::rowChanged()
{
    if (isFound_)
        return;
    word_.clear();
    showWord(true);
}

bool PickerWindow::isMeant()
{
    if (!isFound_)
        showComplaint(*typed_, QString("Nijedan red u koloni \"%1\" ne pocinje tako. Kucajte drugo, ili strelicama "
                                       "dodjite do reda.")
                                   .arg(grid->columns()[wordColumn_].header()));
    return isFound_;
}
