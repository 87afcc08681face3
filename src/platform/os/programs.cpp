// Starts other programs, and opens files and addresses.
#include "programs.h"
#include "files.h"
#include <QDesktopServices>
#include <QFileInfo>
#include <QProcess>
#include <QSysInfo>
#include <QUrl>
#ifdef Q_OS_UNIX
#include <pwd.h>
#include <unistd.h>
#endif

// Every program of the system holds this text, so that its version can be read from its file.
#define VERSION_MARK "zevil program version "
extern const char versionText[];
const char versionText[] = VERSION_MARK PROGRAM_VERSION;

/// Programs are named as on any system; one that lies in the program folder goes before the computer's own.
static QString programFile(const QString& program)
{
    const QFileInfo file(files::find(program));
    return file.isFile() ? file.absoluteFilePath() : program;
}

QString computerName()
{
    return QSysInfo::machineHostName().section(u'.', 0, 0);
}

QString loginName()
{
#ifdef Q_OS_UNIX
    const passwd* const user = getpwuid(getuid());
    return user ? QString::fromLocal8Bit(user->pw_name) : QString::number(getuid());
#else
    return qEnvironmentVariable("USERNAME");
#endif
}

QString programVersion()
{
    return QString::fromLatin1(versionText + strlen(VERSION_MARK));
}

QString programVersion(const QString& program)
{
    return versionBehind(VERSION_MARK, program);
}

QString versionBehind(const QByteArray& mark, const QString& program)
{
    QFile file(files::find(program));
    if (!file.open(QFile::ReadOnly))
        return {};
    const QByteArray bytes = file.readAll();
    for (qsizetype at = bytes.indexOf(mark); at >= 0; at = bytes.indexOf(mark, at)) {
        const char* const begin = bytes.constData() + (at += mark.size());
        const auto length = strspn(begin, "0123456789.");
        if (length > 0) // the mark also stands alone in the program, because it is looked for here
            return QString::fromLatin1(begin, static_cast<int>(length));
    }
    return {};
}

bool startProgram(const QString& program, const QStringList& arguments, const QString& folder)
{
    return QProcess::startDetached(programFile(program), arguments, files::find(folder));
}

int runProgram(const QString& program, const QStringList& arguments, const QString& folder)
{
    QProcess process;
    process.setWorkingDirectory(files::find(folder));
    process.setProcessChannelMode(QProcess::ForwardedChannels);
    process.start(programFile(program), arguments);
    const bool ended = process.waitForFinished(-1) && process.exitStatus() == QProcess::NormalExit;
    return ended ? process.exitCode() : -1;
}

std::function<bool(const QUrl&)> openOnDesktop = [](const QUrl& url) { return QDesktopServices::openUrl(url); };

bool hlink(const QString& target)
{
    const QFileInfo file(files::find(target));
    return openOnDesktop(file.exists() ? QUrl::fromLocalFile(file.absoluteFilePath()) : QUrl::fromUserInput(target));
}

void mail(const QString& to, const QString& subject, const QString& body)
{
    const auto coded = [](const QString& text) { return QString::fromLatin1(QUrl::toPercentEncoding(text)); };
    openOnDesktop(QUrl("mailto:" + to + "?Subject=" + coded(' ' + subject) + "&Body=" + coded(body)));
}
