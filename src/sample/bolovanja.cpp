// The sample's long absences, with the forms for the funds: in the last month two workers were ill beyond their
// thirtieth day, and one went on maternity leave.
#include "obracuni/ppppd.h"
#include "obracuni/rekalkulacija.h"
#include "sample.h"
#include "statutory_forms/naknade_fonda.h"
#include "statutory_forms/spisak_naknada.h"

namespace
{

constexpr int daysOfAbsence = 14, workingDaysOfAbsence = 10;

MonthOfYear monthOfYear(QDate day)
{
    return {day.year(), day.toString("MM")};
}

void addAbsence(LD220& absence, LD210& line, const QString& ovp)
{
    absence.leave();
    absence.take(line);
    absence.ovp = ovp;
    absence.sifplac = ovp + "000";
    absence.sati = workingDaysOfAbsence * 8;
    absence.brdana = daysOfAbsence;
    absence.iznos = absence.sati * line.satnica * (ovp == ovpPorodilje ? 1 : 0.65);
    absence.append();
    line.cas_rada -= absence.sati;
    line.brdana = line.dan_broj - daysOfAbsence;
    line.br_dan_to -= workingDaysOfAbsence;
    line.store();
}

/// Only of workers whose pay is otherwise plain, so that no deduction has to follow it. Gives those who were ill.
QStringList addAbsences(const Folder& data, const LD200& run)
{
    Open<LD210> lines(data);
    Open<LD220> absence(data);
    Open<KAD120> worker(data);
    worker.follow(lines, worker.kad120, lines.ok, lines.sifra);
    QStringList ill;
    bool hasMother = false;
    tables::Change change(lines.path());
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok)) {
        if (line.obustave > 0 || line.cas_nak_p > line.h_praznik0 || line.cas_rada < 120)
            continue;
        if (worker.pol == "Z" && !std::exchange(hasMother, true)) {
            addAbsence(absence, line, ovpPorodilje);
        } else if (ill.size() < 2) {
            addAbsence(absence, line, "204");
            ill += line.sifra;
        }
    }
    change.commit();
    return ill;
}

void completeRegisters(const Sample& sample, const QStringList& ill)
{
    Open<KAD810> oz10(sample.data());
    Open<KAD720> nz1(sample.data());
    tables::Change change(oz10.path());
    for (auto& row : oz10.rows()) {
        if (!ill.contains(QString(row.sifra)))
            continue;
        row.dd1 = workingDaysOfAbsence;
        row.datdo = sample.month(0).addDays(-1);
        row.datod = sample.month(0).addDays(-daysOfAbsence);
        row.prva = true;
        row.status = "2";
        row.store();
    }
    for (auto& row : nz1.rows()) {
        row.status = "2";
        row.store();
    }
    change.commit();
}

} // namespace

void addLongAbsences(const Sample& sample)
{
    const Folder data = sample.data();
    Open<LD200> run(data);
    run.last();
    const QStringList ill = addAbsences(data, run);
    expectQuiet(rekalkulacija(data, run));
    run.reread();
    form_ppppd(data, run);

    const auto month = [&](int ago) { return monthOfYear(sample.month(ago)); };
    for (const QString& sifra : ill)
        formOz7(data, sample.ok, sifra, month(12), month(2));
    formOz8(data, sample.ok, month(5), month(3), month(2));
    formOz9(data, sample.ok, month(1));
    formOz10(data, sample.ok, month(1));
    formNz1(data, sample.ok, month(1));
    completeRegisters(sample, ill);
}
