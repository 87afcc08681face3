// Examining and mending tables: all by the repair program, all by this one, or a single one.
#include "libs/dialogs/notices.h"
#include "libs/session/settings.h"
#include "platform/os/files.h"
#include "platform/tables/disk/paths.h"
#include "service.h"
#include "system/repare_data.h"
#include <QFileInfo>

static void tellCounts(const RepairResult& result)
{
    if (result.hasRun())
        say(QString("Provereno  : %1\nOsteceno   : %2\nPopravljeno: %3")
                .arg(result.examined)
                .arg(result.corrupted)
                .arg(result.repaired));
    showNotices("OPORAVAK BAZE", result.remarks);
}

static RepairResult repairWithBackupsPutAside(const std::function<RepairResult()>& repair)
{
    const Waiting waiting("OPORAVAK BAZE");
    Skloni_Backupfajlove(values().data);
    RepairResult result = repair();
    if (!Skloni_Backupfajlove(values().data))
        result.remarks += "Kopije ostecenih tabela (-backup) nisu premestene u arhivu, i ostale su uz podatke.";
    return result;
}

static void tellTableOfRepair(const QString& table)
{
    cekaj("OPORAVAK BAZE   " + table);
}

static bool hasSucceeded(const RepairResult& result)
{
    tellCounts(result);
    if (result.outcome != RepairResult::success)
        refuse(result.hasRun() ? "Nije uspeo automatski oporavak baze !!!"
                               : "Desila se nepoznata greska pri oporavku baze !!!",
               "Informacija");
    return result.outcome == RepairResult::success;
}

static bool repare_data(const Argument&)
{
    if (!mayMaintain())
        return false;
    if (repareProgram().isEmpty()) {
        const QString telephone = setting("PODRSKA_TELEFON");
        say("Trenutno niste u mogucnosti da rekonstruisete podatke." +
            (telephone.isEmpty() ? "" : "\nPozovite " + telephone));
        return false;
    }
    if (!ask("AUTOMATSKA REPARACIJA PODATAKA ?\n\n NAPOMENA : \n"
             " SVI OSTALI KORISNICI MORAJU BITI VAN PROGRAMA DA BI REPERACIJA USPELA."))
        return false;
    ObrisiCDX_zero(values().data);
    const QString program = QFileInfo(values().data.path).absolutePath();
    if (!hasSucceeded(repairWithBackupsPutAside([&] { return runRepare(program, tellTableOfRepair); })))
        return false;
    if (ask("HOCETE LI DA ODRADITE INDEKSIRANJE PODATAKA ?\n(preporucuje se posle automatskog oporavka podataka)"))
        openForm("indeksiranje");
    return true;
}

static bool repairHere(const QString& path)
{
    const auto tell = [](const TableStep& step) { tellTableOfRepair(step.text()); };
    return hasSucceeded(repairWithBackupsPutAside([&] { return resultOf(repairTables(files::find(path), {}, tell)); }));
}

static bool fiksiraj(const Argument&)
{
    return mayMaintain() && servisna_lozinka() && repairHere(values().data.path);
}

static bool cmrepair(const Argument& argument)
{
    if (!mayMaintain())
        return false;
    const QString& given = argument.as<QString>();
    const QString table = given.isEmpty() ? fileToOpen("Reparacija tabele", "dbf", values().data.path) : given;
    return !table.isEmpty() && ask("Struktura tabele " + table + " je ostecena.\nStart reparacije?") &&
           repairHere(tables::withTableEnding(table));
}

PROCEDURE("repare_data", repare_data);
PROCEDURE("fiksiraj", fiksiraj);
PROCEDURE("cmrepair", cmrepair);
