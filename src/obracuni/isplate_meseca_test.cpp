// However a month is paid out, the worker gets and the returns declare what it would give paid at once.
//
//     MONTHS_SEED=7 MONTHS=100000 build/src/obracuni_test --gtest_filter='Months*'
#include "obracun_radnika.h"
#include "obracuni/cases/case_table.h"
#include "platform/text/numbers.h"
#include "ppppd.h"
#include "testing/rows.h"
#include <random>

namespace
{

/// One payout, as its user enters it.
struct Payout {
    QString run, line;
    QStringList naknade;
};

/// What he got, what the returns declare of it, and what the orders pay for these.
using Sums = std::array<double, 9>;

/// The shares of hours are rounded, and floor and relief with them.
constexpr double rounding = 20;

bool exceed(const Sums& a, const Sums& b)
{
    return !std::ranges::equal(a, b, [](double x, double y) { return x <= y + rounding; });
}

struct Month {
    Sums sums{};
    double undeclared = 0;   ///< of what he got and what was withheld from him
    bool isOverpaid = false; ///< a payout has gone beyond the whole month
    QStringList notices;
};

/// The return has a line for what has a gross, and for everybody in a run without payout.
void add(const LD200& run, const PlataRadnika& plata, Month& month)
{
    month.sums[0] += plata.line.isplata_tr;
    month.undeclared += plata.line.isplata_tr + plata.line.dod_pio;
    const auto declare = [&](const auto& line) {
        if (!isDeclared(line, run))
            return;
        const double amounts[] = {line.pu_bruto, line.pu_osnpor, line.pu_porez, line.pu_osndop,
                                  line.pio,      line.zdravstvo, line.nezap};
        EXPECT_GE(std::ranges::min(amounts), 0) << "no return takes anything back";
        month.undeclared -= line.pu_bruto;
        double* sum = &month.sums[1];
        for (const double amount : amounts)
            *sum++ += amount;
    };
    declare(plata.line);
    for (const auto& naknada : plata.naknade)
        declare(naknada);
    for (const auto& levy : plata.dazbine) {
        month.sums.back() += levy.zaplacanje;
        if (levy.nateret == "Z")
            month.undeclared += levy.zaplacanje;
    }
    month.notices << plata.poruke;
}

/// Pays October 2026, which has 176 hours. `whole` is what it should come to.
Month pay(const Sifarnici& lists, const std::vector<Payout>& payouts, const Sums* whole = nullptr)
{
    Month month;
    LD200 run, earlierRun;
    std::unique_ptr<PlataRadnika> earlier;
    for (const Payout& payout : payouts) {
        run.blank();
        fill(run, "godina=2026 mesec=10 dat_nast=2026-11-05 dok=K nmz=371 dop_donji=51297 dop_gornji=732820 "
                  "por_oslob=34221 dod_pio_gr=8677 katalog=1 mr_osn=1 deoplate=100 " +
                      payout.run);
        run.brdok = earlierRun.brdok + 1;
        auto plata = std::make_unique<PlataRadnika>();
        fill(plata->racuni.add(), "sifbank=160 tr=160-1-73 prc=100 aktivan=1");
        fill(plata->line, "katalog=1 sifplac=101000 vpd=Z01 mog_sati=176 " + payout.line);
        plata->line.brdok = run.brdok;
        plata->line.dok = run.dok;
        for (const QString& naknada : payout.naknade) {
            LD220& row = plata->naknade.add();
            fill(row, "katalog=1 vpd=Z01 " + naknada);
            row.ovp = QString(row.sifplac).left(3);
            row.brdok = run.brdok;
        }
        if (earlier)
            setEarlier(*plata, earlierRun, *earlier);
        ObracunPlate(run, lists, *plata);
        add(run, *plata, month);
        ObracunRadnika(run, lists, *plata).warnOfMissingHours();
        month.notices << plata->poruke;
        month.isOverpaid |= whole && exceed(month.sums, *whole);
        earlierRun.take(run);
        earlier = std::move(plata);
    }
    return month;
}

const QString hoursNotice = "RADNIK IMA NEDOZVOLJENI FOND SATI. Proverite sate!";

/// That tells of rounding, or of a payout which is less than the insurance that it withholds.
bool isHarmless(const QString& notice)
{
    return std::abs(notice.section(' ', -1).toDouble()) < 2 * rounding ||
           notice.contains("od zarade. Proverite iznos za isplatu!");
}

/// How long somebody works in October 2026.
struct Time {
    const char* line;
    int days;
    double hoursOfDay;
};
const Time times[] = {
    {"rv=1 dan_prvi=2026-10-01 dan_broj=31", 22, 8},
    {"rv=1 dan_prvi=2026-10-19 dan_broj=13", 10, 8},
    {"rv=3 dan_prvi=2026-10-01 dan_broj=31 mog_sati=179.98", 27, 6.666},
    {"rv=1 dan_prvi=2026-10-01 dan_broj=31 skraceno=1 proc_rsati=50 grdopskr=1", 22, 4},
    {"rv=1 dan_prvi=2026-10-01 dan_broj=31 skraceno=1 proc_rsati=33.33 grdopskr=2", 22, 2.6664},
    {"rv=1 dan_prvi=2026-10-19 dan_broj=13 skraceno=1 proc_rsati=50 grdopskr=2", 10, 4},
};

/// Makes months with work, sick leave and leave at the fund's expense, from the lowest pay to above the ceiling.
class Months
{
public:
    explicit Months(int seed)
        : random_(seed)
    {
    }
    void next()
    {
        chooseHours();
        choosePayouts();
        withholdPension();
        atOnce.line += time_;
        for (Payout& payout : payouts)
            payout.line += time_;
    }
    QString text() const;

