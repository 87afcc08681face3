// Has the openssl program make the certificates.
#include "certificates.h"
#include "platform/net/settings.h"
#include <QFile>
#include <QProcess>
#include <QTemporaryDir>
#include <stdexcept>

QString certificateFile(Certificate kind)
{
    if (kind == Certificate::none)
        return {};
    static const QTemporaryDir folder;
    const QString name = "test" + QString::number(int(kind)), path = folder.filePath(name + ".pem");
    if (QFile::exists(path))
        return path;

    const QString host = kind == Certificate::ofAnotherHost ? "DNS:example.com" : "DNS:localhost,IP:127.0.0.1";
    QStringList arguments = QString("req -x509 -newkey ec -pkeyopt ec_paramgen_curve:P-256 -nodes -days 2").split(' ');
    arguments << "-subj"
              << "/CN=" + name << "-addext"
              << "subjectAltName=" + host << "-keyout" << path << "-out" << path;
    QProcess openssl;
    openssl.start("openssl", arguments);
    QFile made(path), trusted(folder.filePath("trusted.pem"));
    if (!openssl.waitForFinished() || openssl.exitCode() != 0 || !made.open(QFile::ReadOnly) ||
        !trusted.open(QFile::Append))
        throw std::runtime_error("openssl has made no certificate");
    if (kind != Certificate::unknown) {
        trusted.write(made.readAll());
        net::settings.alsoTrusted = trusted.fileName();
    }
    return path;
}
