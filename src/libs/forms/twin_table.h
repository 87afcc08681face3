// One list and one edit form for two stored tables that have the same fields.
#pragma once
#include "form_table.h"

/// The table at this path, read and written by the fields of `Type`. Those that it lacks are blank. Its
/// main tag has the same key as that of `Type`.
///
///     class Prijave : public ListForm<Twin<PPPPD10>>
///     Prijave() : ListForm("...", {PPPPD110::pathIn(values().data)}) { only(values().zok); }
template <class Type> struct Twin {
    QString path;
};

template <class Type> struct FormTable<Twin<Type>> {
    using RowType = Type;
    static constexpr bool isWork = true; ///< like a work table it is known by its path, and shown whole
    explicit FormTable(const Twin<Type>& twin) { table.open(twin.path); }
    Type table;
};
