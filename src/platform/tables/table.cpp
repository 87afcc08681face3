// Opening, moving, seeking and changing.
#include "table.h"
#include "change.h"
#include "platform/tables/files/memo_file.h"
#include "platform/tables/sharing/patience.h"
#include <cstring>
#include <QScopeGuard>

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
    auto failure = qScopeGuard([this] { close(); });
    if (!lock)
        lock = std::make_unique<tables::Locks>(path, tables::Locks::Mode(mode));
    locks_ = std::move(lock);
    isAlone_ = mode != shared;
    file_ = tables::TableStore::open(path);
    file_->handles().add(this);
    layOut(file_->fields());
    readTags();
    origin_ = file_->origin();
    settleIndex();
    const QByteArray name = file_->mainTag();
    if (file_->index() && file_->index()->tag(name))
        setOrder(name);
    else if (!tags_.empty())
        setOrder(tags_.front().tree->info().name);
    else
        setOrderOfEntry();
    failure.dismiss();
}

void AnyTable::close()
{
    followNobody();
    for (auto* follower : std::exchange(followers_, {}))
        follower->followNobody();
    order_.reset();
    tags_.clear();
    if (file_)
        file_->handles().remove(this);
    file_.reset();
    locks_.reset();
    isAlone_ = false;
    filter_ = {};
    range_ = {};
    row_ = 0;
    entry_ = {};
    doubts_ = {};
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
    prepare();
    if (row_ > rowCount() || origin_ != file_->origin())
        leave(); // the table was emptied, or the number is another row's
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
    prepare();
    mustBeStored();
    if (row >= 1 && row <= rowCount() && (row != row_ || origin_ == file_->origin())) {
        read([row] { return Entry{{}, row}; }, {});
        entry_.key = order_->keys().keyOf(row, bytes_.constData());
        if (!isDeleted())
            return true;
    }
    leave();
    return false;
}

// --- order, range, seeks ----------------------------------------------------------------------------------

const AnyTable::TagInFile& AnyTable::tagNamed(const QByteArray& name)
{
    prepare();
    for (const auto& tag : tags_)
        if (tag.tree->info().name.compare(name, Qt::CaseInsensitive) == 0)
            return tag;
    throw TableError(TableError::noSuchTag, path(), QString::fromLatin1(name));
}

void AnyTable::setOrder(const QByteArray& tagName)
{
    const auto& [tree, expression] = tagNamed(tagName);
    setOrder(std::make_unique<Order>(tables::keysOfTree(*tree, expression), tree->info().name, &expression,
                                     tree->info().descending));
}

void AnyTable::setOrderOfEntry()
{
    mustBeOpen();
    setOrder(std::make_unique<Order>(tables::keysOfEntry(*file_)));
}

void AnyTable::setOrder(const std::function<QByteArray()>& key, const std::function<bool()>& condition, bool descending)
{
    prepare();
    mustBeStored();
    const RowNumber here = row_;
    const quint64 origin = origin_;
    auto keyOfRow = [this, key, condition](RowNumber row) -> std::optional<QByteArray> {
        if (row != row_)
            read([row] { return Entry{{}, row}; }, {});
        if (*bytes_.constData() == '*' || (condition && !condition()))
            return std::nullopt;
        return key();
    };
    const auto sort = [this, keyOfRow] {
        row_ = 0; // the row in memory may be old
        return tables::sortedKeys(rowCount(), keyOfRow);
    };
    auto keys = sort();
    if (here && origin == origin_)
        go(here);
    else
        leave();
    setOrder(std::make_unique<Order>(std::move(keys), QByteArray(), nullptr, descending));
    if (file_->isHeld())
        doubts_.sort = sort;
}

std::unique_ptr<Order> AnyTable::setOrder(std::unique_ptr<Order> order)
{
    std::swap(order_, order);
    if (order)
        order->keys().keepChanges();
    doubts_.sort = {};
    doubts_.isOrderVoid = false;
    range_ = {};
    if (row_)
        entry_.key = order_->keys().keyOf(row_, bytes_.constData());
    return order;
}

void AnyTable::setRange(const Range& range)
{
    range_ = range;
}

static const KeyExpression& keysOf(const AnyTable& table)
{
    if (!table.order().expression())
        throw std::logic_error("a key was sought in an order without keys: " + table.path().toStdString());
    return *table.order().expression();
}

Range AnyTable::rangeOf(std::initializer_list<KeyValue> values) const
{
    const auto beginning = keysOf(*this).beginning(values);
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
    const QByteArray key = keysOf(*this).key(bytes_.constData());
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
    mustBeOpen();
    return file_->look([this] { return file_->rowCount(); });
}

