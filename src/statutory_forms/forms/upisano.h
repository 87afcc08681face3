// What the user has typed into a form, before "Preracunaj" works it out anew.
#pragma once
#include "libs/dialogs/door.h"
#include "libs/grid/each_row.h"

/// Asks only when something would be lost: rows that were typed or corrected say when, formed ones do not.
inline bool mayFormAnew(AnyTable& listed)
{
    bool isTyped = false;
    forEachRow(listed, [&] { isTyped |= !listed.field("DAT_NEW")->isBlank() || !listed.field("DAT_EDIT")->isBlank(); });
    return !isTyped || ask("Ono sto je upisano ili ispravljeno rukom bice obrisano.\nDa preracunam?");
}
