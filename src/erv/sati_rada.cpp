// From intervals to the rows of the card and of the list of a period.
#include "sati_rada.h"
#include "obracuni/fond_sati.h"
#include "platform/text/dates.h"
#include "platform/text/numbers.h"
#include "schema/erv.h"
#include "schema/row_of_firm.h"
#include <map>

qint64 trajanje(const QDateTime& vremeod, const QDateTime& vremedo)
{
    if (!vremeod.isValid() || !vremedo.isValid())
        return 0;
    const qint64 seconds = vremeod.date().daysTo(vremedo.date()) * 86400 + vremeod.time().secsTo(vremedo.time());
    return std::max<qint64>(seconds, 0);
}

int vrati_vreme(qint64 sek, DeoVremena sta)
{
    const qint64 parts[] = {sek / 86400, sek / 3600 % 24, sek / 60 % 60, sek % 60};
    return int(parts[int(sta)]);
}

double fondPerioda(QDate zdat1, QDate zdat2)
{
    return RadniSati(zdat1, zdat2, {}).rad;
}

SatiRada::SatiRada(const Folder& data, const QString& ok)
    : data_(data)
    , ok_(ok)
{
    Open<ERV900> firm(data);
    findOrAddRowOfFirm(firm, ok);
    windows_ = {.pocetakNoci = firm.nocni_od,
                .krajNoci = firm.nocni_do,
                .pocetakVikenda = firm.vikend_od,
                .krajVikenda = firm.vikend_do,
                .weekday1 = QString(firm.weekday1).toInt(),
                .weekday2 = QString(firm.weekday2).toInt()};
}

void SatiRada::add(const ERV010& interval, Seconds& seconds)
{
    const QDateTime vremeod = interval.vremeod, vremedo = interval.vremedo;
    if (vremedo.isValid() && vremedo < vremeod)
        notices << "Odlazak je pre dolaska, pa nema sati. Ispravite ga u arhivi!\n" + interval.sifra + " " +
                       dateTimeText(vremeod);
    seconds.all += trajanje(vremeod, vremedo);
    if (const int weekend = RadVikend(vremeod, vremedo, windows_); weekend > 0)
        seconds.weekend += weekend;
    else
        seconds.night += nocnirad(vremeod, vremedo, windows_, notices);
}

void SatiRada::Seconds::putInto(IZVESTAJ& row) const
{
    row.h = double(all) / 3600;
    row.nr = double(night) / 3600;
    row.vr = double(weekend) / 3600;
}

static bool beginsBy(const ERV010& interval, QDate day)
{
    return interval.isOn() && QDateTime(interval.vremeod).date() <= day;
}

void SatiRada::kartica(const QString& sifra, QDate zdat1, QDate zdat2, Work<IZVESTAJ>& rows)
{
    Open<ERV010> interval(data_);
    interval.setOrder(interval.erv013);
    interval.setRange(ok_, sifra);
    for (interval.findNear(ok_, sifra, zdat1); beginsBy(interval, zdat2); interval.next()) {
        Seconds seconds;
        add(interval, seconds);
        const auto row = rows.newRow(interval);
        seconds.putInto(rows);
    }
}

void SatiRada::poRadnicima(QDate zdat1, QDate zdat2, Work<IZVESTAJ>& rows)
{
    std::map<QString, Seconds> workers;
    Open<ERV010> interval(data_);
    interval.setRange(ok_);
    for (interval.findNear(ok_, zdat1); beginsBy(interval, zdat2); interval.next())
        add(interval, workers[interval.sifra]);

    for (const auto& [sifra, seconds] : workers) {
        if (ROUND(double(seconds.all) / 3600, 2) <= 0)
            continue;
        const auto row = rows.newRow();
        row->ok = ok_;
        row->sifra = sifra;
        seconds.putInto(rows);
    }
}
