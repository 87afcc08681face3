// A worker's line is completed, brought to a net or given a new rate in memory, and then stored once.
#include "ispravke.h"
#include "linija_radnika.h"
#include "maticni/sifplac.h"
#include "neto_bruto.h"
#include "obracun_radnika.h"
#include "plate_obracuna.h"
#include "platform/tables/change.h"
#include "platform/text/numbers.h"
#include "platform/text/pictures.h"
#include "proseci.h"
#include "schema/month_of_row.h"
#include "stope.h"
#include <QScopeGuard>

// --- one line ------------------------------------------------------------------------------------------

static void fillCodes(LD210& line, const LD200& run, const Sifarnici& lists)
{
    takeRun(line, run);
    line.katalog = run.katalog;
    splitSifplac(line);
    line.vpd = lists.sifplac.value(line.katalog + line.sifplac).vpd;
}

/// Corrects the register too, unless another workstation is changing that worker.
static bool fillFromRegister(const Folder& data, LD210& line, const LD200& run, const Sifarnici& lists)
{
    Open<KAD120> worker(data);
    const bool isOurs = worker.find(run.ok, line.sifra) && worker.lock(0);
    if (correct(worker) && isOurs)
        worker.store();
    Open<LD210> earlier(data);
    const double average = prosek(earlier, run.ok, run.godina.toInt(), run.mesec, line.sifra, run.dat_nast);
    const bool isComplete = init_radnik(line, worker, run, lists, average);
    dropPensionTakenBefore(line, earlier);
    return isComplete;
}

static double hoursOfLeave(const LD210& line)
{
    return line.h_go + line.h_placeno + line.cas_nak_p + line.cas_nak_d;
}

static bool isPaidByAverage(const PlateObracuna& plate)
{
    bool isPaid = plate.plata.line.h_go != 0 || plate.plata.line.h_placeno != 0;
    for (const auto& naknada : plate.plata.naknade)
        isPaid |= plate.sifarnici.ovp.value(naknada.katalog + naknada.ovp).tip == u"2";
    return isPaid;
}

/// Names who has just got leave or sick pay by an average that lacks months in which he was employed, as in a firm's
/// first year here. An average that the user has entered is his own.
static void warnOfAverage(const Folder& data, const LD200& run, const LD210& before, const PlateObracuna& plate,
                          QStringList& notices)
{
    const LD210& line = plate.plata.line;
    if (hoursOfLeave(line) == hoursOfLeave(before) || !run.hasPayout() || !isPaidByAverage(plate))
        return;
    const KAD120& worker = plate.plata.radnik;
    Open<LD210> earlier(data);
    const auto average = prosekRadnika(earlier, run.ok, run.godina.toInt(), run.mesec, line.sifra, run.dat_nast);
    const int lacking = mesecaBezProseka(average, worker, firstDayOf(run), run.dat_nast);
    const double proposed = average.satnica > 0 ? average.satnica * run.deoplate / 100 : double(line.satnica);
    if (lacking > 0 && std::abs(line.satnica3m - proposed) < 0.0001)
        notices << QString("Prosek za odmor i bolovanje ne obuhvata sve mesece rada. Proverite ga i unesite!\n"
                           "%1 %2 %3: nedostaje meseci: %4")
                       .arg(line.sifra, worker.ime, worker.prezime)
                       .arg(lacking);
}

/// When no earlier month gives an average, leave is paid by the rate itself.
static void followRate(const Folder& data, const LD200& run, const LD210& before, LD210& line)
{
    Open<LD210> earlier(data);
    if (line.satnica3m == before.satnica3m && before.satnica3m == before.satnica &&
        prosek(earlier, run.ok, run.godina.toInt(), run.mesec, line.sifra, run.dat_nast) == 0)
        line.satnica3m = line.satnica;
}

