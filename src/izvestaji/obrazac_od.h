// The month report OD: the contributions of all payouts of a month.
#pragma once
#include "platform/tables/work_table.h"

/// One contribution at one rate.
struct DOPRINOSI_MESECA : Table<DOPRINOSI_MESECA> {
    Text sifdop{this, "SIFDOP", 2};
    Number prc{this, "PRC", 7, 2};
    Number osnovica{this, "OSNOVICA", 18, 2};
    Number iznos{this, "IZNOS", 18, 2};
    Number zaplacanje{this, "ZAPLACANJE", 18, 2};
    Tag key{this, "KEY", sifdop, prc};
};

/// Adds them to an empty table.
void obrazac_od(const Folder& data, const QString& ok, int godina, const QString& mesec, Work<DOPRINOSI_MESECA>& rows);
