// Finds the rows of a damaged table, and writes a sound one.
#include "salvage.h"
#include "change.h"
#include "platform/tables/disk/paths.h"
#include "platform/tables/files/memo_file.h"
#include "table.h"
#include <cstring>
#include <QFile>
#include <QtEndian>

namespace tables
{

namespace
{

/// The bytes of a file; none when it is not there.
class Bytes
{
public:
    explicit Bytes(const QString& path)
        : file_(path)
    {
        if (file_.open(QFile::ReadOnly) && file_.size() > 0)
            bytes_ = {reinterpret_cast<const char*>(file_.map(0, file_.size())), file_.size()};
        if (file_.size() > 0 && !bytes_.data())
            throw TableError(TableError::io, path, file_.errorString());
    }
    const char* at(qint64 place) const { return bytes_.data() + place; }
    qint64 size() const { return bytes_.size(); }
    bool isZero(qint64 from, qint64 to) const
    {
        return to <= size() && std::all_of(at(from), at(to), [](char byte) { return byte == 0; });
    }
    /// A number of the header; 0 when the file ends before it.
    template <class Number> Number numberAt(qint64 place) const
    {
        return place + qint64(sizeof(Number)) <= size() ? qFromLittleEndian<Number>(at(place)) : 0;
    }

private:
    QFile file_;
    QByteArrayView bytes_;
};

// --- where the rows are ---------------------------------------------------------------------------------------

struct Layout {
    std::vector<FieldInfo> fields;
    qint64 firstRow = 0;
    qint64 rowLength = 1;
    qint64 rows = 0;
    double likely = -1; // how many of the rows make sense, 0 to 1, and 1 more when they end where the file does

