// For rows that belong to a month: runs, their lines, returns.
#pragma once
#include <QDate>

/// The first day of the month in its fields GODINA and MESEC; the empty date when they name none.
QDate firstDayOf(const auto& row)
{
    return {row.godina.toInt(), QString(row.mesec).toInt(), 1};
}
