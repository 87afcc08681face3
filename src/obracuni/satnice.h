// Hourly rates of a run that is already formed. They follow what its user changes, as if it were formed anew.
#pragma once
#include "obracun_plate.h"

/// The rate that the run gives the worker of this line by the coefficient in it.
double satnicaPoKoeficijentu(const Folder&, const LD200& run, const LD210& line);

/// The rate that a run with this header gives by the register as it is now, at least the minimum.
double satnicaPoEvidenciji(const KAD120& worker, const LD200& run, const Sifarnici&);

/// From the header of a run to another one.
class PromenaZaglavlja
{
public:
    PromenaZaglavlja(const Folder&, const Sifarnici&, const LD200& before, const LD200& now);

    /// Rates that came from the header come from the new one. Those that were changed by hand stay, and the worker is
    /// named. False when the line stays as it was.
    bool prati(LD210& line, const KAD120& worker, QStringList& notices);

private:
    /// The line that forming gives a worker: as it is prepared, and as it is paid once the minimum has raised its
    /// rates.
    struct FormedLine {
        LD210 prepared;
        PlataRadnika paid;
        void form(const KAD120& worker, LD200& run, const Sifarnici& lists, double average);
    };
    enum Rate { same, taken, byHand };
    Rate follow(LD210& line, Number LD210::*rate) const;

    const Sifarnici& lists_;
    LD200 before_, now_;
    FormedLine old_, new_;
    Open<LD210> earlier_;
    KAD120 worker_;
};

/// After the header of a run was changed, which was `before` till then: its rates follow, and the caller calculates
/// them all.
QStringList satnicePratiZaglavlje(const Folder&, const LD200& before, const LD200& run);
