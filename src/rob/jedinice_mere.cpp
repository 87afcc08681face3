// Fills the list of units. Seeking and adding are one change, so that no unit comes into it twice.
#include "jedinice_mere.h"
#include "libs/session/datum.h"
#include "platform/tables/change.h"
#include "schema/rob.h"

/// The row in memory is then the one to append.
static bool lacksUnit(ROB160& units, const QString& ok, const QString& jm)
{
    if (units.find(ok, jm))
        return false;
    units.ok = ok;
    units.jm = jm;
    return true;
}

void proveri_jm(const Folder& data, const QString& ok, const QString& jm)
{
    Open<ROB160> units(data);
    if (jm.isEmpty() || units.find(ok, jm))
        return;
    tables::Change change(units.path());
    if (lacksUnit(units, ok, jm)) {
        datum_new(units);
        units.append();
    }
    change.commit();
}

void sredi_jm(const Folder& data, bool ponovo, const QString& ok)
{
    Open<ROB160> units(data);
    Open<ROB120> articles(data);
    if (!ok.isEmpty()) {
        units.setRange(ok);
        articles.setRange(ok);
    }
    if (!ponovo && units.first())
        return;
    tables::Change change(units.path());
    for (auto& article : articles.rows())
        for (const Text* jm : {&article.jm, &article.jjm})
            if (lacksUnit(units, article.ok, *jm))
                units.append();
    change.commit();
}
