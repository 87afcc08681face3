// The small registers around the workers: hours cards, absences and the newly employed.
#include "platform/tables/change.h"
#include "sample.h"
#include "schema/maticni.h"
#include "schema/month_of_row.h"
#include "schema/obracuni.h"
#include "schema/statutory_forms.h"

/// Of the last month, as its final run has paid it.
static void addHoursCards(const Sample& sample)
{
    Open<LD200> run(sample.data());
    Open<LD210> lines(sample.data());
    Open<LD300> card(sample.data());
    run.setRange(sample.ok);
    run.last();
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok)) {
        card.blank();
        card.take(line);
        card.c_rada = line.cas_rada;
        card.c_104 = line.h_praznik0;
        card.prc_104 = line.h_praznik0 > 0 ? 100 : 0;
        card.c_002 = line.h_preko;
        card.prc_002 = line.h_preko > 0 ? double(run.prc_preko) : 0;
        card.append();
    }
}

/// The weeks of sick leave that the runs have paid.
static void addSickWeeks(const Sample& sample)
{
    Open<LD220> paid(sample.data());
    Open<KAD300> absence(sample.data());
    for (auto& week : paid.range(sample.ok)) {
        if (week.sifplac != "202000")
            continue;
        const QDate month = firstDayOf(week);
        const QDate monday = month.addDays(15 - month.dayOfWeek());
        absence.ok = week.ok;
        absence.sifra = week.sifra;
        absence.sifplac = week.sifplac;
        absence.datum_od = monday;
        absence.datum_do = monday.addDays(4);
        absence.napomena = "Bolovanje do 30 dana";
        absence.append();
    }
}

static void addNewlyEmployed(const Sample& sample)
{
    Open<KAD120> workers(sample.data());
    Open<KAD110> entry(sample.data());
    for (auto& worker : workers.range(sample.ok)) {
        if (QDate(worker.datdoso) < sample.month(24))
            continue;
        entry.take(worker);
        entry.append();
    }
}

void addRegisters(const Sample& sample)
{
    tables::Change change(KAD120::pathIn(sample.data()));
    addHoursCards(sample);
    addSickWeeks(sample);
    addNewlyEmployed(sample);
    change.commit();
}
