// The FTP account by which a firm exchanges documents, as its program parameters hold it.
#pragma once
#include "platform/net/ftp.h"
#include <optional>

struct Folder;
struct INTSYS;

struct ftp_server {
    net::Ftp ftp;     ///< with the password in clear
    QString crootdir; ///< ends in "/"
};

/// Nothing when host, user, password, port or folder is missing: that firm has no exchange. Throws VaultError.
///
///     if (const auto server = DajFtpServer(data, ok))
///         server->ftp.upload(file, server->crootdir + name);
std::optional<ftp_server> DajFtpServer(const Folder& data, const QString& ok);

/// The account that this row describes, complete or not, with another password than its own.
ftp_server ftpServerOf(const INTSYS&, const QString& password);
/// In clear. Throws VaultError.
QString ftpPassword(const INTSYS&);
