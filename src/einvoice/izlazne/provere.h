// What an e-invoice cannot do without in the rows of the seller, the buyer and the tariffs. The first gap is an
// ErrorForUser that says what to enter.
#pragma once
#include "ern_dok.h"

void ProveriFirmu(const F130&);
void ProveriPartnera(const F110&);
/// Whether the type of a tariff and the exemption of a line fit the document.
void ProveriTarifu(const ErnDok&, const ErnTarifa&);

bool IspravanPIB(const QString&);
bool IspravanJMBG(const QString&);
bool IspravanEMAIL(const QString&);
