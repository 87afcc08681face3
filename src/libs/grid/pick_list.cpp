// Places a list in a dialog, and proposes its last row.
#include "pick_list.h"
#include "libs/forms/dialog.h"

PickList::PickList(Dialog& dialog, AnyTable& rows, std::vector<Column> columns, bool needed)
    : Grid(rows)
    , dialog_(dialog)
    , rows_(rows)
    , isNeeded_(needed)
{
    for (auto& each : columns)
        column(std::move(each));
    setProperty("lista", true);
    dialog.put("", this);
    dialog.key(Qt::Key_PageUp, {});
    dialog.key(Qt::Key_PageDown, {});
    dialog.key(Qt::CTRL | Qt::Key_PageUp, [this] { first(); });
    dialog.key(Qt::CTRL | Qt::Key_PageDown, [this] { last(); });
    propose();
    setFixedSize(widthOfColumns() + rowHeight(), rowHeight() * 27 / 2); // twelve months below the headers
}

void PickList::propose()
{
    reload();
    if (!keepsRow)
        last();
    if (isNeeded_)
        dialog_.allow(rows_.isOn());
}
