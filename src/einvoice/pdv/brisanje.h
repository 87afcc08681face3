// When a document or journal is deleted or booked anew, its rows leave the VAT books. Each of these is one change, and
// stamps what it deletes. A blank code or the number 0 names nothing: those are the rows that have no such link.
#pragma once
#include "platform/tables/table.h"

// Of a document that is numbered without a unit, as advances are.
void BrisiPdv520AV(const Folder&, const QString& ok, int vp, int brdok);
void BrisiPdv710AV(const Folder&, const QString& ok, int vp, int brdok);

// Of a journal.
/// Also its internal calculations, but for those that were sent: gives what the user is to read about each of them.
[[nodiscard]] QStringList BrisiPdv510(const Folder&, const QString& ok, const QString& vd, int nalog);
void BrisiPdv520(const Folder&, const QString& ok, const QString& vd, int nalog);
void BrisiPdv710(const Folder&, const QString& ok, const QString& vd, int nalog);
/// Its links to VAT documents, and their POPDV rows.
void BrisiPdv730(const Folder&, const QString& ok, const QString& vd, int nalog);

// Of a VAT document.
void BrisiPdv710_DOK(const Folder&, const QString& ok, const QString& dok, int dokbr);
void BrisiPdv730_dok(const Folder&, const QString& ok, const QString& dok, int dokbr);
