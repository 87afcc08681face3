// Quantities and prices of imported rows, from the unit of measure of the sender into that of the receiver.
#pragma once
#include "platform/tables/rows/row.h"

enum KonverzijaJM { bezKonverzije = 1, uKomade, izKomada }; ///< INTSYS.KONVJJMKOL

bool isConverted(const QByteArray& itemTable);

/// How many of the receiver's units make one of the sender's; 1 when nothing is to be converted. `own` is the
/// receiver's article, blank when he has none.
double faktorKonverzije(int konvjjmkol, const Row& sent, const Row& own);

/// The value of the row stays, also when its quantity is rounded to whole pieces. One that would come to none is not.
void KonverzijaJMKol(const QByteArray& itemTable, Row& item, double jjmkolold, bool wholePieces);

/// Whether this field of an article says something of one unit, or counts in units.
bool dependsOnUnit(const QByteArray& field);

/// Its second unit becomes its first, and what it says of one unit or counts in units follows.
void okreniJedinice(Row& article);
