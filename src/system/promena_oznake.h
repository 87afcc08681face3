// Giving firms other codes, in all tables at once.
#pragma once
#include "held_tables.h"
#include <QMap>

using NewCodes = QMap<QString, QString>; ///< by the old ones

/// All firms in the order of their codes, numbered from this one on. An ErrorForUser when they would pass 99.
NewCodes renumbered(const Folder& data, int first);

/// A new code may be the old one of another of these firms. Rights, mail accounts and form codes follow their firm.
/// Gives the number of tables in the data folder itself that have a field OK.
int changeFirmCodes(const Folder& data, const NewCodes&, const Telling& = tellNobody);
