// Whether a payroll run still follows from the register of workers and the payouts before it.
#include "izlaz.h"
#include "maticni/radnici.h"
#include "obracuni/linija_radnika.h"
#include "obracuni/obustave.h"
#include "obracuni/plate_obracuna.h"
#include "platform/text/numbers.h"
#include "platform/text/pictures.h"
#include "ranija_slanja.h"
#include "schema/month_of_row.h"
#include "sporna_prijava.h"
#include "virmani/dugovanja.h"
#include "virmani/obaveze.h"

namespace
{

class SporanObracun
{
public:
    /// `run` is a copy, which the calculation may change.
    SporanObracun(const Folder& data, LD200& run, DeoObracuna deo);
    Primedbe primedbe();

private:
    void tell(const QString& cause, const QString& detail = {});
    void compareWithEarlier(const LD210& line);
    QStringList ofLaterRuns();
    void comparePaymentCode(const LD210& line);
    void comparePeriod(const LD210& line);
    void comparePayouts(const LD210& line);
    void findForgotten();
    void findNewDeductions();
    bool isPaidInFinal(const KAD120& worker);
    bool isDue(const KRE240& deduction);
    bool findPayoutBefore(const LD210& line);
    bool isPaidInCash(const LD210& line);
    bool isPaidForLaterMonth(const LD210& line);

    const Folder data_;
    const DeoObracuna deo_;
    const LD200& run_;
    PlateObracuna plate_;
    RanijeKonacne ranijeKonacne_;
    const bool isCalculated_, hasEarlier_, isUnsent_, followsRegister_;
    Open<LD210> ofWorker_; ///< his payouts, one after the other
    Open<LD250> payouts_;
    Primedbe all_;
};

SporanObracun::SporanObracun(const Folder& data, LD200& run, DeoObracuna deo)
    : data_(data)
    , deo_(deo)
    , run_(run)
    , plate_(data, run)
    , ranijeKonacne_(data, run)
    , isCalculated_(run.zabrana.isEmpty() && QStringList{"", "K", "A"}.contains(run.dok))
    , hasEarlier_(!runsBefore(data, run).empty())
    , isUnsent_(isCalculated_ && !areWagesSent(data, run))
    , followsRegister_(isUnsent_ && !run.status)
    , ofWorker_(data)
    , payouts_(data)
{
    ofWorker_.setOrder(ofWorker_.ld211);
}

void SporanObracun::tell(const QString& cause, const QString& detail)
{
    const QString worker = nazivRadnika(plate_.plata.line.sifra, plate_.plata.radnik);
    all_.tekst << cause + "\n" + worker + (detail.isEmpty() ? "" : ": " + detail);
}

Primedbe SporanObracun::primedbe()
{
    size_t pay = qHash(QString(run_.ok));
    if (deo_.isplate)
        all_.obavestenja << previsePoslato(data_, run_, vrste::plate);
    if (deo_.obustave)
        all_.obavestenja << previsePoslato(data_, run_, vrste::obustave);
    Open<LD210> lines(data_);
    for (const auto& line : lines.range(run_.ok, run_.godina, run_.mesec, run_.brdok)) {
        pay = qHashMulti(pay, QString(line.sifra), QString(line.sifplac), double(line.neto), double(line.akontacija),
                         double(line.obustave), double(line.isplata_tr));
        plate_.load(line);
        if (followsRegister_) {
            comparePaymentCode(line);
            comparePeriod(line);
        }
        if (deo_.isplate)
            comparePayouts(line);
        if (isCalculated_)
            compareWithEarlier(line); // the last one: it calculates
    }
    all_.stanje = pay;
    all_.tekst << ofLaterRuns();
    if (followsRegister_)
        findForgotten();
    if (deo_.isplate || deo_.obustave) {
        const QStringList notFormed = neformiraneObustave(data_, run_); // new ones among them
        all_.tekst << notFormed;
        if (followsRegister_ && notFormed.isEmpty())
            findNewDeductions();
    }
    return std::move(all_);
}

// --- earlier payouts -------------------------------------------------------------------------------------------------

void SporanObracun::compareWithEarlier(const LD210& line)
{
    if (!hasEarlier_ && settledIn(line) == std::array<double, 4>{})
        return;
    plate_.plata.keepsBonus = true;
    plate_.calculate();
    const LD210& now = plate_.plata.line;
    if (settledIn(now) != settledIn(line) || now.obustave != line.obustave) // shares are less what those have taken
        tell("Ranija isplata ovog meseca je menjana ili obrisana posle obracuna. Preracunajte ga: otvorite ga (F12) "
             "ako je zatvoren, pa \"Ispravi\"!");
}

/// The payouts of the month that were calculated before this one was changed: nobody looks at them again by himself.
QStringList SporanObracun::ofLaterRuns()
{
    QStringList notices;
    Open<LD200> runs(data_);
    for (const auto& run : runs.range(run_.ok, run_.godina, run_.mesec)) {
        if (run.brdok <= run_.brdok || !run.hasPayout())
            continue;
        LD200 copy;
        copy.take(run);
        SporanObracun later(data_, copy, {});
        if (!later.isCalculated_)
            continue;
        Open<LD210> lines(data_);
        for (const auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok)) {
            later.plate_.load(line);
            later.compareWithEarlier(line);
        }
        for (const QString& notice : later.all_.tekst)
            notices << notice + QString(" (isplata br. %1)").arg(run.brdok.toInt());
    }
    return notices;
}

