// The files come from memory, so no other workstation's can take their place on the way.
#include "snimanje.h"
#include "libs/controls/boxes.h"
#include "libs/dialogs/attempt.h"
#include "libs/session/set_program.h"
#include "libs/session/values.h"
#include "platform/os/files.h"
#include "platform/os/part_of_path.h"
#include <QDir>
#include <QFileInfo>

QString folderForFiles(const QString& title)
{
    const QString folder = folderToUse(title, QDir::rootPath());
    return must(!folder.isEmpty(), "Izaberite lokaciju za izvoz podataka")
               ? QDir(folder).filePath(partOfPath(values().zok))
               : QString();
}

void saveInto(const QString& folder, const std::vector<Datoteka>& made)
{
    const Waiting waiting;
    files::makeFolder(folder); // when that fails so does the saving, which says why
    for (const Datoteka& file : made)
        files::save(QDir(folder).filePath(file.name), file.bytes);
}

void discardOlderFiles(const QString& folder, const QString& pattern, const std::vector<Datoteka>& made)
{
    for (const QFileInfo& older : QDir(files::find(folder)).entryInfoList({pattern}, QDir::Files)) {
        const auto isIt = [&](const Datoteka& file) {
            return !file.name.compare(older.fileName(), Qt::CaseInsensitive);
        };
        if (std::ranges::none_of(made, isIt) && !QFile::moveToTrash(older.filePath()))
            warn("Starija datoteka nije uklonjena, ne predajte je sa novim:\n" + older.filePath());
    }
}

static void burnOnCD(const std::vector<Datoteka>& made)
{
    const QDir folder(imeindeksa());
    saveInto(folder.path(), made);
    const QString whereTheyAre = "\nDatoteke su u folderu " + QDir::toNativeSeparators(folder.path());
    const SetProgram tool("CD_ALAT");
    if (!tool.isSet())
        return inform("Nije moguce rezanje CD-a na ovom operativnom sistemu.\n"
                      "Program za rezanje nije zadat u podesavanjima (CD_ALAT)." +
                      whereTheyAre);
    QStringList paths;
    for (const Datoteka& file : made)
        paths << folder.filePath(file.name);
    inform("Ubacite prazni CD u racunar i pritisnite ENTER");
    const auto burn = [&] {
        const Waiting waiting("Rezanje CD-a");
        return tool.run(paths);
    };
    if (!burn())
        return refuse("Rezanje CD-a nije uspelo." + whereTheyAre, "Greska");
    QDir(folder).removeRecursively();
    say("ARHIVIRANJE ZAVRSENO!");
}

void Snimanje::optionsIn(Boxes& form)
{
    form.options("Snimanje podataka", zsnimaj_,
                 {{neSnimaj, "Ne snimaj"}, {naCD, "Narezi na CD"}, {uFolder, "Izaberi lokaciju za snimanje"}});
}

void Snimanje::save(const std::vector<Datoteka>& made, const QString& pickerTitle, const QString& replaced) const
{
    if (!isWanted() || !must(!made.empty(), "Nema podataka za snimanje."))
        return;
    attempt([&] {
        if (zsnimaj_.toInt() == naCD)
            return burnOnCD(made);
        const QString folder = folderForFiles(pickerTitle);
        if (folder.isEmpty())
            return;
        saveInto(folder, made);
        if (!replaced.isEmpty())
            discardOlderFiles(folder, replaced, made);
        say("Snimanje zavrseno!\n" + QDir::toNativeSeparators(folder));
    });
}
