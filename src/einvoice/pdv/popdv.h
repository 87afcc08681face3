// The rows from which the overview POPDV is filled, and the kinds of turnover that tell where each belongs.
#pragma once
#include "schema/einvoice.h"

inline double ukupnoPopdv(const PDV710& row)
{
    return row.vrednost + row.osn_os + row.osn_ps + row.pdv_os + row.pdv_ps;
}

/// A code is three places of its table and two of the kind. The kind 00 only heads the table.
inline QString tabelaPrometa(const QString& pdv_id)
{
    return pdv_id.left(3);
}

inline QString pozicijaPrometa(const QString& pdv_id)
{
    return pdv_id.mid(3);
}

inline bool jeNaslovPrometa(const QString& pdv_id)
{
    return pozicijaPrometa(pdv_id) == "00";
}

/// The next running number in the firm, period, table and position of this row. It holds while the change lasts.
inline int UzmiRbrPDV710(const Folder& data, const PDV710& row)
{
    Open<PDV710> rows(data);
    rows.take(row);
    rows.takeNextNumber(rows.pdv710, rows.rbr);
    return rows.rbr.toInt();
}
