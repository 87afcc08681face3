// Requests to the ministry, their repetition while it is busy, and the rules for its answers.
#include "mfin_eracun_svc.h"
#include "einvoice/ulazne/utf8_translit.h"
#include "libs/session/settings.h"
#include "platform/os/files.h"
#include "platform/text/codepage.h"
#include <QElapsedTimer>
#include <QFileInfo>

using namespace std::chrono_literals;

static QString DajImeLogDir()
{
    const QString choice = files::find("ern_log_dir.txt");
    if (const qint64 size = FileSize(choice); size > 0 && size < 1024) {
        const QString folder = fromWindows1250(files::load(choice, 1024));
        if (files::isFolder(folder))
            return folder;
    }
    return setting("MFIN_LOG");
}

static QByteArray inLatinLetters(const QByteArray& utf8)
{
    return Utf8_To_Lat(utf8).toUtf8();
}

static void mustBeSuccess(const net::Answer& answer)
{
    if (answer.isOk())
        return;
    const QString reason = JsonObjToStringMsg(parsedAnswer(inLatinLetters(answer.body)));
    ServiceError error(QString("Greska pri pozivu servisa! (status: %1)\r\n\r\n").arg(answer.status) + reason,
                       answer.status);
    error.isRefusal = !reason.isEmpty() && QList{400, 409, 422}.contains(answer.status);
    throw error;
}

static json::Value ObradiJSON(const net::Answer& answer)
{
    mustBeSuccess(answer);
    return objectOrList(inLatinLetters(answer.body), answer.status);
}

mfin_eracun_svc::mfin_eracun_svc(const MFinPristup& access, Servis servis)
    : capikey(access.cApiKey)
{
    if (capikey.isEmpty())
        throw ErrorForUser("Kljuc aplikacije (ApiKey) nije definisan");
    csvcroot = serviceRoot(servis == eFakture ? "MFIN" : "MFIN_PDV", access.nTestMode);
}

net::Answer mfin_eracun_svc::send(const QString& path, net::Request request, const Delay& whenBusy) const
{
    constexpr int busy = 429, mostSends = 5;
    request.url = csvcroot + path;
    request.headers.prepend({"ApiKey", capikey});
    const CallLog log{DajImeLogDir(), path, capikey};
    log.request(request.body);
    net::Answer answer;
    const auto logged = qScopeGuard([&] { log.answer(answer.body); });
    for (int sends = 0; sends < mostSends; ++sends) {
        answer = exchange(request, capikey);
        if (answer.status != busy)
            break;
        pauseForService(whenBusy());
    }
    return {answer.status, answer.body};
}

net::Answer mfin_eracun_svc::PosaljiZahtev(const Poziv& call, const QVariantList& arguments, JsonBody body) const
{
    call.addMembers(body, arguments);
    net::Request request{.method = call.method, .headers = {{"accept", "text/plain"}}};
    if (call.hasContentType)
        request.headers += net::Header{"Content-Type", "application/json"};
    if (!body.isEmpty() || !call.members.isEmpty())
        request.body = body.bytes();
    QElapsedTimer sinceFirst;
    sinceFirst.start();
    return send(call.pathWith(arguments), request,
                [&] { return std::max(0ms, 1000ms - int(sinceFirst.elapsed()) * 1ms); });
}

json::Value mfin_eracun_svc::json(const Poziv& call, const QVariantList& arguments, const JsonBody& body) const
{
    return ObradiJSON(PosaljiZahtev(call, arguments, body));
}

std::optional<json::Value> mfin_eracun_svc::find(const Poziv& call, const QVariantList& arguments) const
{
    const net::Answer answer = PosaljiZahtev(call, arguments);
    if (answer.status / 100 == 4 && call.notFound && textIn(parsedAnswer(answer.body), "ErrorCode") == call.notFound)
        return {};
    return ObradiJSON(answer);
}

QByteArray mfin_eracun_svc::bare(const Poziv& call, const QVariantList& arguments) const
{
    const net::Answer answer = PosaljiZahtev(call, arguments);
    mustBeSuccess(answer);
    const QByteArray text = answer.body.mid(answer.body.startsWith("\xEF\xBB\xBF") ? 3 : 0).trimmed();
    if (text.startsWith('{') || text.startsWith('['))
        throw ServiceError(QString::fromUtf8(inLatinLetters(text.left(2000))), answer.status);
    return text;
}

json::Value mfin_eracun_svc::UploadInvoice(const QString& requestId, const QByteArray& xml, bool sendToCir) const
{
    if (requestId.trimmed().isEmpty())
        throw ErrorForUser("Parametar eRequestID je neispravan!");
    const Poziv& call = mfin::UploadInvoice;
    net::Request request{.method = call.method, .headers = {{"Accept", "application/json"}}};
    request.setFormWithFile("ublFile", "racun.xml", "text/xml", xml + "\r\n");
    return ObradiJSON(send(call.pathWith({requestId, sendToCir ? "Yes" : "No"}), request, [] { return 400ms; }));
}

void mfin_eracun_svc::keepCopy(const QString& name, const QByteArray& content)
{
    writeQuietly(setting("MFIN_DIJAGNOSTIKA"), name, content);
}
