// What has gone to banks and to the treasury, held against the runs and returns that are here now.
#pragma once
#include <QStringList>

struct Folder;
struct LD200;

/// Once the wages are on their way, the register changes for the months to come.
bool areWagesSent(const Folder& data, const LD200& run);

// The answers are notices for the user.

/// Whom payouts before this one have sent more than they have for him now, or that were deleted since: this one takes
/// off too little, and pays it again.
QStringList previsePoslato(const Folder& data, const LD200& run);
/// The tax of returns that were amended before any file had paid it: the new order is for the difference alone. Nothing
/// for a firm that pays its taxes without files.
QStringList neplacenPorez(const Folder& data, const LD200& run);
