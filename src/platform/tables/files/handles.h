// The handles that a process has on one table, and what they must hear of the open change.
#pragma once
#include "platform/tables/index/index.h"

namespace tables
{

/// Rows that a change has added. When it is taken back their numbers go to other rows.
struct NewRows {
    RowNumber first = 0, last = 0;
    bool contains(RowNumber row) const { return row && row >= first && row <= last; }
};

/// It hears these while the files are in no state to be read: it only notes what it has to do.
class Handle
{
public:
    virtual void changeBegins() = 0;
    virtual void rowWritten(RowNumber) = 0;
    virtual void takenBack(NewRows) = 0; ///< only of changes in which its table had a part

protected:
    ~Handle() = default;
};

class Handles
{
public:
    void add(Handle* handle) { all_.push_back(handle); }
    void remove(Handle* handle) { std::erase(all_, handle); }

    void changeBegins()
    {
        new_ = {};
        for (Handle* handle : all_)
            handle->changeBegins();
    }
    void rowWritten(RowNumber row)
    {
        for (Handle* handle : all_)
            handle->rowWritten(row);
    }
    /// A table that is emptied begins with 1 again.
    void rowAdded(RowNumber row) { new_ = {new_.first ? std::min(new_.first, row) : row, std::max(new_.last, row)}; }
    void takenBack()
    {
        for (Handle* handle : all_)
            handle->takenBack(new_);
    }

private:
    std::vector<Handle*> all_;
    NewRows new_;
};

} // namespace tables
