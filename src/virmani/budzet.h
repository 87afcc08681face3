// What a budget user says about one batch of orders that he sends to the treasury.
#pragma once
#include "platform/tables/rows/row.h"

struct LD800;
struct VIRMANI;

struct Budzet : Row {
    Budzet();
    void propose(const LD800&); ///< the firm's own codes, where it has some

    Text zfunkcija{this, "zfunkcija", 3};
    Text zProgram_bu{this, "zProgram_bu", 4};
    Text zprojekat{this, "zprojekat", 4};
    Text zizvor{this, "zizvor", 2}; ///< source of financing
    Number znalog{this, "znalog", 6};
    Number rbrzadan{this, "rbrzadan", 2};
    Date zdatplac{this, "zdatplac"};
    Date zdatobaveze{this, "zdatobaveze"};
    Text zjbkjs{this, "zjbkjs", 5}; ///< the firm's number as a budget user
    QDate today = QDate::currentDate();

    QString zbatch_id() const;
    void classify(VIRMANI& order) const;
};
