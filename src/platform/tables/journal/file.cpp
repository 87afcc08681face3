// Reads and changes a file in blocks.
#include "file.h"
#include "block.h"
#include "data_folder.h"
#include "journal_record.h"
#include "pieces.h"
#include "platform/tables/change.h"
#include "platform/tables/disk/os_file.h"
#include "platform/tables/disk/paths.h"
#include "platform/tables/sharing/shared_use.h"
#include <algorithm>
#include <cstring>
#include <QFileInfo>
#include <QHash>
#include <vector>

namespace tables
{

namespace
{

constexpr size_t usuallyMostKept = 4096; // blocks

QHash<QByteArray, std::weak_ptr<File>>& openFiles()
{
    static auto& files = *new QHash<QByteArray, std::weak_ptr<File>>; // outlives files that statics hold
    return files;
}

} // namespace

struct File::Data {
    std::unique_ptr<OsFile> disk;
    QByteArray identity;
    QString realPath;
    std::shared_ptr<DataFolder> folder;

    mutable Pieces<Block> blocks;
    mutable size_t kept = 0;
    mutable size_t mostKept = usuallyMostKept;
    mutable size_t nextToDrop = 0;
    mutable qint64 lastMissing = 0;
    std::vector<size_t> changed; // the numbers of blocks that a change has written to
    qint64 size = 0;
    qint64 onDisk = 0; // so many bytes of the file on disk still count: fewer than it has after a truncation
    bool isCut = false;
    bool inChange = false;
    bool isNew = false; // made by the open change
    quint32 counter = 0;
    quint64 mark = 0;
    quint32 timesFollowed = 0;

    bool has(qint64 number) const { return blocks.find(size_t(number)); }
    Block& block(qint64 number) const
    {
        Block* found = blocks.find(size_t(number));
        return found ? *found : load(number);
    }

    /// When the cache is full, a block is loaded only if the last one that was missing lies beside it. Who jumps about
    /// in a large file gets just what he asks for, which is quicker.
    bool isWorthLoading(qint64 number) const
    {
        const qint64 last = std::exchange(lastMissing, number);
        return kept < mostKept || number == last || number == last + 1;
    }

    Block& load(qint64 number) const
    {
        if (kept >= mostKept)
            dropSome();
        std::unique_ptr<Block> block(new Block);
        readAlone(number * Block::size, block->bytes, Block::size);
        ++kept;
        return blocks.keep(size_t(number), std::move(block));
    }

    void readAlone(qint64 at, char* to, qint64 bytes) const
    {
        const qint64 there = std::clamp<qint64>(onDisk - at, 0, bytes);
        const qint64 got = there ? disk->readUpTo(at, to, there) : 0;
        folder->use().expire();
        memset(to + got, 0, size_t(bytes - got));
    }

