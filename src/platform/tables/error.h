// The error of tables.
#pragma once
#include "platform/text/error_for_user.h"

/// What went wrong with a table. The numbers that the program's error handler and its
/// log know are given; the others only need to differ.
class TableError : public ErrorForUser
{
public:
    enum Code {
        notFound = 1,        ///< there is no such table file
        inUse = 3,           ///< somebody has the table open in a way that forbids this
        rowGone = 5,         ///< another user has deleted the row
        locked = 109,        ///< another user holds the row, for longer than we wait
        indexMismatch = 114, ///< the index does not belong to the table as it is
        readOnly = 111,      ///< the file may not be written
        tooLarge = 39,       ///< a number has more digits than its field
        io = 1104,           ///< the operating system refused a read or a write
        indexMissing = 1707, ///< the table says that it has an index, and the file is not there
        noSuchTag = 1683,
        badExpression = 1231,
        noSuchField = 3001,      ///< the file has no place for a value
        changedMeanwhile = 3002, ///< another user has changed the same field of the row since it was read
        noNumberLeft = 3003,     ///< the number after the highest one does not fit, or is taken
        noRight = 3004,          ///< the user may only look (AnyTable::mayChange)
        damaged = 2091           ///< the table or its memo file contradicts itself
    };

    /// `file` is the table's path. The user reads what the code means, the file, and in brackets `what` happened.
    TableError(Code code, const QString& file, const QString& what);

    /// A full disk, or a folder in which he may not write: no fault of the program, and who only looks can go on.
    bool isOfFolder() const { return code == readOnly || code == io; }

    const Code code;
    const QString file;
};
