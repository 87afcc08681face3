// Opens the picker from the picture in a box.
#include "pick_box.h"
#include "libs/forms/form.h"
#include "libs/look/look.h"
#include <QAction>
#include <QScopedValueRollback>

PickBox::PickBox(Field& field)
    : Box(field)
{
    setFixedWidth(width() + fontMetrics().height() * 3 / 2);
    auto* button = addAction(look::icon("trazi"), TrailingPosition);
    connect(button, &QAction::triggered, this, &PickBox::pick);
}

bool PickBox::leave()
{
    if (Box::leave())
        return true;
    dynamic_cast<Form&>(*window()).userrefresh(); // what was typed has no name
    return false;
}

void PickBox::pick()
{
    auto& form = dynamic_cast<Form&>(*window());
    if (!hasFocus() && !form.leaveControl())
        return;
    setFocus();
    if (const auto chosen = choose({})) {
        selectAll();
        insert(*chosen);
        const QScopedValueRollback picked(isPicked_, true);
        form.goOn();
    }
}