// --- the register ----------------------------------------------------------------------------------------------------

/// Stands on the worker's payout before this one.
bool SporanObracun::findPayoutBefore(const LD210& line)
{
    ofWorker_.setRange(line.ok, line.sifra);
    return ofWorker_.findSame(line) && ofWorker_.previous();
}

/// Then the register has moved on with him, and tells nothing of this month. In an open run his accounts still hold.
bool SporanObracun::isPaidForLaterMonth(const LD210& line)
{
    ofWorker_.setRange(line.ok, line.sifra);
    for (bool on = ofWorker_.findSame(line); on; on = ofWorker_.next())
        if (firstDayOf(ofWorker_) > firstDayOf(line))
            return true;
    return false;
}

/// A code that differs from that of the register may be the user's own choice for this month: then the register has had
/// its code before, or was not changed since. A line that goes on with an earlier final run has the code of that.
void SporanObracun::comparePaymentCode(const LD210& line)
{
    const KAD120& worker = plate_.plata.radnik;
    const QDateTime begun = plate_.plata.ranijaKonacna() ? QDateTime(run_.dat_new) : QDateTime();
    if (!run_.hasPayout() || line.sifplac == worker.sifplac ||
        QDateTime(worker.dat_edit) <= std::max(QDateTime(line.dat_edit), begun) || plate_.plata.nemaNovo() ||
        (findPayoutBefore(line) && ofWorker_.sifplac == worker.sifplac) || isPaidForLaterMonth(line))
        return;
    tell("Sifra placanja radnika je promenjena u evidenciji posle obracuna. Ispravite je i u obracunu!",
         line.sifplac + ", u evidenciji " + worker.sifplac);
}

void SporanObracun::comparePeriod(const LD210& line)
{
    const KAD120& worker = plate_.plata.radnik;
    const PeriodRada period = periodRada(worker, run_);
    if (line.dan_prvi.isBlank() || (period.first <= line.dan_prvi && period.last >= line.dan_posl) ||
        isPaidForLaterMonth(line))
        return;
    const double possible = satiPerioda(worker, run_);
    if (period.isEmpty() && line.bruto2 != 0)
        tell("Radniku je posle obracuna promenjen datum dolaska ili odlaska, pa tog meseca nije bio u firmi. Ako tada "
             "nije radio, obrisite ga iz obracuna!");
    else if (ROUND(line.cas_uk - possible, 1) > 0)
        tell("Radniku je posle obracuna promenjen datum dolaska ili odlaska, pa ima i sate van rada u firmi. Ispravite "
             "ih!",
             QString("%1, a moguce je %2").arg(double(line.cas_uk)).arg(possible));
}

template <class Account> QByteArray shareOf(const Account& account)
{
    return account.sifbank.bytes() + account.tr.bytes() + STR(account.prc, 7, 2) + (account.tiptr ? '+' : '-');
}

/// What a payout leaves for the worker himself.
double dueIn(const LD210& line)
{
    return ROUND(line.neto - line.akontacija - line.obustave, 2);
}

/// In the last month before this one in which anything was due to him, nothing went to an account.
bool SporanObracun::isPaidInCash(const LD210& line)
{
    QDate month = firstDayOf(line);
    bool isDue = false, isByAccount = false;
    ofWorker_.setRange(line.ok, line.sifra);
    for (bool on = ofWorker_.findSame(line); on; on = ofWorker_.previous()) {
        if (const QDate before = firstDayOf(ofWorker_); before != month) {
            if (isDue)
                break;
            month = before;
            isByAccount = false;
        }
        if (month == firstDayOf(line))
            continue;
        isDue |= dueIn(ofWorker_) > 0;
        isByAccount |= ofWorker_.isplata_tr != 0;
    }
    return isDue && !isByAccount;
}