    Payout atOnce;
    std::vector<Payout> payouts;
    bool isCompletedLater = false; ///< the first final run lacks the sick leave
    bool isFundLater = false;      ///< or hours that the fund pays after it

private:
    void chooseHours();
    void choosePayouts();
    void withholdPension();

    int upTo(int most) { return std::uniform_int_distribution<>(0, most)(random_); }
    double anyOf(std::initializer_list<double> values) { return values.begin()[upTo(int(values.size()) - 1)]; }
    void insert(const Payout& payout) { payouts.insert(payouts.begin() + upTo(int(payouts.size())), payout); }

    std::mt19937 random_;
    double all_ = 0, work_ = 0, sick_ = 0; ///< hours
    QString time_;
    double rate_ = 0;
    QString rates_;
    QStringList ofEmployer_, ofFund_;
};

void Months::chooseHours()
{
    const Time& time = times[upTo(std::size(times) - 1)];
    const auto hoursOf = [&time](int days) { return ROUND(days * time.hoursOfDay, 2); };
    const int workingDays = upTo(time.days), sickDays = upTo(time.days - workingDays);
    const bool isPaidByHour = !upTo(3); // and nobody pays the rest
    const int paidDays = isPaidByHour ? workingDays + sickDays : time.days;
    time_ = QString(" dan_posl=2026-10-31 no=%1 ").arg(isPaidByHour ? 2 : 3) + time.line;
    all_ = hoursOf(paidDays);
    work_ = hoursOf(workingDays);
    sick_ = hoursOf(sickDays);
    rate_ = anyOf({530, 600, 1500, 4163, 7000});
    rates_ = QString(" satnica=%1 satnica3m=%2").arg(rate_).arg(rate_ * anyOf({0.9, 1, 1.07}));
    ofEmployer_.clear();
    if (sick_)
        ofEmployer_ << QString("sifplac=%1 sati=%2").arg(anyOf({201000, 202000})).arg(sick_);
    ofFund_.clear();
    for (int left = paidDays - workingDays - sickDays; left > 0;) {
        const int days = upTo(3) ? left : 1 + upTo(left - 1);
        const double hours = hoursOf(days);
        ofFund_ << QString("sifplac=%1 sati=%2 iznos=%3")
                       .arg(anyOf({204000, 206000}))
                       .arg(hours)
                       .arg(hours * rate_ * anyOf({0.6, 1}), 0, 'f', 2);
        left -= days;
    }
    atOnce = {"", QString("cas_rada=%1").arg(work_) + rates_, ofEmployer_ + ofFund_};
}

void Months::choosePayouts()
{
    const bool hasAll = !upTo(2); // the final run repeats what the fund has paid
    const Payout final{"", atOnce.line, hasAll ? atOnce.naknade : ofEmployer_};
    payouts.clear();
    if (!upTo(2))
        payouts.push_back({"dok=A nmz=0",
                           QString("cas_rada=%1 satnica=%2 satnica3m=%2")
                               .arg(upTo(1) ? all_ : work_)
                               .arg(rate_ * anyOf({0.4, 0.6, 0.8})),
                           {}});
    if (!upTo(2))
        insert({"bezisplate=D nmz=0", QString("sifplac=109000 cas_rada=%1").arg(hasAll ? all_ : work_ + sick_), {}});
    isCompletedLater = !upTo(2);
    if (isCompletedLater)
        payouts.push_back({"", atOnce.line, {}});
    payouts.push_back(final);
    if (!upTo(3))
        payouts.push_back(final);
    for (const QString& naknada : ofFund_) {
        const Payout byFund{"fond=1", "cas_rada=0" + rates_, {naknada}};
        if (!hasAll)
            insert(byFund);
        else if (!upTo(2))
            payouts.insert(payouts.begin(), byFund);
    }
    const auto firstFinal = std::ranges::find(payouts, "", &Payout::run);
    isFundLater = std::ranges::find(firstFinal, payouts.end(), "fond=1", &Payout::run) != payouts.end();
}

/// By the first payout that is no advance.
void Months::withholdPension()
{
    if (upTo(2))
        return;
    const auto withholds = [](const Payout& payout) { return payout.run.isEmpty() || payout.run == "fond=1"; };
    std::ranges::find_if(payouts, withholds)->line += " dod_pio=500";
    atOnce.line += " dod_pio=500";
}

QString Months::text() const
{
    QString text;
    for (const Payout& payout : payouts)
        text += '\n' + (QStringList{payout.run, payout.line} + payout.naknade).join(" | ");
    return text;
}

} // namespace

