// Fetches one file, and keeps silent about why it could not.
#include "ftp_download.h"
#include "platform/net/ftp.h"

bool ftp_download(const QString& cftpfajl, const QString& clocalfajl, const QString& chost, const QString& cusername,
                  const QString& cpassword, const QString& cport, bool lpassive)
try {
    const net::Ftp ftp{
        .host = chost, .port = cport.toInt(), .user = cusername, .password = cpassword, .passive = lpassive};
    ftp.download(cftpfajl, clocalfajl);
    return true;
} catch (const ErrorForUser&) {
    return false;
}
