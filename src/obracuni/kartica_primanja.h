// What a worker was paid in a calendar year.
#pragma once
#include "platform/tables/work_table.h"
#include "schema/obracuni.h"

/// A worker's line, with the kind, payout date and state of its run.
struct KARTICA_PR : LD210 {
    YesNo status{this, "STATUS"};
};

/// Adds the worker's lines of the runs that were paid in that year, whichever year they are for. A line holds its whole
/// month, so of a month's advances and final runs none counts that a later one holds; sick leave and maternity always
/// do.
///
/// The stored lines of that year get the payout date of their run where they have another.
void fillKarticaPrimanja(Work<KARTICA_PR>& card, const Folder& data, const QString& ok, const QString& sifra,
                         int godina);
