// Orders that belong to no payroll run: entered by hand, or to a business partner, mostly for a supplier's invoice.
#pragma once
#include "schema/virmani.h"

struct F130;

/// Fills in what the order does not say yet: who pays, from which account, when and in which currency.
void upisiPlatioca(VIRMANI& order, const F130& firm);

/// Makes the partner with the order's `sifra` its recipient. Of his active accounts it takes the last one at the bank
/// of `racunPlatioca`, or else the first; none when he has none.
void upisiPrimaoca(const Folder& data, VIRMANI& order, const QString& racunPlatioca = {});

/// Adds it to the orders of its firm.
void sacuvajNalogPartneru(const Folder& data, const VIRMANI& order);
