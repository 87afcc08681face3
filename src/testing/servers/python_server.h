// A server script of this folder as a child process. Settings, calls and answers are lines of JSON (control.py).
// It ends when its input does, and so with the test, however that ends.
//
//     PythonServer server("mail_server.py", {{"user", "ana"}});
//     server.call("refuse", {"nema@example.com"});
#pragma once
#include <QJsonArray>
#include <QJsonObject>
#include <QProcess>

class PythonServer
{
public:
    PythonServer(const QString& script, const QJsonObject& settings);
    ~PythonServer();

    int port() const { return port_; }
    QJsonValue call(const QString& method, const QJsonArray& arguments = {});

private:
    QProcess process_;
    int port_;
};
