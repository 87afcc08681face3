// A firm's program parameters: its row in INTSYS, and the options of the process that mirror it.
#pragma once
#include "schema/system.h"

/// For the firm that is entered. One without a row gets the defaults, and nothing of the firm before.
void loadOptions(const Folder& data, const QString& ok, INTSYS& options);
/// They take what the row holds, but for its secret.
void takeOptions(INTSYS& options, const INTSYS& row);

/// The firm's row as the user is to see it. One that is missing is made.
void readParametri(const Folder& data, const QString& ok, int poslgodina, INTSYS& row);
/// A blank password keeps the stored one. False when another workstation holds the row.
[[nodiscard]] bool storeParametri(const Folder& data, const INTSYS& row, const QString& ftpPassword);
