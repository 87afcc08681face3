// The balances of loans, and the deduction lines of a run.
#include "obustave.h"
#include "exchange_rates/uzmi_kurs.h"
#include "maticni/radnici.h"
#include "plate_obracuna.h"
#include "platform/tables/change.h"
#include "platform/tables/work_table.h"
#include "platform/text/dates.h"
#include "platform/text/numbers.h"
#include "platform/text/pictures.h"
#include "ranije_konacne.h"
#include "rekalkulacija.h"
#include "schema/exchange_rates.h"
#include "schema/maticni.h"

// --- balances ------------------------------------------------------------------------------------------

double isplate(LD240& lines, const KRE240& deduction)
{
    const bool isForeign = !deduction.valuta.isEmpty();
    double total = 0;
    lines.setOrder(lines.ld244);
    for (auto& line : lines.range(deduction.ok, deduction.vob, deduction.sifra, deduction.kreditor, deduction.partija))
        total += isForeign ? line.iznosval : line.iznos;
    return total;
}

double preostalidug(const KRE240& loan, double deducted)
{
    return ROUND(loan.iznos - loan.preth_otpl - deducted, 2);
}

/// Those without a creditor may have the same key, and differ by their account. One whose account was changed since is
/// still found by its key.
void followLines(KRE240& deduction, LD240& line)
{
    const auto hasAccountOfLine = [&line](KRE240& others) {
        for (auto& other : others.range(line.ok, line.vob, line.sifra, line.kreditor, line.partija))
            if (other.tr == line.tr)
                return true;
        return false;
    };
    const auto others = std::make_shared<KRE240>();
    others->open(deduction.path());
    deduction.follow(line, deduction.kre240, line.ok, line.vob, line.sifra, line.kreditor, line.partija);
    deduction.setFilter([=, &deduction, &line] {
        return !deduction.kreditor.isEmpty() || deduction.tr == line.tr || !hasAccountOfLine(*others);
    });
}

// --- the lines of a run --------------------------------------------------------------------------------

namespace
{

/// Whether forming replaces such a line. Other kinds come from elsewhere.
bool isReplaced(const LD240& line)
{
    return line.vob == "KRE" || line.vob == "SIN" || line.vob == "SDP" || line.vob == "OBF" || line.vob == "OBP";
}

/// Only lines that a user has typed or changed are stamped.
bool isTyped(const LD240& line)
{
    return !line.dat_new.isBlank() || !line.dat_edit.isBlank();
}

/// One line that was formed tells that all were.
bool isFormed(LD240& lines, const LD200& run)
{
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok))
        if (isReplaced(line) && !isTyped(line))
            return true;
    return false;
}

/// Forms the deduction lines of one run.
class Deductions
{
public:
    /// They go into `lines`, which may be a work table.
    Deductions(const Folder& data, const LD200& run, QDate today, LD240& lines);
    void replaceAll();
    QStringList notices() const;

private:
    void deleteAll();
    void addFor(const KRE240& deduction);
    void warnOfDebt(const KRE240& closed);
    void addLoan(const KRE240& loan);
    void addDues(const KRE240& membership);
    void addFixed(const KRE240& deduction);
    void addPercentage(const KRE240& deduction);

    void startLine(const KRE240& deduction);
    void addAmount(const KRE240& deduction, double amount);
    void addLine(const KRE240& deduction);
    void tell(const QString& cause, const KRE240& deduction, const QString& detail);
    double instalment(const KRE240& deduction) const { return isAdvance_ ? deduction.rataakont : deduction.rata; }
    double instalmentLeft(const KRE240& deduction);
    std::optional<double> takenBy(int brdok);
    bool wasLeftOut(const KRE240& deduction);
    bool isValid(const KRE240& deduction) const;

    const LD200& run_;
    const QDate today_;
    const bool isAdvance_;
    const int month_;
    Open<LD210> pay_;
    Open<KRE240> deduction_;
    Open<KRE220> creditor_;
    LD240& line_;
    Open<LD240> earlier_;
    Open<KURS110> rates_;
    Open<KAD120> worker_;
    std::vector<int> otherFinals_; ///< final runs of the same month
    RanijeKonacne finalsBefore_;
    std::set<int> formed_; ///< those of them that have deductions
    Open<LD210> payBefore_;
    bool hasNothingNew_ = false; ///< the worker of the current line of pay
    int withoutCreditor_ = 0;
    QStringList notices_;
};

