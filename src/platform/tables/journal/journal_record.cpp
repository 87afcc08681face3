// Writes, reads and carries out a record of the journal.
#include "journal_record.h"
#include "platform/tables/disk/os_file.h"
#include "platform/tables/sharing/shared_use.h"
#include <cstring>
#include <QFileInfo>
#include <QtEndian>
#include <vector>

namespace tables
{

namespace
{

constexpr qint64 sumSize = 8;

template <class Number> void append(QByteArray& to, Number number)
{
    number = qToLittleEndian(number);
    to.append(reinterpret_cast<const char*>(&number), sizeof number);
}

/// Quick, and different for any two records that a torn write could leave behind. Four sums side by side, since a
/// processor need not wait for one of them to go on with the next.
quint64 checkSum(const char* bytes, qint64 length)
{
    constexpr quint64 factor = 0x9E3779B97F4A7C15;
    constexpr qint64 stride = 32;
    quint64 sums[4] = {quint64(length), 1, 2, 3};
    const auto mix = [&sums](const char* from) {
        for (int lane = 0; lane < 4; ++lane) {
            sums[lane] = (sums[lane] ^ qFromLittleEndian<quint64>(from + 8 * lane)) * factor;
            sums[lane] ^= sums[lane] >> 32;
        }
    };
    for (; length >= stride; bytes += stride, length -= stride)
        mix(bytes);
    char rest[stride] = {};
    memcpy(rest, bytes, size_t(length));
    mix(rest);
    return ((sums[0] * factor ^ sums[1]) * factor ^ sums[2]) * factor ^ sums[3];
}

/// Reads a record from front to back. Its sum was right, so its lengths are.
class Reader
{
public:
    Reader(const QByteArray& record, const QString& folder)
        : at_(record.constData() + recordHeadSize)
        , end_(record.constData() + record.size())
        , folder_(folder)
    {
    }
    bool atEnd() const { return at_ >= end_; }
    const char* bytes(qint64 count) { return std::exchange(at_, at_ + count); }
    template <class Number> Number number() { return qFromLittleEndian<Number>(bytes(sizeof(Number))); }

    RecordedFile file()
    {
        RecordedFile file;
        file.path = path();
        file.copyOf = path();
        file.cut = number<qint64>();
        file.size = number<qint64>();
        file.counter = number<quint32>();
        return file;
    }

    void pieces(const std::function<void(qint64 place, const char* bytes, qint64 length)>& see)
    {
        for (auto left = number<quint32>(); left > 0; --left) {
            const auto place = number<qint64>();
            const auto length = number<quint32>();
            see(place, bytes(length), length);
        }
    }

private:
    QString path()
    {
        const auto length = number<quint16>();
        const QString inside = QString::fromUtf8(bytes(length), length);
        if (inside.isEmpty())
            return {};
        if (inside.startsWith(QLatin1String("../")) || inside.contains(QLatin1String("/../")))
            throw TableError(TableError::damaged, folder_,
                             QStringLiteral("the journal names a file outside: %1").arg(inside));
        return folder_ + '/' + inside;
    }

    const char* at_;
    const char* const end_;
    const QString folder_;
};

/// Of a table, all but the change counter, which tells readers that it is being written.
void copy(const QString& path, OsFile& to, bool hasCounter)
{
    const OsFile from(path, OsFile::toRead);
    QByteArray part(1 << 20, Qt::Uninitialized);
    qint64 at = 0;
    while (const qint64 got = from.readUpTo(at, part.data(), part.size())) {
        if (hasCounter && at == 0)
            to.readUpTo(TableWriting::counterPlace, part.data() + TableWriting::counterPlace, sizeof(quint32));
        to.write(at, part.constData(), got);
        at += got;
    }
    to.resize(at);
}

} // namespace

// --- writing ------------------------------------------------------------------------------------------

RecordWriter::RecordWriter(const QString& folder, quint64 generation, qint64 expectedSize)
    : folder_(folder)
{
    bytes_.reserve(expectedSize);
    bytes_.resize(sumSize + 8);
    append(bytes_, generation);
}

void RecordWriter::text(const QString& path)
{
    if (!path.isEmpty() && !path.startsWith(folder_ + '/'))
        throw std::logic_error("the file is not in its data folder: " + path.toStdString());
    const QByteArray inside = path.mid(folder_.size() + 1).toUtf8();
    append(bytes_, quint16(inside.size()));
    bytes_.append(inside);
}

void RecordWriter::beginFile(const RecordedFile& file)
{
    endFile();
    text(file.path);
    text(file.copyOf);
    append(bytes_, file.cut);
    append(bytes_, file.size);
    append(bytes_, file.counter);
    countAt_ = bytes_.size();
    append(bytes_, quint32(0));
}

void RecordWriter::piece(qint64 place, const char* bytes, qint64 length)
{
    append(bytes_, place);
    append(bytes_, quint32(length));
    bytes_.append(bytes, length);
    ++pieces_;
}

void RecordWriter::endFile()
{
    if (countAt_)
        qToLittleEndian(std::exchange(pieces_, 0), bytes_.data() + countAt_);
}

const QByteArray& RecordWriter::finish()
{
    endFile();
    qToLittleEndian(qint64(bytes_.size()), bytes_.data() + sumSize);
    qToLittleEndian(checkSum(bytes_.constData() + sumSize, bytes_.size() - sumSize), bytes_.data());
    return bytes_;
}

// --- reading ------------------------------------------------------------------------------------------

qint64 recordLength(const char* head, quint64 generation)
{
    const bool isOurs = qFromLittleEndian<quint64>(head + sumSize + 8) == generation;
    return isOurs ? qFromLittleEndian<qint64>(head + sumSize) : 0;
}

bool isWhole(const QByteArray& record)
{
    return checkSum(record.constData() + sumSize, record.size() - sumSize) ==
           qFromLittleEndian<quint64>(record.constData());
}

std::vector<RecordedFile> filesIn(const QByteArray& record, const QString& folder)
{
    std::vector<RecordedFile> files;
    for (Reader reader(record, folder); !reader.atEnd();) {
        files.push_back(reader.file());
        reader.pieces([](qint64, const char*, qint64) {});
    }
    return files;
}

// --- doing what it says -----------------------------------------------------------------------------------

void apply(const QByteArray& record, const QString& folder, const std::function<OsFile*(const RecordedFile&)>& open)
{
    std::vector<OsFile*> disks;
    std::vector<TableWriting::Part> parts;
    for (const RecordedFile& file : filesIn(record, folder)) {
        disks.push_back(open(file));
        if (disks.back())
            parts.push_back({disks.back(), file.counter});
    }
    TableWriting writing(std::move(parts));
    writing.begin();
    auto disk = disks.begin();
    for (Reader reader(record, folder); !reader.atEnd(); ++disk) {
        const RecordedFile file = reader.file();
        if (*disk && file.cut >= 0 && (*disk)->size() > file.cut)
            (*disk)->resize(file.cut);
        if (*disk && !file.copyOf.isEmpty() && QFileInfo::exists(file.copyOf))
            copy(file.copyOf, **disk, file.counter != 0);
        reader.pieces([disk = *disk](qint64 place, const char* bytes, qint64 length) {
            if (disk)
                disk->write(place, bytes, length);
        });
        if (*disk && (*disk)->size() < file.size)
            (*disk)->resize(file.size);
    }
    writing.finish();
}

} // namespace tables
