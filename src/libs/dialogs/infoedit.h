// The window that shows the stamps of a row.
#pragma once

class Row;

/// Shows who entered, changed, posted and deleted a row, and when.
void infoedit(const Row&);
