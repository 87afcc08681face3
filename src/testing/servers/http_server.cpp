// Just enough of HTTP/1.1. Connections stay open, as those of real services do.
#include "http_server.h"
#include <optional>
#include <QFile>
#include <QSslKey>
#include <QSslServer>
#include <QTimer>
#include <stdexcept>

namespace
{

QTcpServer* newListener(Certificate certificate)
{
    if (certificate == Certificate::none)
        return new QTcpServer;
    QFile file(certificateFile(certificate));
    const QByteArray pem = file.open(QFile::ReadOnly) ? file.readAll() : QByteArray();
    QSslConfiguration tls;
    tls.setLocalCertificate(QSslCertificate(pem));
    tls.setPrivateKey(QSslKey(pem, QSsl::Ec));
    tls.setPeerVerifyMode(QSslSocket::VerifyNone);
    auto* listener = new QSslServer;
    listener->setSslConfiguration(tls);
    return listener;
}

/// Takes the first call out of what was received, when all of it is there.
std::optional<HttpCall> takeCall(QByteArray& received)
{
    const qsizetype headSize = received.indexOf("\r\n\r\n");
    if (headSize < 0)
        return {};
    QStringList lines = QString::fromUtf8(received.left(headSize)).split("\r\n");
    const QStringList first = lines.takeFirst().split(' ');
    HttpCall call{first.value(0).toLatin1(), first.value(1)};
    for (const QString& line : lines)
        call.headers += {line.section(':', 0, 0), line.section(':', 1).trimmed()};
    const qsizetype start = headSize + 4, size = call.header("Content-Length").toLongLong();
    if (received.size() < start + size)
        return {};
    call.body = received.mid(start, size);
    received.remove(0, start + size);
    return call;
}

QByteArray headOfReply(const HttpReply& reply)
{
    QByteArray head = "HTTP/1.1 " + QByteArray::number(reply.status) + " Status\r\n";
    for (const auto& [name, value] : reply.headers)
        head += (name + ": " + value + "\r\n").toUtf8();
    if (reply.fault != HttpReply::noLength && reply.fault != HttpReply::drips)
        head += "Content-Length: " + QByteArray::number(reply.body.size()) + "\r\n";
    return head + "\r\n";
}

void writeReply(const HttpReply& reply, QTcpSocket* socket)
{
    const QByteArray head = headOfReply(reply);
    const auto hangUpAfter = [socket](const QByteArray& bytes) {
        socket->write(bytes);
        socket->disconnectFromHost();
    };
    switch (reply.fault) {
    case HttpReply::none:
        socket->write(head + reply.body);
        return;
    case HttpReply::neverAnswers:
        return;
    case HttpReply::losesAnswer:
        return hangUpAfter({});
    case HttpReply::halfOfHead:
        return hangUpAfter(head.left(head.indexOf('\n') + 4));
    case HttpReply::halfOfBody:
        return hangUpAfter(head + reply.body.left(reply.body.size() / 2));
    case HttpReply::noLength:
        return hangUpAfter(head + reply.body);
    case HttpReply::drips:
        socket->write(head);
        auto* timer = new QTimer(socket);
        timer->callOnTimeout(socket, [socket] { socket->write(" "); });
        timer->start(20);
    }
}

} // namespace

QString HttpCall::header(const QString& name) const
{
    for (const net::Header& header : headers)
        if (header.name.compare(name, Qt::CaseInsensitive) == 0)
            return header.value;
    return {};
}

TestHttpServer::TestHttpServer(Answering answering, Certificate certificate)
    : answering_(std::move(answering))
{
    QTcpServer* listener = newListener(certificate);
    if (!listener->listen(QHostAddress::LocalHost))
        throw std::runtime_error(listener->errorString().toStdString());
    const QString scheme = certificate == Certificate::none ? "http" : "https";
    root_ = QString("%1://127.0.0.1:%2/").arg(scheme).arg(listener->serverPort());

    listener->moveToThread(&thread_);
    QObject::connect(listener, &QTcpServer::pendingConnectionAvailable, listener,
                     [this, listener] { serve(listener->nextPendingConnection()); });
    QObject::connect(&thread_, &QThread::finished, listener, &QObject::deleteLater);
    thread_.start();
}

TestHttpServer::TestHttpServer(const HttpReply& reply, Certificate certificate)
    : TestHttpServer([reply](const HttpCall&) { return reply; }, certificate)
{
}

TestHttpServer::~TestHttpServer()
{
    thread_.quit();
    thread_.wait();
}

std::vector<HttpCall> TestHttpServer::calls() const
{
    const std::lock_guard lock(mutex_);
    return calls_;
}

void TestHttpServer::serve(QTcpSocket* socket)
{
    QObject::connect(socket, &QTcpSocket::disconnected, socket, &QObject::deleteLater);
    QObject::connect(socket, &QTcpSocket::readyRead, socket, [this, socket, received = QByteArray()]() mutable {
        received += socket->readAll();
        while (const std::optional<HttpCall> call = takeCall(received)) {
            std::unique_lock lock(mutex_);
            calls_.push_back(*call);
            lock.unlock();
            writeReply(answering_(*call), socket);
        }
    });
}
