// Sum and average of a column.
#pragma once

class AnyTable;
class Column;

/// Shows sum, average and the like of a column over the rows that the table shows.
void infokolona(AnyTable&, const Column&);
