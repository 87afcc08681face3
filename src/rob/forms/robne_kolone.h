// How the cards of articles show the number of a document.
#pragma once
#include "platform/tables/table.h"

/// "12/21": the twelfth of kind 21. Padded, so that a column of them sorts by number.
inline QString brojDokumenta(const Number& brdok, const Number& vp)
{
    return QString("%1/%2").arg(brdok.toInt(), 5).arg(vp.toInt(), 2);
}
