// Hands the firm and the user's entries to a layout.
#include "izvestaj_firme.h"
#include "libs/session/current_firm.h"

void IzvestajFirme::stampaj(const QString& kind, const QString& layout, report::Data data, const Row& entered)
{
    CurrentFirm firm;
    for (const Field* field : entered.fields())
        data.value(field->name(), field->value());
    drukaj(kind, layout, data.with(firm));
}
