// The bodies of the templates in table.h.
#pragma once
#include "table.h"
#include <tuple>

template <class... Values> void AnyTable::follow(AnyTable& leader, const Tag& order, const Values&... values)
{
    // A field is read when the leader has moved, any other value is kept as it is now.
    auto keep = []<class Value>(const Value& value) {
        if constexpr (std::is_base_of_v<Field, Value>)
            return std::cref(value);
        else
            return KeyValue(value);
    };
    follow(leader, order, std::function<tables::Range()>([this, kept = std::make_tuple(keep(values)...)] {
               return std::apply([this](const auto&... each) { return rangeOf({KeyValue(each)...}); }, kept);
           }));
}

template <class Type> bool Rows<Type>::first(tables::Entry& entry)
{
    const bool on = table_.stand([&] { return table_.order_->first(range_); }, &tables::Order::next, range_);
    entry = table_.entry_;
    return on;
}

template <class Type> bool Rows<Type>::next(tables::Entry& entry)
{
    const bool on = table_.stand([&] { return table_.order_->next(entry); }, &tables::Order::next, range_);
    entry = table_.entry_;
    return on;
}

template <class Find> bool AnyTable::stand(Find find, Step step, const tables::Range& range)
{
    prepare();
    mustBeStored();
    if (doubts_.isOrderVoid)
        sortAgain();
    bool on = read(find, range);
    while (on && !isVisible())
        on = read([this, step] { return ((*order_).*step)(entry_); }, range);
    if (!on)
        leave();
    return on;
}

template <class Find> bool AnyTable::read(Find find, const tables::Range& range)
{
    forgetChanges();
    entry_ = file_->look([&] {
        tables::Entry entry = find();
        if (!entry || !range.contains(entry.key)) {
            entry.row = 0;
            return entry;
        }
        try {
            file_->readRow(entry.row, bytes_.data());
        } catch (const TableError&) {
            if (order_->expression() || entry.row <= file_->rowCount())
                throw;
            bytes_.data()[0] = '*'; // a temporary order still has a row of a table that was emptied
        }
        return entry;
    });
    if (origin_ != file_->origin() && !locks_->holdsAny()) { // who has locked a row hears of it when he writes
        locks_->beginAnew();
        origin_ = file_->origin();
    }
    row_ = entry_.row;
    doubts_.isRowOld = false;
    ++moves_;
    return row_ != 0;
}

template <class Type> constexpr std::string_view nameOfType()
{
    // "... nameOfType() [with Type = KAD120; ...]" or "... [Type = KAD120]"
#ifdef _MSC_VER
    constexpr std::string_view function = __FUNCSIG__; // "... nameOfType<struct KAD120>(void)"
    constexpr auto from = function.find("nameOfType<struct ") + 18;
    return function.substr(from, function.find('>', from) - from);
#else
    constexpr std::string_view function = __PRETTY_FUNCTION__;
    constexpr auto from = function.find("Type = ") + 7;
    return function.substr(from, function.find_first_of(";]", from) - from);
#endif
}

template <class Type> QString Table<Type>::pathIn(const Folder& data)
{
    constexpr auto name = nameOfType<Type>();
    const QString folder = *Type::folder ? data.path + '/' + QLatin1StringView(Type::folder) : data.path;
    return folder + '/' + QString::fromLatin1(name.data(), qsizetype(name.size()));
}
