// Makes table files of lists that others send, for whoever prepares articles by hand. Failures are an ErrorForUser.
#pragma once
#include "platform/sheets/read.h"

/// A table ARTIKLI4 of a price list: its headings, then number, name, VAT mark, barcode and price of each article.
void savePriceList(const Cells& list, const QString& path);

/// A table of texts with the columns A, B, C ...
void saveAsTable(const Cells& sheet, const QString& path);
