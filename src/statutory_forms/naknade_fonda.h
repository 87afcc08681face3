// The compensations that a fund pays back to the employer, a row for each line of a run, with what is due on it.
#pragma once
#include "oz_zarade.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"

inline const QString ovpPorodilje = QStringLiteral("206");

/// Sick leave and maternity of the month, in place of the rows that KAD810 had for it; whole or not at all.
void formOz10(const Folder& data, const QString& ok, MonthOfYear);
/// The same of maternity alone, in KAD720.
void formNz1(const Folder& data, const QString& ok, MonthOfYear);

/// The amounts of a compensation line, in whole dinars. `levies` is any handle on that table.
void fillNz1(KAD720& row, const LD220& line, LD230& levies);
