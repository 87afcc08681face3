// Payment orders for amounts that a decision has fixed: what owners pay each month, and the firms' local tax.
#pragma once
#include "nalozi.h"
#include "schema/obracuni.h"

inline const QString svrhaTakse = "Lokalna komunalna taksa";

/// For the owners of the run's firm, on its date. They replace all orders of the run.
Nalozi Vir_po_resenju(const Folder& data, const LD200& run);
/// Owners pay once a month: with the first payout of its final pay. Only for this run are their orders proposed.
bool predlaziPoResenju(const Folder& data, const LD200& run);
/// For the owners of all firms.
Nalozi Vir_po_resenju_svi(const Folder& data, int godina, const QString& mesec);
/// For all firms, or only for the one named. The quarter's old orders of all firms go either way.
Nalozi Vir_lok_taksa(const Folder& data, int godina, const QString& kvartal, const QString& samoFirma = {});
