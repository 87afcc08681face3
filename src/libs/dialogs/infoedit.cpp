// Shows the stamps of a row.
#include "infoedit.h"
#include "libs/controls/shown.h"
#include "libs/forms/dialog.h"
#include "platform/tables/rows/row.h"

void infoedit(const Row& row)
{
    Dialog form("Informacije o vremenu unosa , azuriranja i knjizenja");
    form.setObjectName("infoedit");
    const std::pair<const char*, const char*> lines[] = {
        {"Uneo novi slog", "NEW"}, {"Azurirao", "EDIT"}, {"Proknjizio", "KNJ"}, {"Obrisao", "DEL"}};
    for (const auto& [label, what] : lines) {
        const auto* user = row.field(QByteArray("USER_") + what);
        const auto* moment = row.field(QByteArray("DAT_") + what);
        if (!user && !moment && qstrcmp(what, "KNJ") == 0)
            continue; // rows of this table are never posted
        auto text = [](const Field* field) { return field ? field->value() : QVariant(QString()); };
        form.display([=] { return shown(text(user)); }, 10, label);
        form.beside().display([=] { return shown(text(moment)); }, 19);
    }
    form.put({}, new QLabel("Podaci o unosu,azuriranju i knjizenju se beleze od preuzimanja verzije 1.15.0"));
    form.onlyOk();
    form.exec();
}
