// A real FTP server on this machine, over a folder of its own, for as long as the object lives.
//
//     TestFtpServer server;
//     server.put("razmena/cenovnik.zip", bytes);
//     server.fail(TestFtpServer::breaksTransfers);
//     server.account().download("/razmena/cenovnik.zip", file);
#pragma once
#include "certificates.h"
#include "platform/net/ftp.h"
#include "python_server.h"
#include <QTemporaryDir>

class TestFtpServer
{
public:
    enum Fault {
        none,
        breaksTransfers, ///< hangs up amid each file and each list
        neverAnswers,    ///< takes the login and stays silent
        losesAnswer,     ///< renames or deletes, and hangs up
        refusesChanges,
        listsNoEmptyFolder, ///< answers with an error instead
        neverRenamesOver,   ///< a file that exists, as servers on Windows
        losesEndOfUploads   ///< and calls them complete
    };

    /// With a certificate it insists on TLS.
    explicit TestFtpServer(Certificate = Certificate::none);

    /// Host, port, and the one login that it takes.
    net::Ftp account() const { return account_; }
    void fail(Fault);

    // Its files, reached past the server. Paths are below its root.
    void put(const QString& path, const QByteArray& content);
    QByteArray content(const QString& path) const;
    QStringList files() const; ///< of all folders, sorted

private:
    QTemporaryDir root_;
    net::Ftp account_;
    PythonServer server_;
};
