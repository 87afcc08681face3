// The entries of the ledger in their file.
#include "ledger.h"
#include "platform/tables/disk/os_file.h"
#include <chrono>

namespace tables
{

namespace
{

constexpr qint64 placeOfEntry(qint64 number)
{
    return OsFile::sharedSize + number * qint64(sizeof(Ledger::Entry));
}

/// FNV-1a: the same on every computer, which qHash is not.
quint64 digestOf(QByteArrayView bytes)
{
    quint64 digest = 0xCBF29CE484222325;
    for (const char byte : bytes)
        digest = (digest ^ quint8(byte)) * 0x100000001B3;
    return digest;
}

/// Now, by the clock of the file's disk. That of a server is only seen in the file, and some set it seconds late.
qint64 timeOnDiskOf(const OsFile& file)
{
    using namespace std::chrono;
    if (file.isOnNetwork() && !OsFile::everyDiskIsRemote)
        return file.touchedAt() + nanoseconds(seconds(10)).count();
    return duration_cast<nanoseconds>(system_clock::now().time_since_epoch()).count();
}

} // namespace

quint64 markOf(const OsFile& file)
{
    char head[32];
    return digestOf({head, qsizetype(file.readUpTo(0, head, sizeof head))});
}

quint64 Ledger::Entry::originOf(quint64 found) const
{
    if (name && mark == found)
        return origin;
    const quint64 all[] = {origin, mark, found};
    return digestOf({reinterpret_cast<const char*>(all), sizeof all});
}

Ledger::Ledger(OsFile* use, const QString& folder)
    : file_(use)
    , folderLength_(folder.size())
{
}

quint64 Ledger::nameOf(const QString& table) const
{
    return digestOf(QStringView(table).mid(folderLength_).toUtf8().toUpper()) | 1;
}

QList<Ledger::Entry> Ledger::entriesFrom(qint64 number) const
{
    const qint64 at = placeOfEntry(number);
    QList<Entry> entries(std::max<qint64>(file_->size() - at, 0) / qint64(sizeof(Entry)));
    file_->refresh(at);
    file_->readUpTo(at, entries.data(), entries.size() * qint64(sizeof(Entry)));
    return entries;
}

Ledger::Entry Ledger::find(const QString& table) const
{
    if (!file_)
        return {};
    const quint64 name = nameOf(table);
    if (!numbers_.contains(name))
        for (const Entry& entry : entriesFrom(seen_))
            numbers_[entry.name] = seen_++;
    if (!numbers_.contains(name))
        return {};
    Entry entry;
    file_->refresh(placeOfEntry(numbers_[name]), sizeof entry);
    file_->readUpTo(placeOfEntry(numbers_[name]), &entry, sizeof entry);
    if (entry.name == name)
        return entry;
    numbers_.clear(); // the ledger was copied over, too
    seen_ = 0;
    return find(table);
}

/// After `find`, which has looked for its place.
void Ledger::put(const Entry& entry)
{
    file_->write(placeOfEntry(numbers_.value(entry.name, seen_)), &entry, sizeof entry);
    file_->publish();
}

void Ledger::adopt(const QString& table, quint64 mark)
{
    put({nameOf(table), find(table).originOf(mark), mark});
}

void Ledger::noteWriting(const QString& table, const OsFile& file, quint64 mark, quint32 counter)
{
    put({nameOf(table), find(table).origin, mark, timeOnDiskOf(file), counter});
}

void Ledger::doubt(const QStringList& tables)
{
    for (const QString& table : tables)
        if (Entry entry = find(table); std::exchange(entry.counter, 0))
            put(entry);
    if (!tables.isEmpty())
        file_->sync();
}

qint64 Ledger::lastWriting() const
{
    qint64 last = 0;
    for (const Entry& entry : entriesFrom(0))
        last = std::max(last, entry.writtenAt);
    return last;
}

} // namespace tables
