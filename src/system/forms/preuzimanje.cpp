// Filling a data folder from an older one: with everything, or with some firms. The program ends afterwards.
#include "installation/installation.h"
#include "libs/dialogs/input.h"
#include "platform/os/files.h"
#include "schema/maticni.h"
#include "service.h"
#include "system/prenos.h"
#include "virmani/ranija_placanja.h"
#include "virmani/stanje_pre_pamcenja.h"
#include <QApplication>
#include <QDir>

/// Whoever chooses a program's folder means the data in it.
static QString chooseData(const QString& title)
{
    const QString chosen = folderToUse(title, QDir::currentPath());
    if (chosen.isEmpty() || files::isFile(chosen + "/F130.DBF"))
        return chosen;
    const QString data = files::find(chosen + "/DATA");
    return files::isFolder(data) ? data : chosen;
}

/// The user types the codes of firms of the old folder. Each must be free in the new one.
static bool chooseByCode(const QString& old, const Folder& data, QStringList& firms)
{
    QString codes;
    const auto find = [&] {
        firms = firmsNamed(codes, old);
        Open<F130> own(data);
        for (const QString& ok : firms)
            if (own.find(ok))
                throw ErrorForUser("Oznaka vec postoji: " + ok + "\n\nU folderu sa novim podacima ima je druga firma.");
    };
    return InputPar("SPISAK ZA PRENOS", codes, 30) && must(!codes.isEmpty(), "Niste izabrali podatke za prenos") &&
           carryOut(find) && must(!firms.isEmpty(), "U folderu sa starim podacima nema tih firmi.") &&
           agreesToRowsLeftOf(firms, tableFilesIn(data.path));
}

static bool preuzmi(bool onlySomeFirms)
{
    if (!mayMaintain() || !servisna_lozinka())
        return false;
    const QString old = chooseData("IZABERITE FOLDER SA STARIM PODACIMA");
    const Folder data{old.isEmpty() ? old : chooseData("IZABERITE FOLDER SA NOVIM PODACIMA")};
    if (data.path.isEmpty() ||
        !must(!(liesIn(old, data.path) && liesIn(data.path, old)), "Dva puta ste izabrali isti folder."))
        return false;
    QStringList firms;
    if (onlySomeFirms && !chooseByCode(old, data, firms))
        return false;
    QStringList left;
    const auto work = [&](const Telling& tell) {
        const QDateTime now = QDateTime::currentDateTime();
        if (onlySomeFirms)
            left = takeOverFirms(old, firms, data, tell);
        else
            takeOverAll(old, data, materialOfProgram(), tell);
        prevediPlacanja(data);
        zapamtiStanje(data, now);
    };
    if (!ask(old + " -->>> " + data.path, "PREUZIMANJE PODATAKA") || !carryOutWaiting(work))
        return false;
    say(onlySomeFirms ? endOfImport(left) : "ZAVRSENO PREUZIMANJE PODATAKA");
    qApp->quit();
    return true;
}

PROCEDURE("preuzimanje", [](const Argument&) { return preuzmi(false); });
PROCEDURE("preuzmi_ok", [](const Argument&) { return preuzmi(true); });
