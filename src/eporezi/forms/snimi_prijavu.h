// How any return leaves the program as a file for the portal.
#pragma once
#include "eporezi/ppppd_xml.h"
#include "libs/dialogs/door.h"
#include "libs/look/busy.h"

/// Asks where, and tells how it went. The document is made only then, and saved only when the schema accepts it.
inline void snimiPrijavu(const QString& proposedName, const QString& schema,
                         const std::function<QByteArray()>& document)
{
    const QString path = fileToSave("Snimanje prijave", "xml", proposedName);
    if (path.isEmpty())
        return;
    try {
        const Busy busy;
        saveReturn(path, document(), schema);
    } catch (const InvalidReturn& invalid) {
        return refuse(invalid.message());
    } catch (const ErrorForUser& error) {
        return refuse("Greska pri izvozu XML fajla\n\n" + error.message());
    }
    say("Zavrseno snimanje");
}
