#include "table.h"
#include "change.h"
#include "platform/tables/files/memo_file.h"
#include "platform/tables/sharing/patience.h"
#include <cstring>

using tables::Change;
using tables::Entry;
using tables::Order;
using tables::Range;
using tables::RowNumber;

AnyTable::~AnyTable()
{
    close();
}

// --- opening --------------------------------------------------------------------------------------------

void AnyTable::open(const QString& path, Mode mode)
{
    const bool isAgain = isAlone_ && mode == exclusive && path == this->path();
    auto lock = isAgain ? std::move(locks_) : nullptr; // nobody may come in between
    close();
    if (!lock)
        lock =
            std::make_unique<tables::Locks>(path, mode == exclusive ? tables::Locks::exclusive : tables::Locks::shared);
    locks_ = std::move(lock);
    isAlone_ = mode == exclusive;
    file_ = tables::TableStore::open(path);
    layOut(file_->fields());
    readTags();
    if (file_->isIndexInDoubt()) // another program changed the rows
        fillTags();
    const QByteArray name = file_->mainTag();
    if (file_->index() && file_->index()->tag(name))
        setOrder(name);
    else if (!tags_.empty())
        setOrder(tags_.front().tree->info().name);
    else
        setOrderOfEntry();
}

void AnyTable::close()
{
    followNobody();
    for (auto* follower : std::exchange(followers_, {}))
        follower->followNobody();
    order_.reset();
    tags_.clear();
    file_.reset();
    locks_.reset();
    filter_ = {};
    range_ = {};
    row_ = 0;
    entry_ = {};
    storedAt_ = 0;
}

QString AnyTable::path() const
{
    return file_ ? file_->path() : QString();
}

// --- moving ---------------------------------------------------------------------------------------------

void AnyTable::throwNotStored() const
{
    throw std::logic_error("a changed row was left without store(): " + path().toStdString());
}

void AnyTable::leave()
{
    blank();
    entry_ = {};
    row_ = 0;
    ++moves_;
}

void AnyTable::reread()
{
    if (row_ > rowCount())
        leave(); // the change that added it was taken back
    else if (row_)
        read([this] { return entry_; }, {});
}

RowNumber AnyTable::rowNumber() const
{
    if (mustCatchUp_)
        catchUp();
    return row_;
}

bool AnyTable::first()
{
    return stand([this] { return order_->first(range_); }, &Order::next, range_);
}

bool AnyTable::last()
{
    return stand([this] { return order_->last(range_); }, &Order::previous, range_);
}

bool AnyTable::next()
{
    return row_ && stand([this] { return order_->next(entry_); }, &Order::next, range_);
}

bool AnyTable::previous()
{
    return row_ && stand([this] { return order_->previous(entry_); }, &Order::previous, range_);
}

bool AnyTable::go(RowNumber row)
{
    mustBeStored();
    if (row >= 1 && row <= rowCount()) {
        read([row] { return Entry{{}, row}; }, {});
        entry_.key = order_->keys().keyOf(row, bytes_.constData());
        if (!isDeleted())
            return true;
    }
    leave();
    return false;
}

// --- order, range, seeks ----------------------------------------------------------------------------------

void AnyTable::setOrder(const QByteArray& tagName)
{
    for (const auto& tag : tags_) {
        const auto& info = tag.tree->info();
        if (info.name.compare(tagName, Qt::CaseInsensitive) == 0) {
            setOrder(std::make_unique<Order>(tables::keysOfTree(*tag.tree, tag.expression), info.name, &tag.expression,
                                             info.descending));
            return;
        }
    }
    throw TableError(TableError::noSuchTag, path(), QString::fromLatin1(tagName));
}

void AnyTable::setOrderOfEntry()
{
    setOrder(std::make_unique<Order>(tables::keysOfEntry(*file_)));
}

