// The choice above a list of documents: of a unit for goods, a group for journals, a tax period for costs.
#pragma once
#include "kolone_dokumenata.h"
#include "libs/controls/controls.h"

/// No text for advances, which have no such choice.
QString labelOfUnits(TabelaDokumenata::Oblast);
/// Their values are as `TabelaDokumenata::unitOf` gives them.
std::vector<Option> unitsOf(TabelaDokumenata::Oblast, const Sifarnik&, const QString& ok);
