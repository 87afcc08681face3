// Rows in memory that are used again.
#pragma once
#include <memory>
#include <vector>

/// Rows of one type in memory. Making a row costs much more than filling it, so that an emptied list keeps its rows
/// for the next use.
template <class Type> class RowList
{
public:
    /// A blank row at the end.
    Type& add()
    {
        if (count_ == rows_.size())
            rows_.push_back(std::make_unique<Type>());
        else
            rows_[count_]->blank();
        return *rows_[count_++];
    }
    void clear() { count_ = 0; }
    size_t size() const { return count_; }
    bool isEmpty() const { return count_ == 0; }
    Type& operator[](size_t i) { return *rows_[i]; }
    const Type& operator[](size_t i) const { return *rows_[i]; }

    template <class Row> struct Iterator {
        const std::unique_ptr<Type>* at;
        Row& operator*() const { return **at; }
        Iterator& operator++() { return ++at, *this; }
        bool operator==(const Iterator&) const = default;
    };
    Iterator<Type> begin() { return {rows_.data()}; }
    Iterator<Type> end() { return {rows_.data() + count_}; }
    Iterator<const Type> begin() const { return {rows_.data()}; }
    Iterator<const Type> end() const { return {rows_.data() + count_}; }

private:
    std::vector<std::unique_ptr<Type>> rows_;
    size_t count_ = 0;
};
