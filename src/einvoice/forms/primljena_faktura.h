// The windows of one received invoice.
#pragma once
#include "einvoice/ulazne/xml_dok_import.h"

QString nazivPrimljene(int tipdok); ///< of its UNTDID code

/// Its lines and totals.
void prikaziStavke(const XmlDokObj&);

/// Asks as what, for whom and where it is imported, and puts that into the row. False leaves the row as it was.
bool izaberiUvoz(ERNDOK310& row, XmlDokObj, PreracunKolCen&);
