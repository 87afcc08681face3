// The arguments with which the updater is started.
#include "updater.h"
#include <QFileInfo>

QStringList updaterArguments(const QString& programFile, const QString& choices)
{
    const QFileInfo program(programFile);
    const QString wanted = choices.trimmed().isEmpty() ? "0 1 1" : choices;
    return QStringList{program.fileName().toLower(), program.completeBaseName().toLower(), "0"} +
           wanted.split(' ', Qt::SkipEmptyParts);
}
