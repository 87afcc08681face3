// The stamp that binds an index to its rows.
#pragma once

namespace tables
{

class File;
struct DbfHeader;

/// Binds the rows of a table to its index, so that we notice when another program has changed the one without the
/// other, or when one of the two files comes from elsewhere. It lies in free bytes of the DBF's header:
///
///     20 | change counter of the CDX (4) | when the DBF was last written, mixed with the number of rows (4) | 28
namespace Stamp
{
void write(File& rows, const File& index, const DbfHeader&);
void writeNone(File& rows);
bool fits(const File& rows, const File& index, const DbfHeader&);
} // namespace Stamp

} // namespace tables
