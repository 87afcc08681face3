// Installs the package that lies in the work folder: all of it or nothing.
#pragma once
#include "job.h"

namespace updater
{

enum class Outcome {
    installed,
    takenBack,
    stuck ///< neither; the program does not start until a later run of the updater has taken it back
};
QString statusOf(Outcome);

Outcome update_app(const Job&);
/// Takes back an update that was cut short.
Outcome takeBackUnfinished(const Job&);

} // namespace updater
