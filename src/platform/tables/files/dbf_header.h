// The head of a DBF file.
#pragma once
#include <functional>
#include <QByteArray>
#include <QString>
#include <vector>

namespace tables
{

constexpr int dbfHeadSize = 32; ///< of the header, and of each field that it lists
constexpr char endOfFields = 0x0D;
constexpr char endOfRows = 0x1A;

class File;

/// A field as the file describes it.
struct FieldInfo {
    QByteArray name; ///< up to ten characters, in capitals
    char type = 'C'; ///< C N F D T L M I B Y
    int width = 0;
    int decimals = 0;
    int place = 0; ///< first byte in the row, whose deletion mark is byte 0
    bool operator==(const FieldInfo&) const = default;
};

/// The header of a DBF: what stands before the first row. The change counter is explained in shared_use.h, the stamp
/// in stamp.h.
///
///     0 kind | 1 date | 4 rows | 8 length of header | 10 length of a row | 16 change counter | 20 stamp |
///     28 flags | 29 code page | 30 chance | 32 field | 64 field | ... | 0x0D | in our own tables 263 zero bytes |
///     row | row | ... | 0x1A
struct DbfHeader {
    enum Flag { hasIndex = 1, hasMemos = 2 };
    quint8 kind = 0x30;
    quint32 rowCount = 0;
    int length = 0;
    int rowLength = 0;
    quint32 changes = 0; ///< the change counter
    quint8 flags = 0;
    quint8 codePage = 0xC8;
    std::vector<FieldInfo> fields;

    /// Throws `damaged` when the file cannot be a table, or ends before its last row.
    static DbfHeader read(const File&);
    /// For who only looks at the fields. `read` gives the next bytes of the file. Answers with what is wrong, or null.
    const char* readFields(const std::function<QByteArray(int bytes)>& read);
    static DbfHeader ofNewTable(std::vector<FieldInfo> fields, bool withIndex);
    void write(File&) const; ///< of a new table
    /// Writes all that may differ after a change, also the mark behind the last row, and gives the table its next
    /// change counter.
    void countChange(File&);

    /// The change counter as it is at this moment, or will be after the open change that made the table.
    static quint32 changesOf(const File&);
    /// Even, and neither this one nor the one before, which may have been left odd.
    static quint32 changesAfter(quint32 changes) { return (changes + 3) & ~1u; }

    qint64 placeOf(quint32 row) const { return length + qint64(row - 1) * rowLength; }
    bool hasMemoFields() const;
};

} // namespace tables
