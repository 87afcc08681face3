// The oldest worksheet format of Excel, which every spreadsheet program reads.
//
// A file is a row of records: a number that says what it is, the length of what follows, and that.
//
//     | 09 00 | 04 00 | 02 00 10 00 |     the beginning of a worksheet
//     | 04 00 | ..... | row column look(3) length text |
//
// The look of a cell names a number format by its place among the FORMAT records. Some programs read it from there,
// others from the record `lookOfCells` of the same place. Widths stand before the cells, which therefore wait for the
// end.
#include "output.h"
#include "platform/os/files.h"
#include "platform/text/codepage.h"
#include <cstring>
#include <QDate>
#include <QDateTime>
#include <QLocale>
#include <stdexcept>

namespace
{

enum Record : quint16 {
    number = 3,
    label = 4,
    boolean = 5,
    begin = 9,
    end = 10,
    format = 0x1E,
    formatCount = 0x1F,
    columnWidth = 0x24,
    codePage = 0x42,
    lookOfCells = 0x43
};
enum Format : char { general, decimals, day, moment };
constexpr const char* formats[] = {"General", "#,##0.00", "dd.mm.yyyy", "dd.mm.yyyy hh:mm:ss"};
constexpr int mostRows = 16384;
constexpr int widest = 60; // of the columns, in characters

QByteArray word(int value)
{
    const char bytes[] = {char(value), char(value >> 8)};
    return QByteArray(bytes, 2);
}

class Worksheet : public Sheet
{
public:
    Worksheet(const QString& path, const std::vector<Column>& columns)
        : path_(path)
        , widths_(columns.size())
    {
        std::vector<QVariant> names;
        for (const auto& column : columns)
            names.emplace_back(column.name);
        add(names);
    }

    void add(const std::vector<QVariant>& row) override
    {
        if (row_ == mostRows)
            throw std::runtime_error("xls: najvise 16384 reda");
        for (int column = 0; column < int(row.size()); ++column)
            cell(column, row[column]);
        ++row_;
    }

    void finish() override
    {
        write(begin, word(2) + word(0x10));
        write(codePage, word(1250));
        write(formatCount, word(std::size(formats)));
        for (const char* text : formats)
            write(format, char(strlen(text)) + QByteArray(text));
        for (int place = 0; place < int(std::size(formats)); ++place)
            write(lookOfCells, word(0) + word(place));
        for (int column = 0; column < int(widths_.size()); ++column)
            write(columnWidth, word(column * 0x101) + word((std::min(widths_[column], widest) + 2) * 256));
        bytes_ += cells_;
        write(end, {});
        files::save(path_, bytes_);
    }

private:
    void cell(int column, const QVariant& value)
    {
        switch (value.typeId()) {
        case QMetaType::Double:
        case QMetaType::Int: {
            const double x = value.toDouble();
            const bool isWhole = x == qint64(x);
            return put(number, column, isWhole ? general : decimals, bytesOf(x),
                       isWhole ? QString::number(x, 'f', 0) : QLocale::c().toString(x, 'f', 2));
        }
        case QMetaType::QDate:
            if (value.toDate().isValid())
                put(number, column, day, bytesOf(daysOf(value.toDate())), formats[day]);
            return;
        case QMetaType::QDateTime:
            if (const QDateTime time = value.toDateTime(); time.isValid())
                put(number, column, moment,
                    bytesOf(daysOf(time.date()) + time.time().msecsSinceStartOfDay() / 86'400'000.0), formats[moment]);
            return;
        case QMetaType::Bool:
            return put(boolean, column, general, word(value.toBool()), "FALSE");
        default:
            if (const QByteArray text = toWindows1250(value.toString()).left(255); !text.isEmpty())
                put(label, column, general, char(text.size()) + text, value.toString());
        }
    }

    /// `shown` is as long as what the user will see.
    void put(Record record, int column, Format look, const QByteArray& value, const QString& shown)
    {
        const char cellLook[] = {look, look, 0};
        cells_ += recordOf(record, word(row_) + word(column) + QByteArray(cellLook, 3) + value);
        widths_[column] = std::max(widths_[column], int(shown.size()));
    }

    void write(Record record, const QByteArray& content) { bytes_ += recordOf(record, content); }
    static QByteArray recordOf(Record record, const QByteArray& content)
    {
        return word(record) + word(int(content.size())) + content;
    }

    static QByteArray bytesOf(double value)
    {
        char bytes[sizeof value];
        memcpy(bytes, &value, sizeof value);
        return QByteArray(bytes, sizeof value);
    }
    static double daysOf(QDate date) { return double(QDate(1899, 12, 30).daysTo(date)); }

    QString path_;
    QByteArray bytes_;
    QByteArray cells_;
    std::vector<int> widths_;
    int row_ = 0;
};

} // namespace

std::unique_ptr<Sheet> worksheet(const QString& path, const std::vector<Sheet::Column>& columns)
{
    return std::make_unique<Worksheet>(path, columns);
}
