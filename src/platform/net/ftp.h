// Files on an FTP server. Each call logs in, does its work and leaves; a failure is a net::Error.
//
//     const net::Ftp ftp{.host = "ftp.example.com", .user = "firma", .password = password};
//     for (const QString& name : ftp.list("/razmena", "[f-001]*.zip"))
//         ftp.download("/razmena/" + name, folder.filePath(name));
//
// A path that begins with "/" starts at the server's root, any other in the folder of the login. Names are UTF-8.
#pragma once
#include "error.h"
#include "settings.h"
#include "waiting.h"
#include <QStringList>

namespace net
{

struct Ftp {
    QString host;
    int port = 21;
    QString user, password;
    bool passive = true;
    bool tls = false; ///< AUTH TLS, for the login and the files; a server without it gets no password

    /// Logs in and changes into the folder, to see whether that works.
    void check(const QString& folder = {}) const;
    /// The names that match, sorted. In the mask only "*" is special, and case does not count. Each is safe as the
    /// name of a local file: those that could lead out of a folder are left out.
    QStringList list(const QString& folder, const QString& mask = "*") const;
    /// The local file is replaced when all of it has come.
    void download(const QString& path, const QString& file, const Progress& = {},
                  qint64 largest = largestDownload) const;
    /// Makes missing folders and replaces a file of that name. Nobody sees a part of the file under its name.
    void upload(const QString& file, const QString& path, const Progress& = {}) const;
    void remove(const QString& path) const;
};

} // namespace net
