// Each installation gives its own codes. So what comes under a code may be somebody else than who has it here.
#pragma once
#include "platform/tables/rows/row.h"

/// Partners, workers, articles, services, fixed assets and vehicles.
bool saysWhoItIs(const QByteArray& table);

/// An ErrorForUser that shows both entries when they are not the same.
void mustBeSameEntry(const QByteArray& table, const Row& sent, const Row& own);