/// Months as numbers that can be compared; no date comes before every month.
int monthOf(QDate day)
{
    return day.isValid() ? day.year() * 100 + day.month() : 0;
}

Deductions::Deductions(const Folder& data, const LD200& run, QDate today, LD240& lines)
    : run_(run)
    , today_(today)
    , isAdvance_(run.isAdvance())
    , month_(run.godina.toInt() * 100 + QString(run.mesec).toInt())
    , pay_(data)
    , deduction_(data)
    , creditor_(data)
    , line_(lines)
    , earlier_(data)
    , rates_(data)
    , worker_(data)
    , finalsBefore_(data, run)
    , payBefore_(data)
{
    deduction_.setOrder(deduction_.kre242);
    Open<LD200> runs(data);
    for (auto& other : runs.range(run.ok, run.godina, run.mesec))
        if (!isAdvance_ && !other.isAdvance() && other.brdok != run.brdok)
            otherFinals_.push_back(other.brdok.toInt());
    for (const auto& before : finalsBefore_.obracuni())
        if (isFormed(earlier_, before))
            formed_.insert(before.brdok.toInt());
}

void Deductions::replaceAll()
{
    deleteAll();
    for (auto& pay : pay_.range(run_.ok, run_.godina, run_.mesec, run_.brdok)) {
        hasNothingNew_ = finalsBefore_.nemaNovo(pay);
        for (auto& deduction : deduction_.range(run_.ok, pay.sifra))
            if (isClosed(deduction))
                warnOfDebt(deduction);
            else if (!deduction.neaktivan)
                addFor(deduction);
    }
}

void Deductions::deleteAll()
{
    for (auto& line : line_.range(run_.ok, run_.godina, run_.mesec, run_.brdok))
        if (isReplaced(line))
            line.erase();
}

void Deductions::addFor(const KRE240& deduction)
{
    if (deduction.kreditor.isEmpty() && !hasNothingNew_)
        ++withoutCreditor_;
    if (deduction.vob == "KRE")
        addLoan(deduction);
    else if (deduction.vob == "OBF")
        addFixed(deduction);
    else if (isAdvance_)
        return; // shares of the pay are taken from the final payout
    else if (deduction.vob == "SIN" || deduction.vob == "SDP")
        addDues(deduction);
    else if (deduction.vob == "OBP")
        addPercentage(deduction);
}

/// He may have closed it by mistake.
void Deductions::warnOfDebt(const KRE240& closed)
{
    if (hasNothingNew_ || closed.vob != "KRE" || closed.neaktivan || instalment(closed) == 0)
        return;
    const double debt = preostalidug(closed, isplate(earlier_, closed));
    if (debt > 0)
        tell("Zatvoren kredit se ne odbija, a nije otplacen. Otvorite ga ako treba da se odbija!", closed,
             ("preostali dug " + pictureOf(debt, u"999,999,999.99") + " " + closed.valuta).trimmed());
}

void Deductions::addLoan(const KRE240& loan)
{
    if (month_ < monthOf(loan.oddatuma))
        return;
    const double debt = preostalidug(loan, isplate(earlier_, loan));
    if (debt <= 0)
        return;
    startLine(loan);
    const double due = instalmentLeft(loan);
    line_.smanjeno = debt < due;
    addAmount(loan, std::min(debt, due));
}

void Deductions::addFixed(const KRE240& deduction)
{
    if (!isValid(deduction))
        return;
    startLine(deduction);
    addAmount(deduction, instalmentLeft(deduction));
}

void Deductions::addPercentage(const KRE240& deduction)
{
    if (!isValid(deduction))
        return;
    startLine(deduction);
    line_.stopa = deduction.stopa;
    addLine(deduction);
}

