// Both halves of the replacement.
#include "zameni.h"
#include "folders.h"
#include "installation/program_use.h"
#include "platform/os/files.h"
#include "platform/os/programs.h"
#include "version.h"
#include <QFileInfo>

namespace updater
{

bool proveri_update_exe(const Job& job)
{
    job.pisilog("PROVERA UPDATE.EXE...");
    bool isNewer = false;
    if (files::isFile(job.update_dir() + updaterFile)) {
        const Version packed = Version::ofUpdater(job.update_dir() + updaterFile);
        const Version present = Version::ofUpdater(job.start_dir + updaterFile);
        job.pisilog("Nova verzija : " + packed.text());
        job.pisilog("Stara verzija : " + present.text());
        isNewer = present.isKnown() && packed.isNewerThan(present);
    }
    job.pisilog(isNewer ? "ZAMENA UPDATE.EXE..." : "Ne postoji nova verzija, koristim staru.");
    return isNewer;
}

void zameni_update_exe(const Job& job, const QStringList& resumed)
{
    const QString replacer = job.start_dir + replacerFile;
    const QString packed = job.update_dir() + updaterFile, present = job.start_dir + updaterFile;
    job.pisilog("IZDVAJANJE \"ZAMENI.EXE\"");
    job.pisilog(QString("KOMANDA : %1 \"%2\" \"%3\" %4").arg(replacer, packed, present, resumed.join(' ')));
    if (!copyAsItIs(present, replacer) ||
        !startProgram(replacer, QStringList{packed, present} + resumed, job.start_dir))
        throw ErrorForUser("Program ne moze da se pokrene: " + replacer);
}

/// When the old one cannot be replaced it goes on itself, and the next package tries again.
void zameni(const QStringList& arguments)
{
    const QString packed = arguments.value(0), present = arguments.value(1), folder = QFileInfo(present).path();
    if (ProgramUse use(folder); use.beTheUpdater(30'000))
        copyAsItIs(packed, present);
    startProgram(present, arguments.mid(2), folder);
}

} // namespace updater