void AnyTable::setOrder(const std::function<QByteArray()>& key, const std::function<bool()>& condition, bool descending)
{
    const RowNumber here = row_;
    auto keyOfRow = [this, key, condition](RowNumber row) -> std::optional<QByteArray> {
        if (row != row_)
            read([row] { return Entry{{}, row}; }, {});
        if (isDeleted() || (condition && !condition()))
            return std::nullopt;
        return key();
    };
    auto keys = tables::sortedKeys(rowCount(), std::move(keyOfRow));
    if (here)
        go(here);
    else
        leave();
    setOrder(std::make_unique<Order>(std::move(keys), QByteArray(), nullptr, descending));
}

std::unique_ptr<Order> AnyTable::setOrder(std::unique_ptr<Order> order)
{
    std::swap(order_, order);
    range_ = {};
    if (row_)
        entry_.key = order_->keys().keyOf(row_, bytes_.constData());
    return order;
}

void AnyTable::setRange(const Range& range)
{
    range_ = range;
}

Range AnyTable::rangeOf(std::initializer_list<KeyValue> values) const
{
    if (!order_->expression())
        throw std::logic_error("a key was sought in an order without keys: " + path().toStdString());
    const auto beginning = order_->expression()->beginning(values);
    return beginning ? Range{*beginning, *beginning} : Range{{}, {}, true};
}

bool AnyTable::find(const Range& sought)
{
    const Range range = sought.within(range_);
    return stand([&] { return order_->first(range); }, &Order::next, range);
}

bool AnyTable::findSame(const Row& row)
{
    leave();
    take(row);
    const QByteArray key = order_->expression()->key(bytes_.constData());
    leave();
    return find(Range{key, key});
}

bool AnyTable::findNear(const Range& sought)
{
    return stand([&] { return order_->near(sought, range_); }, &Order::next, range_);
}

// --- counts and places ------------------------------------------------------------------------------------

RowNumber AnyTable::rowCount() const
{
    return file_->look([this] { return file_->rowCount(); });
}

int AnyTable::count()
{
    const RowNumber here = row_;
    int rows = 0;
    for (bool on = first(); on; on = next())
        ++rows;
    if (here)
        go(here);
    return rows;
}

double AnyTable::fraction() const
{
    return row_ ? file_->look([this] { return order_->fraction(entry_, range_); }) : 0;
}

bool AnyTable::goFraction(double fraction)
{
    return stand([&] { return order_->at(fraction, range_); }, &Order::next, range_) || last();
}

// --- changes ------------------------------------------------------------------------------------------------

bool AnyTable::lock(int milliseconds)
{
    const RowNumber row = rowNumber();
    if (!row || !locks_->lockRow(row, milliseconds))
        return false;
    if (!isChanged())
        reread();
    if (row_ && !isDeleted())
        return true;
    locks_->unlockRow(row);
    return false;
}

void AnyTable::unlock()
{
    locks_->unlockAll();
}

/// A change that writes the row on which a table stands, and that nobody else has locked.
class AnyTable::RowChange
{
public:
    explicit RowChange(AnyTable& table)
    {
        if (!table.rowNumber())
            throw std::logic_error("a change without a row: " + table.path().toStdString());
        const auto begin = [&] {
            change_.emplace(table.path());
            if (table.locks_->mayWrite(table.row_))
                return true;
            commit(); // whoever has the row may have to write before he lets go of it
            return false;
        };
        if (!tables::waitUntil(QDeadlineTimer(2000), begin))
            throw TableError(TableError::locked, table.path(), {});
    }
    void commit() { change_->commit(); }

private:
    std::optional<Change> change_;
};

void AnyTable::append()
{
    for (auto* field = firstField(); field; field = field->next())
        if (field->type() == 'M')
            field->value(); // a copy of another row gets texts of its own, so they must be at hand
    Change change(path());
    writeMemos(nullptr);
    bytes_.data()[0] = ' ';
    row_ = file_->appendRow(bytes_.constData());
    setKeys(nullptr);
    change.commit();
    changed();
}

