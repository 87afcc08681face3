// The marks and counters in the file that all users of a folder share.
#include "shared_use.h"
#include "platform/tables/disk/os_file.h"
#include "platform/tables/disk/paths.h"
#include "waiting.h"
#include <cstring>
#include <QScopeGuard>
#include <QSysInfo>
#include <QtEndian>

namespace tables
{

static_assert(sizeof(SharedUse::State) == OsFile::sharedSize);

namespace
{

constexpr qint64 usePlace = qint64(1) << 40;
constexpr qint64 writerPlace = usePlace + 1;
constexpr qint64 writerWaitsPlace = usePlace + 2;
constexpr qint64 linePlace = usePlace + 3;
constexpr qint64 lineLength = qint64(1) << 40;
constexpr int overtaking = 20;       // milliseconds
constexpr int longestDoze = 1000;    // milliseconds that a free folder is kept for those before us in the line
constexpr int trustedOnNetwork = 50; // milliseconds

/// Null when it is not there and may not be made.
std::unique_ptr<OsFile> openUseFile(const QString& folder)
try {
    return std::make_unique<OsFile>(folder + '/' + useName, OsFile::toCreate);
} catch (const TableError& error) {
    if (error.code != TableError::readOnly)
        throw;
    return nullptr;
}

} // namespace

SharedUse::SharedUse(const QString& folder)
    : file_(openUseFile(folder))
    , ledger_(file_.get(), folder)
{
    if (!file_)
        return;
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
    if (file_)
        waitForOthers(tryIt);
}

bool SharedUse::isLast()
{
    return canWrite() && file_->changeLock(usePlace, OsFile::exclusive);
}

bool SharedUse::tryWriting()
{
    const bool mustLineUp = mustLineUp_.hasExpired();
    if ((mustLineUp && !file_->isFree(linePlace, lineLength)) || !file_->lock(writerPlace, OsFile::exclusive))
        return false;
    if (mustLineUp)
        mustLineUp_.setRemainingTime(overtaking);
    return true;
}

/// Takes the place behind the last one who waits. The first is 1.
qint64 SharedUse::lineUp()
{
    const auto isBehindAll = [this](qint64 place) { return file_->isFree(linePlace + place, lineLength - place); };
    for (;;) {
        qint64 taken = 0, behind = 1;
        while (behind < lineLength / 2 && !isBehindAll(behind))
            taken = std::exchange(behind, behind * 2);
        while (behind - taken > 1) {
            const qint64 middle = (taken + behind) / 2;
            (isBehindAll(middle) ? behind : taken) = middle;
        }
        if (file_->lock(linePlace + behind, OsFile::exclusive))
            return behind;
    }
}

bool SharedUse::beginWriting(const std::function<bool()>& givesUp)
{
    const qint64 place = lineUp();
    const auto leaveLine = qScopeGuard([&] { file_->unlock(linePlace + place); });
    QDeadlineTimer doze(longestDoze); // a computer that has gone to sleep in the line must not stop all others
    const auto isOurTurn = [&] {
        if (file_->isFree(linePlace, place))
            return true;
        if (isAnybodyWriting())
            doze.setRemainingTime(longestDoze);
        return doze.hasExpired();
    };
    bool isOurs = false;
    waitForOthers([&] { return (isOurs = isOurTurn() && file_->lock(writerPlace, OsFile::exclusive)) || givesUp(); });
    mustLineUp_.setRemainingTime(overtaking);
    return isOurs;
}

void SharedUse::endWriting()
{
    file_->unlock(writerPlace);
}

bool SharedUse::isAnybodyWriting() const
{
    return file_ && !file_->isFree(writerPlace);
}

void SharedUse::setWriterWaiting(bool is)
{
    is ? void(file_->lock(writerWaitsPlace, OsFile::shared)) : file_->unlock(writerWaitsPlace);
}

bool SharedUse::isWriterWaiting() const
{
    return !file_->isFree(writerWaitsPlace);
}

bool SharedUse::isAtItsPath() const
{
    return file_->isAtItsPath();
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
