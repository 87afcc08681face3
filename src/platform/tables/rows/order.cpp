// Walks keys from an index or from memory.
#include "order.h"
#include "signed_keys.h"
#include <algorithm>
#include <cstring>
#include <map>
#include <QtEndian>

namespace tables
{

// --- Range ----------------------------------------------------------------------------------------------

bool Range::contains(QByteArrayView key) const
{
    if (nothing || (!from.isEmpty() && key < from))
        return false;
    return to.isEmpty() || memcmp(key.data(), to.constData(), std::min(key.size(), to.size())) <= 0;
}

Range Range::within(const Range& other) const
{
    Range both{std::max(from, other.from), to, nothing || other.nothing};
    // As an upper border "01" is higher than "0107", for it lets in all that begins with 01.
    const auto length = std::min(to.size(), other.to.size());
    const int compared = memcmp(to.constData(), other.to.constData(), length);
    if (compared > 0 || (compared == 0 && other.to.size() > to.size()))
        both.to = other.to;
    return both;
}

// --- Order ----------------------------------------------------------------------------------------------

Order::Order(std::unique_ptr<Keys> keys, QByteArray name, const KeyExpression* expression, bool descending)
    : keys_(std::move(keys))
    , name_(std::move(name))
    , expression_(expression)
    , descending_(descending)
{
}

Entry Order::lowest(const Range& range) const
{
    const Entry entry = range.nothing ? Entry() : keys_->notBefore(range.from);
    return entry && range.contains(entry.key) ? entry : Entry();
}

Entry Order::highest(const Range& range) const
{
    if (range.nothing)
        return {};
    // The first key behind all that begin with `to` begins with the next higher text of that length.
    QByteArray behind = range.to;
    while (behind.endsWith('\xFF'))
        behind.chop(1);
    Entry entry;
    if (!behind.isEmpty()) {
        ++behind.back();
        entry = keys_->notBefore(behind);
    }
    entry = entry ? keys_->before(entry) : keys_->last();
    return entry && range.contains(entry.key) ? entry : Entry();
}

Entry Order::firstOfEqual(const Entry& entry) const
{
    return entry ? keys_->notBefore(entry.key) : entry;
}

Entry Order::lastOfEqual(const Entry& entry) const
{
    return entry ? keys_->before({entry.key, behindAllRows}) : entry;
}

// A descending order goes from the highest key down, but equal keys still come as they were entered.
// The entry from which a step is taken may be gone, and all with its key.

Entry Order::first(const Range& range) const
{
    return descending_ ? firstOfEqual(highest(range)) : lowest(range);
}

Entry Order::last(const Range& range) const
{
    return descending_ ? lastOfEqual(lowest(range)) : highest(range);
}

Entry Order::next(const Entry& entry) const
{
    Entry after = keys_->after(entry);
    if (!descending_ || (after && after.key == entry.key))
        return after;
    return firstOfEqual(keys_->before({entry.key, 0}));
}

Entry Order::previous(const Entry& entry) const
{
    Entry before = keys_->before(entry);
    if (!descending_ || (before && before.key == entry.key))
        return before;
    return lastOfEqual(keys_->after({entry.key, behindAllRows}));
}

Entry Order::near(Range sought, const Range& range) const
{
    (descending_ ? sought.from : sought.to).clear();
    return first(sought.within(range));
}

double Order::fraction(const Entry& entry, const Range& range) const
{
    const Entry low = lowest(range), high = highest(range);
    if (!low || low.row == high.row)
        return 0;
    const double from = keys_->fractionOf(low), to = keys_->fractionOf(high);
    const double place = to > from ? std::clamp((keys_->fractionOf(entry) - from) / (to - from), 0.0, 1.0) : 0;
    return descending_ ? 1 - place : place;
}

Entry Order::at(double fraction, const Range& range) const
{
    const Entry low = lowest(range), high = highest(range);
    if (!low || fraction <= 0)
        return first(range);
    if (fraction >= 1)
        return last(range);
    const double from = keys_->fractionOf(low), to = keys_->fractionOf(high);
    const Entry entry = keys_->at(from + (descending_ ? 1 - fraction : fraction) * (to - from));
    return entry && range.contains(entry.key) ? entry : first(range);
}

// --- where the keys come from ------------------------------------------------------------------------------

namespace
{

class TreeKeys : public Keys
{
public:
    TreeKeys(const Tree& tree, const KeyExpression& expression)
        : tree_(tree)
        , expression_(expression)
        , signed_(tree, expression)
    {
    }
    Entry notBefore(QByteArrayView key, RowNumber row) const override
    {
        return tree_.hasNegatives() ? signed_.notBefore(key, row) : tree_.notBefore(key, row);
    }
    Entry after(const Entry& entry) const override
    {
        return tree_.hasNegatives() ? signed_.notBefore(entry.key, entry.row + 1) : tree_.after(entry);
    }
    Entry before(const Entry& entry) const override
    {
        return tree_.hasNegatives() ? signed_.before(entry.key, entry.row) : tree_.before(entry);
    }
    Entry first() const override { return notBefore({"", 0}, 0); }
    Entry last() const override { return tree_.hasNegatives() ? signed_.last() : tree_.last(); }
    double fractionOf(const Entry& entry) const override { return tree_.fractionOf(entry); }
    Entry at(double fraction) const override
    {
        const Entry entry = tree_.at(fraction);
        return {expression_.fromFile(entry.key.toByteArray()), entry.row};
    }
    QByteArray keyOf(RowNumber, const char* bytes) const override { return expression_.key(bytes); }

private:
    const Tree& tree_;
    const KeyExpression& expression_;
    const SignedKeys signed_;
};

/// Rows as they were entered: no key, only the row number counts.
class EntryKeys : public Keys
{
public:
    explicit EntryKeys(const TableStore& file)
        : file_(file)
    {
    }
    Entry notBefore(QByteArrayView, RowNumber row) const override { return row_(std::max(row, 1u)); }
    Entry after(const Entry& entry) const override { return row_(entry.row + 1); }
    Entry before(const Entry& entry) const override
    {
        return entry ? row_(std::min(entry.row - 1, file_.rowCount())) : Entry();
    }
    Entry first() const override { return row_(1); }
    Entry last() const override { return row_(file_.rowCount()); }
    double fractionOf(const Entry& entry) const override { return (entry.row - 1.0) / std::max(1u, file_.rowCount()); }
    Entry at(double fraction) const override { return row_(RowNumber(fraction * file_.rowCount()) + 1); }
    QByteArray keyOf(RowNumber, const char*) const override { return {}; }

private:
    Entry row_(RowNumber row) const { return row >= 1 && row <= file_.rowCount() ? Entry{{}, row} : Entry(); }
    const TableStore& file_;
};

/// Keys side by side in one block of memory, and the rows sorted by them.
class SortedKeys : public Keys
{
public:
    SortedKeys(RowNumber rowCount, KeyOfRow key)
        : key_(std::move(key))
    {
        items_.reserve(rowCount);
        for (RowNumber row = 1; row <= rowCount; ++row)
            if (const auto bytes = key_(row))
                items_.push_back(item(*bytes, row));
        sort();
    }

