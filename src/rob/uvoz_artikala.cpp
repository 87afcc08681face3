// From cells to table files.
#include "uvoz_artikala.h"
#include "platform/sheets/sheet.h"
#include "platform/text/codepage.h"
#include "platform/text/error_for_user.h"
#include "platform/text/numbers.h"
#include "platform/text/typed.h"
#include "schema/rob.h"

static void takePriceLine(ARTIKLI4& article, const QStringList& line, qsizetype number)
{
    const auto [price, fault] = typedAmount(line.value(4).trimmed(), {12, 6}, true);
    if (!fault.isEmpty())
        throw ErrorForUser(QString("Cena u redu %1: %2").arg(number).arg(fault));
    article.plu = line.value(0).trimmed();
    article.naziv = line.value(1);
    article.tar = line.value(2).trimmed();
    article.barcode = parseNumber(line.value(3).toLatin1());
    article.cena = price;
    article.sifra = QString(article.plu).rightJustified(7, '0').right(7);
    const bool isGeneralRate = article.tar.startsWith(u"20");
    article.zstopa = isGeneralRate ? 20 : 10;
    article.tarifa = isGeneralRate ? 1 : 2;
    article.jm = "KOM";
}

void savePriceList(const Cells& list, const QString& path)
{
    ARTIKLI4 article;
    std::vector<Sheet::Column> columns;
    for (const Field* field : article.fields())
        columns.push_back({field->name(), field->type(), field->width(), field->decimals()});
    const auto table = Sheet::create("dbf", path, columns);
    for (qsizetype i = 1; i < list.size(); ++i) {
        takePriceLine(article, list[i], i + 1);
        std::vector<QVariant> row;
        for (const Field* field : article.fields())
            row.push_back(field->value());
        table->add(row);
    }
    table->finish();
}

static QString lettersOfColumn(qsizetype index)
{
    return (index < 26 ? QString() : lettersOfColumn(index / 26 - 1)) + QChar('A' + int(index % 26));
}

void saveAsTable(const Cells& sheet, const QString& path)
{
    constexpr int longestText = 254;
    std::vector<Sheet::Column> columns;
    for (const QStringList& line : sheet)
        for (qsizetype i = 0; i < line.size(); ++i) {
            if (i == std::ssize(columns))
                columns.push_back({lettersOfColumn(i), 'C', 1});
            columns[i].width = std::max(columns[i].width, int(toWindows1250(line[i]).size()));
            if (columns[i].width > longestText)
                throw ErrorForUser(
                    QString("Tekst u koloni %1 je duzi od %2 znaka").arg(columns[i].name).arg(longestText));
        }
    if (columns.empty())
        throw ErrorForUser("Izabrani list je prazan");
    const auto table = Sheet::create("dbf", path, columns);
    for (QStringList line : sheet) {
        line.resize(std::ssize(columns));
        table->add({line.begin(), line.end()});
    }
    table->finish();
}
