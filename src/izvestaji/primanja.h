// What workers have earned in some months, for certificates.
#pragma once
#include "platform/tables/work_table.h"
#include "schema/obracuni.h"

/// A worker's line in a run. That holds its month up to the payout, so a certificate adds up only the shares: what
/// the payout has added to the one before.
struct PRIMANJA : LD210 {
    Number deo_sati{this, "DEO_SATI", 7, 2};
    Number deo_bruto{this, "DEO_BRUTO", 18, 2};
    Number deo_porez{this, "DEO_POREZ", 18, 2};
    Number deo_dop{this, "DEO_DOP", 18, 2};
    Number deo_neto{this, "DEO_NETO", 18, 2};
    Number deo_p_dop{this, "DEO_P_DOP", 18, 2};
    Tag primanja{this, "PRIMANJA", ok, sifra, godina, mesec, brdok};
};

/// Both months belong to it. A blank one stands before January.
struct PeriodPrimanja : Row {
    Number zgodina1{this, "ZGODINA1", 4};
    Text zmesec1{this, "ZMESEC1", 2};
    Number zgodina2{this, "ZGODINA2", 4};
    Text zmesec2{this, "ZMESEC2", 2};

    int brmeseci() const;
    /// What an average is taken over: a blank first month adds no month to the period.
    int meseci() const { return brmeseci() - zmesec1.isEmpty(); }
    bool contains(const LD210&) const;
};

/// A worker's month, payout by payout in the order of their runs.
class MesecRadnika
{
public:
    struct Iznosi {
        double sati = 0, bruto = 0, porez = 0, dop = 0, neto = 0, p_dop = 0, bene = 0;
    };
    /// What the line adds to those before it.
    Iznosi dodaj(const LD200& run, const LD210& line);

private:
    Iznosi month_;
    Iznosi apart_; ///< what stands by itself: sick leave, and what the fund pays
};

// Both replace all `rows`.
void primanjaRadnika(const Folder& data, const QString& ok, const QString& sifra, const PeriodPrimanja&,
                     Work<PRIMANJA>& rows);
void primanjaSvih(const Folder& data, const QString& ok, const PeriodPrimanja&, Work<PRIMANJA>& rows);
