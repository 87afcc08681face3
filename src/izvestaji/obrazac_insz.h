// The forms INSZ: the employer's contributions for the workers of a run who have one kind of relief.
#pragma once
#include "platform/tables/work_table.h"

struct LD200;

/// A line of the form, in whole dinars. One without a worker only fills its page.
struct INSZ_M : Table<INSZ_M> {
    Text ok{this, "OK", 2};
    Number rbr{this, "RBR", 5}; ///< among those with the same ONSZ number
    Number strana{this, "STRANA", 5};
    Text sifra{this, "SIFRA", 7};
    Text ime{this, "IME", 15};
    Text prezime{this, "PREZIME", 25};
    Text jmbg{this, "JMBG", 13};
    Text br_onsz{this, "BR_ONSZ", 15};
    Number osnovica{this, "OSNOVICA", 15};
    Number dop_pio{this, "DOP_PIO", 15};
    Number dop_zdr{this, "DOP_ZDR", 15};
    Number dop_nez{this, "DOP_NEZ", 15};
    Number ukupno{this, "UKUPNO", 15};
    Tag key{this, "KEY", br_onsz};
};

/// Adds the lines to an empty table: for each ONSZ number a page of ten, and pages of eleven for those who are more.
void Obracun_INSZ(const Folder& data, const LD200& run, const QString& ola, Work<INSZ_M>& rows);
