#pragma once
#include "grid_form.h"
#include "libs/session/values.h"

/// A list in which the user looks at the rows of a table, seeks, filters, sorts, prints and exports them, and changes
/// none. `table` is the table, open, and stands on the current row.
template <class Type> struct BrowseData {
    Open<Type> table{values().data};
};

template <class Type> class BrowseForm : protected BrowseData<Type>, public GridForm
{
protected:
    using BrowseData<Type>::table;

    explicit BrowseForm(const QString& caption)
        : GridForm(caption)
    {
        onlyFirm();
    }
    AnyTable& datoteka() final { return table; }
};
