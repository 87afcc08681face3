// HTTP/1.1. Redirects are followed here and not by libcurl, which would take an "ApiKey" header along to any host.
#include "http.h"
#include "transfer.h"
#include <QRandomGenerator>
#include <QRegularExpression>

namespace net
{
namespace
{

/// What stands before the body of an answer.
struct AnswerHead {
    int status = 0;
    bool isWhole = false; ///< libcurl calls it a success when the connection ends amid the headers
    bool tellsEnd = false;
    QByteArray location;

    bool redirects() const { return QList{301, 302, 303, 307, 308}.contains(status) && !location.isEmpty(); }

    static size_t takeLine(char* bytes, size_t, size_t size, AnswerHead* head)
    {
        const QByteArray line = QByteArray(bytes, size).trimmed();
        const QByteArray name = line.left(line.indexOf(':')).toLower();
        const QByteArray value = line.mid(name.size() + 1).trimmed();
        if (line.startsWith("HTTP/"))
            *head = {.status = line.split(' ').value(1).toInt()};
        else if (line.isEmpty())
            head->isWhole = head->status >= 200;
        else if (name == "location")
            head->location = value;
        else if (name == "content-length") // libcurl passes over one that is too large for a number
            head->tellsEnd |= value == "0" || value.toLongLong() > 0;
        else if (name == "transfer-encoding")
            head->tellsEnd |= value.toLower().endsWith("chunked");
        return size;
    }
};

bool isWebAddress(const QUrl& url)
{
    return url.isValid() && !url.host().isEmpty() && (url.scheme() == "http" || url.scheme() == "https");
}

bool isSameServer(const QUrl& a, const QUrl& b)
{
    const int usualPort = a.scheme() == "https" ? 443 : 80;
    return a.scheme() == b.scheme() && a.host() == b.host() && a.port(usualPort) == b.port(usualPort);
}

void mustBeToken(const QString& word)
{
    static const QRegularExpression token("\\A[A-Za-z0-9_-]+\\z");
    if (!word.contains(token))
        throw Error(Error::badRequest, "Metod ili naziv zaglavlja u zahtevu nije ispravan.");
}

QByteArrayList headerLines(const QList<Header>& headers)
{
    // A name without a value takes away what libcurl adds. With "Expect" it would send again after a 417.
    QByteArrayList lines{"Expect:", "Content-Type:"};
    for (const auto& [name, value] : headers) {
        mustBeToken(name);
        mustBeOneLine(value, "Zaglavlje " + name);
        lines += (value.trimmed().isEmpty() ? name + ";" : name + ": " + value).toUtf8();
    }
    return lines;
}

AnswerHead askOnce(const QUrl& url, const Request& request, const Transfer::Sink& sink, const Progress& progress)
{
    AnswerHead head;
    Transfer transfer(url);
    transfer.set(CURLOPT_HTTP_VERSION, long(CURL_HTTP_VERSION_1_1));
    transfer.set(CURLOPT_USERAGENT, "zevil");
    transfer.set(CURLOPT_CUSTOMREQUEST, request.method.constData());
    transfer.setList(CURLOPT_HTTPHEADER, headerLines(request.headers));
    if (!request.body.isEmpty() || request.method == "POST" || request.method == "PUT") {
        transfer.set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request.body.size()));
        transfer.set(CURLOPT_POSTFIELDS, request.body.constData());
    }
    transfer.set(CURLOPT_HEADERFUNCTION, AnswerHead::takeLine);
    transfer.set(CURLOPT_HEADERDATA, &head);
    transfer.receive([&](QByteArrayView piece) { return (request.method == "GET" && head.redirects()) || sink(piece); },
                     request.largestAnswer);
    if (!transfer.run(progress) || !head.isWhole)
        throw transfer.error(transfer.wasConnected());
    return head;
}

AnswerHead askAndFollow(Request request, const Transfer::Sink& sink, const Progress& progress)
{
    mustBeToken(request.method);
    mustBeOneLine(request.url, "Adresa servisa");
    QUrl url(request.url);
    if (!isWebAddress(url))
        throw Error(Error::badRequest, "Adresa servisa nije ispravna: mora da pocinje sa https:// ili http://.");

    for (int redirectsLeft = 5;; --redirectsLeft) {
        const AnswerHead head = askOnce(url, request, sink, progress);
        if (request.method != "GET" || !head.redirects())
            return head;
        const QUrl next = url.resolved(QUrl::fromEncoded(head.location));
        if (redirectsLeft == 0 || !isWebAddress(next) || (url.scheme() == "https" && next.scheme() != "https"))
            throw Error(Error::refused, "Server " + url.host() + " upucuje na adresu koja nije dozvoljena.", true);
        if (!isSameServer(url, next)) {
            request.headers.clear();
            request.body.clear();
        }
        url = next;
    }
}

QByteArray quotedInForm(const QString& name)
{
    mustBeOneLine(name, "Naziv datoteke");
    return '"' + name.toUtf8().replace('"', "%22").replace('\\', "%5C") + '"';
}

} // namespace

void Request::setFormWithFile(const QString& field, const QString& fileName, const QString& type,
                              const QByteArray& content)
{
    mustBeOneLine(type, "Vrsta datoteke");
    QByteArray boundary = "----";
    for (int digit = 0; digit < 25; ++digit)
        boundary += char('0' + QRandomGenerator::system()->bounded(10));

    body = "--" + boundary + "\r\n";
    body += "Content-Disposition: form-data; name=" + quotedInForm(field) + "; filename=" + quotedInForm(fileName);
    body += "\r\nContent-Type: " + type.toUtf8() + "\r\n\r\n" + content + "\r\n--" + boundary + "--\r\n";
    headers.removeIf([](const Header& header) { return header.name.toLower() == "content-type"; });
    headers += {"Content-Type", "multipart/form-data; boundary=" + boundary};
}

Answer send(const Request& request, const Progress& progress)
{
    QByteArray body;
    const int status = askAndFollow(request, appendingTo(body), progress).status;
    return {status, body};
}

void download(const QString& url, const QString& file, const Progress& progress, qint64 largest)
{
    saveWhole(file, [&](const Transfer::Sink& sink) {
        const AnswerHead head = askAndFollow({.url = url, .largestAnswer = largest}, sink, progress);
        const QString server = "Server " + QUrl(url).host();
        if (head.status != 200)
            throw Error(head.status == 404 ? Error::notFound : Error::refused,
                        server + " nije dao trazenu datoteku (status " + QString::number(head.status) + ").", true);
        if (!head.tellsEnd)
            throw Error(Error::broken, server + " nije naveo velicinu, pa se ne zna da li je datoteka stigla cela.",
                        true);
    });
}

} // namespace net
