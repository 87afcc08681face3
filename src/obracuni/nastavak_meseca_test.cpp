// Later final runs of a month pay what is new, whatever the register says by then.
//
//     MONTHS_SEED=7 MONTHS=100000 build/src/obracuni_test --gtest_filter='LaterFinals*'
#include "formiranje.h"
#include "ispravke.h"
#include "obracuni/cases/case_table.h"
#include "ppppd.h"
#include "rekalkulacija.h"
#include "run.h"
#include "satnice.h"
#include "test_payroll.h"
#include "testing/rows.h"
#include <gtest/gtest.h>
#include <random>

namespace
{

/// The shares of hours are rounded, and relief with them.
constexpr double roundingOfShares = 20;

/// October 2026 of two firms with the same workers. Firm 01 pays it in several final runs, 02 at once.
class TwoFirms
{
public:
    TwoFirms(int seed, int workers, const char* oo);
    void expectSameSums();
    void expectNothingNewInJanuary();

    QString what; ///< what the users did, for a failure

private:
    using Entry = std::function<void(LD210&)>;
    void addWorkers(double lowest);
    void payMore(bool mayCorrectFirst);
    void raisePay();
    void form(const QString& ok, const QString& header = {}, const QString& newYear = {});
    void enter(const QString& ok, int brdok, const QString& sifra, const Entry& entry);
    void enterHours(const QString& sifra, bool mayLackHours);
    void payByFund();
    void changeHeader(const QString& header);
    void enterSickLeave(const QString& ok, int brdok, const QString& sifra, double hours);
    void enterBonuses();
    void correctFirst();

    int runOf(const QString& ok) const { return ok == "01" ? first_ : 1; }
    int upTo(int most) { return std::uniform_int_distribution<>(0, most)(random_); }
    double anyOf(std::initializer_list<double> values) { return values.begin()[upTo(int(values.size()) - 1)]; }

