// Reads an exchange file into the sets, and believes nothing in it.
#include "dokumenti.h"
#include "fajl_razmene.h"
#include "platform/xml/reader.h"
#include "slova_fajla.h"

namespace
{

/// The types of the schema, as far as they cannot take each other's values.
QString xsdTypeOf(const Field& field)
{
    static const QHash<char, QString> types{
        {'C', "string"}, {'M', "string"}, {'D', "date"}, {'T', "dateTime"}, {'L', "boolean"}};
    return types.value(field.type(), "decimal");
}

[[noreturn]] void refuseElement(const xml::Element& element, const QString& name, const char* fault)
{
    throw xml::Error(name.left(40) + ' ' + fault, element.line);
}

class ExchangeReader
{
public:
    explicit ExchangeReader(Skupovi& sets)
        : sets_(sets)
    {
    }

    void take(const xml::Element& child)
    {
        if (std::exchange(hasSchema_, true))
            return readRow(child);
        if (child.name != "schema")
            refuseElement(child, "Fajl", "nije fajl za razmenu dokumenata");
        for (const xml::Element& table : child.find("choice").all("element"))
            readTable(table);
    }

    int passedOver = 0;

private:
    struct Declared {
        Field* field; ///< null: the table here lacks it
        int longest;  ///< of a text; 0: any
    };
    struct DeclaredTable {
        Skup* set = nullptr; ///< null: this installation lacks it
        bool hasDocuments = false;
        int rowLength = 0;
        QHash<QString, Declared> fields;
    };

    void readTable(const xml::Element& declaration)
    {
        const QString element = declaration.attribute("name").toLower();
        if (tables_.contains(element))
            refuseElement(declaration, element, "je dva puta u semi");
        const QByteArray name = element.startsWith("xmlui_") ? element.mid(6).toUpper().toLatin1() : QByteArray();
        DeclaredTable& table = tables_[element];
        table.hasDocuments = tabelaDokumenata(name);
        if (!sets_.isInstalled(name))
            return;
        table.set = &sets_.skup(name);
        for (const Field* field : table.set->fields())
            table.rowLength += field->width();
        for (const xml::Element& field : declaration.find("sequence").all("element"))
            table.fields[field.attribute("name").toLower()] = readField(field, *table.set);
        for (const auto& part : table.set->order().expression()->spans())
            if (!std::ranges::count(table.set->inFile, part.fieldPlace, &Field::place))
                refuseElement(declaration, element, "nema sva polja kljuca");
    }

    static Declared readField(const xml::Element& declaration, Skup& set)
    {
        const QString name = declaration.attribute("name");
        Field* field = set.field(name);
        if (!std::ranges::count(set.ownFields(), field))
            return {};
        const QString type = declaration.attribute("type") + declaration.find("restriction").attribute("base");
        if (type.section(':', -1) != xsdTypeOf(*field))
            refuseElement(declaration, "Polje " + set.name + '.' + name, "je pogresnog tipa");
        set.inFile.push_back(field);
        return {field, declaration.find("maxLength").attribute("value").toInt()};
    }

    void readRow(const xml::Element& row)
    {
        const auto table = tables_.constFind(row.name.toLower());
        if (table == tables_.cend())
            refuseElement(row, row.name, "nije u semi fajla");
        if (!table->set) {
            passedOver += table->hasDocuments;
            return;
        }
        // A row of a few bytes in the file takes its whole width in memory.
        if ((room_ -= table->rowLength) < 0)
            refuseElement(row, "Fajl", "ima previse redova");
        table->set->leave();
        for (const xml::Element& value : row.children) {
            const auto declared = table->fields.constFind(value.name.toLower());
            if (declared == table->fields.cend() || !value.children.isEmpty())
                refuseElement(value, value.name, "nije u semi fajla");
            if (declared->field)
                put(value, *declared);
        }
        table->set->append();
    }

    static void put(const xml::Element& element, const Declared& declared)
    try {
        if (declared.longest > 0 && element.text.size() > declared.longest)
            refuseElement(element, "Element " + element.name, "je predugacak");
        if (!element.text.isEmpty())
            declared.field->set(valueOf(element, declared.field->type()));
    } catch (const TableError&) {
        refuseElement(element, "Element " + element.name, "je prevelik broj");
    }

    static QVariant valueOf(const xml::Element& element, char type)
    {
        switch (type) {
        case 'C':
        case 'M':
            return lettersFromFile(element.text);
        case 'D':
            return element.date();
        case 'T':
            return QDateTime(element.date(), QTime::fromString(element.text.section('T', 1).left(12), Qt::ISODate));
        case 'L':
            if (element.text != "true" && element.text != "1" && element.text != "false" && element.text != "0")
                refuseElement(element, "Element " + element.name, "nije ni true ni false");
            return element.text == "true" || element.text == "1";
        default:
            return element.number();
        }
    }

    Skupovi& sets_;
    QHash<QString, DeclaredTable> tables_;
    bool hasSchema_ = false;
    qint64 room_ = 2 * najveciFajlRazmene;
};

} // namespace

int Ucitaj_XML(const QByteArray& file, Skupovi& sets)
{
    ExchangeReader reader(sets);
    xml::readChildren(file, najveciFajlRazmene, [&](const xml::Element& child) { reader.take(child); });
    return reader.passedOver;
}
