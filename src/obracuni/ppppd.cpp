// Forms, sums and deletes the returns of a run.
#include "ppppd.h"
#include "fond_sati.h"
#include "platform/tables/change.h"
#include "platform/text/dates.h"
#include "podnete_prijave.h"
#include "proseci.h"
#include "schema/maticni.h"
#include "schema/month_of_row.h"
#include <set>

// --- what all writers and readers of returns do the same way -------------------------------------------

bool findReturn(PPPPD10& headers, const QString& ok, const QString& ovp, int godina, const QString& mesec, int brdok)
{
    headers.setOrder(headers.ppppd13);
    return headers.find(ok, ovp, godina, mesec, brdok);
}

void describePayer(PPPPD10& header, const F130& firm)
{
    header.tipfirme = QString(firm.oo).mid(1, 1);
    header.pib = QString(firm.pib).trimmed();
    header.matbroj = QString(firm.matbroj).trimmed();
    header.naziv = QString(firm.naziv1).trimmed();
    header.sediste = firm.ops;
    header.adresa = firm.ulica;
}

void openReturnsOf(PPPPD10& headers, const Folder& data, const LD200& run)
{
    headers.open(data);
    headers.setOrder(headers.ppppd13);
    const QSet<QString> amended = amendedBy(headers.range(run.ok)); // also by one that has gone to another run
    headers.setRange(run.ok, "", run.godina, run.mesec, run.brdok);
    headers.setFilter([&headers, dok = QString(run.dok), amended] {
        const bool isOfDeletedRun = !headers.dat_del.isBlank() || (isFiled(headers) && !isOfKind(headers, dok));
        return !isOfDeletedRun && !amended.contains(headers.oznaka_pu);
    });
}

bool isFiledRun(const Folder& data, const LD200& run)
{
    Open<PPPPD10> headers(data);
    headers.setOrder(headers.ppppd13);
    for (const auto& header : headers.range(run.ok, "", run.godina, run.mesec, run.brdok))
        if (isFiled(header) && header.dat_del.isBlank() && isOfKind(header, run.dok))
            return true;
    return false;
}

QStringList abandonReturnsOf(const Folder& data, const LD200& run)
{
    QStringList notices;
    PPPPD10 headers;
    Open<PPPPD20> lines(data);
    openReturnsOf(headers, data, run);
    for (auto& header : headers.rows())
        notices << abandon(data, run.ok, takeBack(header, lines));
    return notices;
}

void sumReturn(PPPPD10& header, PPPPD20& lines)
{
    double bruto = 0, osnpor = 0, porez = 0, osndop = 0, pio = 0, zdravstvo = 0, nezap = 0, benepio = 0;
    tables::Change change(header.path()); // another workstation may be summing the same return
    for (auto& line : lines.range(header.ok, header.brojpu)) {
        bruto += line.bruto;
        osnpor += line.osnpor;
        porez += line.porez;
        osndop += line.osndop;
        pio += line.pio;
        zdravstvo += line.zdravstvo;
        nezap += line.nezap;
        benepio += line.benepio;
    }
    header.akbruto = bruto;
    header.akosnpor = osnpor;
    header.akporez = porez;
    header.akosndop = osndop;
    header.akpio = pio;
    header.akzdr = zdravstvo;
    header.aknzp = nezap;
    header.akben = benepio;
    header.store();
    change.commit();
}

// --- the returns of a payroll run ----------------------------------------------------------------------

namespace
{

/// Forms the returns that a run owes.
class SalaryReturns
{
public:
    enum Grouping { byRelief, byFund };
    SalaryReturns(const Folder& data, const LD200& run, Grouping);
    void takePlaceOfOld();
    /// The return of the workers whose lines belong to it, if there are any.
    void form(const std::function<bool(const LD210&)>& belongs);
    /// After the last one. Gives the number of the run's last return; 0 when it has none.
    int finish();
    QString report() const;

private:
    void addHeader();
    void addWorker();
    double daysLeft() const;
    template <class Source> void fillLine(const Source& source);
    QString mark(const Text& mark) const { return mark == "0" && grouping_ == byRelief ? QString() : QString(mark); }

