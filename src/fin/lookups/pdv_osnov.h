// The button by which the user chooses the legal ground on which a kind of turnover is treated as it is.
#pragma once
#include "libs/controls/boxes.h"
#include "libs/lookups/codes.h"

/// `bases` is the form's own table with PDV_OSNOV, PDV_KAT and OPIS, in the order of the kinds of turnover. Without a
/// choice both fields stay as they are.
inline void vpdvosnov(Boxes& form, const Text& pdv_id, AnyTable& bases, Text& pdv_osnov, Text& pdv_kat)
{
    form.small("Izbor PDV osnova", {}, [&] {
        const Field &osnov = *bases.field(u"PDV_OSNOV"), &kat = *bases.field(u"PDV_KAT");
        const std::vector<Column> columns{
            {osnov, "Osnov PDV-a"}, Column(kat, "kat").bold(), {*bases.field(u"OPIS"), "Opis"}};
        if (pickRow("Izbor osnova PDV prometa", bases, columns, bases.rangeOf({KeyValue(pdv_id)})) && bases.isOn()) {
            pdv_osnov.set(osnov.value());
            pdv_kat.set(kat.value());
        }
    });
}
