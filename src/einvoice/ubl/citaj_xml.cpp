// Sifts a parsed document through the table of elements.
#include "citaj_xml.h"
#include "einvoice/fmtexcerr.h"
#include "elements.h"
#include "platform/os/files.h"
#include <QSet>

namespace
{

/// A hostile document could ask for an entry many times its own size for each of its elements.
constexpr qsizetype longestReadingLog = 1 << 20;

bool takesEntries(const QString* log)
{
    return log && log->size() < longestReadingLog;
}

void noteFault(QString* log, const QString& path, const QString& name, const QString& reason)
{
    if (takesEntries(log))
        *log += "\r\nXmlPath: " + path + "\r\nXmlNode: o" + name + fmtexcerr(ErrorForUser(reason));
}

void noteNoPlace(QString* log, const QString& path, const QString& name)
{
    if (takesEntries(log))
        *log += "\r\nNe postoji cvor: o" + name + "\r\nXmlPath: " + path;
}

/// The ministry's profile writes it with two m, its examples with one.
QString usualSpelling(const QString& name)
{
    return name.compare(u"InvoicedPrepaymentAmount", Qt::CaseInsensitive) == 0 ? "InvoicedPrepaymentAmmount" : name;
}

void CitajXmlNode(ubl::Node& parent, const ubl::Aggregate& aggregate, const QString& above, QString* log)
{
    const QString path = above + parent.name + u'\\';
    QSet<const ubl::Child*> taken;
    for (ubl::Node& child : std::exchange(parent.children, {})) {
        child.name = usualSpelling(child.name);
        if (!child.children.isEmpty()) {
            const ubl::Aggregate* inner = ubl::aggregateOf(child.name);
            if (!inner) {
                noteFault(log, path, child.name, "Nepoznat element " + child.name);
                continue;
            }
            CitajXmlNode(child, *inner, path, log);
        }
        const ubl::Child* place = aggregate.child(child.name);
        if (!place)
            noteNoPlace(log, path, child.name);
        else if (!place->repeats && taken.contains(place))
            noteFault(log, path, child.name, "Ponovljen element " + child.name);
        else {
            taken += place;
            child.name = place->name;
            parent.children += std::move(child);
        }
    }
}

} // namespace

ubl::Node CitajXML(const xml::Element& root, QString* log)
{
    const ubl::Aggregate* aggregate = ubl::aggregateOf(root.name);
    if (!aggregate)
        throw ErrorForUser("Nepoznata vrsta XML dokumenta: " + root.name);
    ubl::Node tree = root;
    CitajXmlNode(tree, *aggregate, {}, log);
    return tree;
}

ubl::Node CitajXML(const QString& text, QString* log)
{
    xml::Element root;
    try {
        root = xml::readText(text);
    } catch (const ErrorForUser&) {
        return {};
    }
    return CitajXML(root, log);
}

ubl::Node CitajXmlFile(const QString& path, QString* log)
{
    if (FileSize(path) < 0)
        throw ErrorForUser("Ne postoji fajl: \"" + path + '"');
    return CitajXML(xml::readFile(path), log);
}
