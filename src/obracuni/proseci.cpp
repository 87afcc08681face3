// Averages of earlier months, and sums of earlier payouts.
#include "proseci.h"
#include "schema/maticni.h"
#include "schema/month_of_row.h"
#include "schema/obracuni.h"
#include "staz.h"

/// The average gross per hour of the months before the given one.
static double average(LD210& lines, const QString& ok, int godina, const QString& mesec, const QString& sifra,
                      int months)
{
    const QDate month(godina, mesec.toInt(), 1);
    const QDate first = month.addMonths(-months);
    double pay = 0, hours = 0;
    lines.setOrder(lines.ld211);
    lines.setRange(ok, sifra);
    for (bool on = lines.findNear(ok, sifra, first.year(), first.toString(u"MM")); on; on = lines.next()) {
        if (firstDayOf(lines) >= month)
            break;
        if (!(lines.dok == "K"))
            continue;
        pay += lines.cas_rada * lines.satnica + lines.izn_preko + lines.izn_praz + lines.uv_preko + lines.uv_nocni +
               lines.uv_praz + lines.minrad + lines.dp_topli + lines.dp_regres + lines.bonus + lines.bonus2;
        hours += lines.cas_rada + lines.h_preko + lines.h_praznik;
    }
    lines.clearRange();
    return hours > 0 ? pay / hours : 0;
}

double Prosek_3mes(LD210& lines, const QString& ok, int godina, const QString& mesec, const QString& sifra)
{
    return average(lines, ok, godina, mesec, sifra, 3);
}

double Prosek_12mes(LD210& lines, const QString& ok, int godina, const QString& mesec, const QString& sifra)
{
    return average(lines, ok, godina, mesec, sifra, 12);
}

bool hasYearlyAverage(QDate dat_nast)
{
    return dat_nast >= QDate(2014, 8, 1);
}

double prosek(LD210& lines, const QString& ok, int godina, const QString& mesec, const QString& sifra, QDate dat_nast)
{
    return hasYearlyAverage(dat_nast) ? Prosek_12mes(lines, ok, godina, mesec, sifra)
                                      : Prosek_3mes(lines, ok, godina, mesec, sifra);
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
