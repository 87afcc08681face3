// Deductions follow the standing ones.
#include "obustave.h"
#include "rekalkulacija.h"
#include "test_payroll.h"
#include "testing/rows.h"
#include <gtest/gtest.h>

namespace
{

const QDate today(2024, 4, 2);

struct DeductionCase {
    const char* what;
    const char* deduction;
    const char* final;   ///< the line of the month's final run; null when there is none
    const char* advance; ///< that of the advance before it
};

const DeductionCase deductionCases[] = {
    {"loan", "vob=KRE kreditor=12 partija=5/24 tr=160-1 iznos=90000 rata=3000 rataakont=1000",
     "vob=KRE kreditor=12 partija=5/24 tr=160-1 iznos=3000 iznosval=3000 kurs=1 smanjeno=0 stopa=0", "iznos=1000"},
    {"loan, little left", "vob=KRE iznos=90000 preth_otpl=88500 rata=3000 rataakont=1000", "iznos=500 smanjeno=1",
     "iznos=1000 smanjeno=0"},
    {"loan, repaid", "vob=KRE iznos=90000 preth_otpl=90000 rata=3000 rataakont=1000", nullptr, nullptr},
    {"loan, from next month", "vob=KRE iznos=90000 rata=3000 oddatuma=2024-04-01", nullptr, nullptr},
    {"loan, from this month", "vob=KRE iznos=90000 rata=3000 oddatuma=2024-03-31", "iznos=3000", nullptr},
    {"loan in euro", "vob=KRE iznos=5000 rata=100 valuta=EUR", "iznos=11720 iznosval=100 valuta=EUR kurs=117.2",
     nullptr},
    {"loan in euro, little left", "vob=KRE iznos=150 rata=100 rataakont=100 valuta=EUR",
     "iznos=5860 iznosval=50 smanjeno=1", "iznos=11720 smanjeno=0"},
    {"loan in a currency without a rate", "vob=KRE iznos=5000 rata=100 valuta=CHF", "iznos=100 iznosval=100 kurs=1",
     nullptr},
    {"loan, closed before it was repaid", "vob=KRE iznos=5000 rata=100 status=2", nullptr, nullptr},
    {"inactive", "vob=KRE iznos=5000 rata=100 neaktivan=1", nullptr, nullptr},

    {"fixed amount", "vob=OBF rata=500 rataakont=200 valuta=EUR", "vob=OBF iznos=58600 iznosval=500 smanjeno=0",
     "iznos=23440"},
    {"fixed amount, until this month", "vob=OBF rata=500 oddatuma=2024-01-01 dodatuma=2024-03-01", "iznos=500",
     nullptr},
    {"fixed amount, until last month", "vob=OBF rata=500 dodatuma=2024-02-29", nullptr, nullptr},
    {"fixed amount, closed", "vob=OBF rata=500 status=2", nullptr, nullptr},
    {"percentage of the net", "vob=OBP stopa=10 tr=160-2", "vob=OBP stopa=10 iznos=7010 iznosval=0 kurs=1 tr=160-2",
     nullptr},

    {"union", "vob=SIN kreditor=1 partija=x tr=y", "vob=SIN kreditor=1 partija= tr=160-3 stopa=1.5 iznos=1051.5",
     nullptr},
    {"union, rate no longer valid", "vob=SIN kreditor=2", nullptr, nullptr},
    {"union, rate without an end", "vob=SIN kreditor=3", nullptr, nullptr},
    {"union nobody knows", "vob=SDP kreditor=1", nullptr, nullptr},
};

/// One worker for each case, all with a gross of 100000 and a net of 70100 in a final run, and nothing in an advance.
void addWorkers(const Folder& data)
{
    add<KAD420>(data, {"vpd=Z01 sifdop=01", "vpd=Z01 sifdop=02"});
    add<KAD430>(data, {"sifdop=01 tip=P nateret=Z", "sifdop=02 tip=D nateret=Z"});
    add<KAD450>(data, {"sifdop=01 oddatuma=2024-01-01 procenat=10", "sifdop=02 oddatuma=2024-01-01 procenat=19.9"});
    add<KURS110>(data, {"sifvalute=EUR datum=2024-04-01 kurs=117.2 vaziza=1",
                        "sifvalute=EUR datum=2024-04-03 kurs=120 vaziza=1"});
    add<KRE220>(data, {"ok=01 vob=SIN kreditor=1 tr=160-3 stopa=1.5 oddatuma=2024-03-31 dodatuma=2024-03-01",
                       "ok=01 vob=SIN kreditor=2 stopa=1.5 dodatuma=2024-02-29", "ok=01 vob=SIN kreditor=3 stopa=1.5"});
    add<LD200>(data, {"ok=01 godina=2024 mesec=03 brdok=1 dok=A dat_nast=2024-03-15",
                      "ok=01 godina=2024 mesec=03 brdok=2 dok=K dat_nast=2024-04-01"});
    Open<KRE240> deduction(data);
    Open<LD210> line(data);
    int sifra = 0;
    for (const DeductionCase& each : deductionCases) {
        ++sifra;
        deduction.leave();
        fill(deduction, "ok=01");
        fill(deduction, each.deduction);
        deduction.sifra = QString::number(sifra);
        deduction.append();
        for (const int brdok : {1, 2}) {
            line.leave();
            fill(line, "ok=01 godina=2024 mesec=03 vpd=Z01 cas_rada=100 mog_sati=168 satnica=1000 satnica3m=1000");
            line.brdok = brdok;
            line.cas_rada = brdok == 1 ? 0 : 100;
            line.sifra = QString::number(sifra);
            line.append();
        }
    }
}

QStringList form(const Folder& data, int brdok)
{
    Open<LD200> run(data);
    run.find("01", 2024, "03", brdok);
    return obustave_auto(data, run, today);
}

void expectLine(const Folder& data, int brdok, int sifra, const char* expected)
{
    Open<LD240> line(data);
    EXPECT_EQ(line.find("01", 2024, "03", brdok, QString::number(sifra)), expected != nullptr);
    if (expected && line.isOn()) {
        EXPECT_ROW(expected, line);
        EXPECT_FALSE(line.next() && line.sifra == QString::number(sifra)) << "a second line";
    }
}

/// A worker's month in two payouts, of which the first pays 100 hours at 701 net.
void addTwoPayouts(const Folder& data, const QByteArray& first, const QByteArray& second = "cas_rada=110")
{
    add<KAD420>(data, {"vpd=Z01 sifdop=01"});
    add<KAD430>(data, {"sifdop=01 tip=P nateret=Z"});
    add<KAD450>(data, {"sifdop=01 oddatuma=2024-01-01 procenat=29.9"});
    const QByteArray run = "ok=01 godina=2024 mesec=03 dat_nast=2024-04-01 datdok=2024-04-05 dok=K ";
    const QByteArray line = "ok=01 godina=2024 mesec=03 sifra=7 katalog=1 sifplac=101000 vpd=Z01 mog_sati=168 "
                            "satnica=1000 satnica3m=1000 cas_rada=100 ";
    add<LD200>(data, {(run + "brdok=1 " + first).constData(), (run + "brdok=2").constData()});
    add<LD210>(data, {(line + "brdok=1").constData(), (line + "brdok=2 " + second).constData()});
}

} // namespace

