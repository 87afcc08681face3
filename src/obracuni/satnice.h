// Hourly rates of a run that is already formed. They follow what its user changes, as if it were formed anew.
#pragma once
#include <QStringList>

struct Folder;
struct LD200;
struct LD210;

/// The rate that the run gives the worker of this line by the coefficient in it.
double satnicaPoKoeficijentu(const Folder&, const LD200& run, const LD210& line);

/// After the header of a run was changed, which was `before` till then: rates that came from the header come from the
/// new one. Those that were changed by hand stay, and their workers are named. The caller calculates them all.
QStringList satnicePratiZaglavlje(const Folder&, LD200& before, LD200& run);
