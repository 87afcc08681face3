// The payment orders of a payroll run. Each kind replaces all orders of the run, also those of the other kinds, so it
// is printed or exported at once:
//
//     Nalozi orders = Vir_banke_1(data, run);
//     drukaj(kind, "VIRMAN", orders);
#pragma once
#include "korekcija.h"
#include "nalozi.h"
#include "schema/obracuni.h"

struct PPPPD10;

/// Tax and contributions, as the portal's payment data say; without those the order is empty. Subsidised workers have
/// a return of their own, which gets its own order unless the portal wants nothing for it.
Nalozi Vir_por_i_dop(const Folder& data, const LD200& run);
/// The same for the return of an income outside the payroll. The incomes of one month count as its run number 0, and
/// keep their orders beside each other.
Nalozi Vir_prihoda(const Folder& data, const PPPPD10& header);
/// Net pay: an order for each bank's list, then one for each special account. Only these are corrected.
Nalozi Vir_banke_1(const Folder& data, const LD200& run, const Korekcija& = {});
/// An order for each loan and other deduction, then one for each union and local community.
Nalozi Vir_obustave(const Folder& data, const LD200& run);
