// Starts a server script and speaks with it.
#include "python_server.h"
#include <QJsonDocument>
#include <stdexcept>

PythonServer::PythonServer(const QString& script, const QJsonObject& settings)
{
    // Debian's own, which sees Debian's modules; -B leaves no compiled files among the sources.
    process_.start("/usr/bin/python3", {"-B", "-E", SERVER_SCRIPTS "/" + script, QJsonDocument(settings).toJson()});
    port_ = call("port").toInt();
}

PythonServer::~PythonServer()
{
    process_.closeWriteChannel();
    process_.waitForFinished();
}

QJsonValue PythonServer::call(const QString& method, const QJsonArray& arguments)
{
    process_.write(QJsonDocument(QJsonArray{method, arguments}).toJson(QJsonDocument::Compact) + '\n');
    while (!process_.canReadLine())
        if (!process_.waitForReadyRead())
            throw std::runtime_error("The test server does not answer: " + process_.errorString().toStdString() + "\n" +
                                     process_.readAllStandardError().toStdString());
    return QJsonDocument::fromJson(process_.readLine()).array().at(0);
}
