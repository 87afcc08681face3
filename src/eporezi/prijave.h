// Returns on their way to the tax portal: where they are kept, and what must be true of one before it is filed.
//
// Those that are entered by hand for income outside employment have tables of their own, PPPPD110 and PPPPD120, with
// the same fields but for `ovp`. Handles of the types PPPPD10 and PPPPD20 are opened on either pair, so every rule and
// form is written once.
#pragma once
#include "schema/eporezi.h"

/// How the recipient of an income stands to the firm.
enum class Odnos { radni, vanRadnog };

QString returnHeadersIn(const Folder& data, Odnos);
QString returnLinesIn(const Folder& data, Odnos);

/// Tax and all contributions, by the header's totals.
double porezIDoprinosi(const PPPPD10& header);
/// Whoever forms a return leaves its totals at zero.
bool lacksTotals(const PPPPD10& header);

/// Lines that were added by hand have no number, which the portal demands: they get those behind the last one.
void numberLines(const PPPPD10& header, PPPPD20& lines);

// What the user has to fill in before the return can be filed; no text when there is nothing.
QString missingInLines(const PPPPD10& header, PPPPD20& lines);
QString missingInHeader(const PPPPD10& header);
