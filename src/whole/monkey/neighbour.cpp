// Copies the rows of a firm, and remembers rows by their hash.
#include "neighbour.h"
#include "platform/tables/change.h"
#include "schema/catalogue.h"
#include "schema/of_firms.h"
#include <QCryptographicHash>
#include <QDirIterator>
#include <QFileInfo>

static std::vector<tables::RowNumber> rowsOf(AnyTable& table, const QString& firm)
{
    std::vector<tables::RowNumber> rows;
    for (bool on = table.first(); on; on = table.next())
        if (table.field(fieldOfFirm)->value() == firm)
            rows.push_back(table.rowNumber());
    return rows;
}

void fillNeighbour(const Folder& data, const QString& firm, const QString& neighbour)
{
    tables::Change change(data.path);
    for (const TableType& type : allTables()) {
        if (!type.isPerFirm() || !QFile::exists(type.pathIn(data) + ".DBF"))
            continue;
        AnyTable own, his;
        for (AnyTable* table : {&own, &his}) {
            table->open(type.pathIn(data));
            table->setOrderOfEntry();
        }
        for (const auto row : rowsOf(his, neighbour)) {
            his.go(row);
            his.erase();
        }
        for (const auto row : rowsOf(own, firm)) {
            own.go(row);
            his.blank();
            his.take(own);
            for (Field* field : his.fields())
                if (field->type() == 'C' && field->width() >= neighboursText.size() &&
                    !type.tags[0].expression.contains(field->name()))
                    field->set(neighboursText);
            his.field(fieldOfFirm)->set(neighbour);
            his.append();
        }
    }
    change.commit();
}

Untouchable::Untouchable(const Folder& data, const QString& firm)
    : firm_(firm.toLatin1())
{
    for (QDirIterator file(data.path, {"*.DBF"}, QDir::Files, QDirIterator::Subdirectories); file.hasNext();)
        isChanged(file.next());
}

bool Untouchable::isChanged(const QString& table)
{
    const QByteArray now = rowsIn(table);
    return std::exchange(rows_[table], now) != now;
}

/// Nothing for a table without such rows: a new one is no change.
QByteArray Untouchable::rowsIn(const QString& path) const
{
    static const QStringList ownSettings{"SYS110", "SYS160", "REPORTS"};
    const auto table = tables::TableFile::open(path);
    const auto& fields = table->fields();
    const auto firm = std::ranges::find(fields, fieldOfFirm, &tables::FieldInfo::name);
    if (firm_.isEmpty() ? ownSettings.contains(QFileInfo(path).baseName()) : firm == fields.end())
        return {};
    QCryptographicHash hash(QCryptographicHash::Sha1);
    bool hasAny = false;
    QByteArray row(table->rowLength(), Qt::Uninitialized);
    for (tables::RowNumber number = 1; number <= table->rowCount(); ++number) {
        table->readRow(number, row.data());
        if (row[0] == '*' || (!firm_.isEmpty() && row.mid(firm->place, firm_.size()) != firm_))
            continue;
        for (const auto& field : fields)
            if (field.type == 'M') // where the text lies, which packing changes
                row.replace(field.place, field.width, QByteArray(field.width, ' '));
        hash.addData(row);
        hasAny = true;
    }
    return hasAny ? hash.result() : QByteArray();
}
