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

/// What stands at the top of a document or of an envelope.
struct DocumentRoot {
    QString uri;
    QString declarations; ///< parted by blanks
    QString prefix = {};
};

const DocumentRoot* documentRootOf(const QString& name)
{
    static const QString plain = "xmlns:cbc xmlns:ext xmlns:cac ",
                         signable = "xmlns:cbc xmlns:sac xmlns:ext xmlns:cac xmlns:sig ";
    static const QHash<QString, DocumentRoot> roots = {
        {"Invoice", {oasis("Invoice"), signable + "xsi:schemaLocation_A_"}},
        {"CreditNote", {oasis("CreditNote"), signable + "xsi:schemaLocation_A_"}},
        {"DebitNote", {oasis("DebitNote"), signable + "xsi:schemaLocation_A_"}},
        {"AttachedDocument", {oasis("AttachedDocument"), "xmlns:ext xmlns:cbc xmlns:cac xsi:schemaLocation_B_"}},
        {"DespatchAdvice", {oasis("DespatchAdvice"), signable + "xsi:schemaLocation_C_"}},
        {"Order", {oasis("Order"), plain + "xsi:schemaLocation_D_"}},
        {"OrderCancellation", {oasis("Order"), plain + "xmlns:oca xsi:schemaLocation_D_"}},
        {"OrderChange", {oasis("Order"), plain + "xmlns:och xsi:schemaLocation_D_"}},
        {"OrderResponse", {oasis("Order"), plain + "xmlns:or xsi:schemaLocation_D_"}},
        {"ApplicationResponse", {oasis("ApplicationResponse"), signable + "xsi:schemaLocation_E_"}},
        {"DocumentEnvelope", {"", "xmlns:env", "env:"}},
        {"OutgoingDocumentsData", {"", "xmlns:xsi xmlns:xsd"}},
        {"OutgoingInvoicesData", {"", "xmlns:xsi xmlns:xsd"}},
    };
    const auto found = roots.constFind(name);
    return found == roots.cend() ? nullptr : &*found;
}

/// Codes that always come from the same list name it.
xml::Writer::Attributes codeListOf(const QString& name)
{
    if (name == "PaymentChannelCode")
        return {{"listAgencyName", "CEN/BII"}};
    if (name == "CurrencyCode")
        return {{"listID", "ISO 4217 Alpha"},
                {"listAgencyID", "5"},
                {"listURI", "http://docs.oasis-open.org/ubl/os-UBL-2.1/cl/gc/default/CurrencyCode-2.1.gc"}};
    return {};
}

/// The namespaces that hold inside an element.
struct NamespaceScope {
    QStringList declared;
    QString usual;    ///< of a name without a prefix
    QString ofParent; ///< which a child without a prefix shares

    /// Goes into an element, and gives what that must declare: its `keys`, and what it needs beyond those above it.
    xml::Writer::Attributes enter(const QString& qualified, QStringList keys)
    {
        for (const QString& name : keys + QStringList{qualified}) {
            const QString key = "xmlns:" + name.section(u':', 0, 0);
            if (name.contains(u':') && !name.startsWith("xmlns:") && !declared.contains(key) && !keys.contains(key))
                keys += key;
        }
        declared += keys;
        xml::Writer::Attributes attributes;
        for (const QString& key : keys)
            attributes += declarationOf(key);

        if (qualified.contains(u':')) {
            ofParent = declarationOf("xmlns:" + qualified.section(u':', 0, 0)).second;
            return attributes;
        }
        if (const DocumentRoot* root = documentRootOf(qualified))
            ofParent = root->uri;
        if (std::exchange(usual, ofParent) != ofParent)
            attributes.emplaceBack("xmlns", usual);
        return attributes;
    }
};

QStringList ownDeclarationsOf(const Node& element)
{
    const DocumentRoot* root = documentRootOf(element.name);
    return root ? root->declarations.split(u' ') : QStringList();
}

void writeTree(xml::Writer& out, const Node& element, const QString& qualified, const QStringList& declarations,
               NamespaceScope scope)
{
    xml::Writer::Attributes attributes = scope.enter(qualified, declarations);
    if (element.attributes.isEmpty())
        attributes += codeListOf(element.name);
    for (const auto& [name, text] : element.attributes)
        attributes.emplaceBack(name, text);
    if (element.children.isEmpty())
        return out.add(qualified, element.text, attributes);

    const Aggregate* aggregate = aggregateOf(qualified);
    if (!aggregate)
        aggregate = aggregateOf(element.name);
    for (const Node& child : element.children)
        if (!aggregate || !aggregate->child(child.name))
            throw std::logic_error((element.name + " has no " + child.name).toStdString());
    out.open(qualified, attributes);
    for (const Child& place : aggregate->children)
        if (place.isWritten)
            for (const Node& child : element.all(place.name))
                writeTree(out, child, place.qualified, ownDeclarationsOf(child), scope);
    out.close();
}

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
    const DocumentRoot* known = documentRootOf(root.name);
    if (!known)
        throw std::logic_error("no such document: " + root.name.toStdString());
    xml::Writer out({.encoding = "utf-8"});
    writeTree(out, root, known->prefix + root.name, declarations.isEmpty() ? ownDeclarationsOf(root) : declarations,
              {});
    return out.finish();
}

} // namespace ubl
