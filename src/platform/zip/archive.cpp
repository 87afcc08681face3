// Between entries and the bytes of an archive. libzip works on memory only, and never sees a path.
#include "archive.h"
#include "names.h"
#include "platform/os/files.h"
#include <memory>

// libzip has a structure with the name of our namespace.
#define zip zip_archive
#include <zip.h>
#undef zip

namespace zip
{
namespace
{

using Source = std::unique_ptr<zip_source_t, decltype(&zip_source_free)>;
using Archive = std::unique_ptr<zip_t, decltype(&zip_discard)>;
using OpenEntry = std::unique_ptr<zip_file_t, decltype(&zip_fclose)>;

// The mode of a Unix file, which is the upper half of an entry's attributes.
constexpr quint32 kindBits = 0170000, plainFile = 0100000, plainFolder = 0040000, ownerRuns = 0100;

ErrorForUser damaged()
{
    return ErrorForUser(QStringLiteral("Datoteka nije ZIP arhiva, ili je nepotpuna ili ostecena"));
}

void mustSucceed(bool succeeded)
{
    if (!succeeded)
        throw ErrorForUser(QStringLiteral("ZIP arhiva ne moze da se napravi"));
}

Source sourceOf(QByteArrayView bytes)
{
    return {zip_source_buffer_create(bytes.data(), bytes.size(), 0, nullptr), zip_source_free};
}

Archive archiveOn(const Source& source, int flags)
{
    Archive archive(zip_open_from_source(source.get(), flags, nullptr), zip_discard);
    if (archive) // which frees the source, as we do
        zip_source_keep(source.get());
    return archive;
}

void addTo(zip_t* archive, const Entry& entry)
{
    Source content = sourceOf(entry.bytes);
    const zip_int64_t index = zip_file_add(archive, entry.name.toUtf8(), content.get(), ZIP_FL_ENC_UTF_8);
    mustSucceed(index >= 0);
    std::ignore = content.release();
    const quint32 mode = entry.isFolder() ? plainFolder | 0755 : plainFile | (entry.isExecutable ? 0755 : 0644);
    mustSucceed(zip_file_set_external_attributes(archive, index, 0, ZIP_OPSYS_UNIX, mode << 16) == 0);
    constexpr int level = 6; // libzip's 9 takes several times as long for next to nothing
    mustSucceed(zip_set_file_compression(archive, index, ZIP_CM_DEFLATE, level) == 0);
}

QByteArray bytesOf(zip_source_t* source)
{
    zip_stat_t about;
    mustSucceed(zip_source_stat(source, &about) == 0 && zip_source_open(source) == 0);
    QByteArray bytes(about.size, Qt::Uninitialized);
    const qint64 count = zip_source_read(source, bytes.data(), about.size);
    zip_source_close(source);
    mustSucceed(count == bytes.size());
    return bytes;
}

/// Takes the size that the archive has stated, and not a byte more.
QByteArray contentOf(zip_t* archive, const zip_stat_t& about)
{
    const OpenEntry file(zip_fopen_index(archive, about.index, 0), zip_fclose);
    if (!file)
        throw errorAbout(about.name, QStringLiteral("Datoteka u ZIP arhivi je pod lozinkom ili nepoznatog formata"));
    QByteArray bytes(about.size, Qt::Uninitialized);
    char beyond; // the check sum is compared only by a read that meets the end
    if (zip_fread(file.get(), bytes.data(), about.size) != bytes.size() || zip_fread(file.get(), &beyond, 1) != 0)
        throw damaged();
    return bytes;
}

Entry entryOf(zip_t* archive, zip_int64_t index, qint64 bytesLeft)
{
    zip_stat_t about;
    zip_uint8_t system;
    zip_uint32_t attributes;
    if (zip_stat_index(archive, index, 0, &about) != 0 ||
        zip_file_get_external_attributes(archive, index, 0, &system, &attributes) != 0)
        throw damaged();
    const quint32 mode = system == ZIP_OPSYS_UNIX || system == ZIP_OPSYS_OS_X ? attributes >> 16 : 0;
    const quint32 kind = mode & kindBits;
    if (kind != 0 && kind != plainFile && kind != plainFolder)
        throw errorAbout(about.name, QStringLiteral("ZIP arhiva sadrzi vezu ili posebnu datoteku"));
    if (about.size > quint64(bytesLeft))
        throw ErrorForUser(QStringLiteral("Sadrzaj ZIP arhive je prevelik"));
    Entry entry{QString::fromUtf8(about.name), contentOf(archive, about)};
    entry.isExecutable = (mode & ownerRuns) && !entry.isFolder();
    return entry;
}

} // namespace

QByteArray pack(const Entries& entries)
{
    checkNames(entries);
    const Source memory = sourceOf({});
    Archive archive = archiveOn(memory, ZIP_TRUNCATE);
    mustSucceed(archive && !entries.isEmpty());
    for (const Entry& entry : entries)
        addTo(archive.get(), entry);
    mustSucceed(zip_close(archive.get()) == 0);
    std::ignore = archive.release();
    return bytesOf(memory.get());
}

Entries read(const QByteArray& bytes, qint64 mostBytes)
{
    const Source memory = sourceOf(bytes);
    const Archive archive = archiveOn(memory, ZIP_RDONLY);
    if (!archive || bytes.isEmpty()) // to libzip no bytes are an archive without entries
        throw damaged();
    const zip_int64_t count = zip_get_num_entries(archive.get(), 0);
    if (count > mostEntries)
        throw ErrorForUser(QStringLiteral("ZIP arhiva ima previse datoteka"));
    Entries entries;
    for (zip_int64_t index = 0; index < count; ++index) {
        entries += entryOf(archive.get(), index, mostBytes);
        mostBytes -= entries.back().bytes.size();
    }
    checkNames(entries);
    return entries;
}

Entries readFile(const QString& path, qint64 mostBytes)
{
    constexpr qint64 roomForNames = 16 << 20;
    return read(files::load(path, mostBytes + roomForNames), mostBytes);
}

} // namespace zip
