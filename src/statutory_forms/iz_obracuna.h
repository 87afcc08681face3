// The rows that a form keeps of what the payroll runs say.
#pragma once
#include "platform/tables/change.h"
#include "platform/tables/work_table.h"
#include "platform/text/numbers.h"
#include "schema/statutory_forms.h"

/// What a row has from the runs: whose it is, of which month, and the gross.
template <class Row> auto izObracuna(const Row& row)
{
    if constexpr (std::derived_from<Row, KAD090>)
        return std::tuple(QString(row.sifra), row.godina.toInt(), QString(), ROUND(row.zarada + row.naknade, 2));
    else
        return std::tuple(QString(row.sifra), row.godina.toInt(), QString(row.mesec), ROUND(row.bruto, 2));
}

/// Keeps the formed rows in place of those that have this key; all or nothing.
template <class Type> void replaceRows(const Folder& data, Work<Type>& formed, const auto&... key)
{
    Open<Type> kept(data);
    tables::Change change(kept.path());
    for (auto& old : kept.range(key...))
        old.erase();
    for (auto& row : formed.rows()) {
        kept.leave();
        kept.take(row);
        kept.append();
    }
    change.commit();
}
