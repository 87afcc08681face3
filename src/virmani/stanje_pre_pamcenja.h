// What runs had for whom when the memory of payments began. Whoever says of such a run that it was paid before means
// that, and not what it has after a correction.
#pragma once
#include "dugovanja.h"

/// Notes it for the runs of the last two months, where the memory has begun since this moment.
void zapamtiStanje(const Folder& data, const QDateTime& since);
/// For all orders of this kind and run. None when nothing was noted.
std::vector<Placanje> stanjePrePamcenja(const Folder& data, const VIRMANI& order);
