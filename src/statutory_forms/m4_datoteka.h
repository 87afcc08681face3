// The files in which the pension fund takes the M-4 data. A row without an identity number has no record. An
// ErrorForUser names the persons with a number that is negative or too large.
#pragma once
#include "datoteka.h"
#include "schema/maticni.h"
#include "schema/statutory_forms.h"

/// All rows that the table shows, in its order: "obrazac_4k.TXT", or "obrazac_4kSP.TXT" of the owners.
Datoteka datotekaM4(KAD090& rows, const F130& firm, int godina, bool owners);

/// The chosen ones among them, in a file for each registration number: "01_obr_4k_1234567890.TXT".
std::vector<Datoteka> datotekeM4(KAD090& rows, const F130& firm, int godina);
