// Since when it is known what the bank was sent. The rows of PLACANJA without a month say it: one for all firms, and
// one for each firm that has come from another installation.
#pragma once
#include "schema/virmani.h"

/// Now, when the table has lost it: then nothing is known.
QDateTime pamtiOd(PLACANJA& payments, const QString& ok);

/// The firms, or "" for all, whose payments are remembered from now on: or since the time that `from` says, the table
/// that they come from. What has begun stays.
void pocniDaPamti(AnyTable& payments, const QStringList& firms, AnyTable* from = nullptr);
