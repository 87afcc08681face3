// What the M-4 forms stand on: the workers' lines of a year in their order, and the pension contributions behind
// a line. Unlike the tax forms, an M-4 takes the runs of its own year, whenever they were paid.
#pragma once
#include "obracuni/staz.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/statutory_forms.h"
#include <span>

/// Where a line of LD210 lies.
struct LinijaM4 {
    QString sector, sifra, mesec;
    tables::RowNumber row;
};
using LinijeM4 = std::span<const LinijaM4>;

/// By sector, worker and month; within a month as they were entered.
std::vector<LinijaM4> linijeGodine(LD210& lines, const QString& ok, int godina);

/// The stretches of lines that agree in these members: `stretches(lines, &LinijaM4::sector, &LinijaM4::sifra)`.
template <class... Members> std::vector<LinijeM4> stretches(LinijeM4 lines, Members... same)
{
    std::vector<LinijeM4> found;
    while (!lines.empty()) {
        const auto differs = [&](const LinijaM4& line) { return ((line.*same != lines[0].*same) || ...); };
        const size_t count = std::ranges::find_if(lines, differs) - lines.begin();
        found.push_back(lines.first(count));
        lines = lines.subspan(count);
    }
    return found;
}

class VrsteFonda;

/// Adds what the line's payout added to the pension base and contributions, as earnings or as compensations.
void addPensionShares(KAD090& row, LD230& taxes, const LD210& line, const VrsteFonda& isCompensation);

/// Thirty days make a month, no year has more than twelve, and -1 stands for all below zero.
Staz withinYear(Staz);

/// Who insures himself is reported under his own number.
bool isOwnEmployer(const KAD120& worker);
void takeInsured(KAD090& row, const KAD120& worker);
/// "12/14": twelve months count as fourteen.
QString tipBene(const KAD120& worker);
/// Who left on the last day of the year is gone too.
bool isGoneByEndOfYear(const KAD090& row, int godina);
