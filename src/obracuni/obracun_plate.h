// The calculation of one worker's pay.
#pragma once
#include "row_list.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include <QStringList>
#include <set>

struct Sifarnici;

/// A worker's pay in one run. All rows lie in memory: what the calculation reads, completes and gives.
///
/// Amounts are those of the whole month. What an earlier payout of the month has settled is carried in, and what
/// the run adds to it stands apart: `pu_bruto` and its neighbours, `zaplacanje`, `isplata_tr`.
struct PlataRadnika {
    // The calculation completes these.
    LD210 line;              ///< hours, rates and codes of the worker in this run
    RowList<LD220> naknade;  ///< his compensation lines
    RowList<LD240> obustave; ///< his deductions; a run without payout has none left

    // It only reads these.
    KAD120 radnik;
    RowList<KAD510> racuni; ///< his bank accounts
    RowList<LD210> ranije;  ///< his lines in the month's earlier runs, by run number, and what belongs to them
    RowList<LD220> ranijeNaknade;
    RowList<LD230> ranijeDazbine;
    RowList<LD240> ranijeObustave;
    std::vector<int> isplateFonda; ///< the numbers of those runs that were at the fund's expense
    std::set<int> konacneIsplate;  ///< of those that were final
    bool keepsBonus = false;       ///< whatever register and run say now, his holiday bonus is the line's

    // It gives these.
    RowList<LD230> dazbine; ///< taxes and contributions
    RowList<LD250> isplate; ///< payouts by bank account
    QStringList poruke;     ///< notices for the user

    /// His line in the last final run before this one; null when he has none.
    const LD210* ranijaKonacna() const;
    /// Whether there is one, and nothing is left to be paid or declared.
    bool nemaNovo() const;
};

/// Calculates the pay of one worker. It knows nothing but its arguments. In a run without payout it takes the meal
/// allowance and the holiday bonus off the run.
void ObracunPlate(LD200& run, const Sifarnici&, PlataRadnika&);