    const PayrollTables data_;
    const int workers_;
    std::mt19937 random_;
    int first_ = 0, lastRun_ = 0; ///< the first final run of firm 01
    QString header_;              ///< what the later ones have of their own
    bool isHalf_ = false;         ///< the first final run pays half of the pay
    std::set<QString> lackHours_;
    std::set<QString> hasMore_; ///< than a bonus in a later run
};

QString codeOf(int worker)
{
    return QString::number(worker).rightJustified(7, '0');
}

TwoFirms::TwoFirms(int seed, int workers, const char* oo)
    : workers_(workers)
    , random_(seed)
{
    tables::Change change(data_.path + '/');
    loadLists(data_);
    for (const char* ok : {"01", "02"})
        add<F130>(data_, {QString("ok=%1 oo=%2 no=2 ops=070").arg(ok, oo).toLatin1().constData()});
    const bool hasAdvance = !upTo(3);
    addWorkers(hasAdvance ? 1500 : 380); // an advance pays the whole floor
    form("02");
    if (hasAdvance)
        form("01", "dok=A deoplate=60 top_dan=0 reg=0");
    isHalf_ = !hasAdvance && !upTo(3);
    form("01", isHalf_ ? "deoplate=50" : "");
    first_ = lastRun_;
    for (int worker = 1; worker <= workers_; ++worker)
        enterHours(codeOf(worker), !hasAdvance); // which has used the relief of all hours
    if (upTo(1))
        payByFund();
    payMore(!hasAdvance);
    Open<LD200> runs(data_);
    for (auto& run : runs.rows())
        form_ppppd(data_, run);
    change.commit();
}

/// In one or two later final runs.
void TwoFirms::payMore(bool mayCorrectFirst)
{
    if (isHalf_)
        header_ = "top_dan=350 reg=2500 vrboda=220";
    if (!upTo(3))
        form("01", "dok=A deoplate=5 top_dan=0 reg=0"); // by mistake: all have got more
    for (int later = 1 + upTo(1); later > 0; --later) {
        if (!isHalf_) // rates that were halved follow the register
            raisePay();
        form("01", header_);
        enterBonuses();
        if (!isHalf_ && mayCorrectFirst && upTo(1))
            correctFirst();
    }
    if (isHalf_)
        changeHeader(header_);
}

void TwoFirms::addWorkers(double lowest)
{
    Open<KAD120> worker(data_);
    Open<KAD510> account(data_);
    for (int i = 1; i <= workers_; ++i) {
        const double hour = std::max(anyOf({380, 560, 900, 1500, 4163, 7000}), lowest);
        QString terms = QString("no=%1 satnica=%2 koef=%3 iznosplate=%4 sa_to=%5 sa_regres=%5 dod_pio=%6")
                            .arg(1 + upTo(5))
                            .arg(hour)
                            .arg(hour * 176 / 200)
                            .arg(hour * 176)
                            .arg(upTo(1))
                            .arg(anyOf({0, 0, 1000}));
        if (!upTo(3))
            terms += QString(" skraceno=1 proc_rsati=%1 grdopskr=%2").arg(anyOf({33.33, 50, 75})).arg(1 + upTo(1));
        terms += upTo(4) ? " datdoso=2020-01-01" : " datdoso=2026-10-19";
        for (const char* ok : {"01", "02"}) {
            worker.leave();
            fill(worker, terms + " jmbg=0101990710006 vprim=01 sifplac=101000 ovp=101 ola=00 ben=0 vpd=Z01 rv=1 "
                                 "ops=070 dosogod=3");
            worker.ok = ok;
            worker.sifra = codeOf(i);
            worker.append();
            account.leave();
            fill(account, "sifbank=160 tr=160-1-73 prc=100 aktivan=1");
            account.ok = ok;
            account.sifra = codeOf(i);
            account.append();
        }
    }
}

/// What holds from November on, and the moves of some.
void TwoFirms::raisePay()
{
    Open<KAD120> workers(data_);
    for (auto& worker : workers.range("01")) {
        if (!upTo(2))
            continue;
        for (Number* pay : {&worker.satnica, &worker.koef, &worker.iznosplate})
            *pay = *pay * 1.2;
        worker.regres_pos = 5000;
        worker.ops = "013";
        worker.store();
    }
}

/// As the form does, a later run goes on with the header of the first.
void TwoFirms::form(const QString& ok, const QString& header, const QString& newYear)
{
    LD900 parameters;
    fill(parameters, "nmz=371 dop_donji=51297 dop_gornji=732820 por_oslob=34221 dod_pio_gr=8677 katalog=1 proc_mr=0.4 "
                     "prc_nocni=26 prc_praz=110 prc_preko=26 " +
                         newYear);
    LD200 run;
    fill(run,
         "mesec=10 dok=K datdok=2026-11-05 top_dan=300 reg=2000 vrboda=200 deoplate=100 mr_osn=1 tip_mr=1 " + header);
    addRun(data_, run, parameters, ok, 2026, QDate(2026, 11, 5));
    Open<LD200> stored(data_);
    stored.findSame(run);
    const QStringList notices = obracun_auto(data_, stored);
    if (first_ != 0 && !isHalf_ && !run.isAdvance()) {
        EXPECT_EQ(notices, QStringList()) << qPrintable(what);
    }
    if (ok == "01")
        lastRun_ = run.brdok.toInt();
}

void TwoFirms::enter(const QString& ok, int brdok, const QString& sifra, const Entry& entry)
{
    Open<LD200> run(data_);
    run.find(ok, 2026, "10", brdok);
    Open<LD210> line(data_);
    if (!line.find(ok, 2026, "10", brdok, sifra))
        return;
    recalculateLine(data_, run, line);
    LD210 typed;
    typed.take(line);
    entry(typed);
    completeLine(data_, run, typed, false);
    line.take(typed);
    line.store();
}

void TwoFirms::enterSickLeave(const QString& ok, int brdok, const QString& sifra, double hours)
{
    Open<LD220> naknada(data_);
    fill(naknada, "godina=2026 mesec=10 katalog=1 sifplac=202000 ovp=202 ola=00 ben=0 vpd=Z01 brdana=1");
    naknada.ok = ok;
    naknada.brdok = brdok;
    naknada.sifra = sifra;
    naknada.sati = hours;
    naknada.append();
    enter(ok, brdok, sifra, [=](LD210& line) { line.cas_rada = line.cas_rada - hours; });
}

/// Unpaid leave, sick leave, overtime, and hours that an hourly worker did not work.
void TwoFirms::enterHours(const QString& sifra, bool mayLackHours)
{
    const double unpaid = mayLackHours ? anyOf({0, 0, 8, 40}) : 0, overtime = anyOf({0, 0, 10}),
                 bonus = anyOf({0, 0, 15000}), sick = anyOf({0, 0, 8});
    for (const char* ok : {"01", "02"}) {
        enter(ok, runOf(ok), sifra, [&](LD210& line) {
            if (unpaid != 0 && line.cas_rada - unpaid >= 24)
                lackHours_.insert(sifra);
            line.cas_rada = std::max(line.cas_rada - unpaid, 24.0);
            line.h_preko = overtime;
            line.bonus = bonus;
        });
        if (sick != 0)
            enterSickLeave(ok, runOf(ok), sifra, sick);
    }
    what += QString("\n%1: unpaid %2, overtime %3, bonus %4, sick %5")
                .arg(sifra)
                .arg(unpaid)
                .arg(overtime)
                .arg(bonus)
                .arg(sick);
}

void TwoFirms::enterBonuses()
{
    for (int i = 1; i <= workers_; ++i) {
        if (upTo(3))
            continue;
        const double bonus = 20000, overtime = anyOf({0, 0, 5});
        if (overtime != 0)
            hasMore_.insert(codeOf(i));
        enter("01", lastRun_, codeOf(i), [&](LD210& line) {
            EXPECT_EQ(line.bonus, 0) << "the earlier one has moved";
            line.bonus = bonus;
            line.h_preko = line.h_preko + overtime;
        });
        enter("02", 1, codeOf(i), [&](LD210& line) {
            line.bonus = line.bonus + bonus;
            line.h_preko = line.h_preko + overtime;
        });
        what += QString("\n%1 in run %2: bonus, overtime %3").arg(codeOf(i)).arg(lastRun_).arg(overtime);
    }
}

/// The first run. Then the others are calculated as the program advises: the last one first, and again after those
/// before it.
void TwoFirms::correctFirst()
{
    for (int i = 1; i <= workers_; ++i) {
        if (upTo(3) || hasMore_.contains(codeOf(i)) || lackHours_.contains(codeOf(i)))
            continue;
        for (const char* ok : {"01", "02"})
            enter(ok, runOf(ok), codeOf(i), [](LD210& line) { line.cas_rada = line.cas_rada - 4; });
        what += "\n" + codeOf(i) + ": 4 hours less in the first run";
    }
    Open<LD200> run(data_);
    const auto calculate = [&](int brdok) {
        run.find("01", 2026, "10", brdok);
        if (run.isFinal())
            rekalkulacija(data_, run);
    };
    for (int brdok = lastRun_; brdok > first_; --brdok)
        calculate(brdok);
    for (int brdok = first_ + 1; brdok <= lastRun_; ++brdok)
        calculate(brdok);
}

/// Between the final runs, for hours that these do not hold.
void TwoFirms::payByFund()
{
    what += "\nthe fund pays 8 hours";
    LD900 parameters;
    fill(parameters, "dop_donji=51297 dop_gornji=732820 por_oslob=34221 katalog=1");
    LD200 run;
    fill(run, "mesec=10 dok=K fond=1 datdok=2026-11-06 deoplate=100 vrboda=200 tip_mr=1");
    addRun(data_, run, parameters, "01", 2026, QDate(2026, 11, 5));
    Open<LD200> stored(data_);
    stored.findSame(run);
    Open<LD210> line(data_), pay(data_);
    Open<LD220> naknada(data_);
    Open<KAD120> worker(data_);
    for (int i = 1; i <= workers_; ++i) {
        if (!lackHours_.contains(codeOf(i)) || upTo(1))
            continue;
        worker.find("01", codeOf(i));
        if (worker.skraceno && worker.grdopskr == 2) // the final has declared the whole lowest base already
            continue;
        LD210 added;
        added.sifra = codeOf(i);
        completeLine(data_, stored, added, true);
        line.leave();
        line.take(added);
        line.append();
        for (const char* ok : {"01", "02"}) {
            naknada.leave();
            fill(naknada, "godina=2026 mesec=10 katalog=1 sifplac=206000 ovp=206 ola=00 ben=0 vpd=Z01 brdana=1 sati=8 "
                          "iznos=9000");
            naknada.ok = ok;
            naknada.brdok = ok == QString("01") ? stored.brdok : 1;
            naknada.sifra = codeOf(i);
            naknada.append();
            Open<LD200> ofFirm(data_);
            ofFirm.find(ok, 2026, "10", naknada.brdok);
            pay.find(ok, 2026, "10", naknada.brdok, codeOf(i));
            recalculateLine(data_, ofFirm, pay);
        }
        what += " " + codeOf(i);
    }
}

/// On purpose, for the whole month. Firm 01 has it in its later runs.
void TwoFirms::changeHeader(const QString& header)
{
    what += "\nanother header";
    Open<LD200> run(data_);
    run.find("02", 2026, "10", 1);
    LD200 before;
    before.take(run);
    fill(run, header);
    run.store();
    satnicePratiZaglavlje(data_, before, run);
    rekalkulacija(data_, run);
}

/// Nobody gets anything new, or owes it, because a new year has begun, nor because somebody got a bonus in it.
void TwoFirms::expectNothingNewInJanuary()
{
    isHalf_ = false;
    for (int run = 1; run <= 2; ++run) {
        form("01", header_, "nmz=450 dop_donji=60000 dop_gornji=800000 por_oslob=40000 dod_pio_gr=9000 proc_mr=0.5");
        Open<LD210> lines(data_);
        for (auto& line : lines.range("01", 2026, "10", lastRun_)) {
            EXPECT_ROW("isplata_tr=0 pu_bruto=0 pu_porez=0 pio=0 zdravstvo=0 nezap=0 vp_pos=0", line)
                << qPrintable(line.sifra);
            EXPECT_EQ(line.neto, line.akontacija);
        }
        enter("01", lastRun_, codeOf(run), [](LD210& line) { line.bonus = 20000; });
    }
}

/// What each worker got, and what the returns declare of it.
void TwoFirms::expectSameSums()
{
    std::map<QString, std::array<double, 8>> sums[2];
    const auto& [inParts, atOnce] = sums;
    Open<LD200> runs(data_);
    Open<LD250> payouts(data_);
    for (auto& payout : payouts.rows()) {
        runs.find(payout.ok, 2026, "10", payout.brdok);
        if (runs.isAdvance() && payout.brdok > first_) // less than he has got by then
            continue;
        EXPECT_TRUE(payout.iznos >= 0 || runs.isAdvance())
            << qPrintable(payout.sifra) << " in run " << payout.brdok.toInt();
        sums[payout.ok == "02"][payout.sifra][0] += payout.iznos;
    }
    Open<PPPPD20> declared(data_);
    for (auto& line : declared.rows()) {
        auto& sum = sums[line.ok == "02"][line.sifra];
        int i = 0;
        for (const Number* amount :
             {&line.bruto, &line.osnpor, &line.porez, &line.osndop, &line.pio, &line.zdravstvo, &line.nezap})
            sum[++i] += *amount;
    }
    for (const auto& [sifra, whole] : atOnce)
        for (size_t i = 0; i < whole.size(); ++i)
            EXPECT_NEAR(inParts.at(sifra)[i], whole[i], roundingOfShares) << qPrintable(sifra) << ", amount " << i;
}

} // namespace

