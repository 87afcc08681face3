// Groups and modes of Unix.
#include "access.h"
#ifdef Q_OS_UNIX
#include <fcntl.h>
#include <QDir>
#include <QFileInfo>
#include <sys/stat.h>
#include <unistd.h>

namespace
{

/// False when the group cannot be had. What root makes goes to the folder's owner, who would be locked out otherwise.
bool takeGroup(int handle, const struct stat& made, const struct stat& folder)
{
    if (made.st_uid == 0 && folder.st_uid != 0 && fchown(handle, folder.st_uid, folder.st_gid) == 0)
        return true;
    return made.st_gid == folder.st_gid || fchown(handle, uid_t(-1), folder.st_gid) == 0;
}

mode_t modeIn(mode_t folder, bool isFolder, bool isSecret)
{
    if (isSecret)
        return S_IRUSR | S_IWUSR | (folder & S_IWGRP ? S_IRGRP : 0);
    return isFolder ? S_IRWXU | (folder & (S_ISGID | 0777)) : S_IRUSR | S_IWUSR | (folder & 0666);
}

void takeAccess(const QString& path, bool isSecret)
{
    struct stat folder, made;
    const QString above = QFileInfo(QDir::cleanPath(path)).absolutePath();
    if (stat(QFile::encodeName(above).constData(), &folder) != 0)
        return;
    if ((folder.st_mode & S_ISVTX) && (folder.st_mode & S_IWOTH))
        return;
    const int handle = open(QFile::encodeName(path).constData(), O_RDONLY | O_NOFOLLOW | O_NONBLOCK | O_CLOEXEC);
    if (handle < 0)
        return;
    if (fstat(handle, &made) == 0) {
        mode_t wanted = folder.st_mode;
        if (!takeGroup(handle, made, folder)) // our own group is to the folder what all others are
            wanted = (wanted & 0707) | (isSecret ? 0 : (wanted & S_IRWXO) << 3);
        wanted = modeIn(wanted, S_ISDIR(made.st_mode), isSecret);
        if (wanted != (made.st_mode & 07777))
            fchmod(handle, wanted);
    }
    close(handle);
}

} // namespace
#else
static void takeAccess(const QString&, bool) {}
#endif

void files::takeAccessOfFolder(const QString& path)
{
    takeAccess(path, false);
}

void files::takeAccessAsSecret(const QString& path)
{
    takeAccess(path, true);
}
