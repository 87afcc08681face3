// What the user must know about new orders before they go to the bank. None of it stops them.
#pragma once
#include "schema/obracuni.h"
#include "schema/virmani.h"

/// One for each recipient of money whose account is unknown. A new installation knows no bank's own account.
QStringList missingAccounts(VIRMANI& orders);
/// Commuting is paid to a worker's first account, also when his pay no longer goes there.
QStringList inactiveAccounts(const Folder& data, const LD830& run);
