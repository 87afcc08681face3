// However the payouts of a quarter are entered, corrected, deleted, joined, divided and moved, the tax portal declares
// what was paid, or the user has been told which return he has to cancel there.
//
//     QUARTERS_SEED=7 QUARTERS=1000 build/src/izlaz_test --gtest_filter='Quarters*'
#include "eporezi/unos_bop.h"
#include "obracuni/ppppd.h"
#include "obracuni/run.h"
#include "obracuni/vazece_prijave.h"
#include "other_incomes/knjizenje_prihoda.h"
#include "other_incomes/prevoz.h"
#include "schema/maticni.h"
#include "schema/other_incomes.h"
#include "schema/virmani.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"
#include <QRegularExpression>
#include <random>

namespace
{

using QuarterTables = EmptyTables<F130, KAD120, KAD920, LD200, LD210, LD220, LD230, LD240, LD250, LD290, LD830, LD840,
                                  LD920, LD930, PLACANJA, PPPPD10, PPPPD20, PPPPD110, VIRMANI>;

using Pay = std::map<QString, double>; ///< gross by worker; in sums also by month and kind

/// One firm with three workers, its user, and the portal.
class Quarter
{
public:
    Quarter(const Folder& data, const QString& ok, int seed);
    void doOrdinary();
    void doAnything();
    /// Declares what is paid now, and files it.
    void finish();
    /// The user does what notices have said of returns whose payout he has not entered again.
    void cancelNamed();
    /// What the valid returns declare beyond what was paid, or too little.
    QString difference();

    QStringList notices; ///< about filed returns
    QStringList story;

private:
    int upTo(int most) { return std::uniform_int_distribution<>(0, most)(random_); }
    QString anyMonth() { return QString("0%1").arg(1 + upTo(2)); }
    Pay anyPay();
    Pay payOfRun();
    template <class Type> void enter(const QString& values)
    {
        add<Type>(data_, {("ok=" + ok_ + " godina=2025 " + values).toUtf8()});
    }
    template <class Type> bool pick(Type& table);

    void enterRun(const QString& mesec, const QString& kind, const Pay& pay);
    void correctRun(bool forgetsReturn);
    void removeRun();
    void regroup();
    void enterCommuting();
    void enterFee();
    void correctFee();

    void obeying(const QString& what, const std::function<QStringList()>& work);
    void formRun();
    void formCommuting();
    void postFee();
    void file();
    void typeIds();
    Pay paidByRuns();

    const Folder data_;
    const QString ok_;
    std::mt19937 random_;
    Open<LD200> run_{data_};
    Open<LD210> pay_{data_};
    Open<LD830> commuting_{data_};
    Open<LD840> commuter_{data_};
    LD920 fee_;
    Open<PPPPD10> header_{data_};
    Open<PPPPD20> line_{data_};