    bool endsWithMark(const Bytes& file) const
    {
        const qint64 end = firstRow + rows * rowLength;
        return end < file.size() && *file.at(end) == endOfRows;
    }
};

bool hasMark(const char* row)
{
    return *row == ' ' || *row == '*';
}

/// Whether these bytes can be the field's. Only numbers, dates and yes/no are written in characters of their own.
bool fits(const FieldInfo& field, const char* row)
{
    static constexpr std::string_view number = "0123456789 .-+*eE", date = "0123456789 ", yesNo = "TFYNtfyn? ";
    const std::string_view bytes(row + field.place, size_t(field.width));
    const auto isOf = [bytes](std::string_view characters) {
        return bytes.find_first_not_of(characters) == std::string_view::npos;
    };
    switch (field.type) {
    case 'N':
    case 'F':
        return isOf(number);
    case 'D':
        return isOf(date);
    case 'L':
        return isOf(yesNo);
    default:
        return true;
    }
}

/// A row that was never written consists of zeros.
bool isSound(const char* row, const Layout& layout)
{
    return std::ranges::all_of(layout.fields, [row](const FieldInfo& field) { return fits(field, row); }) &&
           std::any_of(row, row + layout.rowLength, [](char byte) { return byte != 0; });
}

/// What the table says of its fields, up to the first that cannot be one.
std::vector<FieldInfo> fieldsIn(const Bytes& file)
{
    std::vector<FieldInfo> fields;
    for (qint64 at = dbfHeadSize; at + dbfHeadSize <= file.size() && *file.at(at) != endOfFields; at += dbfHeadSize) {
        const char* entry = file.at(at);
        FieldInfo field{QByteArray(entry, qstrnlen(entry, 11)).toUpper(), entry[11], uchar(entry[16]),
                        uchar(entry[17])};
        if (field.type == 'C')
            field.width += std::exchange(field.decimals, 0) * 256;
        if (field.name.isEmpty() || !isalnum(uchar(field.type)) || field.width == 0)
            break;
        fields.push_back(field);
    }
    return fields;
}

/// Where the program knows a field by another name or type than the file does, that was damaged.
void mendFields(std::vector<FieldInfo>& fields, const std::vector<FieldInfo>& expected)
{
    const auto isIn = [](const std::vector<FieldInfo>& list, const FieldInfo& field) {
        return std::ranges::find(list, field.name, &FieldInfo::name) != list.end();
    };
    for (size_t i = 0; i < std::min(fields.size(), expected.size()); ++i) {
        const FieldInfo &field = fields[i], &right = expected[i];
        const bool isSame = field.name == right.name || (!isIn(expected, field) && !isIn(fields, right));
        if (isSame && field.place == right.place && field.width == right.width)
            fields[i] = right;
    }
}

Layout layoutFrom(qint64 firstRow, const std::vector<FieldInfo>& fields, const Bytes& file)
{
    Layout layout{fields, firstRow};
    for (auto& field : layout.fields) {
        field.place = int(layout.rowLength);
        layout.rowLength += field.width;
    }
    std::erase_if(layout.fields, [](const FieldInfo& field) { return field.type == '0'; }); // not the user's; the last
    layout.rows = (file.size() - firstRow) / layout.rowLength;
    qint64 good = 0;
    for (qint64 number = 0; number < layout.rows; ++number) {
        const char* row = file.at(firstRow + number * layout.rowLength);
        good += hasMark(row) && isSound(row, layout);
    }
    layout.likely = layout.rows ? double(good) / double(layout.rows) : 0;
    if (layout.endsWithMark(file))
        ++layout.likely;
    return layout;
}

/// The header may be wrong about the fields or the place of the first row. The right ones lead from row to row up to
/// the mark at the end; others may look as good in tables that are full of blanks, but hardly end there.
Layout layoutOf(const Bytes& file, const std::vector<FieldInfo>& expected)
{
    Layout best;
    for (const auto& fields : {fieldsIn(file), expected}) {
        const qint64 endOfList = dbfHeadSize * (1 + qint64(fields.size())) + 1;
        const qint64 behindList = file.isZero(endOfList, endOfList + 263) ? endOfList + 263 : endOfList;
        for (const qint64 firstRow : {behindList, qint64(file.numberAt<quint16>(8))}) {
            if (fields.empty() || firstRow < endOfList || firstRow > file.size())
                continue;
            if (Layout layout = layoutFrom(firstRow, fields, file); layout.likely > best.likely)
                best = std::move(layout);
        }
    }
    mendFields(best.fields, expected);
    return best.fields.empty() ? layoutFrom(file.size(), expected, file) : best;
}

// --- what is in them ------------------------------------------------------------------------------------------

/// Rows that the header promises and that an end that is missing has taken along.
qint64 rowsCutOff(const Bytes& file, const Layout& layout)
{
    if (layout.endsWithMark(file))
        return 0;
    const bool isHeaderRight = file.numberAt<quint16>(10) == layout.rowLength;
    const qint64 promised = isHeaderRight ? file.numberAt<quint32>(4) : 0;
    return std::max<qint64>(promised - layout.rows, layout.firstRow + layout.rows * layout.rowLength < file.size());
}

struct Text {
    QByteArray bytes;
    bool isWhole = false;
};

/// The text that begins at this block, as far as it is there.
Text textAt(quint32 block, const Bytes& memos)
{
    const quint16 stored = memos.size() < memoHeadSize ? 0 : qFromBigEndian<quint16>(memos.at(6));
    const qint64 at = qint64(block) * (stored ? stored : 64), text = at + 8;
    if (at < memoHeadSize || text > memos.size() || qFromBigEndian<quint32>(memos.at(at)) > 1)
        return {};
    const qint64 length = qFromBigEndian<quint32>(memos.at(at + 4));
    if (text + length <= memos.size())
        return {QByteArray(memos.at(text), length), true};
    return {QByteArray(memos.at(text), qstrnlen(memos.at(text), size_t(memos.size() - text))), false};
}

/// Adds the row to the new table, where the fields may have other places. Gives how many of its texts are not whole.
int copyRow(const char* from, const Layout& layout, const Bytes& memos, TableFile& to)
{
    int lost = 0;
    QByteArray row(to.rowLength(), ' ');
    if (*from == '*')
        row[0] = '*';
    for (size_t i = 0; i < layout.fields.size(); ++i) {
        const FieldInfo &then = layout.fields[i], &now = to.fields()[i];
        const char* value = from + then.place;
        if (then.type != 'M') {
            memcpy(row.data() + now.place, value, size_t(now.width));
            continue;
        }
        const quint32 block = memoPointer(value, then.width);
        const Text text = block ? textAt(block, memos) : Text{{}, true};
        setMemoPointer(row.data() + now.place, now.width, to.writeMemo(0, text.bytes));
        lost += !text.isWhole;
    }
    to.appendRow(row.constData());
    return lost;
}

/// Copies into an empty table with the same fields whatever can be a row.
Salvaged copyRows(const Bytes& file, const Bytes& memos, const Layout& layout, TableFile& to)
{
    constexpr qint64 together = 10'000; // rows of one change, which lie in memory until it is whole
    Salvaged result;
    result.lostRows = int(rowsCutOff(file, layout));
    for (qint64 next = 0; next < layout.rows;) {
        Change change(to.path());
        for (const qint64 end = std::min(layout.rows, next + together); next < end; ++next) {
            const char* row = file.at(layout.firstRow + next * layout.rowLength);
            const bool sound = isSound(row, layout);
            if (!sound && !hasMark(row)) {
                ++result.lostRows;
                continue;
            }
            result.lostTexts += copyRow(row, layout, memos, to);
            ++result.rows;
            result.doubtful += !sound;
        }
        change.commit();
    }
    return result;
}

/// Whether the table has all fields of the key.
bool canBuild(const TagInfo& tag, const std::vector<FieldInfo>& fields)
{
    try {
        return KeyExpression(tag.expression, fields).length() > 0;
    } catch (const TableError&) {
        return false;
    }
}

// --- whether anything is wrong --------------------------------------------------------------------------------

void examineRows(const TableFile& file, bool values)
{
    const Layout layout{file.fields(), 0, file.rowLength()};
    QByteArray row(file.rowLength(), Qt::Uninitialized);
    for (RowNumber number = 1; number <= file.rowCount(); ++number) {
        file.readRow(number, row.data());
        if (!hasMark(row.constData()) || (values && !isSound(row.constData(), layout)))
            throw TableError(TableError::damaged, file.path(), QStringLiteral("row %1").arg(number));
        for (const FieldInfo& field : layout.fields)
            if (field.type == 'M')
                file.readMemo(memoPointer(row.constData() + field.place, field.width));
    }
    const Bytes bytes(file.path());
    const qint64 end = bytes.numberAt<quint16>(8) + file.rowCount() * layout.rowLength;
    if (end + layout.rowLength <= bytes.size() && hasMark(bytes.at(end)))
        throw TableError(TableError::damaged, file.path(), QStringLiteral("it has more rows than it says"));
}

/// Each row is found by its key, and there are no other keys.
bool isInStep(const Tree& tag, const TableFile& file)
{
    const KeyExpression key(tag.info().expression, file.fields());
    QByteArray row(file.rowLength(), Qt::Uninitialized);
    Entry walked = tag.first();
    for (RowNumber number = 1; number <= file.rowCount(); ++number, walked = tag.after(walked)) {
        file.readRow(number, row.data());
        const QByteArray sought = key.keyInFile(row.constData());
        if (const Entry found = tag.notBefore(sought, number); !walked || found.row != number || found.key != sought)
            return false;
    }
    return !walked;
}

} // namespace

void examine(const QString& path, bool values)
{
    { // before a handle opens it, which may build the index anew
        const Locks alone(path, Locks::exclusive);
        const auto file = TableFile::open(path);
        file->look([&] { examineRows(*file, values); });
    }
    AnyTable alone;
    alone.open(path, AnyTable::exclusive);
    const auto file = TableFile::open(path);
    if (!file->index())
        return;
    file->look([&] {
        for (const auto& tag : file->index()->tags())
            if (!tag->info().unique && !isInStep(*tag, *file))
                throw TableError(TableError::indexMismatch, path, QString::fromLatin1(tag->info().name));
    });
}

Salvaged salvage(const QString& path, const std::vector<FieldInfo>& expected, std::vector<TagInfo> tags)
{
    const Locks alone(path, Locks::exclusive);
    {
        const Change finishWhatOthersLeft(path);
    }
    const QString table = findFile(withTableEnding(path));
    Salvaged result;
    TableFile::makeAnew(table, [&](const QString& made) {
        const Bytes file(table), memos(beside(table, ".FPT"));
        const Layout layout = layoutOf(file, expected);
        if (layout.fields.empty())
            throw TableError(TableError::damaged, table, QStringLiteral("nothing in it can be read"));
        TableFile::create(made, layout.fields, {});
        result = copyRows(file, memos, layout, *TableFile::open(made));
        std::erase_if(tags, [&](const TagInfo& tag) { return !canBuild(tag, layout.fields); });
        if (tags.empty())
            return;
        AnyTable all;
        all.open(made, AnyTable::exclusive);
        all.buildTags(std::move(tags));
    });
    return result;
}

} // namespace tables
