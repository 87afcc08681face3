// The M-4 forms tell the pension fund how long each person was insured in a year, on what base, and what was paid.
// Each print forms them anew, as the kept data would be (m4_godisnji.h).
#pragma once
#include "m4_godisnji.h"
#include "platform/tables/work_table.h"

/// What the four layouts print. Within a registration number the rows stay as they were added.
struct M4 : KAD090 {
    Tag m4{this, "M4", regbr};
};

/// Adds the rows of the year, by sector and code. Gives what the user should read.
QStringList formM4(Work<M4>& rows, const GodisnjiM4&);
