// One named file from an FTP server that need not be the firm's.
#pragma once
#include <QString>

/// Writes over the local file once all of the new one has come, and tells the user nothing. Plain FTP proves nothing
/// about what it brings: a program must be checked before it is run.
bool ftp_download(const QString& cftpfajl, const QString& clocalfajl, const QString& chost, const QString& cusername,
                  const QString& cpassword, const QString& cport, bool lpassive);
