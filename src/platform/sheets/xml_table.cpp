// XML with an element for each row, and in it one for each column.
#include "output.h"
#include <QXmlStreamWriter>

namespace
{

class XmlTable : public Sheet
{
public:
    XmlTable(const QString& path, const std::vector<Column>& columns)
        : file_(path)
        , xml_(&file_)
        , columns_(columns)
    {
        xml_.setAutoFormatting(true);
        xml_.writeStartDocument();
        xml_.writeStartElement("podaci");
    }

    void add(const std::vector<QVariant>& row) override
    {
        xml_.writeStartElement("red");
        for (size_t i = 0; i < columns_.size(); ++i)
            xml_.writeTextElement(columns_[i].name, written(row[i]));
        xml_.writeEndElement();
    }

    void finish() override
    {
        xml_.writeEndDocument();
        file_.finish();
    }

private:
    /// Dates as XML has them; numbers in full.
    static QString written(const QVariant& value)
    {
        if (value.typeId() == QMetaType::Double)
            return QString::number(value.toDouble(), 'f', QLocale::FloatingPointShortest);
        return value.toString();
    }

    Output file_;
    QXmlStreamWriter xml_;
    std::vector<Column> columns_;
};

} // namespace

std::unique_ptr<Sheet> xmlTable(const QString& path, const std::vector<Sheet::Column>& columns)
{
    return std::make_unique<XmlTable>(path, columns);
}
