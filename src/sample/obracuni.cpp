// The sample's twelve months: an advance in every third, overtime, sick leave, and the return of each run.
#include "obracuni/formiranje.h"
#include "obracuni/obustave.h"
#include "obracuni/ppppd.h"
#include "obracuni/rekalkulacija.h"
#include "obracuni/run.h"
#include "platform/tables/change.h"
#include "sample.h"

/// Monday to Friday, at 65 %.
static void addSickWeek(LD220& sick, LD210& line)
{
    sick.blank();
    sick.take(line);
    sick.sifplac = "202000";
    sick.ovp = "202";
    sick.ola = "00";
    sick.ben = "0";
    sick.sati = 40;
    sick.brdana = 5;
    sick.prc = 65;
    sick.append();
    line.cas_rada = line.cas_rada - sick.sati;
    line.brdana = line.dan_broj - sick.brdana;
    line.br_dan_to = line.br_dan_to - 5;
}

static void enterHours(const Folder& data, const LD200& run, int ago)
{
    Open<LD210> lines(data);
    Open<LD220> sick(data);
    tables::Change change(lines.path());
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok)) {
        const int turn = (QString(line.sifra).toInt() + ago) % 12;
        if (turn == 4 && line.cas_rada > 80 && line.satnica3m > 0)
            addSickWeek(sick, line);
        else if (turn == 6)
            line.h_preko = 8;
        else
            continue;
        line.store();
    }
    change.commit();
}

void expectQuiet(const QStringList& notices)
{
    if (!notices.isEmpty())
        throw std::runtime_error(notices.join('\n').toStdString());
}

static void pay(const Sample& sample, int ago, bool isAdvance)
{
    const Folder data = sample.data();
    const QDate month = sample.month(ago);
    const QDate day = isAdvance ? month.addDays(19) : month.addMonths(1).addDays(4);
    Open<LD900> parameters(data);
    prepareParameters(parameters);
    LD200 entered;
    entered.mesec = month.toString("MM");
    entered.dok = isAdvance ? "A" : "K";
    entered.datdok = day;
    entered.naziv = (isAdvance ? "Akontacija za " : "Zarada za ") + month.toString("MM.yyyy");
    entered.deoplate = isAdvance ? 40 : 100;
    entered.top_dan = isAdvance ? 0 : 300;
    entered.reg = isAdvance ? 0 : 2000;
    entered.tip_mr = 1;
    entered.mr_osn = true;
    addRun(data, entered, parameters, sample.ok, month.year(), day);

    Open<LD200> run(data);
    run.find(entered.ok, entered.godina, entered.mesec, entered.brdok);
    const QStringList notices = obracun_auto(data, run);
    if (!isAdvance)
        enterHours(data, run, ago);
    expectQuiet(notices + obustave_auto(data, run, day) + rekalkulacija(data, run));
    run.reread();
    form_ppppd(data, run);
    if (ago > 1) {
        tables::Change change(run.path());
        run.status = true;
        run.store();
        change.commit();
    }
}

void addRuns(const Sample& sample)
{
    for (int ago = 12; ago >= 1; --ago) {
        if (ago % 3 == 1)
            pay(sample, ago, true);
        pay(sample, ago, false);
    }
}
