// Shows a shortcut menu, and runs what was chosen.
#include "popup.h"
#include "libs/look/look.h"
#include <QAction>
#include <QCursor>
#include <QMenu>
#include <QWidget>

void showPopup(const std::vector<PopupEntry>& entries, const QString& title, const QWidget* button)
{
    QMenu menu;
    QFont font = menu.font();
    font.setPointSizeF(font.pointSizeF() * 1.2);
    menu.setFont(font);
    auto* heading = menu.addAction(title);
    font.setBold(true);
    heading->setFont(font);
    heading->setEnabled(false);
    menu.addSeparator();

    QHash<QAction*, const PopupEntry*> lines;
    for (const auto& entry : entries) {
        if (entry.text.isEmpty()) {
            menu.addSeparator();
            continue;
        }
        auto* line = menu.addAction(entry.icon, look::withLetter(entry.text));
        line->setToolTip(entry.help);
        line->setEnabled(entry.isEnabled);
        lines[line] = &entry;
    }
    menu.setToolTipsVisible(true);
    menu.addSeparator();
    menu.addAction("E&xit");

    const auto all = menu.actions();
    const auto first = std::ranges::find_if(all, [&](auto* line) { return lines.contains(line) && line->isEnabled(); });
    if (first != all.end())
        menu.setActiveAction(*first);

    const QPoint place = button ? button->mapToGlobal(QPoint(-menu.sizeHint().width(), 0)) : QCursor::pos();
    // The action may open forms: the menu must be gone by then.
    if (const auto* chosen = lines.value(menu.exec(place)))
        chosen->action();
}
