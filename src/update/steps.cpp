// The seven steps, and what follows them.
#include "steps.h"
#include "folders.h"
#include "installation/program_use.h"
#include "platform/os/files.h"
#include "platform/tables/disk/paths.h"
#include "platform/tables/table.h"
#include "services.h"
#include "structures.h"
#include "way_back.h"
#include "zameni.h"
#include <QFileInfo>

namespace updater
{
namespace
{

bool proveri_tabele(const Job& job)
{
    if (!files::isFolder(job.data())) {
        job.pisilog("\t\tNe postoji direktorijum sa podacima : " + job.data());
        return false;
    }
    for (const QString& file : filesBelow(job.data()))
        try {
            if (file.endsWith(".DBF", Qt::CaseInsensitive) && !tables::isLeftOver(file))
                AnyTable().open(job.data() + '/' + file, AnyTable::exclusive);
        } catch (const ErrorForUser& error) {
            const QString which = "Nije dostupna tabela : " + QFileInfo(file).fileName();
            const QString why = "(Greska:" + error.message() + ')';
            job.pisilog("\t\t" + which + " - " + why);
            job.display.stop(which + '\n' + why, "Greska");
            return false;
        }
    return true;
}

/// Again for as long as it throws and the user wants it.
bool insist(const Job& job, const std::function<bool()>& work)
{
    for (;;)
        try {
            return work();
        } catch (const ErrorForUser& error) {
            job.logError(error);
            if (!job.display.retry("Broj :" + QString::number(numberOf(error)) + "\nPoruka :" + error.message()))
                return false;
        }
}

bool clearTheWay(const Job& job, ProgramUse& use)
{
    if (files::isFile(job.start_dir + unfinishedUpdate)) // a second try would archive what the first has left
        return false;
    const bool isAside = insist(job, [&] {
        while (!use.keepWorkstationsOut())
            if (!job.display.retry("NEKO OD KORISNIKA JE I DALJE U PROGRAMU !!!\n\n"
                                   "Za nastavak ažuriranja potrebno je da svi korisnici izadu iz programa !\n"
                                   "Kliknite na \"Retry\" da probate ponovo ili na \"Cancel\" za prekid"))
                return false;
        moveProgramAside(job);
        return true;
    });
    if (!isAside)
        return false;
    job.pisilog("PROVERA DOSTUPNOSTI TABELA ...");
    return proveri_tabele(job);
}

bool copyNewFiles(const Job& job)
{
    const QString novi = job.update_dir() + "NOVI_FAJLOVI";
    return !files::isFolder(novi) || arhiviraj(job, novi, job.start_dir.chopped(1));
}

bool putNewProgram(const Job& job)
{
    const QString packed = job.update_dir() + job.exe_fajl;
    if (!files::isFile(packed))
        return false;
    if (files::isFile(job.program())) // one of the new files
        copyAsItIs(job.program(), job.program() + ".bak");
    while (!copyAsItIs(packed, job.program()))
        if (!job.display.retry("Neuspelo ažuriranje izvršne datoteke"))
            return false;
    return insist(job, [&] {
        closeWayBack(job);
        return true;
    });
}

struct Step {
    QString heading;
    Display::Step row;
    std::function<bool()> work;
    QString failure;
};

bool take(const Job& job, const Step& step)
{
    job.display.showStep(step.row, Display::working);
    bool isDone = false;
    try {
        isDone = step.work();
    } catch (const ErrorForUser& error) {
        job.logError(error);
    } catch (const std::exception& error) {
        job.logError(ErrorForUser(error.what()));
    }
    if (!job.display.showEnd(step.row, isDone))
        job.display.stop(step.failure + "Prekidam ažuriranje.");
    return isDone;
}

/// A disk that has become full has no room for the old files beside the unpacked package.
Outcome takeBack(const Job& job)
{
    obrisi_dir(job, job.update_dir());
    return goBack(job) ? Outcome::takenBack : Outcome::stuck;
}

Outcome finish(const Job& job, Outcome outcome)
{
    job.display.showStatus(statusOf(outcome));
    files::remove(job.start_dir + replacerFile);
    obrisi_dir(job, job.update_dir());
    obrisi_bakupfajlove(job, job.data(), "BAK;TBK");
    job.logTitle("****  KRAJ - AZURIRANJA APLIKACIJE   ****");
    return outcome;
}

} // namespace

QString statusOf(Outcome outcome)
{
    if (outcome == Outcome::installed)
        return "Ažuriranje uspešno završeno.";
    if (outcome == Outcome::takenBack)
        return "Greška pri ažuriranju. Vraćena je stara verzija!";
    return "Stara verzija NIJE vracena! Razlog je u update_log.txt; otklonite ga i ponovo pokrenite update.";
}

Outcome update_app(const Job& job)
{
    ProgramUse use(job.start_dir);
    const QString ofServices = "Greška pri izvršavanju servisnih programa!\n";
    const Step steps[] = {
        {"SKLANJANJE EXE FAJLA...", Display::exe, [&] { return clearTheWay(job, use); }},
        {"ARHIVIRANJE PODATAKA...", Display::arhiv, [&] { return archiveWhatChanges(job); },
         "Nesupelo arhiviranje podataka !\n"},
        {"KOPIRANJE NOVIH FAJLOVA...", Display::novi, [&] { return copyNewFiles(job); },
         "Neuspelo kopiranje novih datoteka !\n"},
        {"SERVIS PRE AZURIRANJA...", Display::servispre, [&] { return runServices(job, "SERVIS_PRE"); }, ofServices},
        {"AZURIRANJE BAZE PODATATKA...", Display::azur, [&] { return azuriraj_bazu(job); },
         "Nesupelo ažuriranje baze podataka!\n"},
        {"SERVIS POSLE AZURIRANJA...", Display::servisposle, [&] { return runServices(job, "SERVIS_POSLE"); },
         ofServices},
        {"ZAMENA EXE FAJLA...", Display::servisposle, [&] { return putNewProgram(job); },
         "Nesupelo ažuriranje izvršne datoteke!\n"}};

    job.logTitle("****    AZURIRANJE APLIKACIJE   ****");
    bool isWell = true;
    for (const Step& step : steps) {
        job.pisilog(step.heading);
        isWell = isWell && take(job, step);
    }
    return finish(job, isWell ? Outcome::installed : takeBack(job));
}

Outcome takeBackUnfinished(const Job& job)
{
    return finish(job, takeBack(job));
}

} // namespace updater
