// The card of a standing deduction: what each payroll run has taken for it.
#pragma once
#include "platform/tables/work_table.h"
#include "schema/obracuni.h"
#include "schema/obustave.h"

/// A deduction line, and the day on which its run was paid. A card is in the order in which it was filled.
struct KARTICA_KR : LD240 {
    Date datdok{this, "DATDOK"};
};

/// Adds the lines of the deduction's own kind, in the order in which they were written.
void fillKarticaKredita(Work<KARTICA_KR>& card, const Folder& data, const KRE240& deduction);

/// Who gets the money. `creditor` stands on the deduction's creditor, or on no row.
QString nazivPoverioca(const KRE240& deduction, const KRE220& creditor);
