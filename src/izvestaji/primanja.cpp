// The lines of a period, and each payout's own share of them.
#include "primanja.h"
#include "schema/maticni.h"

int PeriodPrimanja::brmeseci() const
{
    return 12 * (zgodina2.toInt() - zgodina1.toInt()) + QString(zmesec2).toInt() - QString(zmesec1).toInt() + 1;
}

bool PeriodPrimanja::contains(const LD210& line) const
{
    const auto month = [](const Number& godina, const Text& mesec) {
        return std::pair(godina.toInt(), QString(mesec));
    };
    const auto own = month(line.godina, line.mesec);
    return month(zgodina1, zmesec1) <= own && own <= month(zgodina2, zmesec2);
}

bool takesInEarlier(const LD200& run, const LD210& line, const LD210& earlier)
{
    const auto isLeave = [](const LD210& of) { return of.dok == "B" || of.dok == "P" || of.dok == "I"; };
    return line.akontacija != 0 || !(run.fond || isLeave(line) || isLeave(earlier));
}

namespace
{

void setSharesOfPayout(PRIMANJA& row, const LD210& earlier)
{
    row.deo_sati = row.cas_uk - earlier.cas_uk;
    row.deo_bruto = row.uk_zarada - earlier.uk_zarada;
    row.deo_porez = row.z_por - earlier.z_por;
    row.deo_dop = row.z_dop - earlier.z_dop;
    row.deo_neto = row.neto - earlier.neto;
    row.deo_p_dop = row.p_dop - earlier.p_dop;
}

class EarningsOfPeriod
{
public:
    EarningsOfPeriod(const Folder& data, const PeriodPrimanja& period, Work<PRIMANJA>& rows)
        : period_(period)
        , rows_(rows)
        , lines_(data)
        , run_(data)
    {
        lines_.setOrder(lines_.ld211);
        rows_.removeAll();
    }

    void add(const QString& ok, const QString& sifra)
    {
        const tables::Range years{lines_.rangeOf({KeyValue(ok), KeyValue(sifra), KeyValue(period_.zgodina1)}).from,
                                  lines_.rangeOf({KeyValue(ok), KeyValue(sifra), KeyValue(period_.zgodina2)}).to};
        LD210 earlier;
        for (auto& line : Rows<LD210>(lines_, years)) {
            if (!period_.contains(line))
                continue;
            run_.find(line.ok, line.godina, line.mesec, line.brdok);
            if (earlier.godina != line.godina || earlier.mesec != line.mesec || !takesInEarlier(run_, line, earlier))
                earlier.blank();
            const auto row = rows_.newRow(line);
            if (run_.bezisplate == "D") { // it has no net and no tax, and does not take back those of an advance
                row->neto = earlier.neto;
                row->z_por = earlier.z_por;
            }
            setSharesOfPayout(rows_, earlier);
            earlier.take(rows_);
        }
    }

private:
    const PeriodPrimanja& period_;
    Work<PRIMANJA>& rows_;
    Open<LD210> lines_;
    Open<LD200> run_;
};

} // namespace

void primanjaRadnika(const Folder& data, const QString& ok, const QString& sifra, const PeriodPrimanja& period,
                     Work<PRIMANJA>& rows)
{
    EarningsOfPeriod(data, period, rows).add(ok, sifra);
}

void primanjaSvih(const Folder& data, const QString& ok, const PeriodPrimanja& period, Work<PRIMANJA>& rows)
{
    EarningsOfPeriod earnings(data, period, rows);
    Open<KAD120> workers(data);
    for (auto& worker : workers.range(ok))
        earnings.add(ok, worker.sifra);
}
