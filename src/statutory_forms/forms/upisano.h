// What the user has typed into a form, and what "Preracunaj" has formed from the payroll runs.
#pragma once
#include "libs/dialogs/door.h"
#include "libs/grid/each_row.h"
#include "libs/session/datum.h"
#include "statutory_forms/iz_obracuna.h"
#include <set>

/// Rows that were typed or corrected say when, formed ones do not.
inline int countTyped(AnyTable& rows)
{
    int typed = 0;
    forEachRow(rows, [&] { typed += !rows.field("DAT_NEW")->isBlank() || !rows.field("DAT_EDIT")->isBlank(); });
    return typed;
}

/// Asks only when something would be lost. `kept` is how many rows keep what was typed into them.
inline bool mayFormAnew(AnyTable& listed, int kept = 0)
{
    return countTyped(listed) <= kept || ask("Ono sto je upisano ili ispravljeno rukom bice obrisano.\nDa preracunam?");
}

/// A row whose gross he types is his own from now on, like one that he has added.
inline void signOwnGross(auto& typed, const auto& before)
{
    if (izObracuna(typed) != izObracuna(before))
        datum_new(typed);
}

/// Before rows are printed, the runs must still give the gross of those that were formed from them. `formed` is what
/// they give now, and `where` the form whose "Preracunaj" is meant when it is another one.
template <class Type, class Formed> bool mustBeAsInRuns(Type& listed, Work<Formed>& formed, const QString& where = {})
{
    std::set<decltype(izObracuna(listed))> given;
    for (const auto& row : formed.rows())
        given.insert(izObracuna(row));
    bool isSame = true;
    forEachRow(listed, [&] {
        bool isPrinted = listed.dat_new.isBlank();
        if constexpr (requires { listed.status; })
            isPrinted &= !listed.status.isBlank();
        isSame &= !isPrinted || given.contains(izObracuna(listed));
    });
    return must(isSame, "Obracun je menjan. Pritisnite Preracunaj" + where + "!");
}
