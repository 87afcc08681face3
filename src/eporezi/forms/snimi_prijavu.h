// How any return leaves the program as a file for the portal.
#pragma once
#include "eporezi/ppppd_xml.h"
#include "libs/dialogs/door.h"
#include "libs/look/busy.h"

/// Asks where, and tells how it went. True when it is saved. The document is made only then, and saved only when the
/// schema accepts it.
inline bool snimiPrijavu(const QString& proposedName, const QString& schema,
                         const std::function<QByteArray()>& document)
{
    const QString path = fileToSave("Snimanje prijave", "xml", proposedName);
    if (path.isEmpty())
        return false;
    try {
        const Busy busy;
        saveReturn(path, document(), schema);
    } catch (const InvalidReturn& invalid) {
        refuse(invalid.message());
        return false;
    } catch (const ErrorForUser& error) {
        refuse("Greska pri izvozu XML fajla\n\n" + error.message());
        return false;
    }
    say("Zavrseno snimanje");
    return true;
}
