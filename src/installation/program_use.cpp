// Two bytes of zevil.use are locked: one shared by the workstations, one by the only updater.
#include "program_use.h"
#include "platform/tables/disk/os_file.h"
#include <QDeadlineTimer>
#include <QDir>
#include <QThread>

using tables::OsFile;

static constexpr qint64 byteOfWorkstations = 0, byteOfUpdater = 1;

ProgramUse::ProgramUse(const QString& programFolder)
{
    const QString path = QDir(programFolder).filePath("zevil.use");
    try {
        file_ = std::make_unique<OsFile>(path, QFile::exists(path) ? OsFile::toWrite : OsFile::toCreate);
    } catch (const TableError&) { // a folder that is only read
    }
}

ProgramUse::~ProgramUse() = default;

bool ProgramUse::work()
{
    return !file_ || file_->lock(byteOfWorkstations, OsFile::shared);
}

bool ProgramUse::keepWorkstationsOut()
{
    return !file_ || file_->lock(byteOfWorkstations, OsFile::exclusive);
}

bool ProgramUse::beTheUpdater(int milliseconds)
{
    for (const QDeadlineTimer end(milliseconds); file_ && !file_->lock(byteOfUpdater, OsFile::exclusive);
         QThread::msleep(20))
        if (end.hasExpired())
            return false;
    return true;
}
