// The list with ticks, and its sum.
#include "multiselekt.h"
#include "door.h"
#include "libs/controls/shown.h"
#include "libs/grid/grid.h"
#include "picker_window.h"
#include "platform/text/words.h"
#include <QLabel>
#include <QPushButton>

namespace
{

class MultiForm : public PickerWindow
{
public:
    MultiForm(const QString& title, AnyTable& table, std::vector<Column> columns, std::set<quint32>& chosen,
              const Number* sum)
        : PickerWindow(title, table, std::move(columns))
        , chosen_(chosen)
        , sum_(sum)
        , total_(sum ? new QLabel : nullptr)
    {
        Column tick("Izbor", [this] { return chosen_.contains(this->table.rowNumber()); });
        grid->columns().push_front(tick.ticked([this] { toggle(); }));
        grid->doubleClicked = [this] {
            if (grid->activeColumn() > 0)
                return ok();
            toggle(); // these were two clicks
            grid->reload();
        };
        button({}, "sve", [this] { mark(true); })->setToolTip("Izaberi sve (Ctrl+A)");
        button({}, "nista", [this] { mark(false); })->setToolTip("Ponisti izbor (Ctrl+D)");
        key(Qt::CTRL | Qt::Key_A, [this] { mark(true); });
        key(Qt::CTRL | Qt::Key_D, [this] { mark(false); });
        table.first();
        showTotal();
        layOut(total_);
    }

protected:
    void ok() override
    {
        if (chosen_.empty())
            refuse("Niste izbrali ni jednu stavku !");
        else
            accept();
    }

private:
    void toggle()
    {
        if (!chosen_.erase(table.rowNumber()))
            chosen_.insert(table.rowNumber());
        showTotal();
    }

    void mark(bool all)
    {
        chosen_.clear();
        const auto here = table.rowNumber();
        for (bool on = all && table.first(); on; on = table.next())
            chosen_.insert(table.rowNumber());
        if (here)
            table.go(here);
        showTotal();
        grid->reload();
    }

    void showTotal()
    {
        if (!sum_)
            return;
        double total = 0;
        const auto here = table.rowNumber();
        for (const auto row : chosen_)
            if (table.go(row))
                total += *sum_;
        if (here)
            table.go(here);
        total_->setText("Zbir izabranih (" + properCase(sum_->name()) + "):  " + shown(total, pictureFor(*sum_)));
    }

    std::set<quint32>& chosen_;
    const Number* sum_;
    QLabel* total_;
};

} // namespace

bool Multiselekt(const QString& title, AnyTable& table, std::vector<Column> columns, std::set<quint32>& chosen,
                 const Number* sum)
{
    return MultiForm(title, table, std::move(columns), chosen, sum).exec();
}
