// Fills a worker's line from the register.
#include "linija_radnika.h"
#include "dodaci.h"
#include "fond_sati.h"
#include "maticni/radnici.h"
#include "neto_bruto.h"
#include "platform/text/dates.h"
#include "platform/text/numbers.h"
#include "proseci.h"
#include "schema/maticni.h"
#include "schema/month_of_row.h"
#include "schema/obracuni.h"
#include "staz.h"
#include "stope.h"

void takeRun(LD210& line, const LD200& run)
{
    line.ok = run.ok;
    line.godina = run.godina;
    line.mesec = run.mesec;
    line.brdok = run.brdok;
    line.dok = run.dok;
}

PeriodRada periodRada(const KAD120& worker, const LD200& run)
{
    const QDate month = firstDayOf(run);
    PeriodRada period{std::max(month, QDate(worker.datdoso)), EOM(month)};
    if (!worker.datotiso.isBlank())
        period.last = std::min(period.last, QDate(worker.datotiso));
    return period;
}

static double fullTimeShare(const KAD120& worker, double hours)
{
    return worker.skraceno ? ROUND(hours * worker.proc_rsati / 100, 2) : hours;
}

double satiPerioda(const KAD120& worker, const LD200& run)
{
    const PeriodRada period = periodRada(worker, run);
    return fullTimeShare(worker, RadniSati(period.first, period.last, {}, worker.rv.toInt()).rad);
}

bool correct(KAD120& worker)
{
    const bool hasNotChosen = jePenzioner(worker.vprim) && worker.penz_zdr == 0;
    const bool hasLeftovers = !worker.skraceno && (worker.proc_rsati != 0 || worker.grdopskr != 0);
    if (hasNotChosen)
        worker.penz_zdr = 2;
    if (hasLeftovers) {
        worker.proc_rsati = 0;
        worker.grdopskr = 0;
    }
    return hasNotChosen || hasLeftovers;
}

namespace
{

/// One line while it is prepared.
class Preparation
{
public:
    Preparation(LD210& line, const KAD120& worker, const LD200& run, const Sifarnici& lists)
        : line(line)
        , worker(worker)
        , run(run)
        , lists(lists)
    {
    }
    void takeCodes();
    void takeTerms();
    void setPaymentCode();
    void setHours();
    void setAllowances();
    void setRates(double prosek);
    double satnica() const;

private:
    double includedAllowances() const;
    double monthlyGross() const;

