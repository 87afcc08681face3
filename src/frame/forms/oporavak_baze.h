// The offer to mend a damaged table.
#pragma once
#include <QString>

/// Offers to mend the table at which the program has failed, and tells what could be saved. `file` is any file of the
/// table. This process must not have it open.
void oporavak_baze(int error, const QString& file);