TEST(LaterFinals, PayAndDeclareWhatTheMonthWouldAtOnce)
{
    const int seed = qEnvironmentVariableIntValue("MONTHS_SEED");
    const int count = std::max(qEnvironmentVariableIntValue("MONTHS"), 100);
    constexpr int workers = 20;
    for (int i = 0; i < count / workers && !::testing::Test::HasFailure(); ++i) {
        TwoFirms month(seed + i, workers, i % 2 ? "02" : "01"); // budget users correct the gross
        month.expectSameSums();
        month.expectNothingNewInJanuary();
        if (::testing::Test::HasFailure())
            ADD_FAILURE() << "MONTHS_SEED=" << seed + i << qPrintable(month.what);
    }
}

/// A month with a first final run, after which the register has changed.
TEST(LaterFinals, TakeTheWorkersAsTheFirstHasPaidThem)
{
    const PayrollTables data;
    loadLists(data);
    add<F130>(data, {"ok=01 no=2"});
    const QByteArray worker = "ok=01 datdoso=2020-01-01 vprim=01 sifplac=101000 rv=1 ops=070 ";
    add<KAD120>(data,
                {(worker + "sifra=1 jmbg=0101990710006 ime=Ana prezime=Anic satnica=1000 dod_pio=500").constData(),
                 (worker + "sifra=2 jmbg=0101990710014 ime=Iva prezime=Ilic satnica=1000").constData()});
    const QByteArray header = "ok=01 godina=2026 mesec=10 dok=K katalog=1 deoplate=100 dat_nast=2026-11-05 ";
    add<LD200>(data, {(header + "brdok=1 dat_new=2026-11-05T08:00:00").constData()});
    Open<LD200> run(data);
    run.first();
    EXPECT_EQ(obracun_auto(data, run), QStringList());
    Open<LD210> line(data);
    line.first();
    fill(line, "cas_rada=96 bonus=3000");
    line.store();
    add<LD220>(data, {"ok=01 godina=2026 mesec=10 brdok=1 sifra=1 katalog=1 sifplac=202000 ovp=202 sati=40 brdana=7 "
                      "dat_new=2026-11-05T09:00:00"});
    rekalkulacija(data, run);

    Open<KAD120> workers(data);
    for (auto& each : workers.rows()) {
        fill(each, "satnica=1200 regres_pos=900 ops=013 dat_edit=2026-11-08T08:00:00");
        each.store();
    }
    add<KAD120>(data, {(worker + "sifra=3 jmbg=0101990710022 ime=Eva prezime=Eric satnica=1000").constData()});
    add<LD200>(data, {(header + "brdok=2 dat_new=2026-11-09T08:00:00").constData()});
    run.last();
    const QString another = "Satnica u evidenciji je sada druga, a mesec se placa po ranijoj. Ako nova vazi i za ovaj "
                            "mesec, upisite je radniku u obracun!\n",
                  rates = ": 1,000.0000, u evidenciji 1,200.0000";
    EXPECT_EQ(obracun_auto(data, run),
              (QStringList{another + "1 Ana Anic" + rates, another + "2 Iva Ilic" + rates,
                           "Radnika nema u ranijoj konacnoj isplati ovog meseca, pa mu se placa ceo mesec po "
                           "evidenciji. Ako ne treba, obrisite ga iz obracuna!\n3 Eva Eric"}));
    ASSERT_TRUE(line.find("01", 2026, "10", 2, "1"));
    EXPECT_ROW("satnica=1000 cas_rada=96 br_ld220=1 bonus=0 bonus2=3000 dod_pio=0 dp_regres=0 ops=013 pu_bruto=0",
               line);
    EXPECT_EQ(line.neto, line.akontacija);
    EXPECT_EQ(line.opisbonus2, "Vec isplacen bonus");
    Open<LD220> naknada(data);
    ASSERT_TRUE(naknada.find("01", 2026, "10", 2, "1"));
    EXPECT_ROW("sifplac=202000 sati=40 brdana=7 pu_bruto=0 dat_new=", naknada);

    // Who is added by hand gets the same.
    LD210 formed, added;
    formed.take(line);
    deletePartsOf(data, line);
    line.erase();
    fill(added, "sifra=1");
    EXPECT_EQ(completeLine(data, run, added, true), QStringList(another + "1 Ana Anic" + rates));
    for (const Field* field : formed.fields())
        EXPECT_EQ(added.field(field->name())->value(), field->value()) << field->name();

    run.first();
    deleteRun(data, run);
    run.first();
    rekalkulacija(data, run);
    line.find("01", 2026, "10", 2, "2");
    EXPECT_ROW("satnica=1000 cas_rada=176 akontacija=0", line) << "without the first, it pays the month as it stands";
}
