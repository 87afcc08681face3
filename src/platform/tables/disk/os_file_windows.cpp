// Files and their locks on Windows.
#include "os_file.h"
#ifdef Q_OS_WIN
#include <QDir>
#include <windows.h>

namespace tables
{

namespace
{

HANDLE asHandle(qintptr handle)
{
    return reinterpret_cast<HANDLE>(handle);
}

OVERLAPPED at(qint64 place)
{
    OVERLAPPED position = {};
    position.Offset = DWORD(place);
    position.OffsetHigh = DWORD(place >> 32);
    return position;
}

BY_HANDLE_FILE_INFORMATION stateOf(qintptr handle, const QString& path)
{
    BY_HANDLE_FILE_INFORMATION state;
    if (!GetFileInformationByHandle(asHandle(handle), &state))
        throw TableError(TableError::io, path, qt_error_string());
    return state;
}

bool isNetwork(const QString& path)
{
    const QString native = QDir::toNativeSeparators(path);
    const std::wstring drive = native.left(3).toStdWString();
    return native.startsWith(QLatin1String("\\\\")) || GetDriveTypeW(drive.c_str()) == DRIVE_REMOTE;
}

} // namespace

OsFile::OsFile(const QString& path, Access access)
    : path_(path)
{
    const std::wstring name = QDir::toNativeSeparators(path).toStdWString();
    const auto open = [&name](DWORD rights, DWORD how) {
        return CreateFileW(name.c_str(), rights, FILE_SHARE_READ | FILE_SHARE_WRITE | FILE_SHARE_DELETE, nullptr, how,
                           FILE_ATTRIBUTE_NORMAL, nullptr);
    };
    HANDLE handle = INVALID_HANDLE_VALUE;
    if (access != toRead) {
        handle = open(GENERIC_READ | GENERIC_WRITE, access == toCreate ? OPEN_ALWAYS : OPEN_EXISTING);
        canWrite_ = handle != INVALID_HANDLE_VALUE;
    }
    const bool mayOnlyRead = GetLastError() == ERROR_ACCESS_DENIED || GetLastError() == ERROR_WRITE_PROTECT;
    if (!canWrite_ && (access == toRead || mayOnlyRead))
        handle = open(GENERIC_READ, OPEN_EXISTING);
    if (handle == INVALID_HANDLE_VALUE && GetLastError() == ERROR_FILE_NOT_FOUND)
        throw TableError(access == toCreate && mayOnlyRead ? TableError::readOnly : TableError::notFound, path,
                         qt_error_string());
    if (handle == INVALID_HANDLE_VALUE)
        fail("open");
    handle_ = reinterpret_cast<qintptr>(handle);
    isOnNetwork_ = everyDiskIsRemote || isNetwork(path);
}

OsFile::~OsFile()
{
    if (shared_)
        UnmapViewOfFile(shared_);
    CloseHandle(asHandle(handle_));
}

void OsFile::fail(const char* doing) const
{
    const auto code = GetLastError() == ERROR_ACCESS_DENIED ? TableError::readOnly : TableError::io;
    throw TableError(code, path_, QStringLiteral("%1: %2").arg(QLatin1String(doing), qt_error_string()));
}

QByteArray OsFile::identity() const
{
    const auto state = stateOf(handle_, path_);
    return QByteArray::number(quint64(state.dwVolumeSerialNumber), 16) + ':' +
           QByteArray::number((quint64(state.nFileIndexHigh) << 32) + state.nFileIndexLow, 16);
}

qint64 OsFile::size() const
{
    const auto state = stateOf(handle_, path_);
    return (qint64(state.nFileSizeHigh) << 32) + state.nFileSizeLow;
}

qint64 OsFile::changedAt() const
{
    const FILETIME time = stateOf(handle_, path_).ftLastWriteTime; // in steps of 100 ns since 1601
    return ((qint64(time.dwHighDateTime) << 32) + time.dwLowDateTime) / 10000000 - 11644473600;
}

qint64 OsFile::touchedAt() const
{
    FILE_BASIC_INFO times;
    if (!GetFileInformationByHandleEx(asHandle(handle_), FileBasicInfo, &times, sizeof times))
        fail("times");
    return (times.ChangeTime.QuadPart - 116444736000000000) * 100;
}

bool OsFile::isAtItsPath() const
try {
    return OsFile(path_, toRead).identity() == identity();
} catch (const TableError&) {
    return false;
}

qint64 OsFile::readUpTo(qint64 place, void* to, qint64 bytes) const
{
    qint64 done = 0;
    while (done < bytes) {
        OVERLAPPED position = at(place + done);
        DWORD got = 0;
        const DWORD wanted = DWORD(std::min<qint64>(bytes - done, 1 << 30));
        if (!ReadFile(asHandle(handle_), static_cast<char*>(to) + done, wanted, &got, &position) &&
            GetLastError() != ERROR_HANDLE_EOF)
            fail("read");
        if (got == 0)
            break;
        done += got;
    }
    return done;
}

void OsFile::write(qint64 place, const void* from, qint64 bytes)
{
    while (bytes > 0) {
        OVERLAPPED position = at(place);
        DWORD put = 0;
        if (!WriteFile(asHandle(handle_), from, DWORD(std::min<qint64>(bytes, 1 << 30)), &put, &position))
            fail("write");
        from = static_cast<const char*>(from) + put;
        place += put;
        bytes -= put;
    }
}

void OsFile::resize(qint64 size)
{
    FILE_END_OF_FILE_INFO end;
    end.EndOfFile.QuadPart = size;
    if (!SetFileInformationByHandle(asHandle(handle_), FileEndOfFileInfo, &end, sizeof end))
        fail("resize");
}

void OsFile::sync()
{
    if (!FlushFileBuffers(asHandle(handle_)))
        fail("sync");
}

void OsFile::writeAndSync(qint64 place, const void* from, qint64 bytes)
{
    write(place, from, bytes);
    sync();
}

bool OsFile::lock(qint64 place, LockMode mode)
{
    OVERLAPPED position = at(place);
    const DWORD how = LOCKFILE_FAIL_IMMEDIATELY | (mode == exclusive ? LOCKFILE_EXCLUSIVE_LOCK : 0);
    if (LockFileEx(asHandle(handle_), how, 0, 1, 0, &position))
        return true;
    if (GetLastError() != ERROR_LOCK_VIOLATION && GetLastError() != ERROR_IO_PENDING)
        fail("lock");
    return false;
}

bool OsFile::changeLock(qint64 place, LockMode mode)
{
    if (mode == shared) {
        const bool isLocked = lock(place, shared); // beside our exclusive one, which an unlock takes away first
        unlock(place);
        return isLocked;
    }
    unlock(place);
    if (lock(place, exclusive))
        return true;
    lock(place, shared);
    return false;
}

void OsFile::unlock(qint64 place)
{
    OVERLAPPED position = at(place);
    UnlockFileEx(asHandle(handle_), 0, 1, 0, &position);
}

bool OsFile::isFree(qint64 place, qint64 count)
{
    OVERLAPPED position = at(place);
    const DWORD low = DWORD(count), high = DWORD(count >> 32);
    if (!LockFileEx(asHandle(handle_), LOCKFILE_FAIL_IMMEDIATELY | LOCKFILE_EXCLUSIVE_LOCK, 0, low, high, &position))
        return false;
    UnlockFileEx(asHandle(handle_), 0, low, high, &position);
    return true;
}

void OsFile::publish()
{
    if (isOnNetwork_)
        sync();
}

void OsFile::refresh(qint64, qint64) const
{
    // The system asks the server before it trusts what it keeps.
}

void* OsFile::share()
{
    if (isOnNetwork_ || shared_)
        return shared_;
    const HANDLE mapping = CreateFileMappingW(asHandle(handle_), nullptr, canWrite_ ? PAGE_READWRITE : PAGE_READONLY, 0,
                                              sharedSize, nullptr);
    if (!mapping)
        return nullptr;
    shared_ = MapViewOfFile(mapping, canWrite_ ? FILE_MAP_WRITE : FILE_MAP_READ, 0, 0, sharedSize);
    CloseHandle(mapping);
    return shared_;
}

void syncFolder(const QString&)
{
    // The file system keeps its own journal of names.
}

} // namespace tables
#endif
