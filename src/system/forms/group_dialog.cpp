// The four ticks, and the three lines of progress.
#include "group_dialog.h"

GroupDialog::GroupDialog(const QString& caption, const QString& runs, bool areTicked)
    : ServiceDialog(caption)
{
    const auto tickAll = [this] {
        for (Field* group : groups_.fields())
            group->set(bool(all_.svi));
    };
    all_.svi = areTicked;
    tickAll();
    tick("Maticnih podataka", groups_.maticni);
    tick(runs, groups_.obracuni);
    tick("Evidencije radnog vremena", groups_.erv);
    tick("Putnih naloga", groups_.putnalozi);
    tick("Izaberi sve", all_.svi).then(tickAll);
}

QStringList GroupDialog::tickedGroups() const
{
    QStringList ticked;
    for (const Field* group : groups_.fields())
        if (!group->isBlank())
            ticked += group->name();
    return ticked;
}

void GroupDialog::addProgressLines()
{
    display([this] { return tabela_; }, 50, "Tabela:");
    display([this] { return ind_; }, 50, "Index:");
    display([this] { return izraz_; }, 50, "Izraz:");
}

Telling GroupDialog::showingProgress()
{
    return [this](const TableStep& step) {
        QStringList names, keys;
        for (const auto& tag : step.tags) {
            names += QString::fromLatin1(tag.name);
            keys += QString::fromLatin1(tag.expression);
        }
        tabela_ = step.text();
        ind_ = names.join(", ");
        izraz_ = keys.join("; ");
        showNow();
    };
}

void GroupDialog::showEnd(const QString& text)
{
    tabela_ = ind_ = QString();
    izraz_ = text;
    showNow();
    notice(text, 2);
}
