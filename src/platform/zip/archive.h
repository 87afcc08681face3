// ZIP archives, also from anybody.
//
//     files::save(path, zip::pack({{"nalog 5.xml", bytes}}));
//
//     const zip::Entries entries = zip::readFile(path, 200 << 20);
//     for (const zip::Entry& entry : entries)
//         look(entry.name, entry.bytes);
//     zip::unpack(entries, folder);
//
// An archive is read whole, into memory, so whatever is wrong with it is known before anything is written.
// Failures are an ErrorForUser.
#pragma once
#include "platform/text/error_for_user.h"
#include <QList>
#include <QString>

namespace zip
{

struct Entry {
    QString name; ///< below the archive, with "/" between folders; that of a folder ends with it
    QByteArray bytes;
    bool isExecutable = false;

    bool isFolder() const { return name.endsWith(u'/'); }
    bool operator==(const Entry&) const = default;
};
using Entries = QList<Entry>;

/// The archive of at least one entry. Names that `read` would refuse are refused here too.
QByteArray pack(const Entries&);

/// In the order of the archive. Refuses one that is cut or damaged, that holds more than `mostBytes` whatever it says
/// of itself, over 5000 entries, a link, a name twice, or a name that on some system is no plain file below a folder.
Entries read(const QByteArray& archive, qint64 mostBytes);
Entries readFile(const QString& path, qint64 mostBytes);

/// Makes the folder if need be, and replaces files of the same names. Writes nothing when a name is refused or a link
/// in the folder is in the way. When the disk fails, the files saved until then stay, each of them whole.
void unpack(const Entries&, const QString& folder);

} // namespace zip
