// The question that stands before everything that leaves the house.
#pragma once
#include "izlaz/izlaz.h"

/// True when nothing speaks against it, or the user wants it all the same. What he has answered once he is not asked
/// again before the run has changed.
bool smeDaIzadje(const QString& caption, const Primedbe&);
