// The pieces of a file that are in memory, by their numbers. They stand on shelves that are made when the first piece
// comes, so reading a few pieces of a large file costs no more than of a small one.
#pragma once
#include <array>
#include <memory>
#include <vector>

namespace tables
{

template <class Piece> class Pieces
{
public:
    /// Null when it is not in memory.
    Piece* find(size_t number) const
    {
        const size_t shelf = number / perShelf;
        return shelf < shelves_.size() && shelves_[shelf] ? (*shelves_[shelf])[number % perShelf].get() : nullptr;
    }

    Piece& keep(size_t number, std::unique_ptr<Piece> piece)
    {
        const size_t shelf = number / perShelf;
        if (shelf >= shelves_.size())
            shelves_.resize(shelf + 1);
        if (!shelves_[shelf])
            shelves_[shelf] = std::make_unique<Shelf>();
        return *((*shelves_[shelf])[number % perShelf] = std::move(piece));
    }

    void drop(size_t number)
    {
        if (find(number))
            (*shelves_[number / perShelf])[number % perShelf].reset();
    }
    void clear() { shelves_.clear(); }

    size_t end() const { return shelves_.size() * perShelf; } ///< no piece has this number or a higher one

private:
    static constexpr size_t perShelf = 128;
    using Shelf = std::array<std::unique_ptr<Piece>, perShelf>;
    std::vector<std::unique_ptr<Shelf>> shelves_;
};

} // namespace tables
