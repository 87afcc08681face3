// A grid's rows as a file.
#pragma once
#include <deque>

class AnyTable;
class Column;

/// Writes the rows that the table shows, in the columns of its grid, into a file of the user's choice.
void exportRows(AnyTable&, const std::deque<Column>&);