    LD210& line;
    const KAD120& worker;
    const LD200& run;
    const Sifarnici& lists;
};

void Preparation::takeCodes()
{
    takeRun(line, run);
    line.sifra = worker.sifra;
    line.sector = worker.sector;
    line.cc = worker.cc;
    line.ops = worker.ops;
    line.benefic = worker.benefic;
    line.vlasnik = worker.vlasnik;
    line.vprim = worker.vprim;
    line.rv = worker.rv;
    line.penz_zdr = worker.penz_zdr;
}

void Preparation::takeTerms()
{
    line.no = worker.no.isEmpty() ? lists.no : QString(worker.no);
    if (line.no == "1" || line.no == "4")
        line.koef = worker.koef;
    line.skraceno = worker.skraceno;
    line.grdopskr = worker.grdopskr;
    line.proc_rsati = worker.proc_rsati;
    line.dod_pio = run.dok == "K" && run.hasPayout() ? double(worker.dod_pio) : 0;
}

void Preparation::setPaymentCode()
{
    line.katalog = run.katalog;
    line.ovp = run.hasPayout() ? QString(worker.ovp) : QStringLiteral("109");
    line.ola = run.hasPayout() ? QString(worker.ola) : QStringLiteral("00");
    line.ben = run.hasPayout() ? QString(worker.ben) : QStringLiteral("0");
    line.sifplac = run.hasPayout() ? QString(worker.sifplac) : QStringLiteral("109000");
    line.vpd = lists.sifplac.value(line.katalog + line.sifplac).vpd;
}

void Preparation::setHours()
{
    const PeriodRada period = periodRada(worker, run);
    const SatiPerioda hours = RadniSati(period.first, period.last, lists.praznici, worker.rv.toInt());
    line.dan_prvi = period.first;
    line.dan_posl = period.last;
    line.dan_broj = double(period.first.daysTo(period.last) + 1);
    line.brdana = line.dan_broj;
    line.mog_sati = Mogucisati(period.last.month(), period.last.year(), worker.rv.toInt());
    line.cas_rada = fullTimeShare(worker, hours.rad);
    line.h_praznik0 = fullTimeShare(worker, hours.praznik);
    line.cas_nak_p = line.h_praznik0;
    line.godmr = godineStaza(worker, run.tip_mr.toInt(), period.last);
    if (run.fond) // it pays for compensations only
        for (Number* none : {&line.cas_rada, &line.h_praznik0, &line.cas_nak_p, &line.godmr})
            none->clear();
}

void Preparation::setAllowances()
{
    line.br_dan_to = line.cas_rada / 8;
    line.dp_topli = topliObrok(line, run);
    line.dp_regres = regres(line, worker, run);
}

void Preparation::setRates(double prosek)
{
    const double share = run.deoplate / 100;
    const double rate = ROUND(satnica() * share, 4);
    line.ug_zarada = rate * line.mog_sati;
    line.satnica = run.hasPayout() ? rate : 0;
    const bool hasAverage = run.hasPayout() && prosek > 0 && !jeSamostalan(worker.vprim);
    line.satnica3m = hasAverage ? prosek * share : line.satnica;
    line.osn_zarada = line.cas_rada * line.satnica;
}

/// The gross per hour before the run's share of pay. Without a fund of hours there is none.
double Preparation::satnica() const
{
    if (run.hasPayout() && line.no == "2")
        return worker.satnica;
    return line.mog_sati == 0 ? 0 : ROUND(monthlyGross() / line.mog_sati, 4);
}

double Preparation::monthlyGross() const
{
    if (!run.hasPayout())
        return run.dop_donji;
    const ZbirneStope rates = Zbirni_Por_Dop(lists, worker.vpd, worker.penz_zdr.toInt(), run.dat_nast);
    if (line.no == "1")
        return worker.koef * run.vrboda;
    if (line.no == "3")
        return worker.iznosplate - includedAllowances();
    if (line.no == "4")
        return netobruto_mesec(worker.koef * run.vrboda, lists.oo == u"02" ? 0. : double(run.por_oslob), rates.porez,
                               rates.dop_zap, run);
    if (line.no == "5")
        return netobruto_sat(worker.satnica, run.por_oslob, rates.porez, rates.dop_zap, run, line.mog_sati);
    if (line.no == "6")
        return netobruto_mesec(worker.iznosplate, run.por_oslob, rates.porez, rates.dop_zap, run) -
               includedAllowances();
    return 0;
}

/// Meal allowance and holiday bonus that the worker's monthly amount already contains.
double Preparation::includedAllowances() const
{
    return (worker.sa_to ? line.dp_topli : 0) + (worker.sa_regres ? line.dp_regres : 0);
}

} // namespace

void prepareLine(LD210& line, const KAD120& worker, const LD200& run, const Sifarnici& lists, double prosek)
{
    Preparation preparation(line, worker, run, lists);
    preparation.takeCodes();
    preparation.takeTerms();
    preparation.setPaymentCode();
    preparation.setHours();
    preparation.setAllowances();
    preparation.setRates(prosek);
}

bool init_radnik(LD210& line, const KAD120& worker, const LD200& run, const Sifarnici& lists, double prosek)
{
    const bool lacksPercentage = worker.skraceno && worker.proc_rsati == 0;
    if (!lacksPercentage && !periodRada(worker, run).isEmpty()) {
        prepareLine(line, worker, run, lists, prosek);
        return true;
    }
    Preparation preparation(line, worker, run, lists);
    preparation.takeCodes();
    preparation.setPaymentCode();
    line.vpd.clear(); // he owes nothing yet
    if (!lacksPercentage)
        line.mog_sati = Mogucisati(QString(run.mesec).toInt(), run.godina.toInt(), worker.rv.toInt());
    return !lacksPercentage;
}

void dropPensionTakenBefore(LD210& line, LD210& earlier)
{
    if (line.dod_pio != 0 &&
        tot_preth(earlier, line.ok, line.godina.toInt(), line.mesec, line.brdok.toInt(), line.sifra).dod_pio != 0)
        line.dod_pio = 0;
}