void AnyTable::store()
{
    if (!isChanged())
        return;
    RowChange change(*this);
    QByteArray before(bytes_.size(), Qt::Uninitialized);
    file_->readRow(row_, before.data());
    if (before[0] == '*')
        throw TableError(TableError::rowGone, path(), {});
    keepWhatOthersChanged(before);
    writeMemos(before.constData());
    file_->writeRow(row_, bytes_.constData());
    setKeys(before.constData());
    change.commit();
    changed();
}

void AnyTable::erase()
{
    RowChange change(*this);
    file_->readRow(row_, bytes_.data());
    bytes_.data()[0] = '*';
    file_->writeRow(row_, bytes_.constData());
    change.commit();
    changed();
}

/// The row is in the file as it is here.
void AnyTable::changed()
{
    forgetChanges();
    order_->keys().rowChanged(row_);
    entry_.row = row_;
    if (const QByteArray key = order_->keys().keyOf(row_, bytes_.constData()); !key.isNull())
        entry_.key = key; // a row that has just left a temporary order is still the place from where one goes on
    storedAt_ = ++moves_;
    takenBackBefore_ = file_->timesTakenBack();
    mustCatchUp_ = true;
}

void AnyTable::keepWhatOthersChanged(const QByteArray& now)
{
    if (now == original_)
        return;
    char* bytes = bytes_.data();
    for (auto* field = firstField(); field; field = field->next()) {
        const int place = field->place();
        if (place && memcmp(bytes + place, original_.constData() + place, field->width()) == 0)
            memcpy(bytes + place, now.constData() + place, field->width());
    }
}

/// Those that were changed; all of them for a new row, which has no `before`.
void AnyTable::writeMemos(const char* before)
{
    for (const auto& memo : memos_) {
        if (before && !memo.changed)
            continue;
        const int place = memo.field->place(), width = memo.field->width();
        quint32 block = before ? tables::memoPointer(before + place, width) : 0;
        block = memo.text.isEmpty() ? 0 : file_->writeMemo(block, memo.text);
        tables::setMemoPointer(bytes_.data() + place, width, block);
    }
}

/// Brings every tag in step with the row; `before` is the row as it was, null for a new one.
void AnyTable::setKeys(const char* before)
{
    for (const auto& tag : tags_) {
        if (before && tag.expression.isSame(before, bytes_.constData()))
            continue;
        const QByteArray now = tag.expression.key(bytes_.constData());
        if (before) {
            const QByteArray then = tag.expression.key(before);
            if (then == now)
                continue;
            if (!tag.tree->remove({then, row_}))
                throw TableError(TableError::indexMismatch, path(), QString::fromLatin1(tag.tree->info().name));
        }
        tag.tree->insert({now, row_});
    }
}

// --- following another table ----------------------------------------------------------------------------------

void AnyTable::follow(AnyTable& leader, const Tag& order, std::function<Range()> where)
{
    followNobody();
    setOrder(order);
    leader_ = &leader;
    where_ = std::move(where);
    leaderMoves_ = 0;
    mustCatchUp_ = true;
    leader.followers_.push_back(this);
}

void AnyTable::followNobody()
{
    if (!leader_)
        return;
    std::erase(leader_->followers_, this);
    leader_ = nullptr;
}

void AnyTable::catchUp() const
{
    if (storedAt_ != moves_) {
        storedAt_ = 0;
    } else if (takenBackBefore_ != file_->timesTakenBack()) {
        storedAt_ = 0;
        const_cast<AnyTable*>(this)->reread();
    }
    mustCatchUp_ = leader_ || storedAt_;
    if (!leader_)
        return;
    leader_->rowNumber(); // it may follow somebody itself
    if (leaderMoves_ == leader_->moves_)
        return;
    leaderMoves_ = leader_->moves_;
    auto* self = const_cast<AnyTable*>(this);
    if (leader_->row_)
        self->find(where_());
    else
        self->leave();
}
