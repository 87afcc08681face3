// What tells one article from all others: barcodes, the number on the cash register, the short name.
#pragma once
#include "schema/rob.h"

/// A code of seven digits and its check digit.
QString ean8(const QString& sifra);

/// Goes to the firm's article that has this barcode: as its own, or else on its commercial or its transport pack.
/// The table is left in the order of that barcode.
bool findByBarcode(ROB120& articles, const QString& ok, const QString& barcode);

/// Takes the firm's next number for the cash register. After 999999 come those that no article carries, from 1.
/// 0 when none is free, or the firm's parameters are missing or locked.
int daj_novi_plu(const Folder& data, const QString& ok);

bool isShortNameTaken(const Folder& data, const QString& ok, const QString& name);
/// The beginning of `base`, with "01" to "99" at its end when another article has it. No text when all are taken.
QString dodeli_naziv2(const Folder& data, const QString& ok, const QString& base, int length);
