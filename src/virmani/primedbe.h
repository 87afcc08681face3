// What the user must know about new orders before they go to the bank. None of it stops them.
#pragma once
#include "schema/obracuni.h"
#include "schema/virmani.h"

/// Recipients of money whose account is unknown, workers without one, taxes without the portal's payment data, negative
/// payouts, and standing deductions that were never formed. A new installation knows no bank's own account.
QStringList primedbe(const Folder& data, VIRMANI& orders);
/// An order for taxes whose recipient, account and reference the user has not entered yet.
bool cekaPodatkeZaPlacanje(const VIRMANI&);
/// Whose negative payout is taken from what his bank gets for the others on its list.
QStringList negativneIsplate(const Folder& data, const LD200& run);
/// Who gets nothing by these orders, though the others of his run do.
QStringList isplateBezRacuna(const Folder& data, const LD200& run);
/// Commuting is paid to a worker's first account, also when his pay no longer goes there.
QStringList inactiveAccounts(const Folder& data, const LD830& run);