    /// A quarter of them, one region of the file after the other.
    void dropSome() const
    {
        const size_t enough = kept - kept / 4;
        for (size_t looked = 0; kept > enough && looked < blocks.end(); ++looked) {
            nextToDrop = (nextToDrop + 1) % blocks.end();
            const Block* block = blocks.find(nextToDrop);
            if (block && !block->isChanged()) {
                blocks.drop(nextToDrop);
                --kept;
            }
        }
        mostKept = kept > enough ? 2 * kept : usuallyMostKept; // a large change keeps more, and must not look each time
    }
};

File::File()
    : d(std::make_unique<Data>())
{
}

File::~File()
{
    openFiles().remove(d->identity);
}

std::shared_ptr<File> File::open(const QString& path)
{
    const QString there = findFile(path);
    if (there.isEmpty())
        throw TableError(TableError::notFound, path, QStringLiteral("the file is not there"));
    auto disk = std::make_unique<OsFile>(there, OsFile::toWrite);
    const QByteArray identity = disk->identity();
    if (auto file = openFiles().value(identity).lock())
        return file;
    const QString realPath = QFileInfo(there).canonicalFilePath();
    for (const auto& other : std::as_const(openFiles()))
        if (const auto file = other.lock(); file && file->d->realPath == realPath && !file->isChanged()) {
            file->followPath();
            return file;
        }

    std::shared_ptr<File> file(new File);
    file->d->disk = std::move(disk);
    file->d->identity = identity;
    file->d->realPath = realPath;
    file->d->folder = DataFolder::of(there);
    file->d->size = file->d->onDisk = file->d->disk->size();
    file->readMark();
    openFiles()[identity] = file;
    return file;
}

std::shared_ptr<File> File::create(const QString& path)
{
    Change change(path);
    const bool isNew = findFile(path).isEmpty();
    if (isNew)
        OsFile(path, OsFile::toCreate);
    auto file = open(path);
    file->d->isNew |= isNew;
    file->truncate(0);
    change.commit();
    return file;
}

const QString& File::path() const
{
    return d->disk->path();
}

bool File::canWrite() const
{
    return d->disk->canWrite();
}

DataFolder& File::folder() const
{
    return *d->folder;
}

OsFile& File::disk() const
{
    return *d->disk;
}

const QString& File::realPath() const
{
    return d->realPath;
}

// --- other files in its place ---------------------------------------------------------------------------

quint64 File::mark() const
{
    return d->mark;
}

void File::readMark()
{
    d->mark = markOf(*d->disk);
}

bool File::isAsKnown() const
{
    if (!d->disk->isAtItsPath())
        return false;
    d->disk->refresh(0, 1);
    return (d->isCut && d->onDisk == 0) || markOf(*d->disk) == d->mark;
}

void File::followPath()
{
    if (d->disk->isAtItsPath() || !QFileInfo::exists(path()))
        return;
    d->disk->reopen();
    openFiles().remove(std::exchange(d->identity, d->disk->identity()));
    openFiles()[d->identity] = weak_from_this();
    ++d->timesFollowed;
    forget();
    d->mark = 0; // its table has still to learn of it
}

quint32 File::timesFollowed() const
{
    return d->timesFollowed;
}

// --- reading and writing ----------------------------------------------------------------------------

qint64 File::size() const
{
    return d->size;
}

qint64 File::readUpTo(qint64 at, void* to, qint64 bytes) const
{
    bytes = std::clamp<qint64>(d->size - at, 0, bytes);
    char* target = static_cast<char*>(to);
    for (qint64 left = bytes; left > 0;) {
        const qint64 inside = at % Block::size;
        const qint64 part = std::min(left, Block::size - inside);
        const qint64 number = at / Block::size;
        if (d->has(number) || d->isWorthLoading(number))
            memcpy(target, d->block(number).bytes + inside, size_t(part));
        else
            d->readAlone(at, target, part);
        target += part;
        at += part;
        left -= part;
    }
    return bytes;
}

void File::read(qint64 at, void* to, qint64 bytes) const
{
    if (at < 0 || readUpTo(at, to, bytes) != bytes)
        throwDamaged(QStringLiteral("the file ends before byte %1").arg(at + bytes));
}

QByteArray File::read(qint64 at, qint64 bytes) const
{
    if (at < 0 || bytes < 0 || at + bytes > d->size)
        throwDamaged(QStringLiteral("the file ends before byte %1").arg(at + bytes));
    QByteArray result(bytes, Qt::Uninitialized);
    readUpTo(at, result.data(), bytes);
    return result;
}

void File::throwDamaged(const QString& what) const
{
    const bool isIndex = path().endsWith(QLatin1String(".CDX"), Qt::CaseInsensitive);
    throw TableError(isIndex ? TableError::indexMismatch : TableError::damaged, path(), what);
}

void File::write(qint64 at, const void* from, qint64 bytes)
{
    join();
    d->size = std::max(d->size, at + bytes);
    const char* source = static_cast<const char*>(from);
    while (bytes > 0) {
        const qint64 inside = at % Block::size;
        const qint64 part = std::min(bytes, Block::size - inside);
        Block& block = d->block(at / Block::size);
        if (!block.isChanged())
            d->changed.push_back(size_t(at / Block::size));
        block.write(inside, source, part);
        source += part;
        at += part;
        bytes -= part;
    }
}

void File::truncate(qint64 size)
{
    join();
    d->isCut = true;
    d->size = size;
    d->onDisk = std::min(d->onDisk, size);
    const size_t whole = size_t((size + Block::size - 1) / Block::size);
    std::erase_if(d->changed, [whole](size_t number) { return number >= whole; });
    for (size_t number = whole; number < d->blocks.end(); ++number)
        d->blocks.drop(number);
    if (Block* last = whole ? d->blocks.find(whole - 1) : nullptr)
        last->cut(size - qint64(whole - 1) * Block::size);
}

// --- the end of a change -----------------------------------------------------------------------------

void File::join()
{
    if (d->inChange)
        return;
    if (!canWrite())
        throw TableError(TableError::readOnly, path(), QStringLiteral("the file may only be read"));
    d->folder->join(shared_from_this());
    d->inChange = true;
}

void File::countChange(quint32 number)
{
    d->counter = number;
}

quint32 File::counter() const
{
    return d->counter;
}

bool File::isChanged() const
{
    return d->inChange;
}

qint64 File::changedBytes() const
{
    return qint64(d->changed.size()) * Block::size;
}

void File::makeRoom() const
{
    constexpr qint64 piece = 4096; // a disk gives room in such pieces or larger ones
    static const QByteArray zeros(Block::size, '\0');
    const qint64 firstNew = (d->onDisk + piece - 1) / piece * piece;
    if (firstNew >= d->size)
        return;
    for (qint64 at = std::max(firstNew, d->disk->size()); at < d->size; at += Block::size)
        d->disk->write(at, zeros.constData(), std::min(d->size - at, Block::size));
}

void File::recordChanges(RecordWriter& record) const
{
    record.beginFile({d->realPath, d->isCut ? d->onDisk : -1, d->size > d->onDisk ? d->size : 0, d->counter});
    std::sort(d->changed.begin(), d->changed.end());
    for (const size_t number : d->changed) {
        const Block& block = *d->blocks.find(number);
        const qint64 start = qint64(number) * Block::size;
        block.forEachChange(Block::lineSize, [&](qint64 from, qint64 to) {
            record.piece(start + from, block.bytes + from, std::min(to, d->size - start) - from);
        });
    }
}

void File::announceChanges()
{
    if (!d->counter)
        return;
    constexpr qint64 line = TableWriting::counterPlace;
    Block& head = *d->blocks.find(0);
    d->disk->write(line, head.bytes + line, Block::lineSize);
    d->disk->publish();
    head.setUnchanged(line);
}

void File::applyChanges()
{
    if (d->isCut && d->disk->size() > d->onDisk)
        d->disk->resize(d->onDisk);
    qint64 end = d->onDisk;
    for (const size_t number : d->changed) {
        Block& block = *d->blocks.find(number);
        const qint64 start = qint64(number) * Block::size;
        // To write all that lies between is quicker than another call to the system.
        block.forEachChange(Block::size, [&](qint64 from, qint64 to) {
            to = std::min(to, d->size - start);
            d->disk->write(start + from, block.bytes + from, to - from);
            end = std::max(end, start + to);
        });
        block.setUnchanged();
    }
    if (end < d->size)
        d->disk->resize(d->size);
    d->changed.clear();
    d->onDisk = d->size;
    d->isCut = d->inChange = d->isNew = false;
    d->counter = 0;
}

void File::takeBack() noexcept
{
    if (d->isNew)
        QFile::remove(path());
    try {
        forget();
    } catch (const TableError&) {
        // Its table will try again, and tell.
    }
}

void File::forget()
{
    d->blocks.clear();
    d->changed.clear();
    d->kept = 0;
    d->isCut = d->inChange = d->isNew = false;
    d->counter = 0;
    d->disk->refresh();
    d->size = d->onDisk = d->disk->size();
    readMark();
}

} // namespace tables
