// The dialogs for find and filter.
#include "find_and_filter.h"
#include "column.h"
#include "libs/dialogs/door.h"
#include "libs/forms/dialog.h"
#include "libs/look/busy.h"
#include "libs/look/look.h"
#include "platform/tables/table.h"
#include "platform/text/pictures.h"
#include "platform/text/search.h"
#include <QListWidget>
#include <QPushButton>
#include <QWidget>

namespace
{

/// What the user seeks, in the form of its column.
struct Sought : Row {
    Text text{this, "TEXT", 100};
    Number from{this, "FROM", 20, 6};
    Number to{this, "TO", 20, 6};
    Date since{this, "SINCE"};
    Date until{this, "UNTIL"};
    YesNo yes{this, "YES"};
    YesNo isEmpty{this, "ISEMPTY"};
    YesNo isFull{this, "ISFULL"};
};

/// Who has typed nothing seeks nothing.
bool contains(const QVariant& value, const Words& words)
{
    return !words.used()[0].isEmpty() && words.areIn(value.toString());
}

bool isBlank(const QVariant& value)
{
    switch (value.typeId()) {
    case QMetaType::QDate:
        return !value.toDate().isValid();
    case QMetaType::Double:
    case QMetaType::Int:
        return value.toDouble() == 0;
    default:
        return value.toString().trimmed().isEmpty();
    }
}

/// A list of columns, and beside it the boxes that fit the chosen one.
class ColumnDialog : public Dialog
{
protected:
    enum Type { text, number, date, yesNo, other };

    ColumnDialog(const QString& caption, const std::deque<Column>& columns, Type last)
        : Dialog(caption)
        , list_(put({}, new QListWidget))
    {
        for (const auto& column : columns)
            if (!column.isHidden() && typeOf(column) <= last) {
                columns_.push_back(&column);
                list_.addItem(column.name());
            }
        list_.setCurrentRow(0);
        list_.setFixedWidth(fontMetrics().averageCharWidth() * 40);
        list_.setMinimumHeight(fontMetrics().height() * 14);
        connect(&list_, &QListWidget::currentRowChanged, this, [this] { userrefresh(); });
        connect(&list_, &QListWidget::itemDoubleClicked, this, [this] { goOn(); });
        sought.since = sought.until = QDate::currentDate();
        column();
        name_ = &put({}, new QLabel);
        QFont font = name_->font();
        font.setBold(true);
        name_->setFont(font);
        name_->setMinimumWidth(fontMetrics().averageCharWidth() * 45); // what stands below it does not move then
        cmdSacuvaj->setToolTip("OK");
        cmdNecuvaj->setToolTip("Prekid");
    }

    /// In the list the user has only chosen the column, not yet said what he seeks in it.
    void save() override
    {
        if (focusWidget() == &list_)
            goOn();
        else
            Dialog::save();
    }

    void userrefresh() override
    {
        name_->setText(chosen() ? chosen()->name() : QString());
        // What 1.250 means depends on the decimals that the column shows.
        const int decimals = isOf(number)() ? std::clamp(decimalsOf(chosen()->textOf(1.0)), 2, 6) : 2;
        for (auto* control : controls())
            if (auto* box = dynamic_cast<Box*>(control); box && box->isNumber())
                box->picture("999,999,999,999." + QString(decimals, '9'));
        Dialog::userrefresh();
    }

    static Type typeOf(const Column& column)
    {
        switch (column.value().typeId()) {
        case QMetaType::QString:
            return text;
        case QMetaType::Double:
        case QMetaType::Int:
            return number;
        case QMetaType::QDate:
            return date;
        case QMetaType::Bool:
            return yesNo;
        default:
            return other;
        }
    }

    const Column* chosen() const { return list_.currentRow() < 0 ? nullptr : columns_[list_.currentRow()]; }
    std::function<bool()> isOf(Type type) const
    {
        return [this, type] { return chosen() && typeOf(*chosen()) == type; };
    }

    Sought sought;

private:
    QListWidget& list_;
    QLabel* name_;
    std::vector<const Column*> columns_;
};

class FindForm : public ColumnDialog
{
public:
    FindForm(AnyTable& table, const std::deque<Column>& columns, const std::function<void()>& show)
        : ColumnDialog("Trazi", columns, date)
        , table_(table)
        , show_(show)
    {
        box({}, sought.text).length(40).shownIf(isOf(text));
        box({}, sought.from).shownIf(isOf(number));
        box({}, sought.since).shownIf(isOf(date));
        for (auto* box : findChildren<QLineEdit*>()) // also the same value is sought from the top when it is typed anew
            connect(box, &QLineEdit::textEdited, this, [this] { last_ = {}; });
        cmdSacuvaj->setText("Trazi");
        cmdSacuvaj->setIcon(look::icon("trazi"));
    }

