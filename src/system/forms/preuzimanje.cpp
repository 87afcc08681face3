// Filling a data folder from an older one: with everything, or with some firms. The program ends afterwards.
#include "libs/dialogs/input.h"
#include "service.h"
#include "system/prenos.h"

static bool preuzmi(bool onlySomeFirms)
{
    if (!mayMaintain() || !servisna_lozinka())
        return false;
    const QString old = folderToUse("IZABERITE FOLDER SA STARIM PODACIMA", QDir::currentPath());
    const Folder data{old.isEmpty() ? old : folderToUse("IZABERITE FOLDER SA NOVIM PODACIMA", QDir::currentPath())};
    if (data.path.isEmpty() ||
        !must(!(liesIn(old, data.path) && liesIn(data.path, old)), "Dva puta ste izabrali isti folder."))
        return false;
    QString codes;
    if (onlySomeFirms &&
        !(InputPar("SPISAK ZA PRENOS", codes, 30) && must(!codes.isEmpty(), "Niste izabrali podatke za prenos")))
        return false;
    const auto work = [&](const Telling& tell) {
        onlySomeFirms ? takeOverFirms(old, codes, data, tell) : takeOverAll(old, data, tell);
    };
    if (!ask(old + " -->>> " + data.path, "PREUZIMANJE PODATAKA") || !carryOutWaiting(work))
        return false;
    say(QString("ZAVRSENO PREUZIMANJE PODATAKA") + (onlySomeFirms ? "\nOVAVEZNO IZVRSITE INDEKSIRANJE PODATAKA" : ""));
    qApp->quit();
    return true;
}

PROCEDURE("preuzimanje", [](const Argument&) { return preuzmi(false); });
PROCEDURE("preuzmi_ok", [](const Argument&) { return preuzmi(true); });
