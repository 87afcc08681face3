// The oldest worksheet format of Excel, which every spreadsheet program reads.
//
// A file is a row of records: a number that says what it is, the length of what follows, and that.
//
//     | 09 00 | 04 00 | 02 00 10 00 |     the beginning of a worksheet
//     | 04 00 | ..... | row column look(3) length text |
//
// The look of a cell names a number format by its place among the FORMAT records.
#include "output.h"
#include "platform/text/codepage.h"
#include "platform/text/dates.h"
#include <cstring>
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
    codePage = 0x42
};
enum Format : char { general, decimals, day, moment };
constexpr const char* formats[] = {"General", "#,##0.00", "dd.mm.yyyy", "dd.mm.yyyy hh:mm:ss"};
constexpr int mostRows = 16384;

QByteArray word(int value)
{
    const char bytes[] = {char(value), char(value >> 8)};
    return QByteArray(bytes, 2);
}

class Worksheet : public Sheet
{
public:
    Worksheet(const QString& path, const std::vector<Column>& columns)
        : file_(path)
    {
        write(begin, word(2) + word(0x10));
        write(codePage, word(1250));
        write(formatCount, word(std::size(formats)));
        for (const char* text : formats)
            write(format, char(strlen(text)) + QByteArray(text));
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
        write(end, {});
        file_.finish();
    }

private:
    void cell(int column, const QVariant& value)
    {
        switch (value.typeId()) {
        case QMetaType::Double:
        case QMetaType::Int:
            return put(number, column, value.toDouble() == qint64(value.toDouble()) ? general : decimals,
                       bytesOf(value.toDouble()));
        case QMetaType::QDate:
            if (value.toDate().isValid())
                put(number, column, day, bytesOf(daysOf(value.toDate())));
            return;
        case QMetaType::QDateTime:
            if (const QDateTime time = value.toDateTime(); time.isValid())
                put(number, column, moment,
                    bytesOf(daysOf(time.date()) + time.time().msecsSinceStartOfDay() / 86'400'000.0));
            return;
        case QMetaType::Bool:
            return put(boolean, column, general, word(value.toBool()));
        default:
            if (const QByteArray text = toWindows1250(value.toString()).left(255); !text.isEmpty())
                put(label, column, general, char(text.size()) + text);
        }
    }

    void put(Record record, int column, Format look, const QByteArray& value)
    {
        const char cellLook[] = {0, look, 0};
        write(record, word(row_) + word(column) + QByteArray(cellLook, 3) + value);
    }

    void write(Record record, const QByteArray& content)
    {
        file_.write(word(record) + word(int(content.size())) + content);
    }

    static QByteArray bytesOf(double value)
    {
        char bytes[sizeof value];
        memcpy(bytes, &value, sizeof value);
        return QByteArray(bytes, sizeof value);
    }
    static double daysOf(QDate date) { return double(QDate(1899, 12, 30).daysTo(date)); }

    Output file_;
    int row_ = 0;
};

} // namespace

std::unique_ptr<Sheet> worksheet(const QString& path, const std::vector<Sheet::Column>& columns)
{
    return std::make_unique<Worksheet>(path, columns);
}
