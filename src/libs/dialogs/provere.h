// Checks of a typed value that tell the user themselves what is wrong, for the `check` of a box.
#pragma once
#include "door.h"
#include "platform/tables/table.h"
#include "platform/text/codepage.h"

inline constexpr const char* vecPostoji = "VEC POSTOJI. PROBAJTE PONOVO!";

/// True when no key in the table's order begins with this text. The table stays on its row. The key of an edit form's
/// own row needs only `key()`.
inline bool DUPLI(AnyTable& table, const QString& key)
{
    const auto row = table.rowNumber();
    const bool isTaken = table.find(tables::Range{toWindows1250(key), toWindows1250(key)});
    if (!row || !table.go(row))
        table.leave();
    return must(!isTaken, vecPostoji);
}

inline bool ValYear(QDate date, int ctrlyear)
{
    return must(date.year() == ctrlyear, "POGRESNA GODINA!");
}
