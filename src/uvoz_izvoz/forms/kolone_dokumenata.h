// The columns by which a user knows a document, for each table of documents.
#pragma once
#include "libs/grid/grid.h"
#include "uvoz_izvoz/dokumenti.h"

/// Gives the table of this name from which names are read; null when there is none.
using Sifarnik = std::function<AnyTable*(const char* table)>;

/// Adds them to the grid over `header`, and tells how many of them should stay in view.
int PostaviKolone(Grid&, const TabelaDokumenata&, const Row& header, const Sifarnik&);
