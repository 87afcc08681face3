// Reading and comparing versions.
#include "version.h"
#include "platform/os/programs.h"
#include <QFileInfo>

// The updater has the version of its package, so each one that is installed replaces it. This text is how it is read
// from its file.
#define UPDATER_MARK "zevil updater version "
extern const char updaterVersionText[];
const char updaterVersionText[] = UPDATER_MARK PROGRAM_VERSION;

namespace updater
{

Version::Version(const QString& text)
{
    if (!text.isEmpty())
        parts_ = QStringList{text.section('.', 0, 0), text.section('.', 1, 1), text.section('.', -1)};
}

Version Version::ofPackage(const QString& fileName, const QString& prefix)
{
    return Version(QFileInfo(fileName).completeBaseName().mid(prefix.size() + 1));
}

Version Version::ofProgram(const QString& file)
{
    return Version(programVersion(file));
}

Version Version::ofUpdater(const QString& file)
{
    return Version(versionBehind(UPDATER_MARK, file));
}

Version Version::ofThisUpdater()
{
    return Version(QString::fromLatin1(updaterVersionText + strlen(UPDATER_MARK)));
}

QString Version::key() const
{
    QString key;
    for (const QString& part : parts_)
        key += part.rightJustified(5, '0').right(5);
    return key;
}

} // namespace updater
