// Mending single numbers in the headers of table and memo files. Each of these needs the table alone, and throws a
// TableError when it is in use or cannot be written.
#pragma once
#include <QString>

/// Sets the number of rows from the size of the file. False when it was right, or the header tells no length of a row.
bool fixRowCount(const QString& table);

/// Whether the memo file's next free block is the one behind its end. An ErrorForUser when its blocks are not ours.
bool isNextBlockRight(const QString& memos);
void fixNextBlock(const QString& memos);

/// The table opens without its memo file from now on, and its texts are blank.
void detachMemos(const QString& table);
