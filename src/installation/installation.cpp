// Makes the tables of an installation and fills them.
#include "installation.h"
#include "pamcenje_placanja.h"
#include "platform/os/files.h"
#include "platform/tables/change.h"
#include "platform/tables/disk/paths.h"
#include "platform/tables/files/dbf_header.h"
#include "platform/text/tsv.h"
#include "schema/catalogue.h"
#include "schema/maticni.h"
#include "schema/rob.h"
#include "schema/system.h"
#include <QCoreApplication>
#include <QDir>

namespace
{

/// One row an index tag: maintenance builds the indexes from this catalogue.
void fillCatalogue(const Folder& data)
{
    Open<INDEXI> catalogue(data);
    tables::Change change(catalogue.path());
    for (const auto& table : allTables()) {
        // The catalogue's own tag is fixed, and its name field holds eight characters.
        if (table.group.isEmpty() || table.name == "INDEXI" || table.name.size() > catalogue.tabela.width())
            continue;
        for (const auto& tag : table.tags) {
            if (catalogue.find(table.group, table.name, tag.name))
                continue;
            catalogue.blank();
            catalogue.meni = table.group;
            catalogue.tabela = QString::fromLatin1(table.name);
            catalogue.ind = QString::fromLatin1(tag.name);
            catalogue.opis = QString::fromLatin1(tag.expression);
            catalogue.opadajuci = tag.descending;
            catalogue.append();
        }
    }
    change.commit();
}

QVariant valueOf(const QString& text, const Field& field)
{
    if (field.type() == 'L')
        return text == "T";
    if (field.type() == 'D')
        return QDate::fromString(text, Qt::ISODate);
    return text;
}

/// A table of 0 bytes has none, nor has one that is not there. Those that were deleted count.
template <class Type> bool hadRows(const Folder& data)
try {
    return Open<Type>(data).rowCount() > 0;
} catch (const TableError& error) {
    if (error.code != TableError::notFound)
        throw;
    return false;
}

/// There are firms, and their users are gone: no new installation, or whoever starts the program next would become its
/// administrator.
void mustHaveItsUsers(const Folder& data)
{
    if (!hadRows<SYS110>(data) && hadRows<F130>(data))
        throw ErrorForUser("Nedostaju korisnici programa. Vratite njihovu tabelu iz arhive:\n" +
                           QFileInfo(SYS110::pathIn(data) + ".DBF").absoluteFilePath());
}

/// Report layouts, XML schemas and the help lie beside the data folder, where the installation may change them.
void copyBeside(const Folder& data, const QString& material, const QString& folder, const QString& pattern)
{
    const QDir from(material + '/' + folder), to(data.path + "/../" + folder);
    files::makeFolder(to.path());
    for (const QString& file : from.entryList({pattern}, QDir::Files))
        files::copyIfMissing(from.filePath(file), to.filePath(file));
}

void forgetOldTags(const Folder& data)
{
    Open<INDEXI> catalogue(data);
    for (auto& row : catalogue.rows()) {
        const auto isIt = [&](const tables::TagInfo& tag) {
            return row.ind == QString(tag.name) && row.opis == QString(tag.expression) &&
                   bool(row.opadajuci) == tag.descending;
        };
        if (const TableType* type = tableType(row.tabela); type && std::ranges::none_of(type->tags, isIt))
            row.erase();
    }
}

QString startingRowsOf(const AnyTable& table, const QString& material)
{
    return material + "/starter/" + QFileInfo(table.path()).completeBaseName().toUpper() + ".tsv";
}

} // namespace

void fillRow(Row& row, const Tsv::Line& line)
{
    row.blank();
    for (const auto& [column, text] : line.asKeyValueRange()) {
        if (column.startsWith('_'))
            continue;
        auto* field = row.field(column);
        if (!field)
            throw std::runtime_error(("Nepoznata kolona " + column).toStdString());
        field->set(valueOf(text, *field));
    }
    if (auto* remark = row.field(u"NAPOMENA"); remark && line["_SURE"] == "inferred")
        remark->set(QString("Proveriti. " + remark->value().toString()).trimmed());
}

