// The document is fed to libxml2 piece by piece, and after the first fault it gets no more: by itself it would go on
// to the end, past all limits.
#include "parser.h"
#include <algorithm>
#include <libxml/SAX2.h>
#include <memory>

namespace xml
{
namespace
{

constexpr int deepest = 100;
constexpr int bytesForANode = 16;

/// The time of libxml2 grows with the square of each of these. No honest document comes near them.
bool isMadeToBeSlow(const xmlParserCtxt& context)
{
    const int names = xmlDictSize(context.dict), namespaces = context.nsNr / 2, attributes = context.maxatts / 5;
    return names > 50'000 || namespaces > 500 || attributes > 1000;
}

void sayNothing(void*, const char*, ...) {}

Parser& parserOf(void* data)
{
    return *static_cast<Parser*>(data);
}

} // namespace

Listening::Listening(std::function<void(const xmlError&)> listener)
    : listener_(std::move(listener))
{
    xmlInitParser();
    xmlSetGenericErrorFunc(nullptr, sayNothing);
    xmlSetStructuredErrorFunc(this, [](void* self, auto* error) { static_cast<Listening*>(self)->listener_(*error); });
}

Listening::~Listening()
{
    xmlSetStructuredErrorFunc(nullptr, nullptr);
}

std::optional<Complaint> Parser::parse(const QByteArray& bytes, qint64 mostBytes, int options)
{
    if (bytes.size() > mostBytes)
        return Complaint{.line = 1, .reason = QStringLiteral("XML dokument je prevelik")};
    unread_ = bytes;
    nodesLeft_ = mostBytes / bytesForANode;

    const Listening listening([this](const xmlError& error) { hear(error); });
    xmlSAXHandler sax = handlers();
    const auto feeder = [](void* self, char* to, int room) { return parserOf(self).feed(to, room); };
    const std::unique_ptr<xmlParserCtxt, decltype(&xmlFreeParserCtxt)> context(
        xmlCreateIOParserCtxt(&sax, this, feeder, nullptr, this, XML_CHAR_ENCODING_NONE), xmlFreeParserCtxt);
    if (!context)
        throw std::bad_alloc();
    context_ = context.get();
    // "Huge" lifts libxml2's own limits, which an attachment of 10 MB would meet. Ours hold instead.
    xmlCtxtUseOptions(context_, options | XML_PARSE_NONET | XML_PARSE_HUGE);
    // A zero byte behind the root passes for the end.
    if (xmlParseDocument(context_) != 0 || context_->input->cur != context_->input->end)
        refuse(QStringLiteral("XML dokument nije ispravan"));
    context_ = nullptr;
    return fault_;
}

xmlSAXHandler Parser::handlers()
{
    xmlSAXHandler sax{};
    sax.initialized = XML_SAX2_MAGIC;
    sax.internalSubset = [](void* self, const xmlChar*, const xmlChar*, const xmlChar*) {
        parserOf(self).refuse(QStringLiteral("XML dokument ne sme da sadrzi DOCTYPE"));
        xmlStopParser(parserOf(self).context_);
    };
    sax.startElementNs = [](void* self, const xmlChar* name, const xmlChar* prefix, const xmlChar* uri,
                            int namespaceCount, const xmlChar** namespaces, int attributeCount, int,
                            const xmlChar** attributes) {
        parserOf(self).enter({name, prefix, uri, namespaceCount, namespaces, attributeCount, attributes});
    };
    sax.endElementNs = [](void* self, const xmlChar* name, const xmlChar* prefix, const xmlChar* uri) {
        parserOf(self).leave({name, prefix, uri});
    };
    sax.characters = [](void* self, const xmlChar* text, int length) {
        parserOf(self).text_.append(QByteArrayView(text, length));
    };
    sax.ignorableWhitespace = sax.cdataBlock = sax.characters;
    return sax;
}

int Parser::feed(char* to, int room)
{
    if (context_ && isMadeToBeSlow(*context_))
        refuse(QStringLiteral("XML dokument ima previse naziva ili atributa"));
    const int count = fault_ ? 0 : int(std::min<qsizetype>(room, unread_.size()));
    std::copy_n(unread_.begin(), count, to);
    unread_ = unread_.sliced(count);
    return count;
}

void Parser::hear(const xmlError& error)
{
    // A byte that the encoding lacks is found ahead of the parser, which then fails on the right line.
    const bool isFault =
        (error.level == XML_ERR_FATAL && error.domain != XML_FROM_I18N) || error.code == XML_NS_ERR_UNDEFINED_NAMESPACE;
    if (isFault && !fault_) {
        const QString detail = QString::fromUtf8(error.message).simplified().left(200);
        fault_ = complaintHere(error.code, QStringLiteral("XML dokument nije ispravan (%1)").arg(detail));
    }
}

void Parser::refuse(const QString& reason)
{
    if (!fault_)
        fault_ = complaintHere(0, reason);
}

void Parser::enter(const Tag& tag)
{
    if (++depth_ > deepest)
        refuse(QStringLiteral("XML dokument ima previse nivoa"));
    if ((nodesLeft_ -= 1 + tag.attributeCount) < 0)
        refuse(QStringLiteral("XML dokument ima previse elemenata"));
    if (fault_)
        return;
    handOverText();
    start(tag);
}

void Parser::leave(const Tag& tag)
{
    --depth_;
    if (fault_)
        return;
    handOverText();
    end(tag);
}

void Parser::handOverText()
{
    if (!text_.isEmpty())
        text(text_);
    text_.resize(0);
}

int Parser::line() const
{
    return std::max(1, xmlSAX2GetLineNumber(context_));
}

Complaint Parser::complaintHere(int code, const QString& reason) const
{
    return {.line = line(), .reason = reason, .code = code, .position = xmlSAX2GetColumnNumber(context_)};
}

} // namespace xml
