// The stored workers of a run, for the calculation.
#pragma once
#include "obracun_plate.h"
#include "sifarnici.h"

/// The numbers of the payouts that the run's month had before it.
std::vector<int> runsBefore(const Folder& data, const LD200& run);

/// The workers of a payroll run as they are stored. Brings one after the other into memory and back. One change goes
/// from loading to storing, so that nobody else can add to what was loaded:
///
///     PlateObracuna plate(data, run);
///     tables::Change change(line.path());
///     plate.load(line);
///     plate.calculate();
///     plate.store(line);
///     change.commit();
class PlateObracuna
{
public:
    /// `run` stands on the run, and is changed with it.
    PlateObracuna(const Folder& data, LD200& run);

    void load(const LD210& line); ///< `line` stands on the worker's line of the run
    void calculate() { ObracunPlate(run, sifarnici, plata); }
    void store(LD210& line); ///< into the same line, which its user may hold locked
    void storeParts();       ///< all but that line, for whoever writes it himself

    PlataRadnika plata; ///< the worker that was loaded last
    const Sifarnici sifarnici;

private:
    void loadEarlierPayouts();

    LD200& run;
    std::vector<int> earlierRuns; ///< of the same month
    Open<LD210> ranija;
    Open<LD220> naknada;
    Open<LD230> dazbina;
    Open<LD240> obustava;
    Open<LD250> isplata;
    Open<KAD120> radnik;
    Open<KAD510> racun;
};