void loadRows(AnyTable& table, const Tsv& rows)
{
    tables::Change change(table.path());
    for (const auto& line : rows.lines()) {
        fillRow(table, line);
        table.append();
    }
    change.commit();
}

void addDeliveredRows(AnyTable& table, const QString& material)
{
    if (const QString rows = startingRowsOf(table, material); QFile::exists(rows))
        loadRows(table, Tsv(rows));
}

void addMissingRows(AnyTable& table, const QString& material, const std::function<void(const Row&)>& isThere)
{
    AnyTable delivered;
    delivered.open(table.path());
    const Tsv rows(startingRowsOf(table, material));
    for (const auto& line : rows.lines()) {
        fillRow(delivered, line);
        if (!table.findSame(delivered)) {
            table.take(delivered);
            table.append();
        } else if (isThere) {
            isThere(delivered);
        }
    }
}

QString materialOfProgram()
{
    for (QDir folder : {QDir::current(), QDir(QCoreApplication::applicationDirPath())}) {
        do {
            if (folder.exists("install/starter"))
                return folder.filePath("install");
        } while (folder.cdUp());
    }
    throw ErrorForUser("Nedostaje folder install, iz kog se prave podaci.");
}

void makeInstallation(const Folder& data, const QString& material)
{
    mustHaveItsUsers(data);
    if (!files::makeFolder(data.path))
        throw TableError(TableError::readOnly, data.path, "the folder cannot be made");
    tables::Change change(data.path + "/"); // one sync for hundreds of files
    for (const auto& type : allTables()) {
        if (!type.installed)
            continue;
        AnyTable table;
        try {
            table.open(type.pathIn(data));
        } catch (const TableError& error) {
            if (error.code != TableError::notFound)
                throw;
            files::makeFolder(QFileInfo(type.pathIn(data)).path());
            type.create(data);
            table.open(type.pathIn(data));
        }
        // A table that never held a row was made a moment ago, or by an installation that was interrupted.
        if (table.rowCount() == 0)
            addDeliveredRows(table, material);
    }
    fillCatalogue(data);
    if (Open<PLACANJA> payments(data); !payments.find(""))
        pocniDaPamti(payments, {""});
    change.commit();
    copyBeside(data, material, "layouts", "*.txt");
    copyBeside(data, material, "schemas", "*.xsd");
    copyBeside(data, material, "help", "*");
}

void renewInstallation(const Folder& data, const QString& material)
{
    forgetOldTags(data);
    makeInstallation(data, material);
    Open<PODESAVANJA> settings(data); // no form adds rows to these
    addMissingRows(settings, material);
    Open<ROB130> kinds(data);
    addMissingRows(kinds, material);
}

bool isInstallation(const Folder& data)
{
    const auto isThere = [](const QString& table) { return !tables::findFile(table + ".DBF").isEmpty(); };
    return isThere(F130::pathIn(data)) || isThere(SYS110::pathIn(data));
}

/// Which fields of this version the table lacks. None when it is damaged, also when only their names are, so that its
/// rows are as long as this version's: whoever opens that one is offered to have it mended.
static QByteArrayList missingFields(const TableType& type, QFile& table)
{
    tables::DbfHeader header;
    if (header.readFields([&table](int bytes) { return table.read(bytes); }) ||
        header.rowLength == tables::DbfHeader::ofNewTable(type.fields, false).rowLength)
        return {};
    QByteArrayList missing;
    for (const auto& field : type.fields)
        if (std::ranges::find(header.fields, field.name, &tables::FieldInfo::name) == header.fields.end())
            missing += field.name;
    return missing;
}

/// Looks into the files themselves, since it runs beside the program.
QStringList missingIn(const Folder& data)
{
    QStringList missing;
    for (const TableType& type : allTables()) {
        if (!type.installed)
            continue;
        const QString name = type.name;
        QFile file(files::find(type.pathIn(data) + ".DBF"));
        if (!file.exists())
            missing += name;
        else if (file.open(QFile::ReadOnly))
            for (const QByteArray& field : missingFields(type, file))
                missing += name + '.' + field;
    }
    return missing;
}

bool hasUsers(const Folder& data)
{
    return hadRows<SYS110>(data) && Open<SYS110>(data).first();
}
