// The picker for one row of a table.
#pragma once
#include "libs/grid/column.h"

class AnyTable;

/// What one list of codes needs beyond the others.
struct PickerWay {
    std::function<bool()> isTitle = {};   ///< rows that head a group: seen, but not chosen
    bool staysOnRow = false;              ///< opens where the table stands, not on its first row
    std::function<QString()> line = {};   ///< more about the current row, below the list
    std::function<void()> novaFirma = {}; ///< a button: makes a firm and leaves the table standing on it
    bool isSmall = false;                 ///< for short lists
};

/// Lets the user pick one of the rows that the table shows. True when he did; the table then stands on it. When he
/// did not, it stands where he left it.
///
///     if (UzmiSifru("Izbor banke", banke, {{banke.sifbank, "SIF.BANKE"}, {banke.naziv, "naziv"}}))
///         row.sifbank = banke.sifbank;
bool UzmiSifru(const QString& title, AnyTable& table, std::vector<Column> columns, const PickerWay& way = {});

/// The accounts that the partner with this code uses, for `PickerWay::line`.
std::function<QString()> racuniPartnera(const class Text& sifra);
