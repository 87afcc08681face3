#include "shared_use.h"
#include "patience.h"
#include "platform/tables/disk/os_file.h"
#include <cstring>
#include <QSysInfo>
#include <QtEndian>

namespace tables
{

static_assert(sizeof(SharedUse::State) == OsFile::sharedSize);

namespace
{

constexpr qint64 usePlace = qint64(1) << 40;
constexpr qint64 writerPlace = usePlace + 1;
constexpr qint64 nextWriterPlace = usePlace + 2;
constexpr int longestRecovery = 120000; // milliseconds that another one may need to bring the tables in order
constexpr int overtaking = 20;          // milliseconds
constexpr int trustedOnNetwork = 50;    // milliseconds

} // namespace

SharedUse::SharedUse(const QString& folder)
{
    try {
        file_ = std::make_unique<OsFile>(folder + QLatin1String("/ZEVIL.USE"), OsFile::toCreate);
    } catch (const TableError& error) {
        if (error.code != TableError::readOnly)
            throw;
        return;
    }
    if (canWrite() && file_->size() < qint64(sizeof(State))) {
        const State nothing;
        file_->write(0, &nothing, sizeof nothing);
    }
    if (file_->size() >= qint64(sizeof(State)))
        shared_ = static_cast<State*>(file_->share());
}

SharedUse::~SharedUse() = default;

bool SharedUse::canWrite() const
{
    return file_ && file_->canWrite();
}

quint32 SharedUse::changesInFile() const
{
    if (!file_)
        return 1;
    if (!isFresh_ || sinceSeen_.elapsed() > trustedOnNetwork) {
        lastSeen_ = read().changes;
        isFresh_ = true;
        sinceSeen_.start();
    }
    return lastSeen_;
}

/// Of the computer, and of the file, since a copy of the folder may have been made in the middle of a change.
QByteArray SharedUse::thisRun() const
{
    const QByteArray run = QSysInfo::bootUniqueId();
    return shared_ && !run.isEmpty() ? run + ' ' + file_->identity() : QByteArray();
}

bool SharedUse::isOfThisRun(const State& state) const
{
    return !thisRun().isEmpty() && thisRun() == state.run;
}

void SharedUse::setThisRun(State& state) const
{
    qstrncpy(state.run, thisRun().constData(), sizeof state.run);
}

bool SharedUse::enterAlone()
{
    return isAlone_ = canWrite() && file_->lock(usePlace, OsFile::exclusive);
}

void SharedUse::enter()
{
    const auto tryIt = [this] {
        return isAlone_ ? file_->changeLock(usePlace, OsFile::shared) : file_->lock(usePlace, OsFile::shared);
    };
    if (file_ && !waitUntil(QDeadlineTimer(longestRecovery), tryIt))
        throw TableError(TableError::inUse, file_->path(),
                         QStringLiteral("another workstation keeps the data for itself"));
}

bool SharedUse::isLast()
{
    return canWrite() && file_->changeLock(usePlace, OsFile::exclusive);
}

bool SharedUse::beginWriting(int milliseconds)
{
    const auto take = [this](qint64 place) { return file_->lock(place, OsFile::exclusive); };
    if (!mustLineUp_.hasExpired() && take(writerPlace))
        return true;
    const QDeadlineTimer end(milliseconds);
    if (!waitUntil(end, [&] { return take(nextWriterPlace); }))
        return false;
    const bool isOurs = waitUntil(end, [&] { return take(writerPlace); });
    file_->unlock(nextWriterPlace);
    mustLineUp_.setRemainingTime(overtaking);
    return isOurs;
}

void SharedUse::endWriting()
{
    file_->unlock(writerPlace);
}

SharedUse::State SharedUse::read() const
{
    if (shared_)
        return *shared_;
    State state;
    file_->refresh(0, sizeof state);
    file_->readUpTo(0, &state, sizeof state);
    return state;
}

void SharedUse::write(const State& state)
{
    if (shared_) {
        shared_->isDiskFailing = state.isDiskFailing;
        shared_->journal = state.journal;
        shared_->isWriting = state.isWriting;
        memcpy(shared_->run, state.run, sizeof state.run);
        std::atomic_ref(shared_->changes).store(state.changes);
        return;
    }
    file_->write(0, &state, sizeof state);
    file_->publish();
    isFresh_ = false;
}

// --- the counters of tables ---------------------------------------------------------------------------

void TableWriting::begin()
{
    for (const Part& part : parts_)
        if (part.counter)
            write(part, part.counter - 1);
}

void TableWriting::finish()
{
    for (const Part& part : parts_)
        part.disk->publish();
    for (const Part& part : parts_)
        if (part.counter)
            write(part, part.counter);
}

void TableWriting::write(const Part& part, quint32 counter)
{
    counter = qToLittleEndian(counter);
    part.disk->write(counterPlace, &counter, sizeof counter);
    part.disk->publish();
}

} // namespace tables