/// Rate, account and validity are those of the union or the local community. Without a last month it takes nothing.
void Deductions::addDues(const KRE240& membership)
{
    if (!creditor_.find(run_.ok, membership.vob, membership.kreditor) || month_ < monthOf(creditor_.oddatuma))
        return;
    if (month_ > monthOf(creditor_.dodatuma)) {
        const QString notice =
            "Stopa sindikata ili mesne zajednice ne vazi, pa se clanovima nista ne odbija. Ako jos vazi, produzite joj "
            "\"Do datuma\"!\n" +
            QStringList{creditor_.vob, creditor_.kreditor, creditor_.naziv}.join(' ').trimmed() + ", " +
            (creditor_.dodatuma.isBlank() ? "bez datuma" : "do " + dateText(creditor_.dodatuma));
        if (!notices_.contains(notice))
            notices_ << notice;
        return;
    }
    startLine(membership);
    line_.partija.clear();
    line_.tr = creditor_.tr;
    line_.stopa = creditor_.stopa;
    addLine(membership);
}

bool Deductions::isValid(const KRE240& deduction) const
{
    return month_ >= monthOf(deduction.oddatuma) &&
           (deduction.dodatuma.isBlank() || month_ <= monthOf(deduction.dodatuma));
}

void Deductions::startLine(const KRE240& deduction)
{
    line_.leave();
    line_.ok = run_.ok;
    line_.godina = run_.godina;
    line_.mesec = run_.mesec;
    line_.brdok = run_.brdok;
    line_.dok = run_.dok;
    line_.sifra = deduction.sifra;
    line_.vob = deduction.vob;
    line_.kreditor = deduction.kreditor;
    line_.partija = deduction.partija;
    line_.tr = deduction.tr;
    line_.kurs = 1;
}

/// A line of so much in the deduction's currency. Without a rate the amount is taken as dinars, and the user told.
void Deductions::addAmount(const KRE240& deduction, double amount)
{
    const auto rate = findKurs(rates_, deduction.valuta, Kurs::srednji, today_);
    line_.valuta = deduction.valuta;
    line_.kurs = rate.value_or(1);
    line_.iznosval = amount;
    line_.iznos = amount * (line_.kurs == 0 ? 1. : double(line_.kurs));
    if (line_.iznos == 0)
        return;
    if (!deduction.valuta.isEmpty() && !rate.value_or(0))
        notices_ << QStringLiteral("Nema kursa za valutu %1, obustava nije preracunata u dinare.\n%2")
                        .arg(deduction.valuta, deduction.sifra);
    addLine(deduction);
}

/// Shares stay also with 0: a bonus may follow. An amount cannot be taken from somebody who gets nothing more.
void Deductions::addLine(const KRE240& deduction)
{
    if (!(hasNothingNew_ && line_.stopa == 0) && !wasLeftOut(deduction))
        line_.append();
}

// --- the other final runs of the month -----------------------------------------------------------------

/// What that run has taken for the deduction of the current line, in its currency; nothing when it lacks it. One whose
/// account was changed since is known by its creditor.
std::optional<double> Deductions::takenBy(int brdok)
{
    std::optional<double> taken;
    earlier_.setOrder(earlier_.ld240);
    for (auto& other : earlier_.range(run_.ok, run_.godina, run_.mesec, brdok, line_.sifra, line_.vob))
        if (other.kreditor == line_.kreditor && other.partija == line_.partija &&
            (!line_.kreditor.isEmpty() || other.tr == line_.tr))
            taken = taken.value_or(0) + (other.valuta.isEmpty() ? other.iznos : other.iznosval);
    return taken;
}

/// An instalment is due once a month. One that was set to 0 there is not due at all.
double Deductions::instalmentLeft(const KRE240& deduction)
{
    double left = instalment(deduction);
    for (const int brdok : otherFinals_)
        if (const auto taken = takenBy(brdok))
            left = *taken == 0 ? 0 : std::max(left - *taken, 0.0);
    return left;
}

/// The user has deleted it in an earlier one, where it would have been taken.
bool Deductions::wasLeftOut(const KRE240& deduction)
{
    bool isLeftOut = false;
    for (const auto& before : finalsBefore_.obracuni()) {
        if (takenBy(before.brdok.toInt()))
            return false;
        const bool isKnownSince =
            std::max(QDateTime(deduction.dat_new), QDateTime(deduction.dat_edit)) <= QDateTime(before.dat_new);
        isLeftOut |= isKnownSince && formed_.contains(before.brdok.toInt()) &&
                     payBefore_.find(run_.ok, run_.godina, run_.mesec, before.brdok, line_.sifra) &&
                     payBefore_.neto > payBefore_.akontacija;
    }
    return isLeftOut;
}

