// How much of a fixed asset each organisational unit holds, and at what value.
#pragma once
#include "platform/tables/work_table.h"
#include "schema/fin.h"
#include "schema/rob.h"

struct SREDSTVO_PO_RJ : Table<SREDSTVO_PO_RJ> {
    Text org{this, "ORG", 3};
    Number kol{this, "KOL", 16, 4};
    Number dug{this, "DUG", 16, 2};
    Number pot{this, "POT", 16, 2};
    Tag byUnit{this, "ORG", org};
};

inline void priprema(const Folder& data, const QString& ok, const QString& sifra, Work<SREDSTVO_PO_RJ>& kartica)
{
    Open<OS620> lines(data);
    lines.setOrder(lines.os621);
    for (auto& line : lines.range(ok, sifra)) {
        const int sign = QStringList{"3", "4", "6", "7"}.contains(QString(line.tip)) ? -1 : 1;
        auto unit = kartica.rowFor(line.org);
        unit->kol += sign * line.kol;
        unit->dug += sign * line.dug;
        unit->pot += sign * line.pot;
    }
}