    const Folder data_;
    const LD200& run_;
    const Grouping grouping_;
    const bool isFinal_;
    Open<F130> firm_;
    Open<KAD120> worker_;
    Open<LD210> pay_;
    Open<LD220> compensation_;
    Open<PPPPD10> header_;
    Open<PPPPD20> line_;
    ZamenaPrijava zamena_;
    QList<int> formed_;
    bool hasNothingNew_ = false;
    int lines_ = 0;        ///< in the return that is being written
    double daysLeft_ = 0;  ///< of the worker's month, for the lines to come
    QStringList lackDays_; ///< workers with days that another payout has declared
};

SalaryReturns::SalaryReturns(const Folder& data, const LD200& run, Grouping grouping)
    : data_(data)
    , run_(run)
    , grouping_(grouping)
    , isFinal_(run.dok == "K")
    , firm_(data)
    , worker_(data)
    , pay_(data)
    , compensation_(data)
    , header_(data)
    , line_(data)
    , zamena_(data)
{
    firm_.find(run.ok);
}

void SalaryReturns::takePlaceOfOld()
{
    PPPPD10 old;
    openReturnsOf(old, data_, run_);
    for (auto& header : old.rows())
        zamena_.takePlaceOf(header);
}

void SalaryReturns::form(const std::function<bool(const LD210&)>& belongs)
{
    header_.leave();
    lines_ = 0;
    int onLowestBase = 0;
    for (auto& pay : pay_.range(run_.ok, run_.godina, run_.mesec, run_.brdok)) {
        if (!belongs(pay))
            continue;
        if (!header_.isOn())
            addHeader();
        if (isFinal_)
            onLowestBase += pay.donjidop.toInt();
        addWorker();
    }
    if (header_.isOn() && lines_ == 0) { // earlier payouts of the month have declared all
        header_.erase();
        hasNothingNew_ = true;
    } else if (header_.isOn()) {
        header_.nosnovica = onLowestBase;
        header_.store();
        formed_ << header_.brojpu.toInt();
    }
}

int SalaryReturns::finish()
{
    const QList<int> numbers = zamena_.amendBy(run_.ok, formed_);
    return numbers.isEmpty() ? 0 : numbers.last();
}

void SalaryReturns::addHeader()
{
    header_.leave();
    header_.ok = run_.ok;
    header_.godina = run_.godina;
    header_.mesec = run_.mesec;
    header_.brdok = run_.brdok;
    header_.dok = run_.dok;
    header_.vprijave = "1";
    header_.period_mm = run_.mesec;
    header_.period_god = QString::number(run_.godina.toInt());
    if (grouping_ == byRelief)
        header_.dat_pla = run_.datdok;
    if (isFinal_) {
        header_.period_k = "K";
        header_.brzap = Br_Radnika(worker_, run_.ok, EOM(firstDayOf(run_)));
    }
    describePayer(header_, firm_);
    header_.appendNumbered(header_.ppppd10, header_.brojpu);
}

/// The worker's lines: one for his own payment code, one for each of his compensations.
void SalaryReturns::addWorker()
{
    worker_.find(run_.ok, pay_.sifra);
    daysLeft_ = daysLeft();
    if (isDeclared(pay_, run_)) {
        fillLine(pay_);
        if (line_.bruto != 0 && pay_.sati == 0)
            line_.fondsati = -1; // paid for a time spent wholly without hours
        line_.append();
    }
    for (auto& compensation : compensation_.range(run_.ok, run_.godina, run_.mesec, run_.brdok, pay_.sifra))
        if (isDeclared(compensation, run_)) {
            fillLine(compensation);
            line_.append();
        }
}

/// A payout at the fund's expense has those that final payouts before it have not declared. Others hold the whole
/// month.
double SalaryReturns::daysLeft() const
{
    const int days = BrDanUMEs(QString(run_.mesec).toInt(), run_.godina.toInt());
    if (!run_.fond)
        return days;
    double ofFund = 0, ofFinal = 0;
    bool isWorkDeclared = false;
    Open<LD200> runs(data_);
    Open<LD210> pay(data_);
    Open<LD220> compensations(data_);
    for (auto& earlier : runs.range(run_.ok, run_.godina, run_.mesec)) {
        if (!(earlier.brdok < run_.brdok) || earlier.isAdvance() || !earlier.hasPayout())
            continue;
        double taken = 0;
        for (auto& line : compensations.range(run_.ok, run_.godina, run_.mesec, earlier.brdok, pay_.sifra))
            taken += line.brdana;
        if (earlier.fond)
            ofFund += taken;
        else if (pay.find(run_.ok, run_.godina, run_.mesec, earlier.brdok, pay_.sifra)) {
            isWorkDeclared |= isDeclared(pay, earlier); // a later one holds it too
            ofFinal = taken + (isWorkDeclared ? pay.brdana : 0);
        }
    }
    return std::max(days - ofFund - ofFinal, 0.0);
}

template <class Source> void SalaryReturns::fillLine(const Source& source)
{
    line_.leave();
    line_.ok = run_.ok;
    line_.brojpu = header_.brojpu;
    line_.godina = run_.godina;
    line_.mesec = run_.mesec;
    line_.dok = run_.dok;
    line_.brdok = run_.brdok;
    line_.sifra = pay_.sifra;
    line_.rbr = ++lines_;
    line_.vi = worker_.vi;
    line_.id = worker_.jmbg;
    line_.prezime = worker_.prezime;
    line_.ime = worker_.ime;
    line_.ops = pay_.ops;
    line_.vprim = source.vprim;
    line_.katalog = source.katalog;
    line_.ovp = source.ovp;
    line_.ola = source.ola;
    line_.ben = source.ben;
    if (isFinal_ || grouping_ == byRelief) {
        line_.brdana = std::clamp<double>(source.brdana, 0, daysLeft_);
        daysLeft_ -= line_.brdana;
        if (line_.brdana < source.brdana)
            lackDays_ << QString("%1 %2 %3: %4 umesto %5")
                             .arg(pay_.sifra, worker_.ime, worker_.prezime)
                             .arg(line_.brdana.toInt())
                             .arg(source.brdana.toInt());
        line_.sati = source.sati;
        line_.fondsati = pay_.mog_sati;
    }
    takeAmounts(line_, source);
    line_.mfp1 = source.mfp1;
    line_.mfp2 = source.mfp2;
    line_.mfp3 = source.mfp3;
    line_.mfp4 = source.mfp4;
    line_.mfp5 = source.mfp5;
    line_.mfp6 = source.mfp6;
    line_.mfp7 = source.mfp7;
    line_.mfp8 = mark(source.mfp8);
    line_.mfp9 = mark(source.mfp9);
    line_.mfp10 = mark(source.mfp10);
    line_.mfp11 = source.mfp11;
    line_.mfp12 = source.mfp12;
}

QString SalaryReturns::report() const
{
    QStringList told;
    if (formed_.isEmpty())
        told << (hasNothingNew_ ? "Sve je vec prijavljeno ranijim isplatama meseca, pa prijava nije napravljena."
                                : "Obracun nema radnika, pa prijava nije napravljena.");
    else if (lackDays_.isEmpty())
        told << "Prenos uspesno zavrsen";
    else
        told << "Prijava je formirana, ali je deo kalendarskih dana vec prijavljen. Ispravite dane u stavkama prijava!"
             << lackDays_;
    return (told + zamena_.notices()).join('\n');
}

/// Makes room where the salary returns of an open run were, and lets `form` write the new ones in the same change.
QString replaceReturns(const Folder& data, const LD200& run, SalaryReturns::Grouping grouping,
                       const std::function<void(SalaryReturns&)>& form)
{
    if (run.status)
        return QStringLiteral("Proknjizeno, nije dozvoljeno!");
    SalaryReturns returns(data, run, grouping);
    tables::Change change(run.path());
    returns.takePlaceOfOld();
    form(returns);
    change.commit();
    return returns.report();
}

} // namespace

QString form_ppppd(const Folder& data, LD200& run)
{
    return replaceReturns(data, run, SalaryReturns::byRelief, [&](SalaryReturns& returns) {
        returns.form([](const LD210& pay) { return !isSubsidised(pay.ola); });
        returns.form([](const LD210& pay) { return isSubsidised(pay.ola); });
        run.brojpu = returns.finish();
        run.store();
    });
}

QString form_ppppd_x(const Folder& data, LD200& run)
{
    return replaceReturns(data, run, SalaryReturns::byFund, [&](SalaryReturns& returns) {
        std::set<double> funds;
        Open<LD210> lines(data);
        for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok))
            funds.insert(line.mog_sati);
        for (const double fund : funds)
            returns.form([fund](const LD210& pay) { return pay.mog_sati == fund; });
        returns.finish();
    });
}
