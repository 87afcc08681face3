// Text with a line for each row: "Ana";1500,25;31.12.2024;T
#include "output.h"
#include "platform/os/files.h"
#include "platform/text/codepage.h"
#include "platform/text/dates.h"
#include <QRegularExpression>

namespace
{

/// Spreadsheets calculate a text that begins like a formula, and it may come from a received invoice. A number does no
/// harm.
QString harmless(const QString& text)
{
    static const QRegularExpression formula("^[=+@\t\r-]"), number("^[+-]?[\\d., ]*$");
    return text.contains(formula) && !text.contains(number) ? '\'' + text : text;
}

/// With a decimal comma: a Serbian spreadsheet takes 12.5 for the twelfth of May.
QString written(const QVariant& value)
{
    switch (value.typeId()) {
    case QMetaType::Double:
    case QMetaType::Int:
        return QString::number(value.toDouble(), 'f', QLocale::FloatingPointShortest).replace('.', ',');
    case QMetaType::QDate:
        return dateText(value.toDate());
    case QMetaType::QDateTime:
        return dateTimeText(value.toDateTime());
    case QMetaType::Bool:
        return value.toBool() ? "T" : "F";
    default:
        return '"' + harmless(value.toString()).replace('"', "\"\"") + '"';
    }
}

class TextTable : public Sheet
{
public:
    explicit TextTable(const QString& path)
        : path_(path)
    {
    }

    void add(const std::vector<QVariant>& row) override
    {
        QStringList values;
        for (const auto& value : row)
            values += written(value);
        bytes_ += toWindows1250(values.join(';') + "\r\n");
    }
    void finish() override { files::save(path_, bytes_); }

private:
    QString path_;
    QByteArray bytes_;
};

} // namespace

std::unique_ptr<Sheet> textTable(const QString& path)
{
    return std::make_unique<TextTable>(path);
}