    /// The first press seeks from the first row, each further one goes on from where it stands.
    void accept() override
    {
        const Column* column = chosen();
        if (!column)
            return;
        const Type type = typeOf(*column);
        const QVariant value = type == text     ? QString(sought.text).trimmed()
                               : type == number ? sought.from.value()
                                                : sought.since.value();
        const bool goesOn = std::exchange(last_, {column, value}) == std::pair(column, value);
        const Words words(value.toString());
        const auto isSought = [&] {
            return type == text ? contains(column->value(), words) : column->value() == value;
        };
        if (find(goesOn, isSought))
            return show_();
        if (!goesOn)
            last_ = {};
        notice("Nije nadjeno!");
    }

protected:
    /// The rows behind it stay readable.
    void showEvent(QShowEvent* event) override
    {
        ColumnDialog::showEvent(event);
        if (const auto* behind = parentWidget())
            move(behind->mapToGlobal(behind->rect().bottomRight()) - rect().bottomRight());
    }

private:
    bool find(bool behindThis, const std::function<bool()>& isSought)
    {
        const Busy busy;
        const auto here = table_.rowNumber();
        for (bool on = behindThis ? table_.next() : table_.first(); on; on = table_.next())
            if (isSought())
                return true;
        if (here)
            table_.go(here);
        return false;
    }

    AnyTable& table_;
    std::function<void()> show_;
    std::pair<const Column*, QVariant> last_;
};

class FilterForm : public ColumnDialog
{
public:
    explicit FilterForm(const std::deque<Column>& columns)
        : ColumnDialog("Postavi filter", columns, yesNo)
    {
        const auto isRange = [this](Type type) { return [this, type] { return isOf(type)() && !isAboutEmpty(); }; };
        box({}, sought.text).length(40).zahtevaj_enter().shownIf(isRange(text));
        box({}, sought.from).shownIf(isRange(number)).then([this] { sought.to = sought.from; });
        beside().box("do", sought.to).shownIf(isRange(number));
        box({}, sought.since).shownIf(isRange(date)).then([this] { sought.until = sought.since; });
        beside().box("do", sought.until).zahtevaj_enter().shownIf(isRange(date));
        tick({}, sought.yes).shownIf(isOf(yesNo));
        const auto hasContent = [this] { return !isOf(yesNo)(); };
        tick("(prazno)", sought.isEmpty).shownIf(hasContent).then([this] { sought.isFull = false; });
        tick("(nije prazno)", sought.isFull).shownIf(hasContent).then([this] { sought.isEmpty = false; });
        cmdSacuvaj->setText("Ok");
        cmdNecuvaj->setText("Ne");
        // Behind the value there is only what one ticks instead of it.
        key(Qt::Key_Return, [this] {
            const auto* control = dynamic_cast<Control*>(focusWidget());
            const auto* field = control ? control->field() : nullptr;
            field == &sought.from || field == &sought.since ? goOn() : save();
        });
    }

    std::function<bool()> condition() const
    {
        const Column* column = chosen();
        if (!column)
            return {};
        const Type type = typeOf(*column);
        if (type == yesNo)
            return [column, yes = bool(sought.yes)] { return column->value().toBool() == yes; };
        if (sought.isEmpty)
            return [column] { return isBlank(column->value()); };
        if (sought.isFull)
            return [column] { return !isBlank(column->value()); };
        if (type == number)
            return between(column, sought.from.value().toDouble(), sought.to.value().toDouble());
        if (type == date)
            return between(column, QDate(sought.since), QDate(sought.until));
        return [column, words = Words(QString(sought.text).trimmed())] { return contains(column->value(), words); };
    }

private:
    bool isAboutEmpty() const { return sought.isEmpty || sought.isFull; }

    template <class Type> static std::function<bool()> between(const Column* column, Type from, Type to)
    {
        return [=] {
            const auto value = column->value().value<Type>();
            return from <= value && value <= to;
        };
    }
};

} // namespace

void findRow(AnyTable& table, const std::deque<Column>& columns, const std::function<void()>& show)
{
    FindForm form(table, columns, show);
    form.setObjectName("form_find");
    form.exec();
}

std::function<bool()> askForFilter(const std::deque<Column>& columns)
{
    FilterForm form(columns);
    form.setObjectName("form_filter");
    return form.exec() ? form.condition() : nullptr;
}
