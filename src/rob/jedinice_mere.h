// The units of measure that a firm uses. The list only grows.
#pragma once
#include "platform/tables/table.h"

/// Adds a unit that the user has typed, unless it is empty or known.
void proveri_jm(const Folder& data, const QString& ok, const QString& jm);

/// Adds the units that the articles use: of one firm, or of all when `ok` is empty. A list that has rows already is
/// left alone, unless `ponovo`.
void sredi_jm(const Folder& data, bool ponovo, const QString& ok);
