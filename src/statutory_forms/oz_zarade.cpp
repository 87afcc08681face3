// A month's earnings are those of the worker's last payout in it, since each payout holds the whole month so far.
// A final one on the fund's account is no payout of the employer, and does not count; nor does one without payout.
#include "oz_zarade.h"
#include "iz_obracuna.h"
#include "platform/tables/change.h"
#include "platform/text/numbers.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include <map>
#include <optional>

namespace
{

/// Of work alone, for the averages of the firm.
struct MonthsEarnings {
    double bruto = 0, casovi = 0, mog_sati = 0;

    void take(const LD210& line, const LD200& /*run*/)
    {
        bruto = line.cas_rada * line.satnica + line.izn_preko + line.izn_praz + line.minrad;
        casovi = line.cas_rada + line.h_preko + line.h_praznik;
        if (mog_sati == 0)
            mog_sati = line.mog_sati;
    }
};

/// All that was paid, absences included, for a worker's own certificate.
struct MonthsPay {
    double bruto = 0, casovi = 0, neto = 0;
    QDate datdok;

    void take(const LD210& line, const LD200& run)
    {
        bruto = line.uk_zarada;
        casovi = line.cas_uk;
        neto = line.neto;
        datdok = run.datdok;
    }
};

template <class Month> using ByMonthAndWorker = std::map<std::pair<MonthOfYear, QString>, Month>;

/// Of one worker or of all; only the months in which he earned something.
template <class Month>
ByMonthAndWorker<Month> earningsIn(const Folder& data, const QString& ok, MonthOfYear from, MonthOfYear to,
                                   const std::optional<QString>& sifra = {})
{
    ByMonthAndWorker<Month> earnings;
    Open<LD200> runs(data);
    Open<LD210> lines(data);
    for (auto& run : runs.range(ok)) {
        const MonthOfYear month{run.godina.toInt(), run.mesec};
        if (month < from || to < month || (run.dok == "K" && run.fond) || !run.hasPayout())
            continue;
        for (auto& line : sifra ? lines.range(ok, run.godina, run.mesec, run.brdok, *sifra)
                                : lines.range(ok, run.godina, run.mesec, run.brdok))
            earnings[{month, line.sifra}].take(line, run);
    }
    std::erase_if(earnings, [](const auto& entry) { return entry.second.bruto <= 0; });
    return earnings;
}

/// The fields of an adjustment that describe one of its two periods.
struct AveragedPeriod {
    Number &bruto, &casovi, &ukmogsati, &brradnika, &prmogsati, &przarada;

    void fill(const ByMonthAndWorker<MonthsEarnings>& earnings) const
    {
        MonthsEarnings sum;
        for (const auto& [whose, month] : earnings) {
            sum.bruto += month.bruto;
            sum.casovi += month.casovi;
            sum.mog_sati += month.mog_sati;
        }
        bruto = sum.bruto;
        casovi = sum.casovi;
        ukmogsati = sum.mog_sati;
        brradnika = double(earnings.size());
        if (brradnika > 0)
            prmogsati = ukmogsati / brradnika;
        if (casovi > 0)
            przarada = prmogsati * (bruto / casovi);
    }
};

template <class Adjustments>
void formAdjustment(const Folder& data, const QString& ok, MonthOfYear from, MonthOfYear to, MonthOfYear adjusted)
{
    Adjustments row;
    row.ok = ok;
    row.godina = adjusted.godina;
    row.mesec = adjusted.mesec;
    row.godina1 = from.godina;
    row.mesec1 = from.mesec;
    row.godina2 = to.godina;
    row.mesec2 = to.mesec;
    const AveragedPeriod base{row.bruto, row.casovi, row.ukmogsati, row.brradnika, row.prmogsati, row.przarada};
    const AveragedPeriod month{row.bruto2, row.casovi2, row.ukmogsati3, row.brradnika3, row.prmogsati3, row.przarada3};
    base.fill(earningsIn<MonthsEarnings>(data, ok, from, to));
    month.fill(earningsIn<MonthsEarnings>(data, ok, adjusted, adjusted));

    Open<Adjustments> stored(data);
    tables::Change change(stored.path());
    for (auto& old : stored.range(ok, row.godina, row.mesec))
        old.erase();
    stored.leave();
    stored.take(row);
    stored.append();
    change.commit();
}

} // namespace

MonthOfYear MonthOfYear::previous() const
{
    if (mesec == u"01")
        return {godina - 1, "12"};
    return {godina, QString::number(mesec.toInt() - 1).rightJustified(2, '0')};
}

void formOz7(Work<KAD870>& rows, const Folder& data, const QString& ok, const QString& sifra, MonthOfYear from,
             MonthOfYear to)
{
    for (const auto& [whose, month] : earningsIn<MonthsPay>(data, ok, from, to, sifra)) {
        const auto row = rows.newRow();
        row->ok = ok;
        row->sifra = sifra;
        row->godina = whose.first.godina;
        row->mesec = whose.first.mesec;
        row->bruto = month.bruto;
        row->casovi = month.casovi;
    }
}

void formOz7(const Folder& data, const QString& ok, const QString& sifra, MonthOfYear from, MonthOfYear to)
{
    Work<KAD870> rows;
    formOz7(rows, data, ok, sifra, from, to);
    replaceRows(data, rows, ok, sifra);
}

void printOz7(Work<OZ7>& rows, const Folder& data, const QString& ok, const QString& sifra)
{
    const auto earnings = earningsIn<MonthsPay>(data, ok, {0, "01"}, {9999, "12"}, sifra);
    Open<KAD870> stored(data);
    for (auto& row : stored.range(ok, sifra)) {
        auto printed = rows.newRow(row);
        const auto paid = earnings.find({{row.godina.toInt(), row.mesec}, sifra});
        if (paid == earnings.end() || ROUND(paid->second.bruto - row.bruto, 2) != 0)
            continue;
        printed->neto = paid->second.neto;
        printed->datdok = paid->second.datdok;
    }
}

void formOz8(const Folder& data, const QString& ok, MonthOfYear from, MonthOfYear to, MonthOfYear adjusted)
{
    formAdjustment<KAD880>(data, ok, from, to, adjusted);
}

void formOz9(const Folder& data, const QString& ok, MonthOfYear adjusted)
{
    formAdjustment<KAD890>(data, ok, adjusted.previous(), adjusted.previous(), adjusted);
}
