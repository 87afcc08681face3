// How the M-4 data of a year are worked out: in memory first, so that a failure leaves the old ones.
#include "iz_obracuna.h"
#include "m4.h"
#include "m4_linije.h"
#include "naknade_fonda.h"
#include "obracuni/fond_sati.h"
#include "platform/tables/change.h"
#include "platform/tables/work_table.h"
#include "platform/text/numbers.h"

namespace
{

class TotalsOfM4
{
public:
    explicit TotalsOfM4(const GodisnjiM4& year)
        : year_(year)
        , line_(year.data)
        , run_(year.data)
        , compensations_(year.data)
        , taxes_(year.data)
        , worker_(year.data)
        , sector_(year.data)
        , isOfFund_(year.data)
    {
        const auto lines = linijeGodine(line_, year.ok, year.godina);
        for (LinijeM4 ofWorker : stretches(lines, &LinijaM4::sector, &LinijaM4::sifra))
            if (worker_.find(year.ok, ofWorker[0].sifra) && isOwnEmployer(worker_) == (year.obrazac == "P"))
                addWorker(ofWorker);
        dodaj_kad080();
        for (auto& total : rows.rows()) {
            const Staz length = withinYear(lengths_[total.rowNumber()]);
            total.mm1 = length.meseci;
            total.dd1 = length.dana;
            total.store();
        }
    }

    Work<KAD090> rows;
    QStringList notices;

private:
    void addWorker(LinijeM4 lines)
    {
        row_.blank();
        Staz length;
        double hoursOfFund = 0;
        for (LinijeM4 month : stretches(lines, &LinijaM4::mesec)) {
            if (line_.go(month[0].row))
                addMonth(length);
            double ofFinalRun = 0, ofFundsRuns = 0; // a final run holds the month so far, a fund's stands by itself
            for (const LinijaM4& line : month) {
                if (!line_.go(line.row))
                    continue;
                addContributions();
                if (!(line_.dok == "K"))
                    continue;
                run_.find(line_.ok, line_.godina, line_.mesec, line_.brdok);
                if (run_.fond)
                    ofFundsRuns += hoursOfCompensations();
                else
                    ofFinalRun = hoursOfCompensations();
            }
            hoursOfFund += ofFinalRun + ofFundsRuns;
        }
        name(lines[0]);
        setLengths(withinYear(length), hoursOfFund / 8);
        addToTotal();
    }

    void addMonth(Staz& length) const
    {
        const int calendar = BrDanUMEs(QString(line_.mesec).toInt(), year_.godina);
        const double share = line_.skraceno && line_.proc_rsati != 0 ? line_.proc_rsati / 100 : 1;
        const double worked = line_.dan_broj * share;
        if (worked == calendar)
            ++length.meseci;
        else
            length.dana += int(ROUND(worked * 30 / calendar, 0));
    }

    void addContributions()
    {
        addPensionShares(row_, taxes_, line_, isOfFund_);
        if (worker_.benefic == 0)
            return;
        row_.iznosbene += line_.benepio;
        for (auto& line : compensationsOfLine())
            row_.iznosbene += line.benepio;
    }

    double hoursOfCompensations()
    {
        double hours = 0;
        for (auto& line : compensationsOfLine())
            if (isOfFund_(line.ovp))
                hours += line.sati;
        return hours;
    }

    Rows<LD220> compensationsOfLine()
    {
        return compensations_.range(line_.ok, line_.godina, line_.mesec, line_.brdok, line_.sifra);
    }

    void name(const LinijaM4& first)
    {
        row_.ok = year_.ok;
        row_.godina = year_.godina;
        row_.obrazac = year_.obrazac;
        row_.sector = first.sector;
        row_.sifra = first.sifra;
        sector_.find(year_.ok, first.sector);
        row_.regbr = isOwnEmployer(worker_) ? worker_.regbr : sector_.regbr;
        takeInsured(row_, worker_);
    }

    void setLengths(const Staz& insured, double daysOfFund)
    {
        row_.mm1 = insured.meseci;
        row_.dd1 = insured.dana;
        row_.mm_nakn = std::clamp(int(daysOfFund / 30), 0, 12);
        row_.dd_nakn = daysOfFund < 0 ? -1 : std::fmod(daysOfFund, 30);
        const Staz enhanced = RazlikaDatuma2(insured.meseci, insured.dana, row_.mm_nakn.toInt(),
                                             int(ROUND(row_.dd_nakn, 0)), row_.sifra, notices);
        if (worker_.benefic == 0)
            return;
        row_.mm_ben = enhanced.meseci;
        row_.dd_ben = enhanced.dana;
        row_.radnomesto = worker_.radnomesto;
        row_.tipbene = tipBene(worker_);
    }

    void dodaj_kad080()
    {
        Open<KAD080> supplement(year_.data);
        for (auto& entered : supplement.range(year_.ok, year_.godina, year_.obrazac)) {
            row_.blank();
            row_.take(entered);
            addToTotal();
        }
    }

    void addToTotal()
    {
        rows.addUp(row_, rows.zarada, rows.naknade, rows.dop1, rows.dop2, rows.iznosbene);
        Staz& length = lengths_[rows.rowNumber()];
        length.meseci += row_.mm1.toInt();
        length.dana += row_.dd1.toInt();
    }

    const GodisnjiM4& year_;
    Open<LD210> line_;
    Open<LD200> run_;
    Open<LD220> compensations_;
    Open<LD230> taxes_;
    Open<KAD120> worker_;
    Open<KAD100> sector_;
    const VrsteFonda isOfFund_;
    KAD090 row_;
    QHash<tables::RowNumber, Staz> lengths_; ///< of the totals, whose fields have only two digits
};

} // namespace

QStringList GodisnjiM4::preracunaj(bool onlyStillEmployed) const
{
    TotalsOfM4 totals(*this);
    for (auto& total : totals.rows.rows())
        if (onlyStillEmployed && isGoneByEndOfYear(total, godina))
            total.erase();
    replaceRows(data, totals.rows, ok, godina, obrazac);
    return totals.notices;
}

QStringList formM4(Work<M4>& rows, const GodisnjiM4& year)
{
    TotalsOfM4 totals(year);
    totals.rows.setOrderOfEntry();
    for (auto& total : totals.rows.rows())
        rows.newRow(total);
    return totals.notices;
}

void GodisnjiM4::tidy() const
{
    Open<KAD090> kept(data);
    tables::Change change(kept.path());
    for (auto& row : kept.range(ok, godina, ""))
        row.erase();
    for (auto& row : kept.range(ok, godina, obrazac))
        if (row.mm_ben == 0 && row.dd_ben == 0 && row.iznosbene != 0) {
            row.mm_ben = row.mm1;
            row.dd_ben = row.dd1;
            row.store();
        }
    change.commit();
}
