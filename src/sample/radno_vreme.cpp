// When the sample's first workers came and left last month, and who is at work today. One of three works by night,
// and one on Saturdays too.
#include "platform/tables/change.h"
#include "sample.h"
#include "schema/erv.h"

static void addNightAndWeekend(const Sample& sample)
{
    Open<ERV900> firm(sample.data());
    firm.ok = sample.ok;
    firm.signal_h = 12;
    firm.time_refr = 30;
    firm.nocni_od = firm.vikend_do = "22:00";
    firm.nocni_do = firm.vikend_od = "06:00";
    firm.proc_noc = 26;
    firm.proc_praz = 110;
    firm.weekday1 = "7";
    firm.weekday2 = "1";
    firm.append();
}

static void addStays(const Sample& sample, int worker)
{
    const int lastWeekday = worker % 3 == 1 ? Qt::Saturday : Qt::Friday;
    const QTime shift(worker % 3 == 2 ? 20 : 7, 0);
    Open<ERV010> stay(sample.data());
    for (QDate day = sample.month(1); day < sample.month(0); day = day.addDays(1)) {
        if (day.dayOfWeek() > lastWeekday)
            continue;
        const QDateTime begin(day, shift);
        stay.ok = sample.ok;
        stay.sifra = workerCode(worker);
        stay.vremeod = begin.addSecs(-60 * (day.day() * worker % 13));
        stay.vremedo = begin.addSecs(60 * (8 * 60 + day.day() * 7 % 20));
        stay.append();
    }

    Open<ERV000> present(sample.data());
    present.ok = sample.ok;
    present.sifra = workerCode(worker);
    present.vremeod = QDateTime(sample.today.addDays(shift.hour() > 12 ? -1 : 0), shift.addSecs(-60 * worker));
    present.append();
}

void addAttendance(const Sample& sample)
{
    tables::Change change(ERV010::pathIn(sample.data()));
    addNightAndWeekend(sample);
    for (int worker = 1; worker <= std::min(sample.workers, 8); ++worker)
        addStays(sample, worker);
    change.commit();
}
