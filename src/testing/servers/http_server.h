// A stand-in for a web service on this machine, for as long as the object lives. A function of the test answers.
//
//     int taken = 0;
//     TestHttpServer service([&](const HttpCall& call) -> HttpReply {
//         if (call.header("ApiKey") != "kljuc")
//             return {401};
//         return {.body = "{\"InvoiceId\":7}", .fault = ++taken == 1 ? HttpReply::losesAnswer : HttpReply::none};
//     });
//     net::send({.url = service.url("api/invoices")});
//
// The function runs in a thread of the server, one call after the other, so other processes are served too. What it
// changes, the test reads when the client has returned.
#pragma once
#include "certificates.h"
#include "platform/net/http.h"
#include <functional>
#include <mutex>
#include <QThread>
#include <vector>

class QTcpSocket;

struct HttpCall {
    QByteArray method;
    QString path; ///< with the query, as it was sent: "/api/ids?from=2026-01-01"
    QList<net::Header> headers;
    QByteArray body;

    QString header(const QString& name) const; ///< whatever its case; no text when there is none
};

struct HttpReply {
    enum Fault {
        none,
        neverAnswers,
        losesAnswer, ///< hangs up without a word
        halfOfHead,  ///< hangs up amid the headers
        halfOfBody,
        noLength, ///< all of the body, but only hanging up marks its end
        drips     ///< a byte now and then, for ever
    };

    int status = 200;
    QByteArray body;
    QList<net::Header> headers;
    Fault fault = none;
};

class TestHttpServer
{
public:
    using Answering = std::function<HttpReply(const HttpCall&)>;

    /// With a certificate it speaks https.
    explicit TestHttpServer(Answering, Certificate = Certificate::none);
    /// Always the same answer.
    explicit TestHttpServer(const HttpReply&, Certificate = Certificate::none);
    ~TestHttpServer();

    QString url(const QString& path = {}) const { return root_ + path; } ///< "http://127.0.0.1:40123/" and the path
    std::vector<HttpCall> calls() const;

private:
    void serve(QTcpSocket*);

    const Answering answering_;
    QString root_;
    QThread thread_;
    mutable std::mutex mutex_;
    std::vector<HttpCall> calls_;
};
