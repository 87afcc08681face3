// Picks a worker's lines for his card. It goes from the runs to the lines, so other years and firms cost nothing.
#include "kartica_primanja.h"
#include "platform/tables/change.h"
#include <map>

namespace
{

bool holdsTheMonth(const LD200& run)
{
    return run.dok == "K" || run.isAdvance();
}

/// Whether the later run has one of the worker's compensations again.
bool hasAgain(const Folder& data, const LD200& run, const LD200& later, const QString& sifra)
{
    Open<LD220> lines(data);
    QStringList codes;
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok, sifra))
        codes << line.sifplac;
    for (auto& line : lines.range(later.ok, later.godina, later.mesec, later.brdok, sifra))
        if (codes.contains(QString(line.sifplac)))
            return true;
    return false;
}

/// Whether a later run of the month has taken in the worker's line, in whatever year it was paid. One at the fund's
/// expense stands by itself until its compensations come again, and one without payout does not hold the net that was
/// paid before it.
bool isTakenInLater(const Folder& data, const LD200& run, const QString& sifra, LD200& others, LD210& lines)
{
    for (auto& other : others.range(run.ok, run.godina, run.mesec))
        if (other.brdok > run.brdok && holdsTheMonth(other) && !other.fond && other.hasPayout() &&
            lines.find(other.ok, other.godina, other.mesec, other.brdok, sifra) &&
            (!run.fond || hasAgain(data, run, other, sifra)))
            return true;
    return false;
}

/// A line that somebody is changing stays as it is, as do all when the user may only look: the card does not depend on
/// them.
void storePayoutDates(LD210& lines, const std::map<tables::RowNumber, QDate>& dates)
{
    if (dates.empty() || !lines.mayChange())
        return;
    tables::Change change(lines.path());
    for (const auto& [row, day] : dates) {
        if (!lines.go(row) || !lines.lock(0))
            continue;
        lines.datdok = day;
        lines.store();
    }
    change.commit();
    lines.unlock();
}

} // namespace

void fillKarticaPrimanja(Work<KARTICA_PR>& card, const Folder& data, const QString& ok, const QString& sifra,
                         int godina)
{
    Open<LD200> runs(data), others(data);
    Open<LD210> line(data), later(data);
    std::map<tables::RowNumber, QDate> oldDates;
    for (auto& run : runs.range(ok)) {
        const QDate paid = run.datdok;
        if (!paid.isValid() || paid.year() != godina || !line.find(run.ok, run.godina, run.mesec, run.brdok, sifra))
            continue;
        if (line.datdok != run.datdok)
            oldDates[line.rowNumber()] = paid;
        if (holdsTheMonth(run) ? isTakenInLater(data, run, sifra, others, later) : run.dok != "B" && run.dok != "P")
            continue;
        auto row = card.newRow(line);
        row->dok = run.dok;
        row->datdok = paid;
        row->status = run.status;
    }
    storePayoutDates(line, oldDates);
}
