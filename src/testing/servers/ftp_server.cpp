// Speaks with ftp_server.py.
#include "ftp_server.h"
#include <QDirIterator>
#include <QFile>
#include <stdexcept>

TestFtpServer::TestFtpServer(Certificate certificate)
    : account_{.host = "127.0.0.1",
               .user = "firma",
               .password = "tajna  lozinka",
               .tls = certificate != Certificate::none}
    , server_("ftp_server.py", {{"user", account_.user},
                                {"password", account_.password},
                                {"root", root_.path()},
                                {"certificate", certificateFile(certificate)}})
{
    account_.port = server_.port();
}

void TestFtpServer::fail(Fault fault)
{
    const char* names[] = {"none",           "breaksTransfers",    "neverAnswers",     "losesAnswer",
                           "refusesChanges", "listsNoEmptyFolder", "neverRenamesOver", "losesEndOfUploads"};
    server_.call("fail", {names[fault]});
}

void TestFtpServer::put(const QString& path, const QByteArray& content)
{
    QFile file(root_.path() + '/' + path);
    QDir().mkpath(QFileInfo(file).path());
    if (!file.open(QFile::WriteOnly) || file.write(content) != content.size())
        throw std::runtime_error("cannot write " + path.toStdString());
}

QByteArray TestFtpServer::content(const QString& path) const
{
    QFile file(root_.path() + '/' + path);
    if (!file.open(QFile::ReadOnly))
        throw std::runtime_error("the FTP server has no " + path.toStdString());
    return file.readAll();
}

QStringList TestFtpServer::files() const
{
    QStringList paths;
    for (QDirIterator all(root_.path(), QDir::Files | QDir::Hidden, QDirIterator::Subdirectories); all.hasNext();)
        paths += QDir(root_.path()).relativeFilePath(all.next());
    paths.sort();
    return paths;
}
