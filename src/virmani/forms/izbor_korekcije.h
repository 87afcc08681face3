// Where the user says whether payouts are paid as they were calculated.
#pragma once
#include "platform/tables/rows/row.h"
#include "virmani/korekcija.h"

class Boxes;

///     IzborKorekcije korekcija;          // a member of the dialog
///     korekcija.showIn(*this);           // where its next controls would stand
///     Vir_banke_1(data, run, korekcija.chosen());
class IzborKorekcije : private Row
{
public:
    void showIn(Boxes&);
    Korekcija chosen() const { return {Korekcija::Nacin(nacin_.toInt()), iznos_}; }

private:
    Number nacin_{this, "KorigujVirman", 1};
    Number iznos_{this, "KorigujVirmanIznos", 10, 2};
};
