// Computes and compares the stamp of a table.
#include "stamp.h"
#include "dbf_header.h"
#include "platform/tables/disk/os_file.h"
#include "platform/tables/journal/file.h"
#include <QDateTime>
#include <QtEndian>

namespace tables
{

namespace
{

constexpr qint64 place = 20;
constexpr qint64 placeInIndex = 8;

/// Seconds between the stamp and the file's own time: a commit may have to wait for the disk, some copies round
/// the time, and on a network drive it is that of another clock.
constexpr int tolerance = 10, toleranceOnNetwork = 24 * 60 * 60;

/// Raised when an index has to say more of itself, so that older ones are built anew. 1: TagInfo::hasNegatives.
constexpr quint32 edition = 1;

quint32 numberAt(const File& file, qint64 at)
{
    quint32 number = 0;
    file.readUpTo(at, &number, sizeof number);
    return qFromLittleEndian(number);
}

quint32 mixOf(const DbfHeader& header)
{
    return header.rowCount * 0x9E3779B1u + edition * 0x1000'0000;
}

} // namespace

void Stamp::write(File& rows, const File& index, const DbfHeader& header)
{
    quint32 stamp[2];
    stamp[0] = qToLittleEndian(numberAt(index, placeInIndex));
    stamp[1] = qToLittleEndian(quint32(QDateTime::currentSecsSinceEpoch()) + mixOf(header));
    rows.write(place, stamp, sizeof stamp);
}

void Stamp::writeNone(File& rows)
{
    const quint32 none[2] = {};
    rows.write(place, none, sizeof none);
}

bool Stamp::fits(const File& rows, const File& index, const DbfHeader& header)
{
    const quint32 changes = numberAt(rows, place);
    if (header.changes % 2 != 0 || changes == 0 || changes != numberAt(index, placeInIndex))
        return false;
    if (!rows.canWrite())
        return true; // a copy that nobody changes: the time is that of the copying
    const qint32 late = qint32(quint32(rows.disk().changedAt()) - (numberAt(rows, place + 4) - mixOf(header)));
    return qAbs(late) <= (rows.disk().isOnNetwork() ? toleranceOnNetwork : tolerance);
}

} // namespace tables
