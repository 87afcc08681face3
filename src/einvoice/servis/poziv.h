// One operation of a service, as a row of its table of calls (mfin_pozivi.h, mer_pozivi.h).
#pragma once
#include "json_body.h"

/// Its arguments go into the {} of the path first, and then into the members of the body, in their order.
struct Poziv {
    const char* method;
    const char* path; ///< below the root. A piece of the query whose argument is empty is left out
    QStringList members = {};
    const char* notFound = nullptr; ///< the ErrorCode by which the service says that it has no such thing
    bool hasContentType = true;

    /// A date is YYYY-MM-DD there, and a moment YYYY-MM-DDThh:mm:ss.
    QString pathWith(const QVariantList& arguments) const;
    void addMembers(JsonBody&, const QVariantList& arguments) const;
};
