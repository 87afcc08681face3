// The code for a new partner, article or the like, from the digits with which it shall begin.
#pragma once
#include "platform/tables/table.h"

enum class Numeracija { prviNajveci = 1, prviSlobodan };
/// As the firm's parameters hold it; what was never set is the first.
inline Numeracija numeracija(const Number& option)
{
    return option == 2 ? Numeracija::prviSlobodan : Numeracija::prviNajveci;
}

/// The first code of the prefix "12" is "1200001". The next is the highest that begins so plus 1, or the first gap;
/// codes with letters do not count. Both may run past the prefix. No text when that one is taken, or has too many
/// digits.
///
/// `before` is what stands before the code in the key of the table's order: the firm, mostly. The code is the caller's
/// only when he appends its row in the same change. The table is left on another row.
QString novaSifra(AnyTable&, const tables::Range& before, const Text& code, const QString& prefix, Numeracija);
