// Archives of the program folder: on a disk, or handed to a tool that writes discs.
#include "platform/os/files.h"
#include "platform/os/programs.h"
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
    const QString location = folderToUse("Arhiviranje - Izaberi lokaciju arhive", QDir::rootPath());
    return !location.isEmpty() && archiveAndTell([&] { archiveInto(location); });
}

/// The tool takes minutes, in which others would change the tables: it is given a copy of one moment.
static void writeDisc()
{
    const QString tool =
        "external/CreateCD/CreateCD" + QString(FileSize("external/CreateCD/CreateCD") < 0 ? ".exe" : "");
    if (FileSize(tool) < 0)
        throw ErrorForUser("Nema programa za snimanje diska:\n" + QDir::current().filePath(tool));
    const QTemporaryDir copy(files::temporaryFolder() + "/arhiva-XXXXXX");
    if (!copy.isValid())
        throw ErrorForUser(copy.errorString());
    const QString archive = archiveInto(copy.path());
    cekaj("Snimanje diska");
    if (const int code = runProgram(tool, {"-R", QDir::toNativeSeparators(archive)}); code != 0)
        throw ErrorForUser(QString("Program za snimanje diska javlja gresku %1.").arg(code));
}

PROCEDURE("arhivahd", arhivahd);
PROCEDURE("arhivacd", [](const Argument&) { return archiveAndTell(writeDisc); });