TEST(Months, PayAndDeclareTheSameInWhateverPayouts)
{
    const int seed = qEnvironmentVariableIntValue("MONTHS_SEED");
    const int count = std::max(qEnvironmentVariableIntValue("MONTHS"), 3000);
    Sifarnici lists = readLists();
    Months months(seed);
    for (int i = 0; i < count && !::testing::Test::HasFailure(); ++i) {
        months.next();
        lists.oo = i % 2 ? "02" : "01"; // budget users correct the gross
        const Month atOnce = pay(lists, {months.atOnce});
        const Sums& whole = atOnce.sums;
        const Month paid = pay(lists, months.payouts, &whole);
        EXPECT_NEAR(atOnce.undeclared, 0, 1);
        EXPECT_TRUE(paid.isOverpaid || std::abs(paid.undeclared) < rounding) << paid.undeclared << " is not declared";
        EXPECT_TRUE(paid.isOverpaid || !exceed(whole, paid.sums)) << "less than at once";
        EXPECT_FALSE(paid.isOverpaid && paid.notices.isEmpty()) << "nobody is told";
        for (const QString& notice : paid.notices)
            EXPECT_TRUE(paid.isOverpaid || months.isCompletedLater || isHarmless(notice) ||
                        (months.isFundLater && notice.startsWith(hoursNotice)))
                << qPrintable(notice);
        if (::testing::Test::HasFailure())
            ADD_FAILURE() << "MONTHS_SEED=" << seed << ", month " << i << ":" << qPrintable(months.text())
                          << "\nat once " << ::testing::PrintToString(whole) << "\npaid    "
                          << ::testing::PrintToString(paid.sums);
    }
}