    std::map<QString, Pay> portal_; ///< what the valid returns declare, by identifier
    std::map<int, QString> ids_;    ///< of filed returns, that are still to be typed
    QSet<QString> named_;
    int lastId_ = 40;
};

Quarter::Quarter(const Folder& data, const QString& ok, int seed)
    : data_(data)
    , ok_(ok)
    , random_(seed)
{
    fee_.open(incomesIn(data, Odnos::vanRadnog));
    for (AnyTable* table : std::initializer_list<AnyTable*>{&run_, &commuting_, &fee_, &header_})
        table->setRange(ok);
    add<F130>(data, {("pib=1 ok=" + ok).toUtf8()});
    for (const char* worker : {"1", "2", "3"})
        add<KAD120>(data, {("ok=" + ok + " sifra=" + worker).toUtf8()});
}

template <class Type> bool Quarter::pick(Type& table)
{
    const int count = table.count();
    int nth = count ? upTo(count - 1) : 0;
    for (bool on = table.first(); on; on = table.next())
        if (nth-- == 0)
            return true;
    return false;
}

// --- what he does ----------------------------------------------------------------------------------------------------

Pay Quarter::anyPay()
{
    Pay pay;
    while (pay.empty())
        for (const char* worker : {"1", "2", "3"})
            if (upTo(2))
                pay[worker] = 100 * (1 + upTo(50));
    return pay;
}

Pay Quarter::payOfRun()
{
    Pay pay;
    for (const auto& line : pay_.range(ok_, run_.godina, run_.mesec, run_.brdok))
        pay[line.sifra] = line.pu_bruto;
    return pay;
}

void Quarter::enterRun(const QString& mesec, const QString& kind, const Pay& pay)
{
    run_.blank();
    fill(run_, QString("ok=%1 godina=2025 mesec=%2 datdok=2025-04-05 %3").arg(ok_, mesec, kind));
    run_.appendNumbered(run_.ld200, run_.brdok);
    for (const auto& [sifra, bruto] : pay)
        enter<LD210>(QString("mesec=%1 brdok=%2 sifra=%3 pu_bruto=%4 ola=%5")
                         .arg(mesec)
                         .arg(run_.brdok.toInt())
                         .arg(sifra)
                         .arg(bruto)
                         .arg(sifra == "3" && upTo(1) ? "08" : "00"));
    formRun();
}

void Quarter::correctRun(bool forgetsReturn)
{
    if (!pick(run_) || !pay_.find(ok_, run_.godina, run_.mesec, run_.brdok))
        return;
    pay_.pu_bruto = 100 * (1 + upTo(50));
    pay_.ola = upTo(3) ? "00" : "08";
    pay_.store();
    if (!forgetsReturn)
        formRun();
}

void Quarter::removeRun()
{
    obeying("delete run " + run_.mesec + '/' + QString::number(run_.brdok.toInt()),
            [this] { return deleteRun(data_, run_); });
}

/// Joins two runs, divides one, or moves it to another month.
void Quarter::regroup()
{
    if (!pick(run_))
        return;
    Pay pay = payOfRun();
    const QString mesec = run_.mesec, kind = run_.isAdvance() ? "dok=A" : "dok=K";
    removeRun();
    const int way = upTo(3);
    if (way == 0 && run_.find(ok_, 2025, mesec)) {
        for (const auto& [sifra, bruto] : payOfRun())
            pay[sifra] += bruto;
        removeRun();
    } else if (way == 1) {
        Pay first{*pay.begin()};
        first.begin()->second /= 2;
        pay.begin()->second /= 2;
        enterRun(mesec, kind, first);
    }
    enterRun(way == 2 ? anyMonth() : mesec, kind, pay);
}

void Quarter::enterCommuting()
{
    commuting_.blank();
    fill(commuting_, QString("ok=%1 ovp=110 dok=X godina=2025 mesec=%2 datdok=2025-04-06").arg(ok_, anyMonth()));
    commuting_.appendNumbered(commuting_.ld830, commuting_.brdok);
    for (const auto& [sifra, bruto] : anyPay())
        enter<LD840>(QString("ovp=110 mesec=%1 brdok=%2 sifra=%3 osnovica=%4 porez=1")
                         .arg(commuting_.mesec)
                         .arg(commuting_.brdok.toInt())
                         .arg(sifra)
                         .arg(bruto - 1));
    formCommuting();
}

void Quarter::enterFee()
{
    fee_.blank();
    fill(fee_, QString("ok=%1 godina=2025 mesec=%2 ovp=601 sifra=%3 neto=1 porez=1 prihod2=%4")
                   .arg(ok_, anyMonth())
                   .arg(1 + upTo(1))
                   .arg(100 * (1 + upTo(50))));
    fee_.append();
    postFee();
}

void Quarter::correctFee()
{
    if (!pick(fee_))
        return;
    obeying("take back a fee", [this] { return unpostIncome(data_, fee_), QStringList(); });
    fee_.prihod2 = upTo(3) ? 100 * (1 + upTo(50)) : 0;
    fee_.neto = fee_.porez = fee_.prihod2 / 100;
    fee_.store();
    postFee();
}

void Quarter::doOrdinary()
{
    switch (upTo(5)) {
    case 0:
        return enterRun(anyMonth(), upTo(1) ? "dok=A" : "dok=K", anyPay());
    case 1:
        return enterCommuting();
    case 2:
        return enterFee();
    case 3:
        return correctRun(false);
    case 4:
        return correctFee();
    default:
        return file();
    }
}

void Quarter::doAnything()
{
    switch (upTo(10)) {
    case 0:
        return regroup();
    case 1:
        if (pick(run_))
            removeRun();
        return;
    case 2:
        if (pick(commuting_))
            obeying("delete commuting", [this] {
                const QStringList left = napustiPrijavuPrevoza(data_, commuting_);
                for (auto& line : stavkePrevoza(commuter_, commuting_))
                    line.erase();
                commuting_.erase();
                return left;
            });
        return;
    case 3:
        if (pick(fee_))
            obeying("delete a fee", [this] {
                const QStringList left = abandonIncome(data_, fee_);
                fee_.erase();
                return left;
            });
        return;
    case 4:
        return correctRun(true);
    default:
        return doOrdinary();
    }
}

void Quarter::formRun()
{
    obeying("form run " + run_.mesec + '/' + QString::number(run_.brdok.toInt()),
            [this] { return form_ppppd(data_, run_).split('\n'); });
}

void Quarter::formCommuting()
{
    obeying("form commuting", [this] { return formirajPrijavuPrevoza(data_, commuting_).split('\n'); });
}

void Quarter::postFee()
{
    if (obstacleToPosting(fee_, Odnos::vanRadnog).isEmpty())
        obeying("post a fee",
                [this] { return postIncome(data_, fee_, Odnos::vanRadnog).value_or(QString()).split('\n'); });
}

/// He does what he is told until it works.
void Quarter::obeying(const QString& what, const std::function<QStringList()>& work)
{
    static const QRegularExpression id(R"(\(ID (\d+)\))"), number(R"(Prijava br. (\d+))");
    story << what;
    for (int time = 0; time < 9; ++time)
        try {
            bool isTold = false; // and the returns that this is about follow
            for (const QString& line : work().join('\n').split('\n')) {
                isTold |= line.contains("i dalje vazi") || line.contains("manje nego");
                if (const auto found = id.match(line); isTold && found.hasMatch()) {
                    notices << line;
                    named_ << found.captured(1);
                }
            }
            return;
        } catch (const ErrorForUser& refusal) {
            story << refusal.message().section('\n', 0, 0);
            if (refusal.message().contains("prvo upisite njen ID")) {
                typeIds();
            } else {
                ASSERT_TRUE(refusal.message().contains("(F12)"));
                header_.find(ok_, number.match(refusal.message()).captured(1).toInt());
                header_.status = false;
                header_.store();
            }
        }
    ADD_FAILURE() << "obeying does not help";
}

// --- the portal ------------------------------------------------------------------------------------------------------

/// The portal takes what it has not had yet. He types some identifiers later.
void Quarter::file()
{
    for (auto& filed : header_.rows()) {
        if (isFiled(filed) || !filed.dat_del.isBlank() || ids_.contains(filed.brojpu.toInt()))
            continue;
        EXPECT_EQ(portal_.erase(filed.izm_id), filed.izm_id.isEmpty() ? 0u : 1u) << "only valid ones are amended";
        const QString id = ids_[filed.brojpu.toInt()] = QString::number(++lastId_);
        story << "file " + id + (filed.izm_id.isEmpty() ? "" : " for " + filed.izm_id);
        const QString kind = filed.mesec + (filed.ovp.isEmpty() ? " pay " : " ovp " + filed.ovp + ' ');
        for (const auto& declared : line_.range(ok_, filed.brojpu))
            portal_[id][kind + declared.sifra] += declared.bruto;
        filed.status = true;
        filed.store();
    }
    if (upTo(2))
        typeIds();
}

void Quarter::typeIds()
{
    for (const auto& [brojpu, id] : std::exchange(ids_, {})) {
        ASSERT_TRUE(header_.find(ok_, brojpu)) << "what was filed stays";
        PPPPD10 bop;
        bop.oznaka_pu = id;
        storeBop(header_, bop);
    }
}

void Quarter::finish()
{
    story << "finish";
    for (int time = 0; time < 2; ++time) { // the second time others of the month are as they should be, too
        notices.clear();
        for (bool on = run_.first(); on; on = run_.next())
            formRun();
        file();
        typeIds();
    }
}

void Quarter::cancelNamed()
{
    const QSet<QString> amended = amendedBy(header_.range(ok_));
    for (const QString& id : std::exchange(named_, {}))
        if (!amended.contains(id) && findFiled(header_, ok_, id) && isAbandoned(data_, header_)) {
            story << "cancel " + id;
            const bool isPaidThere = std::ranges::any_of(
                portal_[id], [&](const auto& declared) { return paidByRuns().contains(declared.first); });
            EXPECT_EQ(!notices.filter("ID " + id).isEmpty(), isPaidThere) << "by the next returns for the same people";
            EXPECT_EQ(portal_.erase(id), 1u);
            storeBop(header_, {});
            forgetCancelled(data_, header_);
        }
}

Pay Quarter::paidByRuns()
{
    Pay sums;
    for (const auto& run : run_.rows())
        for (const auto& pay : pay_.range(ok_, run.godina, run.mesec, run.brdok))
            sums[run.mesec + " pay " + pay.sifra] += pay.pu_bruto;
    return sums;
}

QString Quarter::difference()
{
    Pay sums;
    for (const auto& [id, declared] : portal_)
        for (const auto& [recipient, bruto] : declared)
            sums[recipient] += bruto;
    for (const auto& [recipient, bruto] : paidByRuns())
        sums[recipient] -= bruto;
    for (const auto& run : commuting_.rows())
        for (const auto& paid : stavkePrevoza(commuter_, run))
            sums[run.mesec + " ovp 110 " + paid.sifra] -= paid.osnovica + paid.porez;
    for (const auto& fee : fee_.rows())
        sums[fee.mesec + " ovp 601 " + fee.sifra] -= fee.prihod2;
    QStringList differences;
    for (const auto& [recipient, sum] : sums)
        if (sum != 0)
            differences << recipient + ": " + QString::number(sum);
    return differences.join(", ");
}

} // namespace

TEST(Quarters, EndWithReturnsThatDeclareWhatWasPaid)
{
    const int seed = qEnvironmentVariableIntValue("QUARTERS_SEED");
    const int count = std::max(qEnvironmentVariableIntValue("QUARTERS"), 20);
    const QuarterTables data;
    for (int i = 0; i < count && !::testing::Test::HasFailure(); ++i) {
        const bool isOrdinary = i % 4 == 0;
        Quarter quarter(data, QString::number(i, 36).rightJustified(2, '0'), seed + i);
        for (int step = 0; step < 20; ++step)
            isOrdinary ? quarter.doOrdinary() : quarter.doAnything();
        quarter.finish();
        if (isOrdinary) {
            EXPECT_EQ(quarter.notices, QStringList());
        }
        quarter.cancelNamed();
        EXPECT_EQ(quarter.difference(), QString());
        quarter.finish();
        EXPECT_EQ(quarter.notices, QStringList()) << "they were obeyed";
        EXPECT_EQ(quarter.difference(), QString());
        if (::testing::Test::HasFailure())
            ADD_FAILURE() << "QUARTERS_SEED=" << seed + i << "\n" << qPrintable(quarter.story.join('\n'));
    }
}
