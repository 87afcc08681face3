// Requests to web services, and downloads. A failure is a net::Error; an answer is none, whatever its status.
//
//     net::Request request{.method = "POST", .url = root + "invoices", .headers = {{"ApiKey", key}}};
//     request.setFormWithFile("ublFile", "racun.xml", "text/xml", xml);
//     const net::Answer answer = net::send(request);
//
//     net::download("https://example.com/zevil.upd", "update/zevil.upd", progress);
//
// Other computers are reached through the proxy that the environment names (https_proxy, http_proxy, no_proxy).
#pragma once
#include "error.h"
#include "settings.h"
#include "waiting.h"
#include <QByteArray>
#include <QList>

namespace net
{

struct Header {
    QString name, value;
};

struct Request {
    QByteArray method = "GET";
    QString url; ///< http or https; blanks and Serbian letters may stand in it as they are
    QList<Header> headers;
    QByteArray body;
    qint64 largestAnswer = largestInMemory;

    /// Makes the body a multipart form of this one file, and adds the Content-Type that goes with it.
    void setFormWithFile(const QString& field, const QString& fileName, const QString& type, const QByteArray& content);
};

struct Answer {
    int status = 0;
    QByteArray body;

    bool isOk() const { return status / 100 == 2; }
};

/// Sends once and never again by itself. Only GET follows redirects: never from https to http, and to another server
/// without the request's headers. For other methods a redirect is the answer.
Answer send(const Request&, const Progress& = {});

/// The file is replaced when all of it has come. A status other than 200 is an error, and so is an answer that does
/// not say where it ends.
void download(const QString& url, const QString& file, const Progress& = {}, qint64 largest = largestDownload);

} // namespace net
