// The forms ZSD and ZSP: pension contributions and tax of the subsidised workers of a run, for its month so far.
#pragma once
#include "platform/tables/work_table.h"

struct LD200;

/// A line of either form, in whole dinars. One without a worker only fills its page.
struct SUBVENCIJE : Table<SUBVENCIJE> {
    Text ok{this, "OK", 2};
    Number rbr{this, "RBR", 5};
    Number strana{this, "STRANA", 5};
    Text sifra{this, "SIFRA", 7};
    Text ime{this, "IME", 15};
    Text prezime{this, "PREZIME", 25};
    Text jmbg{this, "JMBG", 13};
    Date datdoso{this, "DATDOSO"};
    Date datotiso{this, "DATOTISO"};
    Number osnovica{this, "OSNOVICA", 15};
    Number dop_pio_1{this, "DOP_PIO_1", 15}; ///< ZSD: of the worker
    Number dop_pio_2{this, "DOP_PIO_2", 15}; ///< ZSD: of the employer
    Number prc_subv{this, "PRC_SUBV", 7, 3}; ///< ZSP, as the next two
    Number obracunato{this, "OBRACUNATO", 15};
    Number uplaceno{this, "UPLACENO", 15};
    Number subvencija{this, "SUBVENCIJA", 15};
    Tag key{this, "KEY", strana};
};

// Both add the lines to an empty table: a page of ten, and pages of eleven for those who are more.
void obrazac_zsd(const Folder& data, const LD200& run, Work<SUBVENCIJE>& rows);
void obrazac_zsp(const Folder& data, const LD200& run, Work<SUBVENCIJE>& rows);
