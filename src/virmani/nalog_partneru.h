// An order that pays a business partner, mostly a supplier's invoice. It belongs to no payroll run.
#pragma once
#include "schema/virmani.h"

/// Makes the partner with the order's `sifra` its recipient. Of his active accounts it takes the last one at the bank
/// of `racunPlatioca`, or else the first; none when he has none.
void upisiPrimaoca(const Folder& data, VIRMANI& order, const QString& racunPlatioca = {});

/// Adds it to the orders of its firm.
void sacuvajNalogPartneru(const Folder& data, const VIRMANI& order);
