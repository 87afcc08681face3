// Archives of the program folder: on a disk, or handed to a tool that writes discs.
#include "libs/session/set_program.h"
#include "platform/os/files.h"
#include "service.h"
#include "system/arhiva.h"
#include <QTemporaryDir>

static QString archiveInto(const QString& location)
{
    return archiveProgramFolder(values().data, location, [shown = -1](qint64 done, qint64 all) mutable {
        if (const int percent = int(100 * done / std::max<qint64>(all, 1)); std::exchange(shown, percent) != percent)
            cekaj(QString("Arhiviranje  %1 %").arg(percent));
    });
}

static bool archiveAndTell(const std::function<void()>& archive)
{
    if (!carryOutWaiting([&](const Telling&) { archive(); })) {
        refuse("ARHIVIRANJE NIJE USPELO!");
        return false;
    }
    say("ARHIVIRANJE ZAVRSENO!");
    return true;
}

static bool arhivahd(const Argument&)
{
    if (!mayMaintain(akcijaPregled))
        return false;
    const QString location = folderToUse("Arhiviranje - Izaberi lokaciju arhive", QDir::rootPath());
    return !location.isEmpty() &&
           mayReplace(files::find(QDir(location).absoluteFilePath("ARHIVA")),
                      "Ako zelite da ostane, izaberite drugi folder.") &&
           archiveAndTell([&] { archiveInto(location); });
}

/// The tool takes minutes, in which others would change the tables: it is given a copy of one moment.
static void writeDisc()
{
    const SetProgram tool("CD_ALAT");
    if (!tool.isSet())
        throw ErrorForUser("Program za rezanje nije zadat u podesavanjima (CD_ALAT).");
    const QTemporaryDir copy(files::temporaryFolder() + "/arhiva-XXXXXX");
    if (!copy.isValid())
        throw ErrorForUser(copy.errorString());
    const QString archive = archiveInto(copy.path());
    cekaj("Rezanje CD-a");
    if (!tool.run({QDir::toNativeSeparators(archive)}))
        throw ErrorForUser("Rezanje CD-a nije uspelo.");
}

PROCEDURE("arhivahd", arhivahd);
PROCEDURE("arhivacd", [](const Argument&) { return mayMaintain(akcijaPregled) && archiveAndTell(writeDisc); });
