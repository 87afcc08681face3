// Reads and writes the head of a DBF file.
#include "dbf_header.h"
#include "memo_file.h"
#include "platform/tables/disk/os_file.h"
#include "platform/tables/journal/file.h"
#include "platform/tables/sharing/shared_use.h"
#include "uncounted_row.h"
#include <cstring>
#include <QDateTime>
#include <QRandomGenerator>
#include <QtEndian>

namespace tables
{

namespace
{

constexpr int fieldSize = 32;
constexpr int changesPlace = TableWriting::counterPlace;
constexpr int zerosBehindFields = 263;
constexpr char isSystemField = 1; // a flag: the field belongs to the program that made the table

template <class Number> Number numberAt(const char* bytes)
{
    return qFromLittleEndian<Number>(bytes);
}

bool isKnownKind(quint8 kind)
{
    return kind == 0x03 || kind == 0xF5 || (kind >= 0x30 && kind <= 0x32);
}

FieldInfo readField(const char* at, int place)
{
    FieldInfo field;
    field.name = QByteArray(at, qstrnlen(at, 11)).trimmed().toUpper();
    field.type = at[11];
    field.width = uchar(at[16]);
    field.decimals = uchar(at[17]);
    field.place = place;
    if (field.type == 'C') // long texts keep the upper byte of their width there
        field.width += std::exchange(field.decimals, 0) * 256;
    return field;
}

void writeField(const FieldInfo& field, char* to)
{
    memcpy(to, field.name.constData(), size_t(std::min<qsizetype>(field.name.size(), 10)));
    to[11] = field.type;
    qToLittleEndian(quint32(field.place), to + 12);
    to[16] = char(field.width);
    to[17] = char(field.type == 'C' ? field.width / 256 : field.decimals);
    to[18] = strchr("IBYT", field.type) ? 4 : 0; // binary; other programs would not show such a memo as text
}

/// The system looks up the time zone each time it is asked, which would take longer than a change in memory.
QDate currentDate()
{
    static qint64 quarter = 0; // of an hour
    static QDate date;
    const qint64 now = QDateTime::currentSecsSinceEpoch() / 900;
    if (std::exchange(quarter, now) != now)
        date = QDate::currentDate();
    return date;
}

} // namespace

const char* DbfHeader::readFields(const std::function<QByteArray(int bytes)>& read)
{
    const QByteArray head = read(dbfHeadSize);
    if (head.size() != dbfHeadSize || !isKnownKind(quint8(head[0])))
        return "this is no table";
    kind = quint8(head[0]);
    rowCount = numberAt<quint32>(head.constData() + 4);
    length = numberAt<quint16>(head.constData() + 8);
    rowLength = numberAt<quint16>(head.constData() + 10);
    changes = numberAt<quint32>(head.constData() + changesPlace);
    flags = quint8(head[28]);
    codePage = quint8(head[29]);
    const QByteArray list = length > dbfHeadSize ? read(length - dbfHeadSize) : QByteArray();
    if (list.isEmpty() || list.size() != length - dbfHeadSize)
        return "the list of fields is cut off";

    int place = 1;
    for (int at = 0; at < list.size() && list[at] != endOfFields; at += fieldSize) {
        if (at + fieldSize > list.size())
            return "the list of fields has no end";
        const FieldInfo field = readField(list.constData() + at, place);
        place += field.width;
        if (!(list[at + 18] & isSystemField))
            fields.push_back(field);
    }
    return fields.empty() || place != rowLength ? "the fields do not make up a row" : nullptr;
}

DbfHeader DbfHeader::read(const File& file)
{
    DbfHeader header;
    const char* fault = header.readFields([&file, at = 0](int bytes) mutable {
        QByteArray next(bytes, '\0');
        next.resize(file.readUpTo(std::exchange(at, at + bytes), next.data(), bytes));
        return next;
    });
    if (fault)
        file.throwDamaged(QString::fromLatin1(fault));
    if (file.isChanged())
        header.changes = changesOf(file);
    if (header.placeOf(header.rowCount + 1) > file.size())
        file.throwDamaged(QStringLiteral("the file ends before its last row"));
    return header;
}

DbfHeader DbfHeader::ofNewTable(std::vector<FieldInfo> fields, bool withIndex)
{
    DbfHeader header;
    header.rowLength = 1;
    for (auto& field : fields) {
        if (field.type == 'M')
            field.width = memoPointerWidth;
        field.place = header.rowLength;
        header.rowLength += field.width;
    }
    header.length = dbfHeadSize + int(fields.size()) * fieldSize + 1 + zerosBehindFields;
    header.fields = std::move(fields);
    header.flags = quint8((withIndex ? hasIndex : 0) | (header.hasMemoFields() ? hasMemos : 0));
    return header;
}

bool DbfHeader::hasMemoFields() const
{
    return std::any_of(fields.begin(), fields.end(), [](const FieldInfo& field) { return field.type == 'M'; });
}

void DbfHeader::write(File& file) const
{
    QByteArray bytes(length, '\0');
    char* to = bytes.data();
    to[0] = char(kind);
    qToLittleEndian(quint16(length), to + 8);
    qToLittleEndian(quint16(rowLength), to + 10);
    to[29] = char(codePage);
    to += dbfHeadSize;
    for (const auto& field : fields) {
        writeField(field, to);
        to += fieldSize;
    }
    *to = endOfFields;
    file.write(0, bytes);
}

void DbfHeader::countChange(File& file)
{
    changes = changesAfter(changes);
    const QDate today = currentDate();
    char bytes[dbfHeadSize];
    file.read(0, bytes, dbfHeadSize);
    bytes[1] = char(today.year() - 1900);
    bytes[2] = char(today.month());
    bytes[3] = char(today.day());
    qToLittleEndian(rowCount, bytes + 4);
    qToLittleEndian(changes - 1,
                    bytes + changesPlace); // the last odd one; the journal puts the other when all is done
    bytes[28] = char(flags);
    // Two copies that were changed equally often must not have the same mark.
    qToLittleEndian(quint16(QRandomGenerator::system()->generate()), bytes + 30);
    file.write(0, bytes, dbfHeadSize);
    if (!hasUncountedRow(file, *this))
        file.write(placeOf(rowCount + 1), &endOfRows, 1);
    file.countChange(changes);
}

quint32 DbfHeader::changesOf(const File& file)
{
    quint32 changes = 0;
    if (file.isChanged()) {
        file.readUpTo(changesPlace, &changes, sizeof changes);
        return (qFromLittleEndian(changes) + 1) & ~1u;
    }
    file.disk().refresh(0, changesPlace + sizeof changes);
    file.disk().readUpTo(changesPlace, &changes, sizeof changes);
    return qFromLittleEndian(changes);
}

} // namespace tables
