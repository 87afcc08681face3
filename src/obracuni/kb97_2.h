// The control number of a tax reference.
#pragma once
#include "platform/text/check_digits.h"
#include <QString>

/// The control number of a payment reference that is made of a municipality and a tax or personal number.
inline int KB97_2(const QString& opstina, const QString& pib)
{
    return KB97(opstina.trimmed() + pib.trimmed() + "00");
}
