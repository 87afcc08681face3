// How the cards and the views of goods documents show their figures.
#pragma once
#include "libs/controls/boxes.h"
#include "libs/controls/shown.h"

inline const QString iznosSlika = "999,999,999.99";

/// "12/21": the twelfth of kind 21. Padded, so that a column of them sorts by number.
inline QString brojDokumenta(const Number& brdok, const Number& vp)
{
    return QString("%1/%2").arg(brdok.toInt(), 5).arg(vp.toInt(), 2);
}

inline constexpr bool blankWhenZero = true;
inline void showAmount(Boxes& boxes, const QString& label, const Number& value, bool blankZero = false)
{
    const auto text = [&value, blankZero] {
        return blankZero && value == 0 ? QString() : shown(value.value(), iznosSlika);
    };
    boxes.display(text, 11, label).setAlignment(Qt::AlignRight);
}
