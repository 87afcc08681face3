// Recapitulations: each worker's net, tax and contributions in a run. They are worked out in memory for every print,
// so any number of workstations can make them at once.
#pragma once
#include "platform/tables/work_table.h"
#include "schema/izvestaji.h"

struct LD200;

/// The lines of a run hold its month up to that payout. The first three take only what the payout adds.
enum class Varijanta {
    troskovi,         ///< what is paid: no subsidy, and no line that is marked "N"
    godisnjiTroskovi, ///< the same, and no line with any other mark
    godisnjiObracun,  ///< also the lines that are calculated and not paid
    obracun,          ///< the month so far: all lines, less their subsidies
    specifikacija,    ///< the month so far: all lines in full
};

/// What the gross of a run is made of, for the month so far. The first seven add up amounts rounded to one decimal.
struct ZbiroviObracuna : Row {
    Number akbr{this, "AKBR", 18, 2};       ///< regular work
    Number akgo{this, "AKGO", 18, 2};       ///< annual leave
    Number akpr{this, "AKPR", 18, 2};       ///< holidays not worked
    Number akradpr{this, "AKRADPR", 18, 2}; ///< work on holidays
    Number akpo{this, "AKPO", 18, 2};       ///< paid leave
    Number akprrad{this, "AKPRRAD", 18, 2}; ///< overtime
    Number aknocu{this, "AKNOCU", 18, 2};   ///< increase for night work
    Number akmr{this, "AKMR", 18, 2};       ///< years of service
    Number akucinak{this, "AKUCINAK", 18, 2};
    Number akbonus{this, "AKBONUS", 18, 2};
    Number akbonus2{this, "AKBONUS2", 18, 2};
    Number akregres{this, "AKREGRES", 18, 2};
    Number akto{this, "AKTO", 18, 2}; ///< meal allowance
    Number akkor{this, "AKKOR", 18, 2};
    Number aknaknade{this, "AKNAKNADE", 18, 2}; ///< sick leave and all other compensation lines
    Number akbruto{this, "AKBRUTO", 18, 2};

    // The first seven once more, to the para: the sums of what the payslips show.
    Number redovan{this, "REDOVAN", 18, 2};
    Number odmor{this, "ODMOR", 18, 2};
    Number praznik{this, "PRAZNIK", 18, 2};
    Number napraznik{this, "NAPRAZNIK", 18, 2};
    Number odsustvo{this, "ODSUSTVO", 18, 2};
    Number prekovremeno{this, "PREKOVREMENO", 18, 2};
    Number nocu{this, "NOCU", 18, 2};

    ZbiroviObracuna(const Folder& data, const LD200& run);
};

// Each of these replaces all `rows`.

/// One row for each worker of the run, with the sector in which the register has him now.
void rekapitulacija(const Folder& data, const LD200& run, Varijanta, Work<REKAPIT>& rows);
/// One row for each worker and run of the firm's year.
void rekapitulacija3(const Folder& data, const QString& ok, int godina, Varijanta, Work<REKAPIT>& rows);
/// One row for each run of the workers' rows.
void zbirPoObracunima(Work<REKAPIT>& ofWorkers, Work<REKAPIT>& rows);
