// A dialog over one stored row, such as the parameters of a firm.
#pragma once
#include "dialog.h"
#include "libs/dialogs/attempt.h"
#include "libs/session/values.h"
#include "platform/tables/change.h"

/// The constructor puts `stored` on its row and lets `row` take it. OK writes only the fields that have a control:
/// the others may belong to other forms.
template <class Type> class RowDialog : public Dialog
{
public:
    void accept() override
    {
        if (attempt([this] { write(); }))
            Dialog::accept();
    }

protected:
    using Dialog::Dialog;

    Open<Type> stored{values().data};
    Type row;

private:
    void write()
    {
        tables::Change change(stored.path());
        for (const Control* control : controls())
            if (const Field* field = control->field())
                stored.field(field->name())->set(field->value());
        stored.store();
        change.commit();
    }
};
