// Filters and sorts by an index where there is one, else in memory.
#include "shown_rows.h"
#include "column.h"
#include "libs/look/busy.h"
#include "platform/text/alphabet.h"
#include "platform/text/codepage.h"
#include "platform/text/dates.h"
#include <numeric>
#include <QFileInfo>

using tables::Order;
using tables::RowNumber;

/// The keys of the rows that are shown: all of them while the order is made, later those that need no computing.
struct Found {
    std::vector<QByteArray> keys;
    bool isComplete = false;
};

int aboutCount(AnyTable& table)
{
    constexpr int few = 1000;
    const auto here = table.rowNumber();
    double count = 0;
    for (bool on = table.first(); on && count < few; on = table.next())
        ++count;
    if (const double place = table.isOn() ? table.fraction() : 0; place > 0)
        count = std::min(count / place, double(table.rowCount()));
    if (here)
        table.go(here);
    return int(count);
}

/// Bytes that sort as the values do.
static QByteArray sortKey(const QVariant& value)
{
    switch (value.typeId()) {
    case QMetaType::Double:
    case QMetaType::Int:
        return sortableBytes(value.toDouble());
    case QMetaType::QDate:
        return DTOS(value.toDate());
    case QMetaType::QDateTime:
        return value.toDateTime().toString("yyyyMMddhhmmss").toLatin1();
    case QMetaType::Bool:
        return value.toBool() ? "1" : "0";
    default:
        return alphabetKey(value.toString());
    }
}

void ShownRows::setRange(const tables::Range& range)
{
    backToOwn();
    table_.setRange(range);
    table_.first();
}

void ShownRows::setFilter(std::function<bool()> filter)
{
    backToOwn();
    table_.setFilter(std::move(filter));
    table_.first();
}

void ShownRows::keep(std::function<bool()> condition)
{
    condition_ = std::move(condition);
    apply();
}

void ShownRows::sortBy(const Column& column, bool descending)
{
    const bool isOtherWay = std::exchange(descending_, descending) != descending;
    if (std::exchange(column_, &column) == &column && isOtherWay)
        reverse(); // what is sorted need not be sorted again
    else
        apply();
}

void ShownRows::catchUp()
{
    if (!foundAt_ || foundAt_ == table_.changes())
        return;
    const Busy busy;
    apply();
}

void ShownRows::reverse()
{
    const auto range = table_.range();
    auto order = takeOrder();
    order->reverse();
    table_.setOrder(std::move(order));
    table_.setRange(range);
    table_.first();
}

void ShownRows::backToOwn()
{
    if (!own_)
        return;
    table_.setOrder(std::move(own_->order));
    table_.setRange(own_->range);
    table_.setFilter(own_->filter);
    own_.reset();
    foundAt_.reset();
    condition_ = {};
    column_ = nullptr;
}

/// Leaves the table in an order of no rows.
std::unique_ptr<Order> ShownRows::takeOrder()
{
    table_.leave();
    return table_.setOrder(std::make_unique<Order>(tables::sortedKeys(0, {})));
}

void ShownRows::setOwnAside()
{
    own_ = Own{nullptr, table_.range(), table_.filter()};
    own_->order = takeOrder();
}

void ShownRows::apply()
{
    const auto condition = condition_;
    const auto* column = column_;
    backToOwn();
    if (const Tag* tag = condition || !column ? nullptr : tagBy(column->field())) {
        setOwnAside();
        table_.setOrder(*tag);
        table_.setRange(own_->range);
        if (descending_)
            reverse();
    } else if (condition || column) {
        foundAt_ = table_.changes();
        auto found = std::make_shared<Found>();
        found->keys.resize(table_.rowCount() + 1);
        std::vector<RowNumber> unsorted;
        visit([&] {
            if (condition && !condition())
                return;
            if (column)
                found->keys[table_.rowNumber()] = sortKey(column->value());
            else
                unsorted.push_back(table_.rowNumber());
        });
        for (const auto row : unsorted)
            if (table_.go(row))
                found->keys[row] = table_.key();
        auto keyOf = [found, column](RowNumber row) -> std::optional<QByteArray> {
            if (found->isComplete && column)
                return sortKey(column->value()); // the table stands on the row that it asks for
            if (row >= found->keys.size() || found->keys[row].isNull())
                return std::nullopt;
            return found->keys[row]; // a row that is changed keeps its place until `catchUp`
        };
        auto keys = tables::sortedKeys(table_.rowCount(), keyOf);
        found->isComplete = true;
        if (column)
            found->keys = {};

        const bool descending = column ? descending_ : table_.order().isDescending();
        setOwnAside();
        table_.setFilter({});
        table_.setOrder(std::make_unique<Order>(std::move(keys), QByteArray(), nullptr, descending));
    }
    condition_ = condition;
    column_ = column;
    table_.first();
}

