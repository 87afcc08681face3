// The pages of the M-4 forms for several persons: twenty rows each, and a new page for each registration number. The
// fund knows a page by its place on a microfilm.
#pragma once
#include "m4.h"

struct Mikrofilm {
    int rolna = 0, pozicija = 0;
};

/// Rows that follow each other and are paged together.
struct GrupaM4 {
    QString regbr;
    Mikrofilm mikrofilm; ///< that the first of them has
    std::vector<tables::RowNumber> rows;
};

/// Of the rows that the table shows, in its order.
std::vector<GrupaM4> byRegistrationNumber(KAD090& rows);
GrupaM4 allTogether(KAD090& rows);

/// The first page gets this place on the film, and each further one the next. All rows or none.
void putOnFilm(KAD090& rows, const GrupaM4&, Mikrofilm first);
/// From 1 for each registration number.
void numberPages(Work<M4>& rows);
/// Adds blank rows until the last page of each registration number is full.
void fillPages(Work<M4>& rows);
/// After the user has corrected the rows: those without a name go, and the others close up from the first one's place.
void pageAgain(Work<M4>& rows);
