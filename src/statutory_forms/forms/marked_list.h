// A list in which the user chooses the rows that he wants printed or filed. The mark is the row's field STATUS.
#pragma once
#include "libs/forms/list_form.h"
#include "libs/forms/under_lock.h"
#include "libs/grid/each_row.h"
#include "libs/grid/grid.h"
#include "platform/tables/change.h"

///     markColumn("Izbor");       the ticks, which a click and the space bar change, and the colour of chosen rows
///     markButtons();             "Izbor svih", "Tekuci", "Ponisti sve"
template <class Type> class MarkedList : public ListForm<Type>
{
protected:
    using ListForm<Type>::ListForm;
    using ListForm<Type>::table;

    bool isChosen() const { return !table.status.isBlank(); }

    void markColumn(const QString& header)
    {
        this->column(header, [this] { return isChosen(); }).ticked([this] { spacetipka(); });
        this->SpaceTipka = [this] { spacetipka(); };
        this->rowColour([this] { return isChosen() ? QColor(Qt::white) : QColor(); },
                        [this] { return isChosen() ? QColor(166, 163, 146) : QColor(); });
    }

    /// After "Izbor svih".
    virtual void allChosen() {}

    void markButtons()
    {
        this->button("Izbor svih", "sve", [this] {
            markAll(true);
            allChosen();
        });
        this->button("Tekuci", "ok", [this] { spacetipka(); });
        this->button("Ponisti s&ve", "nista", [this] { markAll(false); });
    }

private:
    void spacetipka()
    {
        if (table.isOn())
            writeMarks([this] { mark(!isChosen()); });
    }

    void markAll(bool chosen)
    {
        writeMarks([=, this] { forEachRow(table, [=, this] { mark(chosen); }); });
    }

    void mark(bool chosen)
    {
        if (!table.isOn() || table.isDeleted() || chosen == isChosen())
            return;
        if constexpr (std::is_same_v<decltype(table.status), YesNo>)
            table.status = chosen;
        else
            table.status = chosen ? "2" : "";
        table.store();
    }

    void writeMarks(const std::function<void()>& write)
    {
        if (!mustHaveRight(table.mayChange())) // the marks are everybody's
            return;
        const auto here = table.rowNumber();
        try {
            tables::Change change(table.path());
            write();
            change.commit();
        } catch (const TableError& error) {
            if (error.code != TableError::locked && error.code != TableError::rowGone)
                throw;
            table.leave();
            table.go(here);
            inform(rowIsHeld);
        }
    }
};
