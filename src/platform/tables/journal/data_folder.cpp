// Begins, commits and takes back the change of a data folder.
#include "data_folder.h"
#include "file.h"
#include "platform/tables/change.h"
#include "platform/tables/disk/os_file.h"
#include "platform/tables/disk/paths.h"
#include "platform/tables/error.h"
#include "platform/tables/sharing/waiting.h"
#include "recovery.h"
#include <QDir>
#include <QFileInfo>
#include <QHash>
#include <QRandomGenerator>
#include <QScopeGuard>

namespace tables
{

namespace
{

/// Those in which this process has a change open.
std::vector<DataFolder*>& heldFolders()
{
    static auto& folders = *new std::vector<DataFolder*>;
    return folders;
}

} // namespace

std::shared_ptr<DataFolder> DataFolder::of(const QString& anyPath)
{
    // The current folder may change. (This is asked for every change, so a whole path is taken as it is.)
    const QString path = QDir::isAbsolutePath(anyPath) ? anyPath : QFileInfo(anyPath).absoluteFilePath();
    // By the folder's own path, and by every path that was asked for, since the way from there is long.
    static auto& known = *new QHash<QString, std::weak_ptr<DataFolder>>;
    if (auto there = known.value(path).lock())
        return there;
    const QString folder = dataFolderOf(path);
    auto there = known.value(folder).lock();
    if (!there)
        there.reset(new DataFolder(folder));
    known[folder] = there;
    known[path] = there;
    return there;
}

DataFolder::DataFolder(const QString& path)
    : path_(path)
    , use_(path)
    , journal_(path + '/' + journalName)
{
    if (use_.enterAlone()) {
        state_ = use_.read();
        if (!use_.isOfThisRun(state_) || state_.isDiskFailing) {
            state_.journal = journal_.begin(); // any table may lack what was written to it last
            state_.isWriting = true;
        }
        use_.setThisRun(state_);
        state_.isDiskFailing = false;
        finishOthers();
        emptyJournal(journal_.begin());
        use_.write(state_);
    }
    use_.enter();
    if (use_.canWrite()) // it may be we who died, and the user wants to see what became of his last change
        waitForOthers([this] { return !use_.read().isWriting || finishDeadWriter(); });
}

/// The last one to leave empties the journal: other programs may then change the tables, or put old copies there.
DataFolder::~DataFolder()
{
    try {
        if (use_.isLast()) {
            state_ = use_.read();
            emptyJournal(journal_.begin());
            journal_.shrink();
        }
    } catch (const TableError&) {
        // It stays as it is, and who comes next does what it says.
    }
}

void DataFolder::add(Member* member)
{
    members_.push_back(member);
}

void DataFolder::remove(Member* member)
{
    std::erase(members_, member);
}

void DataFolder::mustBeWritable() const
{
    if (!use_.canWrite())
        throw TableError(TableError::readOnly, path_, QStringLiteral("the folder may only be read"));
}

// --- the open change ------------------------------------------------------------------------------------

/// To those who wait for a folder of ours.
void DataFolder::sayWaiting(bool is)
{
    for (DataFolder* folder : heldFolders())
        folder->use_.setWriterWaiting(is);
}

void DataFolder::waitForTable(const std::function<bool()>& done)
{
    if (done() || briefTables_) // for ourselves we would wait for ever
        return;
    const auto noLonger = qScopeGuard([] { sayWaiting(false); });
    sayWaiting(true);
    waitForOthers(done);
}

/// Two who each have a folder and want the other's would wait for ever. So one who has a folder says that he waits, and
/// gives up when he waits for somebody who says the same; by chance one of them does so first. Who has a table briefly
/// gives up at once, since his work can wait.
void DataFolder::takeTurn()
{
    mustBeWritable();
    if (use_.tryWriting())
        return;
    const auto noLonger = qScopeGuard([&] { sayWaiting(false); });
    sayWaiting(true);
    const int patience = QRandomGenerator::system()->bounded(1000, 1500); // milliseconds
    QDeadlineTimer end(patience);
    const auto isCircle = [&] {
        if (briefTables_ && use_.isWriterWaiting())
            return true;
        if (heldFolders().empty() || !use_.isWriterWaiting())
            end.setRemainingTime(patience);
        return end.hasExpired();
    };
    if (!use_.beginWriting(isCircle))
        throw TableError(TableError::locked, path_, QStringLiteral("two workstations wait for each other"));
}

void DataFolder::doubtFiles()
{
    if (use_.canWrite() && !use_.isAtItsPath())
        throw TableError(TableError::inUse, path_, QStringLiteral("the folder was replaced while it was open"));
    ++doubts_;
    trustsFiles_.setRemainingTime(10);
}

void DataFolder::begin()
{
    if (depth_ > 0) {
        ++depth_;
        return;
    }
    doubtFiles();
    takeTurn();
    heldFolders().push_back(this);
    depth_ = 1;
    ++lockings_;
    isSpoilt_ = false;
    try {
        state_ = use_.read();
        finishOthers();
        for (Member* member : members_)
            member->catchUp();
    } catch (...) {
        endChange();
        throw;
    }
}

void DataFolder::join(std::shared_ptr<File> file)
{
    if (!isChanging())
        throw std::logic_error("a file was written outside a change: " + file->path().toStdString());
    changed_.push_back(std::move(file));
}

void DataFolder::commit()
{
    if (depth_ > 1) {
        --depth_;
        return;
    }
    if (isSpoilt_)
        throw std::logic_error("a part of this change was taken back: " + path_.toStdString());
    for (Member* member : members_)
        member->beforeCommit();
    if (!changed_.empty()) {
        adoptTables();
        if (!state_.journal.generation)
            state_.journal = journal_.empty();
        qint64 size = 0;
        for (const auto& file : changed_)
            size += file->changedBytes();
        RecordWriter record(path_, state_.journal.generation, size);
        for (const auto& file : changed_)
            file->recordChanges(record);
        write(record.finish());
    }
    for (Member* member : members_)
        member->afterCommit();
    endChange();
    if (JournalFile::isLong(state_.journal) && !state_.isDiskFailing)
        shortenJournal();
}

/// Tables that are written to for the first time, or for the first time since they came from elsewhere.
void DataFolder::adoptTables()
{
    for (const auto& file : changed_) {
        if (!file->counter())
            continue;
        const Ledger::Entry entry = use_.ledger().find(file->realPath());
        if (entry.isOfOtherThan(file->mark()))
            startJournalAnew();
        if (!entry.name || entry.mark != file->mark())
            use_.ledger().adopt(file->realPath(), file->mark());
    }
}

/// From the moment the record is in the journal, the change will be there, whoever has to finish it.
void DataFolder::write(const QByteArray& record)
{
    for (const auto& file : changed_)
        file->makeRoom();
    state_.isWriting = true;
    use_.write(state_);
    const JournalEnd end = journal_.append(state_.journal, record);
    state_.changes |= 1;
    use_.write(state_);
    std::vector<TableWriting::Part> parts;
    for (const auto& file : changed_)
        parts.push_back({&file->disk(), file->counter()});
    for (const auto& file : changed_)
        file->announceChanges();
    for (const auto& file : changed_)
        file->applyChanges();
    TableWriting(parts).finish();
    for (size_t i = 0; i < parts.size(); ++i) {
        File& file = *changed_[i];
        file.readMark();
        if (parts[i].counter)
            use_.ledger().noteWriting(file.realPath(), file.disk(), file.mark(), parts[i].counter);
    }
    state_.journal = end;
    state_.isWriting = false;
    ++state_.changes;
    use_.write(state_);
}

void DataFolder::takeBack()
{
    isSpoilt_ = true;
    if (depth_ > 1) {
        --depth_;
        return;
    }
    for (Member* member : members_)
        member->takenBack();
    for (const auto& file : changed_)
        file->takeBack();
    endChange();
}

void DataFolder::endChange()
{
    depth_ = 0;
    std::erase(heldFolders(), this);
    changed_.clear();
    std::exchange(kept_, {}).clear();
    use_.endWriting();
}

void DataFolder::betweenChanges(const std::function<void()>& work)
{
    if (isChanging())
        return work();
    if (trustsFiles_.hasExpired()) // who locks row after row need not look each time: he will before he writes
        doubtFiles();
    takeTurn();
    finishOthersAnd(work);
}

/// We have the folder, and let go of it then.
void DataFolder::finishOthersAnd(const std::function<void()>& work)
{
    const auto end = qScopeGuard([this] { use_.endWriting(); });
    state_ = use_.read();
    finishOthers();
    work();
}

// --- beyond a single change ---------------------------------------------------------------------------------

/// Does what stands in the journal and nobody has finished.
void DataFolder::finishOthers()
{
    if (!state_.isWriting)
        return;
    journal_.sync(); // the writer may have died before he could
    state_.changes |= 1;
    use_.write(state_);
    state_.journal = applyAgain(journal_, state_.journal, path_, use_.ledger());
    state_.isWriting = false;
    ++state_.changes;
    use_.write(state_);
}

bool DataFolder::finishDeadWriter()
{
    if (isChanging())
        return true;
    if (!use_.canWrite())
        return !use_.isAnybodyWriting();
    if (!use_.tryWriting())
        return false;
    finishOthersAnd([] {});
    return true;
}

/// Before files from elsewhere are written to, or become a table's: no older record may ever write into them.
void DataFolder::startJournalAnew()
{
    emptyJournal(journal_.begin());
    if (state_.isDiskFailing)
        throw TableError(TableError::io, path_, QStringLiteral("the disk has refused to write"));
}

/// What stands in it before `unsafe` is safe in the tables already.
void DataFolder::emptyJournal(JournalEnd unsafe)
{
    if (state_.isDiskFailing || state_.journal.place == journal_.begin().place)
        return;
    try {
        syncTables(journal_, unsafe, path_);
    } catch (const TableError&) {
        state_.isDiskFailing = true;
        use_.write(state_);
        throw;
    }
    state_.journal = journal_.empty();
    use_.write(state_);
}

/// Others go on writing while the disk does most of the work; only the rest of it is done in their way.
void DataFolder::shortenJournal()
{
    const JournalEnd end = state_.journal;
    bool isSafe = true;
    try {
        syncTables(journal_, journal_.begin(), path_);
    } catch (const TableError&) {
        isSafe = false;
    }
    const QDeadlineTimer patience(2000); // the change is done, and its caller should hear so
    if (!use_.tryWriting() && (isSafe || !use_.beginWriting([&] { return patience.hasExpired(); })))
        return;
    try {
        state_ = use_.read();
        finishOthers();
        state_.isDiskFailing |= !isSafe;
        use_.write(state_);
        if (state_.journal.generation == end.generation)
            emptyJournal(end);
    } catch (const TableError&) {
        // Nothing is lost: all of it is still in the journal.
    }
    use_.endWriting();
}

void DataFolder::replace(const std::vector<Replacement>& files)
{
    const auto withoutLinks = [](const QString& path) {
        const QFileInfo file(path);
        return QFileInfo(file.path()).canonicalFilePath() + '/' + file.fileName();
    };
    begin();
    try {
        startJournalAnew();
        for (const auto& file : files)
            if (file.counter)
                use_.ledger().adopt(withoutLinks(file.path), markOf(OsFile(file.path, OsFile::toRead)));
        if (!state_.journal.generation)
            state_.journal = journal_.empty();
        RecordWriter record(path_, state_.journal.generation);
        for (const auto& file : files)
            record.beginFile({withoutLinks(file.path), -1, 0, file.counter, withoutLinks(file.by)});
        journal_.append(state_.journal, record.finish());
        state_.isWriting = true;
        finishOthers();
        emptyJournal(journal_.begin());
    } catch (...) {
        takeBack();
        throw;
    }
    endChange();
}

Change::Change(const QString& path, Kind kind)
    : folder_(isInMemory(path) ? nullptr : DataFolder::of(path))
{
    if (!folder_)
        return;
    if (kind != apart && isAnyOpen() && !folder_->isChanging())
        throw std::logic_error("the open change is that of another data folder: " + path.toStdString());
    folder_->begin();
}

Change::~Change()
{
    if (folder_)
        folder_->takeBack();
}

void Change::commit()
{
    if (folder_)
        folder_->commit();
    folder_.reset();
}

bool Change::isAnyOpen()
{
    return !heldFolders().empty();
}

} // namespace tables
