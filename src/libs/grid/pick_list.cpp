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
    for (const auto page : {Qt::Key_PageUp, Qt::Key_PageDown}) {
        const auto pressed = [page] { return QKeyEvent(QEvent::KeyPress, page, Qt::NoModifier); };
        const auto* ofDialog = dialog.keys().find(pressed());
        dialog.key(page, [this, pressed, otherwise = ofDialog ? *ofDialog : std::function<void()>([] {})] {
            auto key = pressed();
            hasFocus() ? keyPressEvent(&key) : otherwise();
        });
    }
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
