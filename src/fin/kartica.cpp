// Copies lines of the journal into a card, and adds them up.
#include "kartica.h"
#include "platform/text/numbers.h"

void FINKARTICA::setAmounts(double iznos, double deviznos)
{
    const int debit = (kod.toInt() == Knjizenje::duguje) - (kod.toInt() == Knjizenje::dugujeStorno);
    const int credit = (kod.toInt() == Knjizenje::potrazuje) - (kod.toInt() == Knjizenje::potrazujeStorno);
    duguje = debit * iznos;
    potrazuje = credit * iznos;
    devduguje = debit * deviznos;
    devpotraz = credit * deviznos;
}

void DugujePotrazuje::add(double debit, double credit)
{
    duguje = ROUND(duguje + debit, 2);
    potrazuje = ROUND(potrazuje + credit, 2);
}

double DugujePotrazuje::saldo() const
{
    return ROUND(duguje - potrazuje, 2);
}

static void carryBalance(ZbirKartice& sum, FINKARTICA& line)
{
    sum.dinari.add(line.duguje, line.potrazuje);
    sum.devize.add(line.devduguje, line.devpotraz);
    sum.imadevize += line.devduguje != 0 || line.devpotraz != 0;
    line.saldo = sum.dinari.saldo();
    line.devsaldo = sum.devize.saldo();
}

static void appendToCard(FINKARTICA& card, const F500& line, ZbirKartice& sum)
{
    card.leave();
    card.take(line);
    card.setAmounts(line.iznos, line.deviznos);
    carryBalance(sum, card);
    card.append();
}

/// Lines of one day keep the order of the handle.
static ZbirKartice postedByDay(FINKARTICA& card, F500& lines, const Date& day)
{
    std::vector<std::pair<QDate, tables::RowNumber>> posted;
    for (auto& line : lines.rows())
        if (line.status == "2")
            posted.emplace_back(day, line.rowNumber());
    std::ranges::stable_sort(posted, {}, [](const auto& line) { return line.first.toJulianDay(); });
    ZbirKartice sum;
    for (const auto& line : posted)
        if (lines.go(line.second))
            appendToCard(card, lines, sum);
    card.first();
    return sum;
}

ZbirKartice karticaKonta(Work<FINKARTICA>& card, const Folder& data, const QString& ok, const QString& konto,
                         const QString& sifra)
{
    Open<F500> lines(data);
    lines.setOrder(lines.f501);
    sifra.isEmpty() ? lines.setRange(ok, konto) : lines.setRange(ok, konto, sifra);
    return postedByDay(card, lines, lines.datnal);
}

ZbirKartice karticaPartnera(Work<FINKARTICA>& card, const Folder& data, const QString& ok, const QString& sifra)
{
    Open<F500> lines(data);
    lines.setOrder(lines.f502);
    lines.setRange(ok, sifra);
    return postedByDay(card, lines, lines.datum);
}

ZbirKartice karticaNaloga(Work<FINKARTICA>& card, const Folder& data, const QString& ok, const QString& vd, int nalog)
{
    Open<F500> lines(data);
    ZbirKartice sum;
    for (auto& line : lines.range(ok, vd, nalog))
        appendToCard(card, line, sum);
    card.first();
    return sum;
}

ZbirKartice saldiraj(FINKARTICA& card)
{
    ZbirKartice sum;
    for (auto& line : card.rows()) {
        carryBalance(sum, line);
        line.store();
    }
    card.first();
    return sum;
}