void SporanObracun::comparePayouts(const LD210& line)
{
    QByteArray paid, known;
    for (const auto& payout : payouts_.range(line.ok, line.godina, line.mesec, line.brdok, line.sifra)) {
        paid += shareOf(payout);
        if (!payout.tiptr && payout.iznos < 0)
            tell("Negativna isplata radnika umanjuje nalog banci za ostale. Proverite iznos za isplatu!",
                 pictureOf(payout.iznos, u"999,999,999.99"));
    }
    for (const auto& account : plate_.plata.racuni)
        if (account.aktivan)
            known += shareOf(account);

    if (dueIn(line) <= 0)
        return;
    if (isUnsent_ && paid != known && !(run_.status && isPaidForLaterMonth(line)))
        tell(run_.status ? "Tekuci racuni radnika su promenjeni posle obracuna. Otvorite ga (F12), pa ga preracunajte "
                           "(\"Ispravi\")!"
                         : "Tekuci racuni radnika su promenjeni posle obracuna. Preracunajte ga (\"Ispravi\")!");
    else if (line.isplata_tr == 0 && !isPaidInCash(line))
        tell("Radnik nema aktivan tekuci racun, pa njegove plate nema u nalozima. Ako ne prima gotovinu, unesite racun "
             "i preracunajte obracun!",
             pictureOf(dueIn(line), u"999,999,999.99"));
}

bool SporanObracun::isPaidInFinal(const KAD120& worker)
{
    Open<LD200> runs(data_);
    Open<LD210> lines(data_);
    for (const auto& other : runs.range(run_.ok, run_.godina, run_.mesec))
        if (!other.isAdvance() && lines.find(run_.ok, run_.godina, run_.mesec, other.brdok, worker.sifra))
            return true;
    return false;
}

/// Who was entered after the run had been opened. Others the user has left out himself.
void SporanObracun::findForgotten()
{
    if (!run_.isFinal() || run_.dat_new.isBlank())
        return;
    Open<KAD120> workers(data_);
    for (const auto& worker : workers.range(run_.ok))
        if (QDateTime(worker.dat_new) > QDateTime(run_.dat_new) && !periodRada(worker, run_).isEmpty() &&
            !isPaidInFinal(worker))
            all_.tekst
                << "Radnik je unet posle obracuna, pa ga nema ni u jednoj konacnoj isplati meseca. Dodajte ga!\n" +
                       nazivRadnika(worker.sifra, worker);
}

// --- deductions ------------------------------------------------------------------------------------------------------

bool SporanObracun::isDue(const KRE240& deduction)
{
    const auto holds = [month = firstDayOf(run_)](const auto& from, const auto& to) {
        return (from.isBlank() || QDate(from) < month.addMonths(1)) && (to.isBlank() || QDate(to) >= month);
    };
    if (isClosed(deduction) || deduction.neaktivan || !holds(deduction.oddatuma, deduction.dodatuma))
        return false;
    if (run_.isAdvance())
        return deduction.rataakont != 0;
    if (deduction.vob != "SIN" && deduction.vob != "SDP")
        return deduction.rata != 0 || deduction.stopa != 0;
    Open<KRE220> creditor(data_);
    return creditor.find(run_.ok, deduction.vob, deduction.kreditor) && !creditor.dodatuma.isBlank() &&
           holds(creditor.oddatuma, creditor.dodatuma);
}

/// Entered after the run had been opened, or after the worker's last final one of the month, and in none of these.
/// Others the user may have skipped.
void SporanObracun::findNewDeductions()
{
    if (run_.fond || !run_.hasPayout() || run_.dat_new.isBlank())
        return;
    Open<KRE240> deductions(data_);
    Open<LD210> pay(data_);
    Open<LD240> taken(data_);
    Open<KAD120> worker(data_);
    taken.setOrder(taken.ld244);
    for (const auto& each : deductions.range(run_.ok)) {
        const LD200* const before = ranijeKonacne_.poslednja() ? ranijeKonacne_.radnika(each.sifra) : nullptr;
        if (QDateTime(each.dat_new) <= QDateTime((before ? *before : run_).dat_new) || !isDue(each) ||
            !pay.find(run_.ok, run_.godina, run_.mesec, run_.brdok, each.sifra) || ranijeKonacne_.nemaNovo(pay) ||
            isPaidForLaterMonth(pay))
            continue;
        bool isTaken = false;
        for (const auto& line : taken.range(run_.ok, each.vob, each.sifra, each.kreditor))
            isTaken |= line.godina == run_.godina && line.mesec == run_.mesec &&
                       (line.brdok == run_.brdok || (run_.isFinal() && !(line.dok == "A"))) &&
                       (line.partija.isEmpty() || line.partija == each.partija); // dues have none
        if (isTaken)
            continue;
        worker.find(run_.ok, each.sifra);
        all_.tekst << "Obustava je uneta posle obracuna i nije oduzeta. Unesite je radniku u obracunu (Obustave), ili "
                      "formirajte sve ponovo: vracaju se i obrisane!\n" +
                          nazivRadnika(each.sifra, worker);
    }
}

} // namespace

Primedbe primedbe(const Folder& data, const LD200& run, DeoObracuna deo)
{
    LD200 copy;
    copy.take(run);
    Primedbe all = SporanObracun(data, copy, deo).primedbe();
    if (deo.prijava)
        all.tekst << razlikeOdPrijave(data, run);
    return all;
}
