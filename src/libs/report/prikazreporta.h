// The report dialog for rows that are ready.
#pragma once
#include "platform/report/rows.h"

/// The report dialog for data that the caller has ready: the user chooses copies, pages and where the report goes.
///
///     akcija("", [this] { prikazreporta("KAD710", table); });
///     akcija("", [this] { prikazreporta("F130", report::Data(table).with(opstina)); });
///
/// The table stands on its row again afterwards.
void prikazreporta(const QString& layout, const report::Data&, int vposla = 0);