    Entry notBefore(QByteArrayView key, RowNumber row) const override { return entry(lowerBound(key, row)); }
    Entry after(const Entry& now) const override
    {
        return entry(standsOn(now) ? here_ + 1 : lowerBound(now.key, now.row + 1));
    }
    Entry before(const Entry& now) const override
    {
        return entry((standsOn(now) ? here_ : lowerBound(now.key, now.row)) - 1);
    }
    Entry first() const override { return entry(0); }
    Entry last() const override { return entry(qsizetype(items_.size()) - 1); }
    double fractionOf(const Entry& now) const override
    {
        return double(lowerBound(now.key, now.row)) / std::max<double>(1, items_.size());
    }
    Entry at(double fraction) const override { return entry(qsizetype(fraction * items_.size())); }
    QByteArray keyOf(RowNumber row, const char*) const override { return key_(row).value_or(QByteArray()); }

    void rowChanged(RowNumber row) override
    {
        const auto old = std::ranges::find(items_, row, &Item::row);
        before_.try_emplace(row, old == items_.end() ? std::nullopt : std::optional(*old));
        if (old != items_.end())
            items_.erase(old);
        if (const auto bytes = key_(row)) {
            const auto place = lowerBound(*bytes, row);
            items_.insert(items_.begin() + place, item(*bytes, row));
        }
    }
    void keepChanges() override { before_.clear(); }
    void takeBackChanges() override
    {
        if (before_.empty())
            return;
        std::erase_if(items_, [this](const Item& item) { return before_.contains(item.row); });
        for (const auto& [row, item] : std::exchange(before_, {}))
            if (item)
                items_.push_back(*item);
        sort();
    }

private:
    struct Item {
        quint64 beginning; ///< of the key, as a number that sorts alike: it mostly tells two keys apart
        quint32 at, length, row;
    };

