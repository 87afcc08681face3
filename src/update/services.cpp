// Finding and running service files.
#include "services.h"
#include "platform/os/files.h"
#include <QDir>
#include <QProcess>
#ifdef Q_OS_LINUX
#include <csignal>
#include <sys/prctl.h>
#endif

namespace updater
{
namespace
{

/// What it prints goes into the log.
bool runsWell(const Job& job, const QString& program, const QStringList& arguments, const QDir& folder)
{
    QProcess process;
    process.setWorkingDirectory(folder.path());
    process.setProcessChannelMode(QProcess::MergedChannels);
    process.setStandardInputFile(QProcess::nullDevice());
#ifdef Q_OS_LINUX // one that outlived a killed updater would write into the data while they are put back
    process.setChildProcessModifier([] { prctl(PR_SET_PDEATHSIG, SIGKILL); });
#endif
    process.start(program, arguments);
    const bool hasRun = process.waitForFinished(-1);
    const QString printed = hasRun ? QString::fromUtf8(process.readAll()) : process.errorString();
    for (const QString& line : printed.split('\n', Qt::SkipEmptyParts))
        job.pisilog("\t\t\t" + line.trimmed());
    return hasRun && process.exitStatus() == QProcess::NormalExit && process.exitCode() == 0;
}

void runBatch(const Job& job, const QString& file, const QDir& folder)
{
#ifdef Q_OS_WIN
    runsWell(job, "cmd.exe", {"/c", QDir::toNativeSeparators(file)}, folder);
#else
    runsWell(job, "/bin/sh", {file}, folder);
#endif
}

} // namespace

bool runServices(const Job& job, const QString& name)
{
    const QDir folder(files::find(job.update_dir() + name));
    QStringList services = folder.entryList({"*.srv", "*.bat"}, QDir::Files);
    std::ranges::sort(services, {}, [](const QString& file) { return file.toUpper(); });
    for (const QString& service : services) {
        job.pisilog("\t\t" + service);
        job.display.showStatus(service);
        if (service.endsWith(".bat", Qt::CaseInsensitive))
            runBatch(job, folder.filePath(service), folder);
        else if (!runsWell(job, folder.filePath(service), {}, folder))
            return false;
    }
    return true;
}

} // namespace updater
