// Writes and reads descriptions of tables.
#include "opisi_tabela.h"
#include "platform/os/files.h"
#include "platform/tables/change.h"
#include "platform/tables/error.h"
#include "platform/tables/table.h"
#include <QDir>
#include <QRegularExpression>

namespace
{

/// A field, under the names that DBF tools expect.
struct DescribedField : AnyTable {
    Text name{this, "FIELD_NAME", 10};
    Text type{this, "FIELD_TYPE", 1};
    Number width{this, "FIELD_LEN", 3};
    Number decimals{this, "FIELD_DEC", 3};
};

using TableFields = std::vector<tables::FieldInfo>;

TableFields fieldsOfTable(const QString& path)
{
    AnyTable table;
    table.open(path);
    return table.fieldInfos();
}

/// None when the table describes none: any file may lie in that folder.
TableFields fieldsDescribedIn(const QString& path)
{
    static const QRegularExpression nameAndType(R"(^\w+ [CNFDTLMIBY]$)");
    DescribedField field;
    field.open(path);
    TableFields fields;
    for (field.first(); field.isOn(); field.next()) {
        const int width = field.width.toInt(), decimals = field.decimals.toInt();
        if (!nameAndType.match(field.name + " " + field.type).hasMatch() || width < 1 || width > 255 || decimals < 0)
            return {};
        fields.push_back({QString(field.name).toUpper().toLatin1(), field.type.bytes().at(0), width, decimals});
    }
    return fields;
}

void writeDescription(const QString& path, const TableFields& fields)
{
    DescribedField row;
    tables::TableFile::create(path, row.fieldInfos(), {});
    row.open(path);
    for (const auto& field : fields) {
        row.name = QString::fromLatin1(field.name);
        row.type = QString(QChar(field.type));
        row.width = field.width;
        row.decimals = field.decimals;
        row.append();
    }
}

/// Reads the fields from each table of one folder, and then writes all into the other in one change.
QStringList carryFields(const QString& from, const QString& to, TableFields read(const QString& path),
                        const std::function<void(const QString& name, const TableFields&)>& write)
{
    QStringList passedOver;
    std::map<QString, TableFields> found;
    for (const QFileInfo& file : QDir(files::find(from)).entryInfoList({"*.DBF"}, QDir::Files)) {
        TableFields fields;
        try {
            fields = read(file.filePath());
        } catch (const TableError&) { // in use or damaged; it is named below
        }
        if (fields.empty())
            passedOver += file.fileName();
        else
            found[file.fileName()] = fields;
    }
    if (!files::makeFolder(to))
        throw ErrorForUser("Ne mogu da napravim folder " + to);
    tables::Change change(files::find(to) + '/');
    for (const auto& [name, fields] : found)
        write(name, fields);
    change.commit();
    return passedOver;
}

} // namespace

QStringList opisiTabele(const QString& tablesFolder, const QString& descriptionsFolder)
{
    return carryFields(tablesFolder, descriptionsFolder, fieldsOfTable, [&](const QString& name, const auto& fields) {
        writeDescription(files::find(descriptionsFolder + "/_" + name), fields);
    });
}

QStringList napraviPrazneTabele(const QString& descriptionsFolder, const QString& emptyFolder)
{
    return carryFields(descriptionsFolder, emptyFolder, fieldsDescribedIn,
                       [&](const QString& name, const auto& fields) {
                           tables::TableFile::create(files::find(emptyFolder + '/' + name.mid(1)), fields, {});
                       });
}