TEST(Deductions, FollowTheStandingOnes)
{
    const PayrollTables data;
    addWorkers(data);
    form(data, 1);
    const QStringList notices = form(data, 2);
    const QString duesEnded = "Stopa sindikata ili mesne zajednice ne vazi, pa se clanovima nista ne odbija. Ako jos "
                              "vazi, produzite joj \"Do datuma\"!\n";
    EXPECT_EQ(notices, (QStringList{"Broj nesifriranih  kreditora=11", duesEnded + "SIN 2, do 29.02.2024",
                                    duesEnded + "SIN 3, bez datuma",
                                    "Nema kursa za valutu CHF, obustava nije preracunata u dinare.\n8",
                                    "Zatvoren kredit se ne odbija, a nije otplacen. Otvorite ga ako treba da se "
                                    "odbija!\n9  : KRE, preostali dug 5,000.00"}));
    EXPECT_EQ(form(data, 2), notices) << "done again, it gives the same";
    for (int i = 0; i < int(std::size(deductionCases)); ++i) {
        SCOPED_TRACE(deductionCases[i].what);
        expectLine(data, 1, i + 1, deductionCases[i].advance);
        expectLine(data, 2, i + 1, deductionCases[i].final);
    }
}

TEST(Deductions, OfALaterFinalRunAreWhatTheMonthStillOwes)
{
    const struct {
        const char *what, *hours, *standing;
        const char* changed; ///< by hand in the first run; "delete" what was deleted there
        const char* second;  ///< null when it takes nothing
    } cases[] = {
        {"an instalment", "cas_rada=110", "vob=KRE kreditor=12 iznos=90000 rata=3000", nullptr, nullptr},
        {"the rest of one", "cas_rada=110", "vob=KRE kreditor=12 iznos=90000 rata=3000", "iznos=1000", "iznos=2000"},
        {"one that was not due", "cas_rada=110", "vob=OBF rata=3000", "iznos=0", nullptr},
        {"one that was deleted", "cas_rada=110", "vob=OBF rata=3000", "delete", nullptr},
        {"one that was entered since", "cas_rada=110", "vob=OBF rata=3000 dat_new=2024-04-03T08:00:00", "delete",
         "iznos=3000"},
        {"the same, of who gets nothing more", "", "vob=OBF rata=3000 dat_new=2024-04-03T08:00:00", "delete", nullptr},
        {"a share of nothing, for a bonus to come", "", "vob=OBP stopa=30", nullptr, "stopa=30 iznos=0"},
        {"a share that was deleted", "cas_rada=110", "vob=OBP stopa=30", "delete", nullptr},
    };
    for (const auto& [what, hours, standing, changed, second] : cases) {
        SCOPED_TRACE(what);
        const PayrollTables data;
        addTwoPayouts(data, "dat_new=2024-04-02T08:00:00", hours);
        add<KRE240>(data, {"ok=01 sifra=7 vob=OBF partija=other rata=10",
                           ("ok=01 sifra=7 partija=5/24 " + QByteArray(standing)).constData()});
        form(data, 1);
        Open<LD240> line(data);
        for (auto& each : line.rows())
            if (changed && each.partija == "5/24") {
                if (QByteArray(changed) == "delete") {
                    each.erase();
                } else {
                    fill(each, changed);
                    each.store();
                }
            }
        Open<LD200> run(data);
        run.last();
        ObracunPlate(data, run);
        form(data, 2);
        line.setFilter([&] { return line.brdok == 2 && line.partija == "5/24"; });
        EXPECT_EQ(line.first(), second != nullptr);
        if (second && line.isOn()) {
            EXPECT_ROW(second, line);
        }
    }
}

