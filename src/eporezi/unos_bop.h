// The payment data that the tax portal issues for a filed return, on their way into its header. Until they are stored
// they stand in the same fields of a header that is only in memory.
#pragma once
#include "schema/eporezi.h"

/// Whom all of them are paid to.
inline const QString poreskaUprava = "Rep.Srbija-Minist.finansija-Poreska uprava";

/// Reads the portal's file, whose name begins with the return's identifier. An ErrorForUser when it is not such a file,
/// or is one for another payer than `pib`.
void readBop(const QString& path, const QString& pib, PPPPD10& bop);

/// Nothing by which anybody could pay, and no identifier: the return was not filed.
bool isBlankBop(const PPPPD10& bop);

/// Visits the other returns with this identifier, of all firms.
void forOthersWithId(const Folder& data, const PPPPD10& header, const QString& oznaka_pu,
                     const std::function<void(PPPPD10& other)>& visit);
/// It was typed there by mistake, and so were these payment data unless that return has others. It has to get its own.
void takeIdFrom(PPPPD10& other, const PPPPD10& bop);

/// Within one dinar of the return's tax and contributions, or of what it adds to those of the return that it amends.
bool isAmountOf(const PPPPD10& header, double iznos);

/// Into the row on which `header` stands. Returns that amend this one follow when its identifier is corrected. Where
/// tax is due, an identifier alone leaves it without a recipient, by which others know that payment data are missing.
void storeBop(PPPPD10& header, const PPPPD10& bop);
