// Two bytes of zevil.use are locked: one shared by the workstations, one by the only updater.
#include "program_use.h"
#include "platform/tables/disk/os_file.h"
#include <QDeadlineTimer>
#include <QDir>
#include <QThread>

using tables::OsFile;

static constexpr qint64 byteOfWorkstations = 0, byteOfUpdater = 1;
static OsFile* ofThisWorkstation = nullptr;

static QString useFileIn(const QString& programFolder)
{
    return QDir(programFolder).filePath("zevil.use");
}

ProgramUse::ProgramUse(const QString& programFolder)
{
    const QString path = useFileIn(programFolder);
    try {
        file_ = std::make_unique<OsFile>(path, QFile::exists(path) ? OsFile::toWrite : OsFile::toCreate);
    } catch (const TableError&) { // a folder that is only read
    }
}

ProgramUse::~ProgramUse()
{
    if (ofThisWorkstation == file_.get())
        ofThisWorkstation = nullptr;
}

bool ProgramUse::work()
{
    if (file_ && !file_->lock(byteOfWorkstations, OsFile::shared))
        return false;
    ofThisWorkstation = file_.get();
    return true;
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

OthersOut::OthersOut(const QString& programFolder)
{
    if (!QFile::exists(useFileIn(programFolder))) // no program was ever started there
        return;
    file_ = std::make_unique<OsFile>(useFileIn(programFolder), OsFile::toWrite);
    if (!file_->canWrite())
        return;
    if (ofThisWorkstation && ofThisWorkstation->identity() == file_->identity()) {
        areOut_ = ofThisWorkstation->changeLock(byteOfWorkstations, OsFile::exclusive);
        ownPlace_ = areOut_ ? ofThisWorkstation : nullptr;
    } else {
        areOut_ = file_->lock(byteOfWorkstations, OsFile::exclusive);
    }
}

OthersOut::~OthersOut()
{
    try {
        if (ownPlace_)
            ownPlace_->changeLock(byteOfWorkstations, OsFile::shared);
    } catch (const TableError&) { // the others then stay out until this workstation ends
    }
}
