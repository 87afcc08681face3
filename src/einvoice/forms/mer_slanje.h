// The last look at a document before it goes: its PDF, further attachments, and the central register of invoices.
#pragma once
#include "einvoice/izlazne/daj_xml_dok.h"

/// Asks when `pitaj` says so or the PDF is missing; `opcije` and `saljicrf` are what it proposes. True: send it.
bool IzaberiPriloge(const ErnDok&, ErnKanal, const QString& tipKjs, bool pitaj, ErnOpcije& opcije, bool& saljicrf);
