// Between the schema, a list in memory, and the three tables.
#include "dictionary.h"
#include "folders.h"
#include "platform/os/files.h"
#include "platform/tables/change.h"
#include "schema/catalogue.h"
#include "schema/update.h"
#include <map>

namespace updater
{
namespace
{

template <class Type> void createIn(const Folder& folder)
{
    tables::TableFile::create(Type::pathIn(folder), Type().fieldInfos(), {});
}

/// The tables have no index, since they are read once.
template <class Type> void orderBy(Type& table, const Number& number)
{
    table.setOrder([&] { return QByteArray::number(number.toInt()).rightJustified(3); }, [] { return true; });
}

QString trimmed(const Text& text)
{
    return QString(text).trimmed();
}

} // namespace

Dictionary dictionaryOfSchema()
{
    Dictionary dictionary;
    for (const TableType& type : allTables()) {
        if (!type.installed)
            continue;
        ListedTable table{type.name, type.folder.isEmpty() ? "" : type.folder + '/', type.fields};
        for (const auto& tag : type.tags)
            table.tags.push_back({tag.name, tag.expression, tag.descending ? "DESCENDING" : ""});
        dictionary.push_back(table);
    }
    return dictionary;
}

void writeDictionary(const Dictionary& dictionary, const QString& path)
{
    const Folder folder{path};
    createIn<TABELE>(folder);
    createIn<POLJA>(folder);
    createIn<INDEKSI>(folder);
    Open<TABELE> tabele(folder);
    Open<POLJA> polja(folder);
    Open<INDEKSI> indeksi(folder);
    tables::Change change(tabele.path());
    for (int id = 0; const ListedTable& table : dictionary) {
        tabele.table_id = ++id;
        tabele.table_name = table.name;
        tabele.table_path = QString(table.folder).replace('/', '\\');
        tabele.append();
        for (int number = 0; const auto& field : table.fields) {
            polja.table_id = id;
            polja.field_num = ++number;
            polja.field_name = QString(field.name);
            polja.field_type = QString(QChar(field.type));
            polja.field_len = field.width;
            polja.field_dec = field.decimals;
            polja.append();
        }
        for (int number = 0; const ListedTag& tag : table.tags) {
            indeksi.table_id = id;
            indeksi.tag_num = ++number;
            indeksi.tag_name = tag.name;
            indeksi.tag_expr = tag.expression;
            indeksi.tag_sort = tag.clause;
            indeksi.append();
        }
    }
    change.commit();
}

int dictionaryFilesIn(const QString& folder)
{
    return files::isFile(folder + "/TABELE.DBF") + files::isFile(folder + "/POLJA.DBF") +
           files::isFile(folder + "/INDEKSI.DBF");
}

Dictionary readDictionary(const QString& path)
{
    const Folder folder{path};
    std::map<int, ListedTable> byId;
    Open<POLJA> polja(folder);
    orderBy(polja, polja.field_num);
    for (auto& field : polja.rows())
        byId[field.table_id.toInt()].fields.push_back({trimmed(field.field_name).toUpper().toLatin1(),
                                                       field.field_type.bytes().toUpper().at(0),
                                                       field.field_len.toInt(), field.field_dec.toInt()});
    Open<INDEKSI> indeksi(folder);
    orderBy(indeksi, indeksi.tag_num);
    for (auto& tag : indeksi.rows())
        byId[tag.table_id.toInt()].tags.push_back(
            {trimmed(tag.tag_name), trimmed(tag.tag_expr), trimmed(tag.tag_sort)});

    Dictionary dictionary;
    Open<TABELE> tabele(folder);
    orderBy(tabele, tabele.table_id);
    for (auto& row : tabele.rows()) {
        ListedTable& table = dictionary.emplace_back(byId[row.table_id.toInt()]);
        table.name = trimmed(row.table_name);
        table.folder = trimmed(row.table_path).replace('\\', '/');
    }
    return dictionary;
}

} // namespace updater
