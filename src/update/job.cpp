// The log: Windows-1250, each entry ended by a carriage return alone.
#include "job.h"
#include "platform/os/access.h"
#include "platform/tables/error.h"
#include "platform/text/codepage.h"
#include <QFile>

namespace updater
{

void Job::pisilog(const QString& text, LogMode mode) const
{
    QFile log(start_dir + "update_log.txt");
    if (!log.open(mode == anew ? QFile::WriteOnly : QFile::Append))
        return;
    if (log.size() == 0)
        files::takeAccessOfFolder(log.fileName());
    log.write(toWindows1250(text) + '\r');
}

void Job::logTitle(const QString& title) const
{
    logStars();
    pisilog(title);
    logStars();
}

void Job::logError(const ErrorForUser& error) const
{
    pisilog("\t\tGreska : " + QString::number(numberOf(error)) + ' ' + error.message());
}

int numberOf(const ErrorForUser& error)
{
    const auto* ofTable = dynamic_cast<const TableError*>(&error);
    return ofTable ? ofTable->code : 0;
}

} // namespace updater
