// The lines of a commuting run, and its totals.
#include "prevoz.h"
#include "maticni/radnici.h"
#include "obracuni/fond_sati.h"
#include "obracuni/formiranje.h"
#include "platform/tables/change.h"
#include "platform/text/dates.h"
#include "platform/text/numbers.h"
#include "platform/text/pictures.h"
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

static double workedDays(const LD830& run, const KAD120& worker)
{
    const auto [first, last] = employedIn(run, worker);
    return RadniSati(first, last, {}).rad / 8;
}

static double daysInRun(const LD830& run, const KAD120& worker)
{
    return std::min<double>(workedDays(run, worker), run.brdana);
}

static bool isMonthly(const TRA110& route)
{
    return route.zaperiod == 1;
}

static bool findRoute(TRA110& routes, const LD840& line)
{
    return !line.sifrar.isEmpty() && routes.find(line.ok, line.sifrar);
}

void uzmiCenu(TRA110& routes, LD840& line, const LD830& run)
{
    constexpr int daily = 2;
    if (!findRoute(routes, line))
        line.cena = 0;
    else if (isMonthly(routes) && run.brdana > 0)
        line.cena = routes.cena / run.brdana;
    else
        line.cena = routes.zaperiod == daily ? double(routes.cena) : 0;
}

/// What the line's ticket cost when its price was taken; tickets cost whole dinars.
static double priceOfTicket(const TRA110& route, const LD840& line, const LD830& run)
{
    return isMonthly(route) ? ROUND(line.cena * run.brdana, 0) : double(line.cena);
}

void init_radnik(TRA110& routes, LD840& line, const LD830& run, const KAD120& worker, const PrevozDrugde& drugde)
{
    line.ok = run.ok;
    line.ovp = run.ovp;
    line.godina = run.godina;
    line.mesec = run.mesec;
    line.brdok = run.brdok;
    line.dok = run.dok;
    line.sifrar = worker.sifrar;
    const double left = drugde.imaMesecnu ? 0 : workedDays(run, worker) - drugde.dana;
    line.brdana = std::clamp<double>(left, 0, run.brdana);
    line.iznos = line.zaisplatu = 0;
    uzmiCenu(routes, line, run);
}

/// Days beyond those of the run are not paid.
static double paidDays(const LD840& line, const LD830& run)
{
    return std::min<double>(line.brdana, run.brdana);
}

static void taxCommutingLine(LD840& line, const LD830& run, const PrevozDrugde& drugde)
{
    const double share = run.brdana > 0 ? paidDays(line, run) / run.brdana : 0;
    const double left = std::max<double>(run.neoporeziv - drugde.neoporezivo, 0);
    line.neoporeziv = std::min<double>({share * run.neoporeziv, left, line.iznos, line.zaisplatu});
    line.osnovica = line.zaisplatu - line.neoporeziv;
    line.porez = line.osnovica * run.procporez / (100 - run.procporez);
}

void obracunajStavku(LD840& line, const LD830& run, const PrevozDrugde& drugde)
{
    const bool isDocumented = line.iznos == line.zaisplatu;
    line.zaisplatu = ROUND(paidDays(line, run) * line.cena, 0);
    if (isDocumented)
        line.iznos = line.zaisplatu;
    taxCommutingLine(line, run, drugde);
}

// --- the month -------------------------------------------------------------------------------------------------------

QHash<QString, PrevozDrugde> prevozDrugde(const Folder& data, const LD830& run)
{
    Open<LD830> others(data);
    Open<LD840> lines(data);
    Open<TRA110> routes(data);
    QHash<QString, PrevozDrugde> all;
    for (const auto& other : others.range(run.ok)) {
        if (other.godina != run.godina || other.mesec != run.mesec ||
            (other.ovp == run.ovp && other.brdok == run.brdok))
            continue;
        for (const auto& line : stavkePrevoza(lines, other)) {
            if (line.zaisplatu <= 0)
                continue;
            PrevozDrugde& drugde = all[line.sifra];
            drugde.dana += line.brdana;
            drugde.neoporezivo += line.neoporeziv;
            drugde.imaMesecnu |= findRoute(routes, line) && isMonthly(routes);
        }
    }
    return all;
}

// --- the whole run ---------------------------------------------------------------------------------------------------

/// The line is as it was made for the days that the run had before.
static void followDays(LD840& line, const LD830& before, const LD830& run, const KAD120& worker, TRA110& routes)
{
    if (findRoute(routes, line) && isMonthly(routes) && run.brdana > 0)
        line.cena = priceOfTicket(routes, line, before) / run.brdana;
    if (line.brdana == daysInRun(before, worker))
        line.brdana = daysInRun(run, worker);
    else if (line.brdana == before.brdana) // by hand: when the run has fewer now he keeps them, and is named
        line.brdana = std::max<double>(line.brdana, run.brdana);
}

