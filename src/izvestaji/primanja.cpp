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

static void setSharesOfPayout(PRIMANJA& row, const LD210& earlier)
{
    row.deo_sati = row.cas_uk - earlier.cas_uk;
    row.deo_bruto = row.uk_zarada - earlier.uk_zarada;
    row.deo_porez = row.z_por - earlier.z_por;
    row.deo_dop = row.z_dop - earlier.z_dop;
    row.deo_neto = row.neto - earlier.neto;
    row.deo_p_dop = row.p_dop - earlier.p_dop;
}

/// `lines` are in the order of the workers.
static void addEarningsOf(LD210& lines, const QString& ok, const QString& sifra, const PeriodPrimanja& period,
                          Work<PRIMANJA>& rows)
{
    const tables::Range years{lines.rangeOf({KeyValue(ok), KeyValue(sifra), KeyValue(period.zgodina1)}).from,
                              lines.rangeOf({KeyValue(ok), KeyValue(sifra), KeyValue(period.zgodina2)}).to};
    LD210 earlier;
    for (auto& line : Rows<LD210>(lines, years)) {
        if (!period.contains(line))
            continue;
        // A payout that sets off no advance stands by itself, as one at the fund's expense does.
        if (line.akontacija == 0 || earlier.godina != line.godina || earlier.mesec != line.mesec)
            earlier.blank();
        const auto row = rows.newRow(line);
        setSharesOfPayout(rows, earlier);
        earlier.take(line);
    }
}

void primanjaRadnika(const Folder& data, const QString& ok, const QString& sifra, const PeriodPrimanja& period,
                     Work<PRIMANJA>& rows)
{
    Open<LD210> lines(data);
    lines.setOrder(lines.ld211);
    rows.removeAll();
    addEarningsOf(lines, ok, sifra, period, rows);
}

void primanjaSvih(const Folder& data, const QString& ok, const PeriodPrimanja& period, Work<PRIMANJA>& rows)
{
    Open<KAD120> workers(data);
    Open<LD210> lines(data);
    lines.setOrder(lines.ld211);
    rows.removeAll();
    for (auto& worker : workers.range(ok))
        addEarningsOf(lines, ok, worker.sifra, period, rows);
}
