// Writes the sets as an exchange file.
#include "fajl_razmene.h"
#include "platform/xml/writer.h"
#include "slova_fajla.h"

namespace
{

QString elementOf(const Field& field)
{
    return QString::fromLatin1(field.name()).toLower();
}

int decimalsOf(const Field& field)
{
    return field.type() == 'Y' ? 4 : field.decimals();
}

void describeField(xml::Writer& out, const Field& field)
{
    static const QHash<char, QString> unlimited{
        {'D', "xsd:date"}, {'T', "xsd:dateTime"}, {'L', "xsd:boolean"}, {'M', "xsd:string"}};
    const auto limit = [&](const char* name, int value) { out.add(name, "", {{"value", QString::number(value)}}); };
    if (unlimited.contains(field.type()))
        return out.add("xsd:element", "", {{"name", elementOf(field)}, {"type", unlimited[field.type()]}});

    out.open("xsd:element", {{"name", elementOf(field)}});
    out.open("xsd:simpleType");
    out.open("xsd:restriction", {{"base", field.type() == 'C' ? "xsd:string" : "xsd:decimal"}});
    if (field.type() == 'C') {
        limit("xsd:maxLength", field.width());
    } else {
        const bool isBinary = field.type() != 'N' && field.type() != 'F';
        limit("xsd:totalDigits", isBinary ? 20 : field.width());
        limit("xsd:fractionDigits", decimalsOf(field));
    }
    out.close();
    out.close();
    out.close();
}

/// An element that holds others, which `fill` describes.
void describeGroup(xml::Writer& out, const QString& name, const QString& group, const xml::Writer::Attributes& how,
                   const std::function<void()>& fill)
{
    out.open("xsd:element", {{"name", name}});
    out.open("xsd:complexType");
    out.open(group, how);
    fill();
    out.close();
    out.close();
    out.close();
}

void writeValue(xml::Writer& out, const QString& name, const Field& field)
{
    const QVariant value = field.value();
    switch (field.type()) {
    case 'C':
    case 'M':
        return out.add(name, lettersForFile(value.toString()));
    case 'D':
        return out.add(name, value.toDate());
    case 'T':
        return out.add(name, value.toDateTime().toString(Qt::ISODateWithMs));
    case 'L':
        return out.add(name, value.toString());
    default:
        return out.add(name, value.toDouble(), decimalsOf(field));
    }
}

void writeRows(xml::Writer& out, Skup& set)
{
    const QString rowName = "xmlui_" + set.name;
    std::vector<std::pair<QString, const Field*>> fields;
    for (const Field* field : set.ownFields())
        fields.emplace_back(elementOf(*field), field);
    for (bool on = set.first(); on; on = set.next()) {
        out.open(rowName);
        for (const auto& [name, field] : fields)
            writeValue(out, name, *field);
        out.close();
    }
}

} // namespace

QByteArray Izvezi_XML(const Skupovi& sets)
{
    const QString root = "Razmena";
    xml::Writer out({.encoding = "Windows-1252", .lineEnd = "\r\n", .indent = "\t"});
    out.open(root);
    out.open("xsd:schema", {{"id", root}, {"xmlns:xsd", "http://www.w3.org/2001/XMLSchema"}});
    describeGroup(out, root, "xsd:choice", {{"maxOccurs", "unbounded"}}, [&] {
        for (const Skup* set : sets.all())
            describeGroup(out, "xmlui_" + set->name, "xsd:sequence", {}, [&] {
                for (const Field* field : set->ownFields())
                    describeField(out, *field);
            });
    });
    out.close();
    for (Skup* set : sets.all())
        writeRows(out, *set);
    return out.finish();
}
