// From a stored outgoing document to its VAT record.
#pragma once
#include "einvoice/izlazne/ern_dok.h"
#include "einvoice/ulazne/poruka_uvoza.h"
#include "evidencija.h"

bool imaPojedinacnuEvidenciju(int vp);
/// By which an individual record of the second generation names the firm.
void fillOwnCodes(Evidencija&, const F130& firma);

/// None when the document is not to be reported; `poruke` then tell why. They may also warn about a record that is
/// given, which may lack its period.
std::optional<Evidencija> DajPojPdvPrijavu_Izlaz(const Folder& data, const ErnDok&, int generacija,
                                                 QList<PorukaUvoza>& poruke);
