// The log of calls to a partner.
#pragma once
#include "schema/fin.h"

class Grid;

/// From now on the handle shows the calls to this partner, the newest first, as they are now.
void showCalls(F110CALL&, const QString& sifra, bool onlyOwn = false);
void callColumns(Grid&, const F110CALL&, const QString& promise); ///< with this header over the amount

/// Lets the user change promise and note of the call on which the handle stands. A new one is "edit_f110call", opened
/// with the partner's code.
bool correctCall(F110CALL&);
