// The small buttons by which the form of a document leads into the VAT books. Each stands beside the control before it,
// and works with what its arguments hold when it is pressed.
#pragma once
#include "izbor_pdv.h"
#include "libs/controls/boxes.h"

// The rows of a document, which is any row with the fields of a PdvDokument.
void pdv520(Boxes&, Row& document);
void pdv510(Boxes&, Row& document);
void evpdv(Boxes&, Row& document); ///< both books
void pdv710(Boxes&, Row& document);
void pdv711(Boxes&, Row& document);
void pdv712(Boxes&, Row& journal);

/// Picks the kind of turnover of a table's current row, which is stored.
void vpdv(Boxes&, AnyTable& rows, const QString& tabele, bool avans);
/// The same for a row that is being edited.
void vpdv2(Boxes&, Text& pdv_id, const QString& tabele, bool avans, bool robdok = false);
void vpdvosnovsvi(Boxes&, AnyTable& osnovi, Row& edited);
/// Marks a table's current item as a turnover of buildings, or takes away whatever class it has.
void vpdika(Boxes&, AnyTable& items);
