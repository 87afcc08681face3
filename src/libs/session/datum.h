// Who entered, changed, posted or deleted a row, and when, in those of its fields that it has for this. The forms
// stamp the rows that they write; these are for rows that are written elsewhere. The caller stores the row.
#pragma once

class Row;

void datum_new(Row&);
void datum_edit(Row&);
void datum_knj(Row&);
void datum_del(Row&);
/// A copy of a row has a history of its own.
void datum_clear(Row&);
