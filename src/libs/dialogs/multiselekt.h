// A picker for several rows.
#pragma once
#include "libs/grid/column.h"
#include <set>

class AnyTable;
class Number;

/// Lets the user tick any of the rows that the table shows. `chosen` holds their row numbers, before and after. True
/// when he confirmed, with one row at least. With `sum` he sees the total of that field over his rows.
///
///     std::set<quint32> chosen;
///     if (Multiselekt("Izbor knjigovodstva", firms, {{firms.ok, "OK"}, {firms.naziv1, "Naziv"}}, chosen))
bool Multiselekt(const QString& title, AnyTable& table, std::vector<Column> columns, std::set<quint32>& chosen,
                 const Number* sum = nullptr);
