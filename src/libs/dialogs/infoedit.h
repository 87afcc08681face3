#pragma once

class Row;

/// Shows who entered, changed, posted and deleted a row, and when.
void infoedit(const Row&);
