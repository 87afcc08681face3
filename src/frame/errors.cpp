// Words an unexpected error for the box and for the log.
#include "errors.h"
#include "platform/os/programs.h"
#include "platform/text/dates.h"
#include "platform/text/words.h"
#include <QCoreApplication>
#include <QFileInfo>

QString messageOf(const UnexpectedError& error)
{
    const QStringList lines{"Greska u programu: " + error.method + ".", QString("Linija:%1.").arg(error.line, 5),
                            QString("Greska:%1-%2").arg(error.number).arg(error.text),
                            (error.form.isEmpty() ? QString() : "Forma: " + error.form) + "-" + error.text,
                            properCase(error.place)};
    return lines.join('\n');
}

QString logLineOf(const UnexpectedError& error, const QString& user, const QDateTime& moment)
{
    const QStringList fields{dateTimeText(moment),
                             computerName(),
                             user,
                             QString::number(error.number),
                             QString(error.text).replace('\n', ' '),
                             error.form + "." + error.method,
                             QString("%1").arg(error.line, 5),
                             properCase(error.place)};
    return fields.join(" | ");
}

QString errorLog()
{
    const QFileInfo program(QCoreApplication::applicationFilePath());
    return program.path() + "/" + program.completeBaseName() + ".log";
}
