// What the firm has declared for each person in a calendar year, by the day on which it was paid. The certificates
// PPP-PO and the form PPP are both made from it, so that they say what the returns said.
#pragma once
#include "platform/tables/work_table.h"
#include "schema/eporezi.h"

/// A line of a return, with what the certificate needs to know besides.
struct PPP_PO : PPPPD20 {
    Text ro{this, "RO", 1}; ///< 1 from employment, 2 outside it
    Text jmbg{this, "JMBG", 13};
    Text mesto{this, "MESTO", 50};
    Text adresa{this, "ADRESA", 25};
    Number norma{this, "NORMA", 15, 2};
    Number pio_zap{this, "PIO_ZAP", 15, 2}; ///< of the contributions, what the person bears
    Number zdr_zap{this, "ZDR_ZAP", 15, 2};
    Number nez_zap{this, "NEZ_ZAP", 15, 2};
    Number dop_zap{this, "DOP_ZAP", 15, 2}; ///< all of that
    Number dop_pos{this, "DOP_POS", 15, 2}; ///< what the firm bears
    Tag ppp_po{this, "PPP_PO", jmbg, ro, katalog, vprim, ovp, ola, ben};
};

/// Adds a row for each line of the year's returns, whatever made them, but not of those that an amended one replaces.
/// What was paid without a return is added as it was calculated or entered. Gives what the user must know.
QStringList prijavljeniPrihodi(const Folder& data, const QString& ok, int godina, Work<PPP_PO>& rows);
