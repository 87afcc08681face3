// The tree of a document, and the ways through it.
#include "reader.h"
#include "parser.h"
#include "platform/os/files.h"
#include <QHash>
#include <QRegularExpression>

namespace xml
{
namespace
{

bool isSameName(QStringView one, QStringView other)
{
    return one.size() == other.size() && one.compare(other, Qt::CaseInsensitive) == 0;
}

/// In an attribute the parser leaves them as references. QString::replace would take a minute for some millions.
QString withAmpersands(const QString& value)
{
    QString plain;
    for (const QStringView piece : value.tokenize(u"&#38;"))
        plain.append(piece).append(u'&');
    plain.chop(1);
    return plain;
}

class TreeMaker : public Parser
{
public:
    Element root() const { return open_.front().children.front(); }

    std::function<void(const Element&)> takeChild; ///< of the root, in place of keeping it
    std::exception_ptr failure;                    ///< of `takeChild`: it must not fly through libxml2

private:
    void start(const Tag& tag) override
    {
        Element element{.name = nameOf(tag.name), .line = line()};
        for (int i = 0; i < tag.attributeCount; ++i)
            element.attributes += attributeOf(tag.attributes + 5 * i);
        open_.push_back(std::move(element));
    }

    void text(const QByteArray& utf8) override { open_.back().text += QString::fromUtf8(utf8); }

    void end(const Tag&) override
    {
        Element element = std::move(open_.back());
        open_.pop_back();
        if (!element.children.isEmpty() && QStringView(element.text).trimmed().isEmpty())
            element.text = QString();
        if (takeChild && open_.size() == 2)
            return handOver(element);
        element.children.squeeze();
        open_.back().children += std::move(element);
    }

    void handOver(const Element& child)
    try {
        takeChild(child);
    } catch (...) {
        failure = std::current_exception();
        refuse({});
    }

    /// The parser has one address for each name, so all elements of a name can share one text.
    QString nameOf(const xmlChar* name)
    {
        QString& known = names_[name];
        if (known.isEmpty())
            known = QString::fromUtf8(reinterpret_cast<const char*>(name));
        return known;
    }

    Element::Attribute attributeOf(const xmlChar** parts)
    {
        const xmlChar *name = parts[0], *prefix = parts[1], *value = parts[3], *valueEnd = parts[4];
        return {prefix ? nameOf(prefix) + u':' + nameOf(name) : nameOf(name),
                withAmpersands(QString::fromUtf8(QByteArrayView(value, valueEnd)))};
    }

    std::vector<Element> open_{1}; ///< the first stands for the document
    QHash<const xmlChar*, QString> names_;
};

Element treeOf(const QByteArray& bytes, qint64 mostBytes, int options)
{
    TreeMaker maker;
    if (const auto fault = maker.parse(bytes, mostBytes, options))
        throw Error(fault->reason, fault->line);
    return maker.root();
}

Error notA(const char* what, const Element& element)
{
    return {QStringLiteral("Element %1 nije %2: \"%3\"").arg(element.name, what, element.text.trimmed().left(40)),
            element.line};
}

} // namespace

Element Element::operator[](const QString& childName) const
{
    for (const Element& child : children)
        if (isSameName(child.name, childName))
            return child;
    return {};
}

QList<Element> Element::all(const QString& childName) const
{
    QList<Element> found;
    for (const Element& child : children)
        if (isSameName(child.name, childName))
            found += child;
    return found;
}

Element Element::find(const QString& wanted) const
{
    if (isSameName(name, wanted))
        return *this;
    for (const Element& child : children)
        if (Element found = child.find(wanted))
            return found;
    return {};
}

QString Element::attribute(const QString& wanted) const
{
    for (const auto& [written, value] : attributes)
        if (isSameName(QStringView(written).sliced(written.indexOf(u':') + 1), wanted))
            return value;
    return {};
}

double Element::number() const
{
    const QStringView digits = QStringView(text).trimmed();
    bool isNumber = true;
    const double value = digits.isEmpty() ? 0 : digits.toDouble(&isNumber);
    if (!isNumber || !qIsFinite(value))
        throw notA("broj", *this);
    return value;
}

QDate Element::date() const
{
    static const QRegularExpression form(QStringLiteral(R"(^\d{4}-\d\d-\d\d(T[\d:.]+)?(Z|[+-]\d\d:\d\d)?$)"));
    const QString written = text.trimmed();
    const QDate day = QDate::fromString(written.left(10), Qt::ISODate);
    if (!written.isEmpty() && !(day.isValid() && form.match(written).hasMatch()))
        throw notA("datum", *this);
    return day;
}

Element read(const QByteArray& bytes, qint64 mostBytes)
{
    return treeOf(bytes, mostBytes, 0);
}

Element readFile(const QString& path, qint64 mostBytes)
{
    return read(files::load(path, mostBytes), mostBytes);
}

Element readText(const QString& text, qint64 mostBytes)
{
    return treeOf(text.toUtf8(), mostBytes, XML_PARSE_IGNORE_ENC);
}

void readChildren(const QByteArray& bytes, qint64 mostBytes, const std::function<void(const Element&)>& take)
{
    TreeMaker maker;
    maker.takeChild = take;
    const auto fault = maker.parse(bytes, mostBytes);
    if (maker.failure)
        std::rethrow_exception(maker.failure);
    if (fault)
        throw Error(fault->reason, fault->line);
}

} // namespace xml
