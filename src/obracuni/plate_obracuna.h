// The stored workers of a run, for the calculation.
#pragma once
#include "obracun_plate.h"
#include "ranije_konacne.h"
#include "satnice.h"
#include "sifarnici.h"
#include <map>

/// The numbers of the payouts that the run's month had before it.
std::vector<int> runsBefore(const Folder& data, const LD200& run);

/// What a line has of the payouts before it.
std::array<double, 4> settledIn(const LD210& line);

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
    void store(LD210& line);      ///< into the same line, which its user may hold locked
    void storeParts();            ///< all but that line, for whoever writes it himself
    void storeNaknade();          ///< the compensations only

    // nastavak_meseca.cpp: the calculation, and how a later final run goes on where the month's last one ended
    void calculate();
    /// Gives the loaded worker the line and the compensations by which the final runs before this one have paid him.
    /// False when they have not. Notices name him where his rate cannot follow the header of this run.
    bool nastavi(QStringList& notices);
    /// Calculates him. Where such a run was changed since, and this one only adds a bonus to it, he follows it.
    void preracunaj(QStringList& notices);
    /// Names him when the register has another rate by now than the line, which goes on with such a run.
    void uporediSatnicu(QStringList& notices) const;

    PlataRadnika plata; ///< the worker that was loaded last
    const Sifarnici sifarnici;

private:
    void loadEarlierPayouts();
    const LD200& obracun(const Number& brdok) const;
    void pratiZaglavlje(const LD200& before, QStringList& notices);

    const Folder data;
    LD200& run;
    const RanijeKonacne ranijeKonacne;
    std::map<int, PromenaZaglavlja> promene; ///< from the headers of those runs to that of this one
    LD210 sopstvena;                         ///< the line as it was before it went on with another
    std::vector<int> earlierRuns;            ///< of the same month
    Open<LD210> ranija;
    Open<LD220> naknada;
    Open<LD230> dazbina;
    Open<LD240> obustava;
    Open<LD250> isplata;
    Open<KAD120> radnik;
    Open<KAD510> racun;
};