/// What a later payout would pay twice, or declare in vain.
TEST(Months, NameWhomTheUserHasToLookAt)
{
    const QString paid = " satnica=600 satnica3m=600 dan_prvi=2026-10-01 dan_posl=2026-10-31 rv=1";
    const QString halfTime = paid + " skraceno=1 grdopskr=1 proc_rsati=50", since19th = paid + " dan_prvi=2026-10-19";
    const QString& hours = hoursNotice;
    const QString sick = "sifplac=202000 sati=80", maternity = "sifplac=206000 sati=176 iznos=110000";
    const QString week = "sifplac=206000 sati=40 iznos=20000", otherWeek = "sifplac=204000 sati=40 iznos=20000";
    const Payout all{"", "cas_rada=176" + paid, {}}, whenSick{"", "cas_rada=96" + paid, {sick}};
    const Payout byFund{"fond=1", "cas_rada=0" + paid, {maternity}};
    const struct {
        std::vector<Payout> payouts;
        QString notice;
    } cases[] = {
        {{all, all}, ""},
        {{whenSick, whenSick}, ""},
        {{byFund, all}, hours},
        {{byFund, {"", "cas_rada=0" + paid, {}}}, ""},
        {{all, byFund}, hours},
        {{{"fond=1", "cas_rada=0" + halfTime, {week}}, {"", "cas_rada=88" + halfTime, {}}}, hours},
        {{{"fond=1", "cas_rada=0" + since19th, {week}}, {"", "cas_rada=80" + since19th, {}}}, hours},
        {{{"fond=1", "cas_rada=0" + paid, {week}},
          {"", "cas_rada=96 no=2" + paid, {week}},
          {"fond=1", "cas_rada=0" + paid, {otherWeek}}},
         ""},
        {{{"bezisplate=D nmz=0", "sifplac=109000 cas_rada=176", {}}, byFund}, hours},
        {{{"bezisplate=D nmz=0", "sifplac=109000 cas_rada=176", {}}, {"", all.line + " sifplac=101030 vpd=Z63", {}}},
         "U ranijim isplatama je placeno vise poreza i doprinosa nego sto se duguje za mesec. Proverite ih!"},
        {{{"", "cas_rada=96" + paid, {}}}, hours},
        {{{"", "cas_rada=96 no=2" + paid, {}}}, ""},
        {{{"", "cas_rada=88" + halfTime, {}}}, ""},
        {{{"", "cas_rada=80" + since19th, {}}}, ""},
        {{{"dok=A nmz=0", "ben=4 cas_rada=176" + paid, {}},
          {"", "ben=4 cas_rada=16" + paid, {"sifplac=202000 sati=160"}}},
         "Doprinos za staz sa uvecanim trajanjem za tekucu isplatu je manji od nule. Proverite ranije isplate u "
         "mesecu!"},
        {{{"dok=A nmz=0", "ben=4 cas_rada=88 satnica=300 satnica3m=300", {"sifplac=203000 sati=88"}},
          {"", "ben=4 cas_rada=88" + paid, {}}},
         "Sifra placanja nema bruto u ovoj isplati, pa njen porez i doprinosi ne ulaze u prijavu."},
    };
    const Sifarnici lists = readLists();
    for (const auto& [payouts, notice] : cases) {
        const QStringList notices = pay(lists, payouts).notices;
        const bool isNamed = notice.isEmpty() ? notices.isEmpty() : !notices.filter(notice).isEmpty();
        EXPECT_TRUE(isNamed) << qPrintable(payouts.back().line) << "\n" << qPrintable(notices.join('|'));
    }
}
