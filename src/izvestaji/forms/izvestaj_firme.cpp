// Hands the firm and the user's entries to a layout.
#include "izvestaj_firme.h"

void IzvestajFirme::stampaj(const QString& kind, const QString& layout, report::Data data, const Row& entered)
{
    Open<F130> firm(values().data);
    firm.find(values().zok);
    for (const Field* field : entered.fields())
        data.value(field->name(), field->value());
    drukaj(kind, layout, data.with(firm));
}
