// The lines of a period, and each payout's own share of them.
#include "primanja.h"
#include "platform/text/numbers.h"
#include "schema/maticni.h"
#include "schema/month_of_row.h"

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

MesecRadnika::Iznosi MesecRadnika::dodaj(const LD200& run, const LD210& line)
{
    Iznosi added{line.cas_uk, line.uk_zarada, line.z_por, line.z_dop, line.neto, line.p_dop, line.p_dop_bene};
    const bool isLeave = line.dok == "B" || line.dok == "P" || line.dok == "I";
    const bool isApart = line.akontacija == 0 && (run.fond || isLeave);
    Iznosi& known = isApart ? apart_ : month_;
    // A payout that takes in what stood by itself sets off its net too.
    const bool holdsApart = !isApart && ROUND(line.akontacija - month_.neto, 2) > 0;
    for (double Iznosi::*amount :
         {&Iznosi::sati, &Iznosi::bruto, &Iznosi::porez, &Iznosi::dop, &Iznosi::neto, &Iznosi::p_dop, &Iznosi::bene}) {
        if (!isApart)
            added.*amount -= month_.*amount + (holdsApart ? apart_.*amount : 0);
        if (!run.hasPayout()) // it does not take back what was paid
            added.*amount = std::max(added.*amount, 0.0);
        known.*amount += added.*amount;
    }
    return added;
}

namespace
{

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
        MesecRadnika month;
        QDate current;
        for (auto& line : Rows<LD210>(lines_, years)) {
            if (!period_.contains(line))
                continue;
            run_.find(line.ok, line.godina, line.mesec, line.brdok);
            if (current != firstDayOf(line))
                month = {};
            current = firstDayOf(line);
            const auto share = month.dodaj(run_, line);
            const auto row = rows_.newRow(line);
            row->deo_sati = share.sati;
            row->deo_bruto = share.bruto;
            row->deo_porez = share.porez;
            row->deo_dop = share.dop;
            row->deo_neto = share.neto;
            row->deo_p_dop = share.p_dop;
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
