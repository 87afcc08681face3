// The lines of a commuting run, and its totals.
#include "prevoz.h"
#include "maticni/radnici.h"
#include "obracuni/fond_sati.h"
#include "obracuni/formiranje.h"
#include "platform/tables/change.h"
#include "platform/text/dates.h"
#include "platform/text/numbers.h"
#include "schema/maticni.h"
#include "schema/month_of_row.h"
#include "schema/putni_nalozi.h"

bool imaStavke(const Folder& data, const LD830& run)
{
    return Open<LD840>(data).find(run.ok, run.ovp, run.godina, run.mesec, run.brdok);
}

// --- one line --------------------------------------------------------------------------------------------------------

/// The worker's first and last day in the run's month. The last is the earlier one when he was not employed then.
static std::pair<QDate, QDate> employedIn(const LD830& run, const KAD120& worker)
{
    const QDate month = firstDayOf(run);
    return {std::max<QDate>(month, worker.datdoso),
            worker.datotiso.isBlank() ? EOM(month) : std::min<QDate>(EOM(month), worker.datotiso)};
}

static double priceOfADay(TRA110& routes, const LD840& line, const LD830& run)
{
    constexpr int monthly = 1, daily = 2;
    if (line.sifrar.isEmpty() || !routes.find(run.ok, line.sifrar))
        return 0;
    if (routes.zaperiod == monthly && run.brdana > 0)
        return routes.cena / run.brdana;
    return routes.zaperiod == daily ? double(routes.cena) : 0;
}

void uzmiCenu(const Folder& data, LD840& line, const LD830& run)
{
    Open<TRA110> routes(data);
    line.cena = priceOfADay(routes, line, run);
}

static void beginCommutingLine(LD840& line, const LD830& run, const KAD120& worker)
{
    line.ok = run.ok;
    line.ovp = run.ovp;
    line.godina = run.godina;
    line.mesec = run.mesec;
    line.brdok = run.brdok;
    line.dok = run.dok;
    line.sifrar = worker.sifrar;
    const auto [first, last] = employedIn(run, worker);
    line.brdana = std::min<double>(RadniSati(first, last, {}).rad / 8, run.brdana);
}

void init_radnik(const Folder& data, LD840& line, const LD830& run, const KAD120& worker)
{
    beginCommutingLine(line, run, worker);
    uzmiCenu(data, line, run);
}

static void taxCommutingLine(LD840& line, const LD830& run)
{
    const double share = run.brdana > 0 ? line.brdana / run.brdana : 0;
    line.neoporeziv = std::min<double>({share * run.neoporeziv, line.iznos, line.zaisplatu});
    line.osnovica = line.zaisplatu - line.neoporeziv;
    line.porez = line.osnovica * run.procporez / (100 - run.procporez);
}

static double wholeFare(const LD840& line)
{
    return ROUND(line.brdana * line.cena, 0);
}

void obracunajStavku(LD840& line, const LD830& run)
{
    line.zaisplatu = wholeFare(line);
    taxCommutingLine(line, run);
}

// --- the whole run ---------------------------------------------------------------------------------------------------

QStringList saberiPrevoz(const Folder& data, LD830& run)
{
    Open<LD840> lines(data);
    Open<TRA110> routes(data);
    QStringList notices;
    run.ukzaispl = run.ukiznos = run.ukneopor = run.ukosn = run.ukporez = 0;
    for (auto& line : stavkePrevoza(lines, run)) {
        if (line.brdana > run.brdana) { // the run had more days, and tickets were shared out over them
            notices << QString(
                           "Dani radnika su smanjeni, jer ih obracun ima manje. Proverite ih!\n%1: %2, a bilo je %3")
                           .arg(line.sifra)
                           .arg(run.brdana.toInt())
                           .arg(line.brdana.toInt());
            line.brdana = run.brdana;
            line.cena = priceOfADay(routes, line, run);
        }
        obracunajStavku(line, run);
        line.store();
        run.ukzaispl += line.zaisplatu;
        run.ukiznos += line.iznos;
        run.ukneopor += line.neoporeziv;
        run.ukosn += line.osnovica;
        run.ukporez += line.porez;
    }
    if (run.ukosn > 0 && run.procporez == 0)
        notices << "Deo prevoza se oporezuje, a porez je 0 %. Unesite Porez (%) u zaglavlje obracuna!";
    return notices;
}

QStringList preracunajPrevoz(const Folder& data, LD830& run)
{
    tables::Change change(run.path());
    const QStringList notices = saberiPrevoz(data, run);
    run.store();
    change.commit();
    return notices;
}

QStringList formirajPrevoz(const Folder& data, LD830& run)
{
    Open<KAD120> workers(data);
    Open<TRA110> routes(data);
    Open<LD840> line(data);
    QStringList notices;
    tables::Change change(run.path());
    for (auto& worker : workers.range(run.ok)) {
        if (worker.datdoso.isBlank())
            notices << nemaDatumDolaska(worker);
        if (QString(worker.jmbg).remove(' ').size() < 13)
            notices << "Radnik nema JMBG. Ispravite!\n" + nazivRadnika(worker.sifra, worker);
        if (const auto [first, last] = employedIn(run, worker); last < first || worker.sifrar.isEmpty())
            continue;
        line.leave();
        line.sifra = worker.sifra;
        beginCommutingLine(line, run, worker);
        line.cena = priceOfADay(routes, line, run);
        line.iznos = wholeFare(line);
        line.append();
    }
    if (!imaStavke(data, run))
        notices << "Niko nema relaciju za prevoz. Unesite je u Kadrovi, na strani Ostalo!";
    notices << preracunajPrevoz(data, run);
    change.commit();
    return notices;
}

void nemaDokumentovano(const Folder& data, const LD830& run)
{
    Open<LD840> lines(data);
    tables::Change change(lines.path());
    for (auto& line : stavkePrevoza(lines, run)) {
        line.iznos = 0;
        line.zaisplatu = line.brdana * line.cena;
        taxCommutingLine(line, run);
        line.store();
    }
    change.commit();
}
