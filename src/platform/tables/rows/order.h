// The orders and ranges in which rows are walked.
#pragma once
#include "key.h"
#include <functional>

namespace tables
{

/// The keys from one beginning to another, both included; no beginning is no border.
struct Range {
    QByteArray from, to;
    bool nothing = false; ///< no key can be inside

    bool contains(QByteArrayView key) const;
    Range within(const Range&) const; ///< what lies in both
    bool isWhole() const { return from.isEmpty() && to.isEmpty() && !nothing; }
};

/// Rows in ascending order of a key, equal keys as the rows were entered.
class Keys
{
public:
    virtual ~Keys() = default;
    virtual Entry notBefore(QByteArrayView key, RowNumber row = 0) const = 0;
    virtual Entry after(const Entry&) const = 0;
    virtual Entry before(const Entry&) const = 0;
    virtual Entry first() const = 0;
    virtual Entry last() const = 0;
    virtual double fractionOf(const Entry&) const = 0;
    virtual Entry at(double fraction) const = 0;
    virtual QByteArray keyOf(RowNumber row, const char* bytes) const = 0; ///< null when the row does not belong here
    /// A row was stored or added: its key may be another now. Trees of the index file know by themselves.
    virtual void rowChanged(RowNumber) {}
    virtual void keepChanges() {}     ///< what `rowChanged` has done so far stays
    virtual void takeBackChanges() {} ///< what it has done since then does not
};

/// The order in which a handle walks its table.
class Order
{
public:
    Order(std::unique_ptr<Keys> keys, QByteArray name = {}, const KeyExpression* expression = nullptr,
          bool descending = false);

    const QByteArray& name() const { return name_; }                ///< of the tag; empty for other orders
    const KeyExpression* expression() const { return expression_; } ///< null for other orders
    bool isDescending() const { return descending_; }
    void reverse() { descending_ = !descending_; }
    Keys& keys() const { return *keys_; }

    Entry first(const Range&) const;
    Entry last(const Range&) const;
    Entry next(const Entry&) const;
    Entry previous(const Entry&) const;
    /// The first entry of `range` whose key is among the sought ones, or else the next one in this order.
    Entry near(Range sought, const Range& range) const;

    double fraction(const Entry&, const Range&) const;
    Entry at(double fraction, const Range&) const;

private:
    Entry lowest(const Range&) const;
    Entry highest(const Range&) const;
    Entry firstOfEqual(const Entry&) const;
    Entry lastOfEqual(const Entry&) const;

    std::unique_ptr<Keys> keys_;
    QByteArray name_;
    const KeyExpression* expression_;
    bool descending_;
};

std::unique_ptr<Keys> keysOfTree(const Tree&, const KeyExpression&);
std::unique_ptr<Keys> keysOfEntry(const TableStore&);

/// A temporary order in memory. `key` gives the key of a row, or nothing when the row does not belong to it.
using KeyOfRow = std::function<std::optional<QByteArray>(RowNumber)>;
std::unique_ptr<Keys> sortedKeys(RowNumber rowCount, KeyOfRow key);

} // namespace tables
