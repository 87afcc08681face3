// Finding and filtering the rows of a grid.
#pragma once
#include <deque>
#include <functional>

class AnyTable;
class Column;

/// Lets the user seek rows by what stands in a column. Each hit becomes the table's current row and is shown.
void findRow(AnyTable&, const std::deque<Column>&, const std::function<void()>& show);
/// Lets him say which rows he wants to see. Nothing when he changed his mind.
std::function<bool()> askForFilter(const std::deque<Column>&);
