// Requests to the provider, logged without the password.
#include "moj_eracun_svc.h"
#include "libs/session/settings.h"

/// The provider's own words, as far as they fit into a box.
static ServiceError providerError(const net::Answer& answer)
{
    const QString text = QString::fromUtf8(answer.body.left(1000)).trimmed();
    const bool isForPeople = !text.isEmpty() && !text.startsWith('<');
    return {isForPeople ? text : QString("Greska pri pozivu servisa! (status: %1)").arg(answer.status), answer.status};
}

moj_eracun_svc::moj_eracun_svc(const MerPristup& access, const QString& businessUnit)
    : access_(access)
    , businessUnit_(businessUnit)
{
    if (!access.cUsername || access.cPassword.isEmpty())
        throw ErrorForUser("Korisnicko ime i/ili lozinka nisu definisani");
    if (access.cCompanyId.isEmpty())
        throw ErrorForUser("ID firme nije definisan");
    csvcroot = serviceRoot("MER", access.nTestMode);
    csoftwareid = access.nTestMode == demoServis ? "Test-001" : setting("MER_SOFTWARE_ID").trimmed();
    if (csoftwareid.isEmpty())
        throw ErrorForUser("U podesavanje MER_SOFTWARE_ID upisite oznaku programa koju je dodelio posrednik.");
}

JsonBody moj_eracun_svc::PisiLogin(const QString& password) const
{
    return JsonBody()
        .PisiProp("Username", access_.cUsername)
        .PisiProp("Password", password)
        .PisiProp("CompanyId", access_.cCompanyId)
        .PisiProp("CompanyBu", businessUnit_)
        .PisiProp("SoftwareId", csoftwareid);
}

net::Answer moj_eracun_svc::PosaljiZahtev(const Poziv& call, const QVariantList& arguments) const
{
    const auto bodyWith = [&](const QString& password) {
        JsonBody body = PisiLogin(password);
        call.addMembers(body, arguments);
        return call.method == QByteArrayView("GET") ? QByteArray() : body.bytes();
    };
    const CallLog log{setting("MER_LOG"), call.pathWith(arguments), access_.cPassword};
    log.request(bodyWith("********"));
    net::Answer answer;
    const auto logged = qScopeGuard([&] { log.answer(answer.body); });
    answer = exchange({.method = call.method,
                       .url = csvcroot + log.path,
                       .headers = {{"content-type", "application/json"}},
                       .body = bodyWith(access_.cPassword)},
                      access_.cPassword);
    if (!answer.isOk())
        throw providerError(answer);
    return {answer.status, answer.body};
}

json::Value moj_eracun_svc::json(const Poziv& call, const QVariantList& arguments) const
{
    const net::Answer answer = PosaljiZahtev(call, arguments);
    return objectOrList(answer.body, answer.status);
}

QByteArray moj_eracun_svc::Receive(qint64 electronicId) const
{
    const net::Answer answer = PosaljiZahtev(mer::Receive, {electronicId});
    if (answer.body.trimmed().startsWith('{'))
        throw providerError(answer);
    return answer.body.trimmed();
}
