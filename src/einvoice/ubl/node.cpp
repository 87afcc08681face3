// Making nodes, and writing a tree of them as XML.
#include "node.h"
#include "elements.h"
#include "platform/text/numbers.h"
#include "platform/xml/writer.h"
#include "xml_dates.h"
#include "xml_sterilizacija.h"
#include <QHash>

namespace ubl
{
namespace
{

QString oasis(const QString& name)
{
    return "urn:oasis:names:specification:ubl:schema:xsd:" + name + "-2";
}

std::pair<QString, QString> declarationOf(const QString& key)
{
    static const QHash<QString, QString> known = {
        {"xmlns:xsi", "http://www.w3.org/2001/XMLSchema-instance"},
        {"xmlns:xsd", "http://www.w3.org/2001/XMLSchema"},
        {"xmlns:cbc", oasis("CommonBasicComponents")},
        {"xmlns:sac", oasis("SignatureAggregateComponents")},
        {"xmlns:ext", oasis("CommonExtensionComponents")},
        {"xmlns:cec", oasis("CommonExtensionComponents")},
        {"xmlns:cac", oasis("CommonAggregateComponents")},
        {"xmlns:sig", oasis("CommonSignatureComponents")},
        {"xmlns:sbt", "http://mfin.gov.rs/srbdt/srbdtext"},
        {"xmlns:env", "urn:eFaktura:MinFinrs:envelop:schema"},
        {"xmlns:oca", oasis("OrderCancellation")},
        {"xmlns:och", oasis("OrderChange")},
        {"xmlns:or", oasis("OrderResponse")},
        {"xsi:schemaLocation_A_", oasis("Invoice") + " HRInvoice.xsd"},
        {"xsi:schemaLocation_B_", oasis("AttachedDocument") + " UBL-AttachedDocument-2.1.xsd"},
        {"xsi:schemaLocation_C_", oasis("DespatchAdvice") + " UBL-DespatchAdvice-2.1.xsd"},
        {"xsi:schemaLocation_D_", oasis("Order") + " UBL-Order-2.1.xsd"},
        {"xsi:schemaLocation_E_", oasis("ReceiptAdvice") + " UBL-ReceiptAdvice-2.1.xsd"},
    };
    if (!known.contains(key))
        throw std::logic_error("no such declaration: " + key.toStdString());
    return {key.endsWith(u'_') ? key.chopped(3) : key, known[key]};
}

struct TreeWriter {
    const QStringList& declarations;
    xml::Writer out{{.encoding = "utf-8"}};

    void write(const Node& element, const QString& qualified)
    {
        if (qualified.contains(u':') && !declarations.contains("xmlns:" + qualified.section(u':', 0, 0)))
            throw std::logic_error("the prefix is not declared: " + qualified.toStdString());
        xml::Writer::Attributes attributes;
        for (const auto& [name, text] : element.attributes)
            attributes.emplaceBack(name, text);
        if (element.children.isEmpty())
            return out.add(qualified, element.text, attributes);
        out.open(qualified, attributes);
        writeChildren(element, qualified);
        out.close();
    }

    void writeChildren(const Node& parent, const QString& qualified)
    {
        const Aggregate* aggregate = aggregateOf(qualified);
        if (!aggregate)
            aggregate = aggregateOf(parent.name);
        for (const Node& child : parent.children)
            if (!aggregate || !aggregate->child(child.name))
                throw std::logic_error((parent.name + " has no " + child.name).toStdString());
        if (!aggregate)
            return;
        for (const Child& place : aggregate->children)
            if (place.isWritten)
                for (const Node& child : parent.all(place.name))
                    write(child, place.qualified);
    }
};

} // namespace

Node node(const QString& name, const Nodes& children)
{
    Node made{.name = name, .children = children};
    made.children.removeIf([](const Node& child) { return !child; });
    return made;
}

Node value(const QString& name, const QString& text, const Attributes& attributes)
{
    return {.name = name, .text = xml_sterilizacija(text), .attributes = attributes};
}

Node optional(const QString& name, const QString& text, const Attributes& attributes)
{
    return text.trimmed().isEmpty() ? Node() : value(name, text.trimmed(), attributes);
}

Node date(const QString& name, QDate day)
{
    return optional(name, XDate(day));
}

Node number(const QString& name, double x, const Attributes& attributes)
{
    int decimals = 0;
    while (decimals < 4 && ROUND(x, decimals) != ROUND(x, 4))
        ++decimals;
    return value(name, decimalText(x, decimals), attributes);
}

Node amount(const QString& name, double x, const QString& currency)
{
    return value(name, decimalText(x, 2), {{"currencyID", currency}});
}

QByteArray toXml(const Node& root, const QStringList& declarations)
{
    xml::Writer::Attributes attributes;
    for (const QString& key : declarations)
        attributes += declarationOf(key);
    attributes.emplaceBack("xmlns", oasis(root.name));
    TreeWriter writer{declarations};
    writer.out.open(root.name, attributes);
    writer.writeChildren(root, root.name);
    return writer.out.finish();
}

} // namespace ubl
