// The one way by which a document gets into libxml2, with all guards. For this folder only.
#pragma once
#include "schema.h"
#include <functional>
#include <libxml/parser.h>
#include <optional>

namespace xml
{

/// While it lives, what libxml2 has to say in this thread goes to the listener, and nothing to the terminal.
class Listening
{
public:
    explicit Listening(std::function<void(const xmlError&)> listener);
    ~Listening();
    Q_DISABLE_COPY_MOVE(Listening)

private:
    std::function<void(const xmlError&)> listener_;
};

/// Walks through one document and tells a subclass what it meets.
class Parser
{
public:
    virtual ~Parser() = default;
    /// Gives what stopped it, if it did not come to the end. `options` are libxml2's.
    std::optional<Complaint> parse(const QByteArray& bytes, qint64 mostBytes, int options = 0);

protected:
    /// As libxml2 hands it over. An attribute takes five places: name, prefix, namespace, value, end of the value.
    struct Tag {
        const xmlChar *name, *prefix, *uri;
        int namespaceCount = 0;
        const xmlChar** namespaces = nullptr;
        int attributeCount = 0;
        const xmlChar** attributes = nullptr;
    };

    virtual void start(const Tag&) = 0;
    virtual void text(const QByteArray& utf8) = 0; ///< all that stands between two tags, at once
    virtual void end(const Tag&) = 0;

    int line() const;
    Complaint complaintHere(int code, const QString& reason) const;
    void refuse(const QString& reason); ///< the subclass hears no more

private:
    static xmlSAXHandler handlers();
    int feed(char* to, int room);
    void hear(const xmlError&);
    void enter(const Tag&);
    void leave(const Tag&);
    void handOverText();

    xmlParserCtxt* context_ = nullptr;
    QByteArrayView unread_;
    QByteArray text_;
    int depth_ = 0;
    qint64 nodesLeft_ = 0;
    std::optional<Complaint> fault_;
};

} // namespace xml