int AnyTable::count()
{
    const RowNumber here = row_;
    const quint64 origin = origin_;
    int rows = 0;
    for (bool on = first(); on; on = next())
        ++rows;
    if (here && origin == origin_)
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
    if (meetOtherFiles())
        leave();
    if (!isChanged())
        reread();
    if (row_ && !isDeleted())
        return true;
    locks_->unlockRow(row);
    return false;
}

void AnyTable::unlock()
{
    if (locks_)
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
            if (table.meetOtherFiles()) {
                table.leave();
                throw TableError(TableError::rowGone, table.path(), QStringLiteral("the table has other files now"));
            }
            if (table.locks_->mayWrite(table.row_))
                return true;
            commit(); // whoever has the row may have to write before he lets go of it
            return false;
        };
        if (!begin() && !tables::waitUntil(QDeadlineTimer(2000), begin)) // from when we first had the folder
            throw TableError(TableError::locked, table.path(), {});
    }
    void commit() { change_->commit(); }

private:
    std::optional<Change> change_;
};

void AnyTable::mustHaveRight() const
{
    if (!hasRight())
        throw TableError(TableError::noRight, {}, {});
}

void AnyTable::append()
{
    mustHaveRight();
    prepare();
    doubts_.isRowOld = false; // it is the model of a new one
    for (auto* field = firstField(); field; field = field->next())
        if (field->type() == 'M')
            field->value(); // a copy of another row gets texts of its own, so they must be at hand
    Change change(path());
    meetOtherFiles();
    writeMemos(nullptr);
    bytes_.data()[0] = ' ';
    const RowNumber row = file_->appendRow(bytes_.constData());
    setKeys(row, nullptr);
    change.commit();
    row_ = row;
    changed();
}

void AnyTable::store()
{
    if (!isChanged())
        return;
    mustHaveRight();
    RowChange change(*this);
    QByteArray before(bytes_.size(), Qt::Uninitialized);
    file_->readRow(row_, before.data());
    if (before[0] == '*')
        throw TableError(TableError::rowGone, path(), {});
    if (!isBlanked_) {
        mustNotOverwriteOthers(before);
        keepWhatOthersChanged(before);
    }
    writeMemos(before.constData());
    file_->writeRow(row_, bytes_.constData());
    setKeys(row_, before.constData());
    change.commit();
    changed();
}

void AnyTable::erase()
{
    mustHaveRight();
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
    doubts_.isRowOld = false;
    order_->keys().rowChanged(row_);
    entry_.row = row_;
    if (const QByteArray key = order_->keys().keyOf(row_, bytes_.constData()); !key.isNull())
        entry_.key = key; // a row that has just left a temporary order is still the place from where one goes on
    ++moves_;
}

/// Those that were changed; all of them for a new row, which has no `before`.
void AnyTable::writeMemos(const char* before)
{
    for (const auto& memo : memos_) {
        if (before && !memo.isChanged())
            continue;
        const int place = memo.field->place(), width = memo.field->width();
        quint32 block = before ? tables::memoPointer(before + place, width) : 0;
        block = memo.text.isEmpty() ? 0 : file_->writeMemo(block, memo.text);
        tables::setMemoPointer(bytes_.data() + place, width, block);
    }
}

/// Brings every tag in step with the row; `before` is the row as it was, null for a new one.
void AnyTable::setKeys(RowNumber row, const char* before)
{
    for (const auto& tag : tags_) {
        if (before && tag.expression.isSame(before, bytes_.constData()))
            continue;
        const QByteArray now = tag.expression.keyInFile(bytes_.constData());
        if (before) {
            const QByteArray then = tag.expression.keyInFile(before);
            if (then == now)
                continue;
            if (!tag.tree->remove({then, row}))
                throw TableError(TableError::indexMismatch, path(), QString::fromLatin1(tag.tree->info().name));
        }
        tag.tree->insert({now, row});
        if (tag.expression.isNegative(now))
            tag.tree->setHasNegatives();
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
    auto* self = const_cast<AnyTable*>(this);
    if (doubts_.isTakenBack)
        self->recover();
    // Outside a change it stays as it was read, so that `store` can tell what others did since.
    if (std::exchange(self->doubts_.isRowOld, false) && file_->isHeld())
        self->refresh();
    mustCatchUp_ = leader_;
    if (!leader_)
        return;
    leader_->rowNumber(); // it may follow somebody itself
    if (leaderMoves_ == leader_->moves_)
        return;
    leaderMoves_ = leader_->moves_;
    if (!leader_->row_)
        return self->leave();
    const Range where = where_();
    if (!row_ || !isChanged() || !where.contains(entry_.key)) // the leader may only have been read afresh
        self->find(where);
}
