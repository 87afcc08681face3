// A list without changes.
#pragma once
#include "form_table.h"
#include "grid_form.h"
#include "libs/session/values.h"

/// A list in which the user looks at the rows of a table, seeks, filters, sorts, prints and exports them, and changes
/// none. `table` is the table, open, and stands on the current row.
/// Over a work table it is `BrowseForm<Work<Type>>` (form_table.h).
template <class Type> class BrowseForm : protected FormTable<Type>, public GridForm
{
protected:
    using FormTable<Type>::table;

    explicit BrowseForm(const QString& caption)
        : GridForm(caption)
    {
        if (!FormTable<Type>::isWork)
            onlyFirm();
    }
    BrowseForm(const QString& caption, const Type& workTable)
        : FormTable<Type>(workTable)
        , GridForm(caption)
    {
    }
    AnyTable& datoteka() final { return table; }
};
