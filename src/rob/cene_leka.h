// A pharmacy sells a medicine at the prices at which it has it in stock.
#pragma once
#include "platform/tables/work_table.h"

struct CENELEKA : Table<CENELEKA> {
    Number cena{this, "CENA", 12, 2};
    Number kol{this, "KOL", 12, 3};
    Tag key{this, "KEY", cena};
};

/// What the posted documents have left at each price. Prices at which nothing is left are not among them.
void ceneNaStanju(const Folder& data, const QString& ok, const QString& org, const QString& sifra, Work<CENELEKA>&);