void Deductions::tell(const QString& cause, const KRE240& deduction, const QString& detail)
{
    worker_.find(deduction.ok, deduction.sifra);
    const QString payee = deduction.kreditor.isEmpty() ? deduction.naziv : deduction.kreditor;
    notices_ << cause + "\n" + nazivRadnika(deduction.sifra, worker_) + ": " +
                    QStringList{deduction.vob, payee, deduction.partija}.join(' ').simplified() + ", " + detail;
}

QStringList Deductions::notices() const
{
    if (!withoutCreditor_)
        return notices_;
    return QStringList(QStringLiteral("Broj nesifriranih  kreditora=%1").arg(withoutCreditor_)) + notices_;
}

} // namespace

QStringList obustave_auto(const Folder& data, LD200& run, QDate today, const Napredak& napredak)
{
    Open<LD240> lines(data);
    Deductions deductions(data, run, today, lines);
    tables::Change change(run.path());
    deductions.replaceAll();
    const QStringList notices = deductions.notices() + ObracunPlate(data, run, napredak);
    change.commit();
    return notices;
}

QStringList obrisi_obustave(const Folder& data, LD200& run, const Napredak& napredak)
{
    Open<LD240> lines(data);
    tables::Change change(run.path());
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok))
        line.erase();
    const QStringList notices = ObracunPlate(data, run, napredak);
    change.commit();
    return notices;
}

// --- what the user should know -------------------------------------------------------------------------

QStringList rucneObustave(const Folder& data, const LD200& run)
{
    Open<LD240> lines(data);
    Open<KAD120> worker(data);
    QStringList typed;
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok))
        if (isReplaced(line) && isTyped(line)) {
            worker.find(line.ok, line.sifra);
            typed << QString("%1 %2 %3: %4 %5")
                         .arg(line.sifra, worker.ime, worker.prezime, line.vob, pictureOf(line.iznos, u"9,999,999.99"));
        }
    return typed;
}

/// By hand, or from another payout of the month: of final ones for a final one, of advances for an advance. What those
/// took of a share is known to the calculation.
static bool isTaken(LD240& lines, const LD240& due)
{
    lines.setOrder(lines.ld244);
    for (auto& line : lines.range(due.ok, due.vob, due.sifra))
        if (line.godina == due.godina && line.mesec == due.mesec && (line.dok == "A") == (due.dok == "A") &&
            (due.stopa == 0 || line.brdok == due.brdok))
            return true;
    return false;
}

/// Whether the calculation would take anything of these shares, after what earlier payouts have taken.
static bool takeAnything(auto shares, const LD210& line, PlateObracuna& plate)
{
    plate.load(line);
    plate.plata.obustave.clear();
    for (const auto& share : shares)
        plate.plata.obustave.add().take(share);
    plate.calculate();
    return plate.plata.line.obustave > 0;
}

QStringList neformiraneObustave(const Folder& data, const LD200& run)
{
    if (!Open<KRE240>(data).find(run.ok) || run.fond || !run.hasPayout())
        return {};
    Open<LD240> lines(data);
    if (isFormed(lines, run))
        return {};
    Work<LD240> due;
    Deductions(data, run, run.datdok, due).replaceAll();
    for (auto& each : due.rows())
        if (isTaken(lines, each))
            each.erase();

    LD200 again;
    again.take(run);
    std::optional<PlateObracuna> plate; // only shares need it
    Open<LD210> pay(data);
    Open<KAD120> worker(data);
    QStringList notices;
    for (const auto& line : pay.range(run.ok, run.godina, run.mesec, run.brdok)) {
        const auto dueOfWorker = [&] { return due.range(run.ok, run.godina, run.mesec, run.brdok, line.sifra); };
        int fixed = 0, shares = 0;
        for (const auto& each : dueOfWorker())
            ++(each.stopa == 0 ? fixed : shares);
        if (shares && !fixed && !plate)
            plate.emplace(data, again);
        if (!fixed && !(shares && takeAnything(dueOfWorker(), line, *plate)))
            continue;
        worker.find(line.ok, line.sifra);
        notices << "Stalne obustave nisu oduzete od ove isplate. Formirajte obustave obracuna pre virmana!\n" +
                       nazivRadnika(line.sifra, worker);
    }
    return notices;
}
