// The index tags of a table type.
#pragma once
#include "field.h"
#include "platform/tables/index/index.h"
#include <array>
#include <QVarLengthArray>
#include <span>

/// An index tag of a table type, told by the fields of its key:
///
///     Tag ld210 {this, "LD210", ok, godina, mesec, brdok, sifra};      OK+STR(GODINA,4)+MESEC+STR(BRDOK,2)+SIFRA
///     Tag kad450{this, "KAD450", sifdop, oddatuma, descending};        SIFDOP+DTOS(ODDATUMA), latest first
///     Tag rob121{this, "ROB121", upper(ok, naziv)};                    UPPER(OK+NAZIV)
class Tag
{
public:
    static constexpr struct Descending {
    } descendingOrder{};
    struct Part {
        const Field* field = nullptr;
        bool upper = false;
    };
    struct Upper {
        std::array<const Field*, 3> fields{};
    };

    template <class... Parts>
    Tag(Row* row, const char* name, const Parts&... parts)
        : name_(name)
    {
        (take(parts), ...);
        enlist(row);
    }
    Tag(const Tag&) = delete;

    const char* name() const { return name_; }
    bool isDescending() const { return descending_; }
    QByteArray expression() const; ///< as the index file holds it
    std::span<const Part> parts() const { return {parts_.data(), size_t(parts_.size())}; }
    const Tag* next() const { return next_; } ///< the type's next tag

private:
    void take(const Field& field) { add(field, false); }
    void take(const Upper& upper)
    {
        for (auto* field : upper.fields)
            if (field)
                add(*field, true);
    }
    void take(Descending) { descending_ = true; }
    void add(const Field&, bool upper);
    void enlist(Row*);

    const char* name_;
    QVarLengthArray<Part, 8> parts_;
    bool descending_ = false;
    Tag* next_ = nullptr;
};

inline constexpr Tag::Descending descending = Tag::descendingOrder;
template <class... Fields> Tag::Upper upper(const Fields&... fields)
{
    return {{&fields...}};
}
