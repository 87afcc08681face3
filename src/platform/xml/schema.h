// Checks documents against an XSD file of the installation.
//
//     const xml::Schema schema(path);
//     for (const xml::Complaint& complaint : schema.check(bytes))
//         show(complaint.line, complaint.reason, complaint.source);
//
// The schema may import and include other files of this computer. Nothing comes from the network, and a schema that
// the document itself names plays no part.
#pragma once
#include "reader.h"
#include <memory>

struct _xmlSchema;

namespace xml
{

struct Complaint {
    int line = 0;
    QString reason;   ///< for the user
    int code = 0;     ///< libxml2's number for the fault; 0 for a document that we refuse to read
    int position = 0; ///< in the line, where the fault was noticed
    QString source;   ///< the line; of a long one, what stands before that position
};

class Schema
{
public:
    /// An ErrorForUser when this file or one that it needs is missing or is no schema.
    explicit Schema(const QString& path);

    /// None when the document is valid. What `read` would refuse is a complaint too, and the last. After an element
    /// that is out of place the rest of its parent cannot be judged; the check goes on behind it.
    [[nodiscard]] QList<Complaint> check(const QByteArray& document, qint64 mostBytes = usualLimit) const;

private:
    std::shared_ptr<_xmlSchema> schema_;
};

} // namespace xml