TEST(Deductions, TakeTheirShareOfAMonthOnce)
{
    const struct {
        const char *what, *first, *typed, *hours;
        const char* second; ///< what is left for it
    } cases[] = {
        {"a second final run", "", nullptr, "cas_rada=110", "stopa=30 iznos=2103"},
        {"one that pays less than the first", "", nullptr, "cas_rada=90", "stopa=30 iznos=0"},
        {"a share typed into the advance", "dok=A", "vob=OBP stopa=30", "cas_rada=110", "stopa=30 iznos=2103"},
        {"another one typed there", "dok=A", "vob=OBP stopa=30 tr=160-9", "cas_rada=110", "stopa=30 iznos=23133"},
        {"one of another payee", "dok=A", "vob=OBP stopa=30 kreditor=9", "cas_rada=110", "stopa=30 iznos=23133"},
        {"another one of the same", "dok=A", "vob=OBP stopa=30 partija=2/24", "cas_rada=110", "stopa=30 iznos=23133"},
        {"the fund's payout for other days", "fond=1", nullptr, "cas_rada=110 sifplac=101030", "stopa=30 iznos=23133"},
    };
    for (const auto& [what, first, typed, hours, second] : cases) {
        SCOPED_TRACE(what);
        const PayrollTables data;
        addTwoPayouts(data, first, hours);
        add<KRE240>(data, {"ok=01 sifra=7 vob=OBP stopa=30 tr=160-2 partija=1/24"});
        if (typed) {
            add<LD240>(data, {("ok=01 godina=2024 mesec=03 brdok=1 sifra=7 " + QByteArray(typed)).constData()});
            Open<LD200> run(data);
            run.first();
            ObracunPlate(data, run);
        } else {
            form(data, 1);
        }
        expectLine(data, 1, 7, "stopa=30 iznos=21030");
        EXPECT_EQ(form(data, 2).filter("Obustava"), QStringList());
        expectLine(data, 2, 7, second);
    }
}

