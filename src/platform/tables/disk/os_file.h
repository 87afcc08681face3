// An open file of the operating system.
#pragma once
#include "platform/tables/error.h"
#include <QByteArray>
#include <QString>
#include <utility>

namespace tables
{

/// One opening of a file: the only door from the storage engine to the operating system.
///
/// Locks are taken on single bytes, which need not exist. They belong to this opening of the file: another one in
/// the same process is refused like a stranger, and closing one never drops another's locks.
class OsFile
{
public:
    enum Access { toRead, toWrite, toCreate };
    /// With `toWrite`, a file that may only be read is opened all the same: see canWrite().
    /// What `toCreate` opens becomes as open as its folder. Throws notFound, readOnly (with `toCreate`) and io.
    OsFile(const QString& path, Access);
    ~OsFile();
    OsFile(const OsFile&) = delete;
    OsFile& operator=(const OsFile&) = delete;

    const QString& path() const { return path_; }
    bool canWrite() const { return canWrite_; }
    QByteArray identity() const; ///< the same for every opening of one file, by whatever path
    qint64 size() const;
    qint64 changedAt() const; ///< seconds since 1970
    /// Nanoseconds since 1970. Also a new name counts, and a copy cannot keep it as it keeps changedAt().
    qint64 touchedAt() const;
    bool isAtItsPath() const; ///< it was not removed, nor another file put in its place
    /// Goes over to the file that now has its path, for writing; locks are lost. Throws like the constructor.
    void reopen()
    {
        OsFile now(path_, toWrite);
        std::swap(handle_, now.handle_);
        std::swap(canWrite_, now.canWrite_);
        number_ = {};
    }

    qint64 readUpTo(qint64 at, void* to, qint64 bytes) const;
    void write(qint64 at, const void* from, qint64 bytes);
    void resize(qint64 size);
    void sync();                                                  ///< what was written survives a power cut from now on
    void writeAndSync(qint64 at, const void* from, qint64 bytes); ///< the same for these bytes, and quicker

    enum LockMode { shared, exclusive };
    bool lock(qint64 place, LockMode);       ///< false when another one is in the way; never waits
    bool changeLock(qint64 place, LockMode); ///< the same for a lock that we have, and keep when it is false
    void unlock(qint64 place);
    bool isFree(qint64 place, qint64 count = 1); ///< nobody else has a lock there

    /// A network drive: this computer may keep bytes that others have changed, and others may not yet see ours.
    bool isOnNetwork() const { return isOnNetwork_; }
    static inline bool everyDiskIsRemote = false; ///< for tests: what is opened from now on lies on a network drive
    void publish();                               ///< others see what was written (nothing to do on a local disk)
    /// Forgets what this computer keeps of the file, or of some bytes of it (the same).
    void refresh(qint64 at = 0, qint64 bytes = 0) const;

    /// The first bytes of the file, which must exist, as memory that all processes share, so that they need no call to
    /// the system. Null where that cannot be had, as on a network drive.
    static constexpr int sharedSize = 128;
    void* share();

private:
    [[noreturn]] void fail(const char* doing) const;

    const QString path_;
    QByteArray name_;                            ///< the path as the system wants it
    mutable std::pair<quint64, quint64> number_; ///< of disk and file, once it was asked for
    qintptr handle_ = -1;
    bool canWrite_ = false;
    bool isOnNetwork_ = false;
    void* shared_ = nullptr;
};

/// Makes new and removed names in a folder survive a power cut.
void syncFolder(const QString& path);

} // namespace tables
