// Appends records to the journal, and reads them back.
#include "journal_file.h"
#include "journal_record.h"
#include "platform/tables/disk/os_file.h"
#include <cstring>
#include <QFileInfo>
#include <QRandomGenerator>
#include <QtEndian>

namespace tables
{

namespace
{
constexpr char mark[] = "ZEVILJRN";
constexpr qint64 headSize = 16;
constexpr qint64 firstRecord = 512;
constexpr qint64 smallestSize = 64 * 1024;
constexpr qint64 largestKeptSize = 16 * 1024 * 1024;
constexpr qint64 partSize = 256 * 1024;
} // namespace

JournalFile::JournalFile(const QString& path)
    : path_(path)
{
}

JournalFile::~JournalFile() = default;

OsFile* JournalFile::file()
{
    if (!file_ && QFileInfo::exists(path_))
        file_ = std::make_unique<OsFile>(path_, OsFile::toWrite);
    return file_.get();
}

JournalEnd JournalFile::begin()
{
    char head[headSize];
    if (!file() || file()->readUpTo(0, head, headSize) != headSize || memcmp(head, mark, 8) != 0)
        return {};
    return {qFromLittleEndian<quint64>(head + 8), firstRecord};
}

JournalEnd JournalFile::empty()
{
    if (!file()) {
        file_ = std::make_unique<OsFile>(path_, OsFile::toCreate);
        syncFolder(QFileInfo(path_).path());
    }
    const quint64 generation = QRandomGenerator::system()->generate64() | 1;
    char head[headSize];
    memcpy(head, mark, 8);
    qToLittleEndian(generation, head + 8);
    file_->write(0, head, headSize);
    if (file_->size() > largestKeptSize)
        file_->resize(largestKeptSize);
    file_->sync(); // before a new record covers old ones: the rest of them must not count any more
    return {generation, firstRecord};
}

/// Before a record that would end at `end`: makes the file longer by more than that, so that it seldom happens.
void JournalFile::makeRoom(qint64 end)
{
    if (end > size_)
        size_ = file()->size();
    if (end <= size_)
        return;
    const qint64 wanted = std::max({end, smallestSize, std::min(2 * size_, largestKeptSize)});
    const QByteArray zeros(wanted - end, '\0');
    file()->writeAndSync(end, zeros.constData(), zeros.size());
    size_ = wanted;
}

JournalEnd JournalFile::append(JournalEnd end, const QByteArray& record)
{
    try {
        makeRoom(end.place + record.size());
        file()->writeAndSync(end.place, record.constData(), record.size());
    } catch (const TableError&) {
        const QByteArray nothing(recordHeadSize, '\0');
        file()->write(end.place, nothing.constData(), nothing.size());
        throw;
    }
    return {end.generation, end.place + record.size()};
}

JournalEnd JournalFile::walk(JournalEnd at, const std::function<void(const QByteArray&)>& see)
{
    QByteArray part; // of the file, from `partAt` on
    qint64 partAt = at.place;
    qint64 size = 0;
    const auto read = [&](qint64 bytes) {
        if (at.place + bytes > partAt + part.size()) {
            partAt = at.place;
            part.resize(bytes);
            part.resize(file()->readUpTo(partAt, part.data(), bytes));
        }
        return partAt + part.size() - at.place;
    };
    while (file() && read(recordHeadSize) >= recordHeadSize) {
        const qint64 length = recordLength(part.constData() + (at.place - partAt), at.generation);
        if (length < recordHeadSize)
            break;
        if (size == 0)
            size = file()->size();
        if (length > size - at.place)
            break;
        if (at.place + length > partAt + part.size())
            read(std::max(length, partSize));
        const QByteArray record = part.mid(at.place - partAt, length);
        if (!isWhole(record))
            break;
        see(record);
        at.place += length;
    }
    return at;
}

void JournalFile::shrink()
{
    if (file() && file()->size() > smallestSize)
        file()->resize(smallestSize);
}

qint64 JournalFile::touchedAt()
{
    return file() ? file()->touchedAt() : 0;
}

void JournalFile::sync()
{
    if (file())
        file()->sync();
}

} // namespace tables