/// Goes to all rows of the form, in any order. Rows that follow each other by key lie all over the file: to see many
/// of them it is far quicker to go through the file as it was written.
void ShownRows::visit(const std::function<void()>& row)
{
    const auto range = table_.range();
    const auto key = commonKey();
    const bool isKnown = range.isWhole() || !key.empty();
    if (!isKnown || aboutCount(table_) < int(table_.rowCount() / 16)) {
        for (bool on = table_.first(); on; on = table_.next())
            row();
        return;
    }
    auto order = takeOrder();
    table_.setOrderOfEntry();
    for (bool on = table_.first(); on; on = table_.next())
        if (std::ranges::all_of(key, [](const auto& part) { return part.first->value() == part.second; }))
            row();
    table_.leave();
    table_.setOrder(std::move(order));
    table_.setRange(range);
}

// --- what the range says of its rows -------------------------------------------------------------------------

/// GODINA of the part STR(GODINA,4) of an index expression.
static QByteArray fieldIn(const QByteArray& part)
{
    return part.mid(part.indexOf('(') + 1).split(',')[0].split(')')[0];
}

/// It is open on another table than that of its type, where the first tag has that table's name (twin_table.h).
static bool isTwin(const AnyTable& table, const Order& own)
{
    const QByteArray file = QFileInfo(table.path()).baseName().toUpper().toLatin1();
    for (const Tag* tag = table.firstTag(); tag; tag = tag->next())
        if (tag->name() == own.name())
            return false;
    return own.name() == file;
}

std::vector<std::pair<Field*, QVariant>> ShownRows::commonKey() const
{
    const auto& order = own_ ? *own_->order : table_.order();
    const auto& range = own_ ? own_->range : table_.range();
    const Tag* tag = table_.firstTag();
    while (tag && tag->name() != order.name() && !isTwin(table_, order))
        tag = tag->next();
    std::vector<std::pair<Field*, QVariant>> values;
    if (!tag || range.from != range.to)
        return values;

    // The parts of the expression, such as OK+STR(GODINA,4)+MESEC, lie side by side in the key.
    const QByteArray key = order.expression()->inFile(range.from);
    qsizetype at = 0;
    for (const QByteArray& part : tag->expression().split('+')) {
        auto* field = table_.field(fieldIn(part));
        const int width = part.startsWith("DTOS(") ? 8 : field ? field->width() : 0;
        const QByteArray value = key.mid(at, width);
        if (!field || value.size() < width)
            break;
        if (part.startsWith("DTOS("))
            values.emplace_back(field, dateFromDTOS(value));
        else if (part.startsWith("STR("))
            values.emplace_back(field, value.trimmed().toDouble());
        else
            values.emplace_back(field, fromWindows1250(value).trimmed());
        at += width;
    }
    return values;
}

/// The tag that holds the rows of the form in the order of this field: its key begins with what they have in common,
/// and the field comes next. Names have their tags in capitals, and those do not follow the alphabet.
const Tag* ShownRows::tagBy(const Field* field) const
{
    const auto common = commonKey();
    const auto isPartOf = [](const QByteArray& part, const auto& value) {
        return fieldIn(part) == value.first->name();
    };
    if (!field || table_.field(field->name()) != field || isTwin(table_, table_.order()) ||
        (common.empty() && !table_.range().isWhole()))
        return nullptr;
    for (const Tag* tag = table_.firstTag(); tag; tag = tag->next()) {
        if (tag->isDescending() || tag->expression().contains("UPPER"))
            continue;
        const auto parts = tag->expression().split('+');
        const auto [next, rest] = std::ranges::mismatch(parts, common, isPartOf);
        if (rest == common.end() && next != parts.end() && fieldIn(*next) == field->name())
            return tag;
    }
    return nullptr;
}

void ShownRows::giveKey(Row& row) const
{
    for (const auto& [field, value] : commonKey())
        if (auto* same = row.field(field->name()))
            same->set(value);
}