    void sort()
    {
        std::sort(items_.begin(), items_.end(), [this](const Item& a, const Item& b) { return less(a, b); });
    }

    static quint64 beginningOf(QByteArrayView key)
    {
        char bytes[8] = {};
        std::copy_n(key.data(), std::min<size_t>(key.size(), sizeof bytes), bytes);
        return qFromBigEndian<quint64>(bytes);
    }

    Item item(const QByteArray& key, RowNumber row)
    {
        if (bytes_.empty())
            bytes_.reserve(items_.capacity() * key.size()); // keys are mostly of one length
        const Item item{beginningOf(key), quint32(bytes_.size()), quint32(key.size()), row};
        bytes_.insert(bytes_.end(), key.begin(), key.end());
        return item;
    }

    QByteArrayView keyOf(const Item& item) const { return {bytes_.data() + item.at, item.length}; }
    int compare(const Item& item, QByteArrayView key) const
    {
        const size_t common = std::min<size_t>(item.length, key.size());
        const int order = common ? memcmp(bytes_.data() + item.at, key.data(), common) : 0;
        return order ? order : int(item.length) - int(key.size());
    }
    bool less(const Item& a, const Item& b) const
    {
        if (a.beginning != b.beginning)
            return a.beginning < b.beginning;
        const int order = compare(a, keyOf(b));
        return order ? order < 0 : a.row < b.row;
    }
    qsizetype lowerBound(QByteArrayView key, RowNumber row) const
    {
        const auto place = std::partition_point(items_.begin(), items_.end(), [&](const Item& item) {
            const int order = compare(item, key);
            return order ? order < 0 : item.row < row;
        });
        return place - items_.begin();
    }
    bool standsOn(const Entry& entry) const
    {
        return here_ < qsizetype(items_.size()) && items_[here_].row == entry.row &&
               compare(items_[here_], entry.key) == 0;
    }
    Entry entry(qsizetype place) const
    {
        if (place < 0 || place >= qsizetype(items_.size()))
            return {};
        here_ = place;
        const auto& item = items_[place];
        return {Key(keyOf(item)), item.row};
    }

    KeyOfRow key_;
    std::vector<char> bytes_;
    std::vector<Item> items_;
    std::map<RowNumber, std::optional<Item>> before_; ///< of rows that were changed, as long as that may be taken back
    mutable qsizetype here_ = 0; ///< what was given out last: the next one asked for is mostly beside it
};

} // namespace

std::unique_ptr<Keys> keysOfTree(const Tree& tree, const KeyExpression& expression)
{
    return std::make_unique<TreeKeys>(tree, expression);
}

std::unique_ptr<Keys> keysOfEntry(const TableStore& file)
{
    return std::make_unique<EntryKeys>(file);
}

std::unique_ptr<Keys> sortedKeys(RowNumber rowCount, KeyOfRow key)
{
    return std::make_unique<SortedKeys>(rowCount, std::move(key));
}

} // namespace tables
