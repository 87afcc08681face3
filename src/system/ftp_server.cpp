// From the fields of INTSYS to an account.
#include "ftp_server.h"
#include "libs/session/kod_dekod.h"
#include "platform/secrets/vault.h"
#include "schema/system.h"

QString ftpPassword(const INTSYS& row)
{
    constexpr int longestScrambled = 50; // as earlier data hold it; whatever comes from the vault is longer
    const QString stored = row.ftp_pass;
    return stored.size() <= longestScrambled ? Decrypt_It(stored).trimmed() : Vault().decrypt(stored);
}

ftp_server ftpServerOf(const INTSYS& row, const QString& password)
{
    ftp_server server{{.host = QString(row.ftp_host).trimmed(),
                       .user = QString(row.ftp_user).trimmed(),
                       .password = password.trimmed(),
                       .passive = row.ftp_pasive},
                      QString(row.ftp_root_d).trimmed()};
    if (row.ftp_port != 0)
        server.ftp.port = row.ftp_port.toInt();
    if (!server.crootdir.isEmpty() && !server.crootdir.endsWith('/'))
        server.crootdir += '/';
    return server;
}

std::optional<ftp_server> DajFtpServer(const Folder& data, const QString& ok)
{
    Open<INTSYS> row(data);
    if (!row.find(ok) || row.ftp_host.isEmpty() || row.ftp_user.isEmpty() || row.ftp_pass.isEmpty() ||
        row.ftp_port == 0 || row.ftp_root_d.isEmpty())
        return {};
    return ftpServerOf(row, ftpPassword(row));
}
