// Stamps a row with the user and the time.
#include "datum.h"
#include "platform/tables/rows/row.h"
#include "values.h"

static void stamp(Row& row, const char* what)
{
    if (auto* moment = row.field(QByteArray("DAT_") + what); moment && moment->exists())
        moment->set(QDateTime::currentDateTime());
    if (auto* user = row.field(QByteArray("USER_") + what); user && user->exists())
        user->set(QString(values().cuser));
}

void datum_new(Row& row)
{
    stamp(row, "NEW");
}

void datum_edit(Row& row)
{
    stamp(row, "EDIT");
}

void datum_knj(Row& row)
{
    stamp(row, "KNJ");
}

void datum_del(Row& row)
{
    stamp(row, "DEL");
}

void datum_clear(Row& row)
{
    for (const char* name :
         {"DAT_NEW", "USER_NEW", "DAT_EDIT", "USER_EDIT", "DAT_KNJ", "USER_KNJ", "DAT_DEL", "USER_DEL"})
        if (auto* field = row.field(name))
            field->clear();
}
