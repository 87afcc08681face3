// Boxes that tie a line to an instalment contract, which may be that of any firm, and fill the line from it.
#pragma once
#include "libs/controls/boxes.h"
#include "schema/fin.h"
#include "schema/rob.h"

/// Reads a typed number in the formats that the form knows: unit, kind of sale, number, sequence, year and agent go
/// into `parts`. False when the text is none.
using RasturiPbr = std::function<bool(const QString& typed, U050& parts)>;

/// The accounts of customers: for the kind of sale 77, and for all others.
struct KontaKupaca {
    QString zKontoKupci, zKontoKupciFL;
};

/// Of a line of a finance document. When the number is unknown and the line has a partner, the user picks one of his.
Box& class_ugovor(Boxes&, const QString& label, Text& broj, F620& line, const RasturiPbr&, const KontaKupaca&);
/// Of an imported line. Here he picks when the text is no number at all.
Box& class_ugovor2(Boxes&, const QString& label, Text& broj, NAP520& line, const RasturiPbr&);
