// A workbook is an archive of XML parts: one lists the sheets, one says where each lies, and one holds the texts that
// cells name by number.
#include "platform/xml/reader.h"
#include "platform/zip/archive.h"
#include "read.h"

constexpr qint64 mostWorkbookBytes = 256 << 20;
constexpr int mostColumnsRead = 255;

Workbook::Workbook(const QString& path)
{
    for (const zip::Entry& entry : zip::readFile(path, mostWorkbookBytes))
        parts_[entry.name] = entry.bytes;
    if (!parts_.contains("xl/workbook.xml"))
        throw ErrorForUser("Datoteka " + path + " nije radna sveska");
    QHash<QString, QString> places;
    for (const xml::Element& link : xml::read(parts_["xl/_rels/workbook.xml.rels"]).all("Relationship"))
        places[link.attribute("Id")] = link.attribute("Target");
    for (const xml::Element& sheet : xml::read(parts_["xl/workbook.xml"])["sheets"].all("sheet")) {
        const QString place = places[sheet.attribute("id")];
        sheets_ += place.startsWith('/') ? place.mid(1) : "xl/" + place;
    }
}

/// It comes in pieces when parts of it have a look of their own.
static QString wholeText(const xml::Element& item)
{
    QString text = item["t"].text;
    for (const xml::Element& piece : item.all("r"))
        text += piece["t"].text;
    return text;
}

static QString textOfCell(const xml::Element& cell, const QStringList& sharedTexts)
{
    const QString type = cell.attribute("t"), value = cell["v"].text;
    if (type == "s")
        return sharedTexts.value(value.toInt());
    if (type == "inlineStr")
        return wholeText(cell["is"]);
    const bool isNumber = !value.isEmpty() && (type.isEmpty() || type == "n");
    return isNumber ? QString::number(value.toDouble(), 'g', 15) : value; // 12.3 is stored as 12.300000000000001
}

/// 28 of "AB7"; 0 when the cell does not say where it stands.
static int columnOfCell(const xml::Element& cell)
{
    int column = 0;
    for (const QChar sign : cell.attribute("r").left(3))
        if (sign >= 'A' && sign <= 'Z')
            column = column * 26 + sign.unicode() - 'A' + 1;
    return column;
}

Cells Workbook::sheet(int number) const
{
    if (number < 1 || number > sheetCount())
        throw ErrorForUser(QString("Radna sveska nema list %1").arg(number));
    QStringList texts;
    if (const QByteArray part = parts_.value("xl/sharedStrings.xml"); !part.isEmpty())
        for (const xml::Element& item : xml::read(part, mostWorkbookBytes).all("si"))
            texts += wholeText(item);

    Cells rows;
    for (const auto& line : xml::read(parts_.value(sheets_[number - 1]), mostWorkbookBytes)["sheetData"].all("row")) {
        QStringList row;
        int column = 0;
        for (const xml::Element& cell : line.all("c")) {
            column = std::max(columnOfCell(cell), column + 1);
            const QString text = textOfCell(cell, texts);
            if (text.isEmpty())
                continue;
            if (column > mostColumnsRead)
                throw ErrorForUser(QString("List ima vise od %1 kolona").arg(mostColumnsRead));
            row.resize(column - 1);
            row += text;
        }
        if (!row.isEmpty())
            rows += row;
    }
    return rows;
}