QStringList saberiPrevoz(const Folder& data, LD830& run)
{
    Open<LD840> lines(data);
    Open<KAD120> worker(data);
    Open<TRA110> routes(data);
    Open<LD830> before(data);
    const bool hasOtherDays =
        before.find(run.ok, run.ovp, run.godina, run.mesec, run.brdok) && before.brdana != run.brdana;
    const auto drugde = prevozDrugde(data, run);
    QStringList notices;
    run.ukzaispl = run.ukiznos = run.ukneopor = run.ukosn = run.ukporez = 0;
    for (auto& line : stavkePrevoza(lines, run)) {
        if (hasOtherDays) {
            worker.find(line.ok, line.sifra);
            followDays(line, before, run, worker, routes);
        }
        if (line.brdana > run.brdana)
            notices << QString("Radnik ima vise dana nego obracun, pa mu se placaju samo dani obracuna. Ispravite "
                               "jedno ili drugo!\n%1: %2, a obracun ima %3")
                           .arg(line.sifra)
                           .arg(line.brdana.toInt())
                           .arg(run.brdana.toInt());
        obracunajStavku(line, run, drugde[line.sifra]);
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

/// No text when the other runs leave him all his days in this one.
static QString paidElsewhere(const LD830& run, const KAD120& worker, const PrevozDrugde& drugde)
{
    const double worked = workedDays(run, worker), here = daysInRun(run, worker);
    if (!drugde.imaMesecnu && drugde.dana + here <= worked)
        return {};
    return "Radnik ima prevoz u drugoj isplati ovog meseca, pa je izostavljen. Ako mu jos nesto pripada, dodajte ga u "
           "stavke i proverite mu dane!\n" +
           nazivRadnika(worker.sifra, worker) +
           (drugde.imaMesecnu ? ": mesecna karta"
                              : QString(": tamo %1, ovde %2 dana, a radnih dana, sa praznicima, ima %3")
                                    .arg(drugde.dana)
                                    .arg(here)
                                    .arg(worked));
}

QStringList formirajPrevoz(const Folder& data, LD830& run)
{
    Open<KAD120> workers(data);
    Open<TRA110> routes(data);
    Open<LD840> line(data);
    tables::Change change(run.path());
    const auto drugde = prevozDrugde(data, run);
    bool hasRoute = false;
    QStringList notices;
    for (auto& worker : workers.range(run.ok)) {
        if (worker.datdoso.isBlank())
            notices << nemaDatumDolaska(worker);
        if (QString(worker.jmbg).remove(' ').size() < 13)
            notices << "Radnik nema JMBG. Ispravite!\n" + nazivRadnika(worker.sifra, worker);
        if (const auto [first, last] = employedIn(run, worker); last < first || worker.sifrar.isEmpty())
            continue;
        hasRoute = true;
        if (const QString why = paidElsewhere(run, worker, drugde[worker.sifra]); !why.isEmpty()) {
            notices << why;
            continue;
        }
        line.leave();
        line.sifra = worker.sifra;
        init_radnik(routes, line, run, worker, drugde[worker.sifra]);
        line.append();
    }
    if (!hasRoute)
        notices << "Niko nema relaciju za prevoz. Unesite je u Kadrovi, na strani Ostalo!";
    notices << preracunajPrevoz(data, run);
    change.commit();
    return notices;
}

// --- what has changed since ------------------------------------------------------------------------------------------

QStringList promenjeneCene(const Folder& data, const LD830& run)
{
    Open<LD840> lines(data);
    Open<TRA110> route(data);
    QStringList changed;
    for (const auto& line : stavkePrevoza(lines, run)) {
        if (!findRoute(route, line))
            continue;
        if (const double was = priceOfTicket(route, line, run); was != route.cena)
            changed << QString("%1 %2: bilo %3, sada %4")
                           .arg(route.sifrar, route.relacija, pictureOf(was, u"99,999,999"),
                                pictureOf(route.cena, u"99,999,999"));
    }
    changed.removeDuplicates();
    return changed;
}

QStringList uzmiNoveCene(const Folder& data, LD830& run)
{
    Open<LD840> lines(data);
    Open<TRA110> routes(data);
    tables::Change change(run.path());
    for (auto& line : stavkePrevoza(lines, run)) {
        uzmiCenu(routes, line, run);
        line.store();
    }
    const QStringList notices = preracunajPrevoz(data, run);
    change.commit();
    return notices;
}

QStringList zastareoPrevoz(const Folder& data, const LD830& run)
{
    const QString open = "otvorite obracun (F12) ako je zatvoren, pa \"Ispravi\"!\n";
    QStringList notices;
    for (const QString& ticket : promenjeneCene(data, run))
        notices << "Cena karte je promenjena. Ako vazi i za ovaj mesec, " + open + ticket;

    Open<LD840> lines(data);
    Open<KAD120> worker(data);
    const auto drugde = prevozDrugde(data, run);
    for (const auto& line : stavkePrevoza(lines, run)) {
        LD840 now;
        now.take(line);
        taxCommutingLine(now, run, drugde[line.sifra]);
        if (now.neoporeziv == line.neoporeziv)
            continue;
        worker.find(line.ok, line.sifra);
        notices << "Poresko oslobodjenje radnika vise nije isto, na primer zbog druge isplate ovog meseca. Zato " +
                       open + nazivRadnika(line.sifra, worker);
    }
    return notices;
}

void nemaDokumentovano(const Folder& data, const LD830& run)
{
    Open<LD840> lines(data);
    tables::Change change(lines.path());
    for (auto& line : stavkePrevoza(lines, run)) {
        line.iznos = 0;
        line.zaisplatu = paidDays(line, run) * line.cena;
        taxCommutingLine(line, run, {});
        line.store();
    }
    change.commit();
}
