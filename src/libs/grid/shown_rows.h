// The user's filter and order over the rows of a form.
#pragma once
#include "platform/tables/table.h"

class Column;

/// How many rows the table shows: counted when they are few, estimated by the place of one of them otherwise.
int aboutCount(AnyTable&);

/// Which rows of its table a form shows, and in which order. The form itself gives them by order, range and filter.
/// Of these the user may keep those that meet his condition, and sort them by any column. An index does that at once
/// where there is one. Otherwise what he keeps or sorts is found once and held in memory: the grid is then as fast as
/// without.
class ShownRows
{
public:
    explicit ShownRows(AnyTable& table)
        : table_(table)
    {
    }

    /// The form's own: the user's condition and order end with it.
    void setRange(const tables::Range&);
    void setFilter(std::function<bool()>);
    void backToOwn();

    /// The user's condition; none ends it.
    void keep(std::function<bool()> condition);
    void sortBy(const Column&, bool descending);
    /// Finds again what is held in memory, when the table has changed since. The table then stands on the first row.
    void catchUp();

    /// The values that the range gives to all of its rows: a new row gets them too, or it would not be shown.
    void giveKey(Row& row) const;

private:
    struct Own {
        std::unique_ptr<tables::Order> order;
        tables::Range range;
        std::function<bool()> filter;
    };
    void apply();
    void reverse();
    std::unique_ptr<tables::Order> takeOrder();
    void setOwnAside();
    const Tag* tagBy(const Field*) const;
    void visit(const std::function<void()>& row);
    std::vector<std::pair<Field*, QVariant>> commonKey() const; ///< the values that the range gives to all rows

    AnyTable& table_;
    std::optional<Own> own_; ///< what the form has set, while the table shows the user's choice of it
    std::function<bool()> condition_;
    const Column* column_ = nullptr; ///< by which he has sorted
    bool descending_ = false;
    std::optional<quint32> foundAt_; ///< the changes of the table when the rows in memory were found
};