/// His time in the firm may have changed in the register since the line was formed. Once his hours lie in it, its days
/// are declared and its meals paid.
static void followPeriod(const LD200& run, PlateObracuna& plate)
{
    LD210& line = plate.plata.line;
    const KAD120& worker = plate.plata.radnik;
    const PeriodRada period = periodRada(worker, run);
    if (period.isEmpty() || (period.first == line.dan_prvi && period.last == line.dan_posl) ||
        ROUND(line.cas_uk - satiPerioda(worker, run), 1) > 0)
        return;
    KAD120 then;
    then.take(worker);
    then.datdoso = line.dan_prvi;
    then.datotiso = line.dan_posl;
    LD210 formed, now;
    prepareLine(formed, then, run, plate.sifarnici, 0);
    prepareLine(now, worker, run, plate.sifarnici, 0);
    line.dan_prvi = now.dan_prvi;
    line.dan_posl = now.dan_posl;
    line.dan_broj = now.dan_broj;
    if (line.br_dan_to == formed.br_dan_to)
        line.br_dan_to = now.br_dan_to;
    plate.calculate();
}

/// After the user has changed something of the worker, whose line was `before` till then.
static void calculateChanged(LD200& run, const LD210& before, PlateObracuna& plate)
{
    const LD210& line = plate.plata.line;
    plate.calculate();
    if (line.cas_rada == before.cas_rada && hoursOfLeave(line) == hoursOfLeave(before))
        return;
    followPeriod(run, plate);
    const QStringList notices = plate.plata.poruke;
    ObracunRadnika(run, plate.sifarnici, plate.plata).warnOfHoursOutside();
    plate.plata.poruke = notices + plate.plata.poruke;
}

QStringList completeLine(const Folder& data, LD200& run, LD210& line, bool isNew)
{
    QStringList notices;
    tables::Change change(run.path());
    PlateObracuna plate(data, run);
    fillCodes(line, run, plate.sifarnici);
    if (!isNew)
        line.ug_zarada = ROUND(line.satnica * line.mog_sati, 1);
    plate.load(line);
    const bool isPaidBefore = isNew && plate.nastavi(notices);
    if (isNew && !isPaidBefore) {
        if (!fillFromRegister(data, line, run, plate.sifarnici))
            notices << QStringLiteral("Radnik ima skraceno radno vreme , a nema % radnog vremena. Ispravite");
        plate.load(line);
    }
    Open<LD210> before(data);
    if (isPaidBefore) {
        plate.calculate();
    } else {
        plate.plata.keepsBonus = !isNew && before.findSame(line) && before.nemaregres == line.nemaregres;
        followRate(data, run, before, plate.plata.line);
        calculateChanged(run, before, plate);
    }
    plate.storeParts();
    notices << plate.plata.poruke;
    if (isPaidBefore)
        plate.uporediSatnicu(notices);
    else
        warnOfAverage(data, run, before, plate, notices);
    line.take(plate.plata.line);
    change.commit();
    return notices;
}

// --- stored lines --------------------------------------------------------------------------------------

/// Changes the worker who is loaded and calculates him, or says false and leaves him alone. It may add notices.
using Correction = std::function<bool(PlateObracuna&, QStringList& notices)>;

static QStringList correctRows(const Folder& data, LD200& run, LD210& lines, const std::vector<tables::RowNumber>& rows,
                               const Correction& correction, const Napredak& napredak = {})
{
    QStringList notices;
    tables::Change change(run.path());
    PlateObracuna plate(data, run);
    int done = 0;
    for (const auto row : rows) {
        if (napredak)
            napredak(done++, int(rows.size()));
        if (!lines.go(row))
            continue;
        plate.load(lines);
        plate.plata.keepsBonus = true;
        if (plate.plata.ranijaKonacna()) // which may have been corrected since
            plate.preracunaj(notices);
        if (!correction(plate, notices))
            continue;
        notices << plate.plata.poruke;
        warnOfAverage(data, run, lines, plate, notices);
        plate.store(lines);
    }
    change.commit();
    return notices;
}

/// The rows are listed first: they may be sorted or filtered by what is about to change.
static QStringList correctShown(const Folder& data, LD200& run, LD210& lines, const Correction& correction,
                                const Napredak& napredak)
{
    const auto back = qScopeGuard([&lines, here = lines.rowNumber()] {
        lines.leave();
        lines.go(here);
    });
    std::vector<tables::RowNumber> rows;
    for (const auto& line : lines.rows())
        rows.push_back(line.rowNumber());
    return correctRows(data, run, lines, rows, correction, napredak);
}

