// A new code from a menu, where no box is there to show which one the row has got.
#pragma once
#include "libs/dialogs/door.h"
#include "libs/lookups/in_place.h"

inline bool addFromMenu(const AnyLookup& lookup)
{
    const auto code = addInPlace(lookup);
    if (code)
        inform("Upisano pod sifrom " + *code);
    return code.has_value();
}
