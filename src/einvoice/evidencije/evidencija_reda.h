// The records that the user types, from and to the rows that keep them.
#pragma once
#include "einvoice/pdv/preth_pdv.h"
#include "evidencija.h"

Evidencija evidencijaReda(const ERN520&);
void upisiEvidenciju(ERN520&, const Evidencija&); ///< the caller stores the row

Evidencija evidencijaPrethodnog(const PrethPdvPrijava&);