QStringList recalculateLine(const Folder& data, LD200& run, LD210& line)
{
    return correctRows(data, run, line, {line.rowNumber()}, [&](PlateObracuna& plate, QStringList&) {
        calculateChanged(run, line, plate);
        return true;
    });
}

// --- a wanted net --------------------------------------------------------------------------------------

static bool misses(const LD210& line, double neto, double tolerance)
{
    return std::abs(ROUND(neto - line.neto, 2)) > tolerance;
}

/// What is missing is spread over the hours as if it were gross, so each attempt comes closer. False when the net has
/// not moved: a rate at which no hour is paid would only have run away.
static bool seekNet(PlateObracuna& plate, double neto, double tolerance, int attempts)
{
    LD210& line = plate.plata.line;
    const double before = line.neto;
    for (; attempts > 0 && line.cas_uk != 0 && misses(line, neto, tolerance); --attempts) {
        line.satnica += (neto - line.neto) / line.cas_uk;
        plate.calculate();
    }
    return line.neto != before;
}

/// The last decimal of a rate is worth some paras, so a third of all workers end that near.
static constexpr double someParas = 0.05;

static QString missedNet(const PlataRadnika& plata, double neto)
{
    const auto amount = [](double x) { return pictureOf(x, u"999,999,999,999.99"); };
    return QStringLiteral("Ovi radnici nisu dobili neto %1, vec:\n%2 %3 %4: %5")
        .arg(amount(neto), plata.line.sifra, plata.radnik.ime, plata.radnik.prezime, amount(plata.line.neto));
}

QStringList zadajNeto(const Folder& data, LD200& run, LD210& line, double neto)
{
    return correctRows(data, run, line, {line.rowNumber()}, [neto](PlateObracuna& plate, QStringList& notices) {
        const bool hasMoved = seekNet(plate, neto, 0.010, 120);
        if (misses(plate.plata.line, neto, someParas)) // the minimum wage, say, keeps him above it
            notices << missedNet(plate.plata, neto);
        return hasMoved;
    });
}

QStringList dodeliSvimaNeto(const Folder& data, LD200& run, LD210& lines, double neto, const Napredak& napredak)
{
    constexpr double tolerance = 0.005;
    QStringList nearly; // they must not hide the others
    const auto bringToNet = [&](PlateObracuna& plate, QStringList& notices) {
        const bool hasMoved = seekNet(plate, neto, tolerance, 150);
        if (misses(plate.plata.line, neto, tolerance))
            (misses(plate.plata.line, neto, someParas) ? notices : nearly) << missedNet(plate.plata, neto);
        return hasMoved;
    };
    const QStringList notices = correctShown(data, run, lines, bringToNet, napredak);
    return notices + nearly;
}

// --- rates from coefficients ---------------------------------------------------------------------------

static double grossOfNetCoefficient(const PlataRadnika& plata, const LD200& run, const Sifarnici& lists)
{
    const auto rates = Zbirni_Por_Dop(lists, plata.radnik.vpd, plata.radnik.penz_zdr.toInt(), run.dat_nast);
    return netobruto_mesec(plata.line.koef * run.vrboda, lists.oo == u"02" ? 0. : double(run.por_oslob),
                           run.hasPayout() ? rates.porez : 0, rates.dop_zap, run);
}

QStringList preracunajCenuRada(const Folder& data, LD200& run, LD210& lines, const Napredak& napredak)
{
    const auto takeCoefficient = [&run](PlateObracuna& plate, QStringList&) {
        LD210& line = plate.plata.line;
        const QString no = line.no.isEmpty() ? plate.sifarnici.no : QString(line.no);
        if ((no != u"1" && no != u"4") || line.mog_sati == 0)
            return false;
        const double gross =
            no == u"1" ? line.koef * run.vrboda : grossOfNetCoefficient(plate.plata, run, plate.sifarnici);
        line.satnica = ROUND(gross / line.mog_sati, 4) * run.deoplate / 100;
        plate.calculate();
        return true;
    };
    return correctShown(data, run, lines, takeCoefficient, napredak);
}
