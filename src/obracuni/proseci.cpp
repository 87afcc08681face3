// Averages of earlier months, and sums of earlier payouts.
#include "proseci.h"
#include "schema/maticni.h"
#include "schema/month_of_row.h"
#include "schema/obracuni.h"
#include "staz.h"

/// Over the months before the given one. A month counts once, by its last final run: that holds the whole month, unless
/// it has no hours of work, as when it is at the fund's expense.
static ProsekRadnika average(LD210& lines, const QString& ok, int godina, const QString& mesec, const QString& sifra,
                             int months)
{
    const QDate month(godina, mesec.toInt(), 1);
    const QDate first = month.addMonths(-months);
    ProsekRadnika average;
    double pay = 0, hours = 0, lastPay = 0, lastHours = 0;
    QDate last;
    lines.setOrder(lines.ld211);
    lines.setRange(ok, sifra);
    for (bool on = lines.findNear(ok, sifra, first.year(), first.toString(u"MM")); on; on = lines.next()) {
        const QDate at = firstDayOf(lines);
        if (at >= month)
            break;
        if (!(lines.dok == "K") || lines.ovp == "109") // without payout
            continue;
        const double ofLine = lines.cas_rada + lines.h_preko + lines.h_praznik;
        if (at != last)
            ++average.meseci;
        else if (ofLine == 0)
            continue;
        else {
            pay -= lastPay;
            hours -= lastHours;
        }
        last = at;
        lastHours = ofLine;
        lastPay = lines.cas_rada * lines.satnica + lines.izn_preko + lines.izn_praz + lines.uv_preko + lines.uv_nocni +
                  lines.uv_praz + lines.minrad + lines.dp_topli + lines.dp_regres + lines.bonus + lines.bonus2;
        pay += lastPay;
        hours += lastHours;
    }
    lines.clearRange();
    average.satnica = hours > 0 ? pay / hours : 0;
    return average;
}

double Prosek_3mes(LD210& lines, const QString& ok, int godina, const QString& mesec, const QString& sifra)
{
    return average(lines, ok, godina, mesec, sifra, 3).satnica;
}

double Prosek_12mes(LD210& lines, const QString& ok, int godina, const QString& mesec, const QString& sifra)
{
    return average(lines, ok, godina, mesec, sifra, 12).satnica;
}

bool hasYearlyAverage(QDate dat_nast)
{
    return dat_nast >= QDate(2014, 8, 1);
}

ProsekRadnika prosekRadnika(LD210& lines, const QString& ok, int godina, const QString& mesec, const QString& sifra,
                            QDate dat_nast)
{
    return average(lines, ok, godina, mesec, sifra, hasYearlyAverage(dat_nast) ? 12 : 3);
}

double prosek(LD210& lines, const QString& ok, int godina, const QString& mesec, const QString& sifra, QDate dat_nast)
{
    return prosekRadnika(lines, ok, godina, mesec, sifra, dat_nast).satnica;
}

int mesecaBezProseka(const ProsekRadnika& average, const KAD120& worker, QDate month, QDate dat_nast)
{
    const QDate first = std::max(month.addMonths(hasYearlyAverage(dat_nast) ? -12 : -3), QDate(worker.datdoso));
    return 12 * (month.year() - first.year()) + month.month() - first.month() - average.meseci;
}

RanijeIsplate tot_preth(LD210& lines, const QString& ok, int godina, const QString& mesec, int brdok,
                        const QString& sifra)
{
    RanijeIsplate sum;
    lines.setOrder(lines.ld211);
    for (auto& line : lines.range(ok, sifra, godina, mesec)) {
        if (line.brdok >= brdok)
            break;
        sum.neto += line.neto;
        sum.uk_zarada += line.uk_zarada;
        sum.bruto2 += line.bruto2;
        sum.z_por += line.z_por;
        sum.z_dop += line.z_dop;
        sum.p_dop += line.p_dop;
        sum.dod_pio += line.dod_pio;
    }
    return sum;
}

int Br_Radnika(KAD120& workers, const QString& ok, QDate day)
{
    int employed = 0;
    for (auto& worker : workers.range(ok))
        if (jeZaposlen(worker, day))
            ++employed;
    return employed;
}