TEST(Deductions, ThatWereNeverFormedNameTheWorker)
{
    const struct {
        const char *what, *first, *hours, *standing, *taken;
        int brdok; ///< of the run that is about to be paid
        bool isNamed;
    } cases[] = {
        {"never", "", "cas_rada=110", "vob=OBF rata=600", nullptr, 2, true},
        {"never, and he gets nothing more", "", "", "vob=OBF rata=600", nullptr, 2, false},
        {"only from the advance", "dok=A", "", "vob=OBF rata=600", "brdok=1 dok=A vob=OBF iznos=200", 2, true},
        {"from another final run", "", "cas_rada=110", "vob=OBF rata=600", "brdok=1 dok=K vob=OBF iznos=600", 2, false},
        {"by hand", "", "", "vob=OBF rata=600", "brdok=2 dok=K vob=OBF iznos=500 dat_new=2024-04-01T08:00:00", 2,
         false},
        {"an advance", "dok=A", "", "vob=OBF rataakont=200", nullptr, 1, true},
        {"an advance that takes nothing", "dok=A", "", "vob=OBF rata=600", nullptr, 1, false},
        {"a share of more pay", "", "cas_rada=110", "vob=OBP stopa=30", "brdok=1 dok=K vob=OBP stopa=30 iznos=21030", 2,
         true},
        {"a share of the same", "", "", "vob=OBP stopa=30", "brdok=1 dok=K vob=OBP stopa=30 iznos=21030", 2, false},
    };
    for (const auto& [what, first, hours, standing, taken, brdok, isNamed] : cases) {
        const PayrollTables data;
        addTwoPayouts(data, first, hours);
        add<KRE240>(data, {("ok=01 sifra=7 " + QByteArray(standing)).constData()});
        if (taken)
            add<LD240>(data, {("ok=01 godina=2024 mesec=03 sifra=7 " + QByteArray(taken)).constData()});
        Open<LD200> run(data);
        for (auto& each : run.rows())
            ObracunPlate(data, each);
        run.find("01", 2024, "03", brdok);
        EXPECT_EQ(neformiraneObustave(data, run).size(), isNamed) << what;
    }
}

TEST(Deductions, GiveTheBalanceOfALoanInItsCurrency)
{
    const EmptyTables<LD240> data;
    add<LD240>(data, {"ok=01 sifra=1 vob=KRE kreditor=12 partija=5 iznos=23400 iznosval=200 brdok=1",
                      "ok=01 sifra=1 vob=KRE kreditor=12 partija=5 iznos=11700 iznosval=100 brdok=2",
                      "ok=01 sifra=1 vob=OBF kreditor=12 partija=5 iznos=1170 iznosval=10",
                      "ok=01 sifra=2 vob=KRE kreditor=12 partija=5 iznos=1",
                      "ok=01 sifra=1 vob=KRE kreditor=012 partija=5 iznos=1"});
    Open<LD240> lines(data);
    KRE240 loan;
    fill(loan, "ok=01 sifra=1 vob=KRE kreditor=12 partija=5 iznos=120000 preth_otpl=20000");
    EXPECT_EQ(isplate(lines, loan), 35100);
    EXPECT_EQ(preostalidug(loan, 30000), 70000);
    loan.valuta = "EUR";
    EXPECT_EQ(isplate(lines, loan), 300);
}
