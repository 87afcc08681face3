// Reads what the services answer, and says what they refuse.
#pragma once
#include "platform/json/json.h"
#include "platform/tables/error.h"

/// A call that has failed. Its message is for the user.
class ServiceError : public ErrorForUser
{
public:
    static constexpr int noAnswer = -1;

    ServiceError(const QString& message, int status, bool mayHaveArrived)
        : ErrorForUser(message)
        , status(status)
        , mayHaveArrived(mayHaveArrived)
    {
    }
    /// The service has answered. Only with a 4xx does it say that it has done nothing.
    ServiceError(const QString& message, int status)
        : ServiceError(message, status, status / 100 != 4)
    {
    }
    /// The next call would fare no better, so a loop over many ends here.
    bool endsAll() const { return status == noAnswer || status == 401 || status == 403 || status == 429; }

    const int status;
    const bool mayHaveArrived;
    /// It has read this request and says why not. A request that it had done before would not be refused.
    bool isRefusal = false;
};

/// Does the work, and says `failure` before an error that is neither the service's nor that of a table.
template <class Work> auto explained(const QString& failure, Work work)
try {
    return work();
} catch (const ServiceError&) {
    throw;
} catch (const TableError&) {
    throw;
} catch (const ErrorForUser& error) {
    throw ErrorForUser(failure + "\r\r" + error.message());
}

/// Unset for what is no JSON: an empty answer, or the error page of a proxy.
json::Value parsedAnswer(const QByteArray& utf8);
/// The same of a successful answer, which must be an object or a list.
json::Value objectOrList(const QByteArray& utf8, int status);

/// A part of a successful answer that must be of this kind: something else must not pass for "nothing".
json::Value ofKind(json::Kind, const json::Value& part, const json::Value& answer);

// Members as the services give them: whatever is missing, null or of another kind is blank.
json::Value memberOf(const json::Value& object, const QString& name);
QString textIn(const json::Value& object, const QString& name);
double numberIn(const json::Value& object, const QString& name);
bool isTrueIn(const json::Value& object, const QString& name);
qint64 idIn(const json::Value& object, const QString& name);

/// An object as lines for a message, each ended by CR; no text for anything else.
QString JsonObjToStringMsg(const json::Value&, int level = 0);

/// The id that the service has given to what was sent. A ServiceError lists an answer that holds none.
qint64 idOfSent(const json::Value& answer, const QString& member);

inline qint64 MFin_Proveri_RespObj(const json::Value& answer)
{
    return idOfSent(answer, "SalesInvoiceId");
}
inline qint64 MER_Proveri_RespObj(const json::Value& answer)
{
    return idOfSent(answer, "ElectronicId");
}
