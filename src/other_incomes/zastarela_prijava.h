// Whether a return still declares what is paid, whatever it was formed for: a payroll run, a commuting run, an income.
#pragma once
#include "schema/eporezi.h"
#include <QStringList>

/// Notices for the user, who may want to form it anew. None for a return that was entered by hand.
QStringList zastarelaPrijava(const Folder& data, const PPPPD10& header);
