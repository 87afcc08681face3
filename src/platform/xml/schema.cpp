// The validator is told the tags while the parser passes them. So no tree is built, and lines are right beyond 65535,
// where those of libxml2's trees end.
#include "schema.h"
#include "parser.h"
#include "platform/os/files.h"
#include "platform/text/codepage.h"
#include <libxml/parserInternals.h>
#include <libxml/xmlschemas.h>
#include <QFileInfo>
#include <QRegularExpression>
#include <QStringDecoder>
#include <QUrl>

namespace xml
{
namespace
{

/// Every file that libxml2 wants for a schema comes through here.
xmlParserInput* loadLocalFile(const char* address, const char*, xmlParserCtxt* context)
try {
    const QUrl url = QUrl::fromEncoded(address);
    if (!url.isLocalFile())
        return nullptr;
    const QByteArray bytes = files::load(url.toLocalFile(), usualLimit);
    auto* buffer = xmlParserInputBufferCreateMem(bytes.constData(), int(bytes.size()), XML_CHAR_ENCODING_NONE);
    xmlParserInput* input = xmlNewIOInputStream(context, buffer, XML_CHAR_ENCODING_NONE);
    if (input) // its imports are found from here
        input->filename = reinterpret_cast<char*>(xmlCharStrdup(address));
    return input;
} catch (const ErrorForUser&) {
    return nullptr;
}

/// libxml2's words, without the namespace that it puts before each name.
QString detailOf(const xmlError& error)
{
    static const QRegularExpression uri(QStringLiteral(R"(\{[^{}\s]+:[^{}\s]+\}(?=\w))"));
    return QString::fromUtf8(error.message).left(1000).remove(uri).simplified();
}

QString meaningOf(int code)
{
    switch (code) {
    case XML_SCHEMAV_CVC_ELT_1:
        return QStringLiteral("Dokument nije one vrste koju sema opisuje");
    case XML_SCHEMAV_ELEMENT_CONTENT:
        return QStringLiteral("Element nedostaje ili nije na svom mestu");
    case XML_SCHEMAV_CVC_COMPLEX_TYPE_4:
        return QStringLiteral("Nedostaje obavezan atribut");
    }
    const bool isAboutAValue =
        (code >= XML_SCHEMAV_CVC_DATATYPE_VALID_1_2_1 && code <= XML_SCHEMAV_CVC_DATATYPE_VALID_1_2_3) ||
        (code >= XML_SCHEMAV_CVC_FACET_VALID && code <= XML_SCHEMAV_CVC_ENUMERATION_VALID);
    return isAboutAValue ? QStringLiteral("Vrednost nije dozvoljena") : QStringLiteral("Sadrzaj ne odgovara semi");
}

class Validator : public Parser
{
public:
    explicit Validator(xmlSchema* schema)
        : validation_(xmlSchemaNewValidCtxt(schema), xmlSchemaFreeValidCtxt)
    {
        xmlSchemaSetValidStructuredErrors(
            validation_.get(), [](void* self, auto* error) { static_cast<Validator*>(self)->note(*error); }, this);
        plug_ = xmlSchemaSAXPlug(validation_.get(), &sax_, &data_);
        if (!plug_)
            throw std::bad_alloc();
    }
    ~Validator() override { xmlSchemaSAXUnplug(plug_); }

    QList<Complaint> complaints;

private:
    void start(const Tag& tag) override
    {
        sax_->startElementNs(data_, tag.name, tag.prefix, tag.uri, tag.namespaceCount, tag.namespaces,
                             tag.attributeCount, 0, tag.attributes);
    }
    void text(const QByteArray& utf8) override
    {
        sax_->characters(data_, reinterpret_cast<const xmlChar*>(utf8.constData()), int(utf8.size()));
    }
    void end(const Tag& tag) override { sax_->endElementNs(data_, tag.name, tag.prefix, tag.uri); }

    void note(const xmlError& error)
    {
        if (error.level >= XML_ERR_ERROR)
            complaints += complaintHere(error.code, meaningOf(error.code) + " (" + detailOf(error) + ')');
    }

    std::unique_ptr<xmlSchemaValidCtxt, decltype(&xmlSchemaFreeValidCtxt)> validation_;
    xmlSchemaSAXPlugPtr plug_ = nullptr;
    xmlSAXHandler* sax_ = nullptr;
    void* data_ = nullptr;
};

/// Good enough to be shown: what has no byte-order mark and is no UTF-8 is taken for Windows-1250.
QString shownText(const QByteArray& document)
{
    QStringDecoder decode(QStringDecoder::encodingForData(document).value_or(QStringDecoder::Utf8));
    const QString text = decode(document);
    return decode.hasError() ? fromWindows1250(document) : text;
}

void addSources(QList<Complaint>& complaints, const QByteArray& document)
{
    constexpr int longest = 200;
    const QString text = shownText(document);
    auto complaint = complaints.begin();
    int number = 0;
    for (const QStringView line : QStringView(text).tokenize(u'\n'))
        for (++number; complaint != complaints.end() && complaint->line == number; ++complaint)
            complaint->source = line.mid(std::max(0, complaint->position - longest), longest).trimmed().toString();
}

} // namespace

Schema::Schema(const QString& path)
{
    const QFileInfo file(files::find(path));
    if (!file.isFile())
        throw ErrorForUser(QStringLiteral("Nedostaje XML sema: %1").arg(path));

    QString fault;
    const Listening listening([&](const xmlError& error) {
        // An import that is not found is only a warning to libxml2, which would then check by half the rules.
        if (fault.isEmpty() && (error.level >= XML_ERR_ERROR || error.code == XML_SCHEMAP_WARN_UNLOCATED_SCHEMA))
            fault = QStringLiteral(" (linija %1: %2)").arg(error.line).arg(detailOf(error));
    });
    xmlSetExternalEntityLoader(loadLocalFile);
    xmlSchemaParserCtxt* parser = xmlSchemaNewParserCtxt(QUrl::fromLocalFile(file.absoluteFilePath()).toEncoded());
    schema_.reset(xmlSchemaParse(parser), xmlSchemaFree);
    xmlSchemaFreeParserCtxt(parser);
    if (!schema_ || !fault.isEmpty())
        throw ErrorForUser(QStringLiteral("XML sema nije ispravna: ") + path + fault);
}

QList<Complaint> Schema::check(const QByteArray& document, qint64 mostBytes) const
{
    Validator validator(schema_.get());
    if (const auto fault = validator.parse(document, mostBytes))
        validator.complaints += *fault;
    if (!validator.complaints.isEmpty() && document.size() <= mostBytes)
        addSources(validator.complaints, document);
    return validator.complaints;
}

} // namespace xml
