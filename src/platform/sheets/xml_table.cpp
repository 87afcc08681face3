// XML with an element for each row, and in it one for each column.
#include "output.h"
#include "platform/os/files.h"
#include "platform/xml/writer.h"
#include <QLocale>

namespace
{

class XmlTable : public Sheet
{
public:
    XmlTable(const QString& path, const std::vector<Column>& columns)
        : path_(path)
        , columns_(columns)
    {
        xml_.open("podaci");
    }

    void add(const std::vector<QVariant>& row) override
    {
        xml_.open("red");
        for (size_t i = 0; i < columns_.size(); ++i)
            xml_.add(columns_[i].name, written(row[i]));
        xml_.close();
    }

    void finish() override { files::save(path_, xml_.finish()); }

private:
    /// Dates as XML has them; numbers in full.
    static QString written(const QVariant& value)
    {
        if (value.typeId() == QMetaType::Double)
            return QString::number(value.toDouble(), 'f', QLocale::FloatingPointShortest);
        return value.toString();
    }

    QString path_;
    xml::Writer xml_{{.lineEnd = "\n", .indent = "    "}};
    std::vector<Column> columns_;
};

} // namespace

std::unique_ptr<Sheet> xmlTable(const QString& path, const std::vector<Sheet::Column>& columns)
{
    return std::make_unique<XmlTable>(path, columns);
}
