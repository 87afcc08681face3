// Files and their locks on POSIX.
#include "os_file.h"
#ifdef Q_OS_UNIX
#include "platform/os/access.h"
#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <QFile>
#include <sys/mman.h>
#include <sys/stat.h>
#include <sys/uio.h>
#include <sys/vfs.h>
#include <unistd.h>

namespace tables
{

namespace
{

bool isNetwork(int handle)
{
    struct statfs system;
    if (fstatfs(handle, &system) != 0)
        return false;
    switch (quint32(system.f_type)) {
    case 0x6969:     // NFS
    case 0x517B:     // SMB
    case 0xFF534D42: // CIFS
    case 0xFE534D42: // SMB2
    case 0x65735546: // FUSE, which may be anything
    case 0x01021997: // 9P
    case 0x786F4256: // a folder of the machine around a virtual one
        return true;
    default:
        return false;
    }
}

QString lastError()
{
    return QString::fromLocal8Bit(strerror(errno));
}

/// Only what is asked for: who asks for the times makes the system keep finer ones from then on, and save them with
/// every sync.
struct statx stateOf(qintptr handle, const QString& path, unsigned what, int how = 0)
{
    struct statx state;
    if (statx(int(handle), "", AT_EMPTY_PATH | how, what, &state) != 0)
        throw TableError(TableError::io, path, lastError());
    return state;
}

bool setLock(int handle, short kind, qint64 place)
{
    struct flock range = {};
    range.l_type = kind;
    range.l_whence = SEEK_SET;
    range.l_start = place;
    range.l_len = 1;
    int answer;
    do
        answer = fcntl(handle, F_OFD_SETLK, &range);
    while (answer != 0 && errno == EINTR);
    return answer == 0;
}

} // namespace

OsFile::OsFile(const QString& path, Access access)
    : path_(path)
    , name_(QFile::encodeName(path))
{
    int handle = -1;
    if (access != toRead) {
        handle = ::open(name_.constData(), O_RDWR | O_CLOEXEC | (access == toCreate ? O_CREAT : 0), 0666);
        canWrite_ = handle >= 0;
    }
    const bool mayOnlyRead = errno == EACCES || errno == EPERM || errno == EROFS;
    if (handle < 0 && (access == toRead || mayOnlyRead))
        handle = ::open(name_.constData(), O_RDONLY | O_CLOEXEC);
    if (handle < 0 && errno == ENOENT)
        throw TableError(access == toCreate && mayOnlyRead ? TableError::readOnly : TableError::notFound, path,
                         lastError());
    if (handle < 0)
        fail("open");
    handle_ = handle;
    isOnNetwork_ = everyDiskIsRemote || isNetwork(handle);
    if (access == toCreate && canWrite_)
        files::takeAccessOfFolder(path);
}

OsFile::~OsFile()
{
    if (shared_)
        munmap(shared_, sharedSize);
    ::close(int(handle_));
}

void OsFile::fail(const char* doing) const
{
    const auto code = errno == EROFS || errno == EBADF ? TableError::readOnly : TableError::io;
    throw TableError(code, path_, QStringLiteral("%1: %2").arg(QLatin1String(doing), lastError()));
}

QByteArray OsFile::identity() const
{
    const auto file = stateOf(handle_, path_, STATX_INO);
    return QByteArray::number(file.stx_dev_major, 16) + ':' + QByteArray::number(file.stx_dev_minor, 16) + ':' +
           QByteArray::number(quint64(file.stx_ino), 16);
}

qint64 OsFile::size() const
{
    // On a network drive others may have made the file longer since this computer last asked.
    return qint64(stateOf(handle_, path_, STATX_SIZE, isOnNetwork_ ? AT_STATX_FORCE_SYNC : 0).stx_size);
}

qint64 OsFile::changedAt() const
{
    return stateOf(handle_, path_, STATX_MTIME).stx_mtime.tv_sec;
}

qint64 OsFile::touchedAt() const
{
    const auto time = stateOf(handle_, path_, STATX_CTIME, isOnNetwork_ ? AT_STATX_FORCE_SYNC : 0).stx_ctime;
    return time.tv_sec * 1'000'000'000 + time.tv_nsec;
}

bool OsFile::isAtItsPath() const
{
    const auto numberOf = [](int from, const char* name) -> std::pair<quint64, quint64> {
        struct statx file;
        if (statx(from, name, AT_EMPTY_PATH, STATX_INO, &file) != 0)
            return {};
        return {quint64(file.stx_dev_major) << 32 | file.stx_dev_minor, quint64(file.stx_ino)};
    };
    if (!number_.second)
        number_ = numberOf(int(handle_), "");
    return number_.second && number_ == numberOf(AT_FDCWD, name_.constData());
}

qint64 OsFile::readUpTo(qint64 at, void* to, qint64 bytes) const
{
    qint64 done = 0;
    while (done < bytes) {
        const ssize_t got = ::pread(int(handle_), static_cast<char*>(to) + done, size_t(bytes - done), at + done);
        if (got == 0)
            break;
        if (got > 0)
            done += got;
        else if (errno != EINTR)
            fail("read");
    }
    return done;
}

void OsFile::write(qint64 at, const void* from, qint64 bytes)
{
    while (bytes > 0) {
        const ssize_t put = ::pwrite(int(handle_), from, size_t(bytes), at);
        if (put < 0 && errno == EINTR)
            continue;
        if (put < 0)
            fail("write");
        from = static_cast<const char*>(from) + put;
        at += put;
        bytes -= put;
    }
}

void OsFile::resize(qint64 size)
{
    if (ftruncate(int(handle_), size) != 0)
        fail("resize");
}

void OsFile::sync()
{
    if (fdatasync(int(handle_)) != 0)
        fail("sync");
}

void OsFile::writeAndSync(qint64 at, const void* from, qint64 bytes)
{
    const iovec piece{const_cast<void*>(from), size_t(bytes)};
    const ssize_t put = ::pwritev2(int(handle_), &piece, 1, at, RWF_DSYNC);
    if (put == bytes)
        return;
    if (put < 0 && errno != EOPNOTSUPP && errno != ENOSYS && errno != EINTR)
        fail("write");
    write(at, from, bytes); // the system cannot do both at once, or not for so many bytes
    sync();
}

bool OsFile::lock(qint64 place, LockMode mode)
{
    if (setLock(int(handle_), mode == shared ? F_RDLCK : F_WRLCK, place))
        return true;
    if (errno != EAGAIN && errno != EACCES)
        fail("lock");
    return false;
}

bool OsFile::changeLock(qint64 place, LockMode mode)
{
    return lock(place, mode);
}

void OsFile::unlock(qint64 place)
{
    setLock(int(handle_), F_UNLCK, place);
}

bool OsFile::isFree(qint64 place, qint64 count)
{
    struct flock range = {};
    range.l_type = F_WRLCK;
    range.l_whence = SEEK_SET;
    range.l_start = place;
    range.l_len = count;
    return fcntl(int(handle_), F_OFD_GETLK, &range) == 0 && range.l_type == F_UNLCK;
}

void OsFile::publish()
{
    if (isOnNetwork_ &&
        sync_file_range(int(handle_), 0, 0,
                        SYNC_FILE_RANGE_WAIT_BEFORE | SYNC_FILE_RANGE_WRITE | SYNC_FILE_RANGE_WAIT_AFTER) != 0)
        sync();
}

void OsFile::refresh(qint64 at, qint64 bytes) const
{
    if (!isOnNetwork_)
        return;
    constexpr qint64 page = 4096; // the system forgets whole ones only
    const qint64 before = at % page;
    posix_fadvise(int(handle_), at - before, bytes ? (before + bytes + page - 1) / page * page : 0,
                  POSIX_FADV_DONTNEED);
}

void* OsFile::share()
{
    if (isOnNetwork_ || shared_)
        return shared_;
    void* memory =
        mmap(nullptr, sharedSize, canWrite_ ? PROT_READ | PROT_WRITE : PROT_READ, MAP_SHARED, int(handle_), 0);
    return shared_ = memory == MAP_FAILED ? nullptr : memory;
}

void syncFolder(const QString& path)
{
    const int handle = ::open(QFile::encodeName(path).constData(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (handle < 0)
        return;
    fsync(handle);
    ::close(handle);
}

} // namespace tables
#endif
