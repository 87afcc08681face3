// A package, "zevil_3.20.22.upd", is a ZIP archive whose comment, at its very end, is the maker's Ed25519 signature of
// all bytes before it. So it is checked before anything looks into the archive.
//
//     entries | directory | end record | "zevil-ed25519:" | 128 hexadecimal digits
//     └────────────────────── signed ───────────────────┘
//
//     zevil                              the program
//     update                             the updater
//     NOVI_FAJLOVI/                      copied over the program folder
//     SERVIS_PRE/, SERVIS_POSLE/         run before and after the tables are changed (services.h)
//     TABELE.DBF, POLJA.DBF, INDEKSI.DBF what the tables must look like (dictionary.h)
#pragma once
#include "platform/zip/archive.h"

namespace updater
{

constexpr qint64 largestPackage = 1 << 30;

/// Both in hexadecimal digits.
struct Keys {
    QString secretKey, publicKey;
};
Keys newKeys();

/// `archive` has no comment yet.
QByteArray signPackage(QByteArray archive, const QString& secretKey);
/// An ErrorForUser says why it is refused.
zip::Entries openPackage(const QByteArray& package, const QString& publicKey);

} // namespace updater
