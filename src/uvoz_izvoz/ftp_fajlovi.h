// How exchange files lie in the firm's folder on the FTP server: each in an archive of its own, under a name that tells
// what it holds, such as "[r-001-21] racun broj 5.zip".
#pragma once
#include "obim.h"
#include "platform/tables/table.h"

/// The unit that receives an internal dispatch, and the number that it has there.
struct Primanje {
    QString org1;
    int brdok1 = 0;
};

/// With ".xml". No text when such documents have no name.
QString DajFtpImeFajla(const Folder& data, const Obim&, const Primanje& = {});
/// Of the archives that an import of this scope is offered. No text when there can be none.
QString DajFtpMasku(const Obim&);

/// Puts the exchange files of an archive from anybody into the folder, and gives their paths. It is an ErrorForUser,
/// and nothing is written, when the archive is damaged or too large, has none, or has a name that leads elsewhere.
QStringList FTP_Raspakuj(const QString& archive, const QString& folder);
