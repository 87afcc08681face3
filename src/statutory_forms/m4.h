// The M-4 forms tell the pension fund how long each person was insured in a year, on what base, and what was paid.
// Here their rows are formed for one print; those that are kept and corrected are in m4_godisnji.h.
#pragma once
#include "platform/tables/work_table.h"
#include "schema/statutory_forms.h"

/// What the four layouts print. Within a registration number the rows stay as they were added.
struct M4 : KAD090 {
    Tag m4{this, "M4", regbr};
};

/// In what the five forms differ.
struct VarijantaM4 {
    bool owners = false;          ///< a row for each owner under his own number; else for each worker and sector
    bool byContributions = false; ///< from what each payout added; else from the last run of each month
    bool enhanced = false;        ///< with the service that counts more than its time
    bool workingDays = false;     ///< what is left over of a month stays in days of eight hours

    static const VarijantaM4 m4, m4k, noviM4k, m4sp, m4ksp;
};
inline constexpr VarijantaM4 VarijantaM4::m4{};
inline constexpr VarijantaM4 VarijantaM4::m4k{.enhanced = true};
inline constexpr VarijantaM4 VarijantaM4::noviM4k{.byContributions = true, .enhanced = true};
inline constexpr VarijantaM4 VarijantaM4::m4sp{.owners = true, .workingDays = true};
inline constexpr VarijantaM4 VarijantaM4::m4ksp{.owners = true};

/// Adds the rows of all persons, or of the one with this code, by sector and code.
void formM4(Work<M4>& rows, const Folder& data, const QString& ok, int godina, const VarijantaM4&,
            const std::optional<QString>& sifra = {});
