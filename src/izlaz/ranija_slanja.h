// What has gone to banks and to the treasury, held against the runs and returns that are here now.
#pragma once
#include <QStringList>

class Row;
struct Folder;
struct LD200;

/// Once the wages are on their way, the register changes for the months to come.
bool areWagesSent(const Folder& data, const LD200& run);

// The answers are notices for the user.

/// Who has got more than the runs of this one's month have for him now, by orders of this kind (virmani/dugovanja.h).
/// Taxes have notices of their own.
QStringList previsePoslato(const Folder& data, const Row& run, const QString& vrsta);
