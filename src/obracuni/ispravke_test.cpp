// Workers who are added by hand, brought to a net, or given the rate of their coefficient.
#include "formiranje.h"
#include "ispravke.h"
#include "rekalkulacija.h"
#include "test_payroll.h"
#include "testing/rows.h"
#include <gtest/gtest.h>

namespace
{

/// March 2024 has 168 hours, 8 of them on a holiday here. Everybody pays 10 % tax and nothing else.
struct RunToCorrect : PayrollTables {
    explicit RunToCorrect(const QString& more = {})
    {
        add<F130>(*this, {"ok=01 no=1"});
        add<KAD420>(*this, {"vpd=Z01 sifdop=01"});
        add<KAD430>(*this, {"sifdop=01 tip=P nateret=Z"});
        add<KAD450>(*this, {"sifdop=01 oddatuma=2024-01-01 procenat=10"});
        add<KAD610>(*this, {"katalog=1 sifplac=101000 vpd=Z01"});
        add<LD910>(*this, {"datum=2024-03-08"});
        fill(run, "ok=01 godina=2024 mesec=03 brdok=1 dok=K katalog=1 dat_nast=2024-04-01 tip_mr=1 deoplate=50 "
                  "vrboda=42000 " +
                      more);
        run.append();
    }
    void addLine(const QString& values)
    {
        lines.leave();
        fill(lines, "ok=01 godina=2024 mesec=03 brdok=1 vpd=Z01 mog_sati=168 " + values);
        lines.append();
        ObracunPlate(*this, run, lines);
    }

    Open<LD200> run{*this};
    Open<LD210> lines{*this};
};

} // namespace

TEST(Corrections, AnAddedWorkerGetsTheLineThatFormingGives)
{
    for (const char* kind : {"", "dok=A", "bezisplate=D dop_donji=16800"}) {
        RunToCorrect data(kind);
        add<KAD120>(data, {"ok=01 sifra=1 datdoso=2020-01-01 rv=1 no=3 iznosplate=84002 dod_pio=100 sifplac=101000 "
                           "ovp=101 ola=00 ben=0 vpd=Z02"});
        obracun_auto(data, data.run);
        ASSERT_TRUE(data.lines.first());
        LD210 added, formed;
        formed.take(data.lines);
        data.lines.erase();
        added.sifra = "1";
        completeLine(data, data.run, added, true);
        for (const Field* field : formed.fields())
            EXPECT_EQ(added.field(field->name())->value(), field->value()) << field->name() << " " << kind;
    }
}

TEST(Corrections, AWorkerWhoCannotBeFormedCanBeAdded)
{
    const struct {
        const char *run, *worker, *line;
        int notices = 0;
    } cases[] = {
        {"fond=1 deoplate=100", "", "mog_sati=168 cas_rada=0 h_praznik0=0 br_dan_to=0 godmr=0 satnica=500.0119 neto=0"},
        {"", "datdoso=2024-04-01", "sifplac=101000 mog_sati=168 dan_broj=0 cas_rada=0 satnica=0 no= vpd="},
        {"", "skraceno=1 vprim=09", "sifplac=101000 penz_zdr=2 mog_sati=0 satnica=0 vpd=", 1},
    };
    for (const auto& each : cases) {
        RunToCorrect data(each.run);
        Open<KAD120> worker(data);
        fill(worker, QString("ok=01 sifra=1 datdoso=2020-01-01 rv=1 no=3 iznosplate=84002 katalog=2 sifplac=101000 "
                             "ovp=101 vpd=Z01 ") +
                         each.worker);
        worker.append();
        LD210 line;
        line.sifra = "1";
        EXPECT_EQ(completeLine(data, data.run, line, true).size(), each.notices);
        EXPECT_ROW(each.line, line) << each.run << each.worker;
        worker.reread();
        EXPECT_EQ(worker.penz_zdr, line.penz_zdr) << "the register is corrected too";
    }
}

TEST(Corrections, HoursThatAreChangedAreThoseOfHisTimeInTheFirm)
{
    const struct {
        const char *worker, *later, *typed, *line;
        int notices = 0;
    } cases[] = {
        {"", "datotiso=2024-03-15", "cas_rada=80", "dan_posl=2024-03-15 dan_broj=15 brdana=15 br_dan_to=10"},
        {"", "datotiso=2024-03-15", "cas_rada=80 br_dan_to=7", "dan_broj=15 br_dan_to=7"},
        {"", "datotiso=2024-03-15", "cas_rada=120", "dan_broj=31 br_dan_to=20"}, // they do not fit yet
        {"", "datotiso=2024-03-15", "bonus=100", "dan_broj=31 br_dan_to=20"},
        {"", "datdoso=2024-05-01", "cas_rada=80", "dan_broj=31 br_dan_to=20"}, // he has come back since
        {"datdoso=2024-03-18", "datdoso=2024-03-11", "cas_rada=120", "dan_prvi=2024-03-11 dan_broj=21 br_dan_to=15"},
        {"datdoso=2024-03-18", "", "cas_rada=120", "dan_broj=14 br_dan_to=10", 1},
        {"skraceno=1 proc_rsati=50", "datotiso=2024-03-15", "cas_rada=40", "dan_broj=15 br_dan_to=5"},
    };
    for (const auto& [known, later, typed, expected, notices] : cases) {
        RunToCorrect data;
        Open<KAD120> worker(data);
        fill(worker, QString("ok=01 sifra=1 jmbg=0101990710006 datdoso=2020-01-01 vprim=01 rv=1 no=3 iznosplate=84000 "
                             "sifplac=101000 vpd=Z01 ") +
                         known);
        worker.append();
        obracun_auto(data, data.run);
        fill(worker, later);
        worker.store();
        rekalkulacija(data, data.run);
        data.lines.first();
        LD210 entered;
        entered.take(data.lines);
        fill(entered, typed);
        EXPECT_EQ(completeLine(data, data.run, entered, false).size(), notices) << known << later << typed;
        EXPECT_ROW(expected, entered) << known << later << typed;
    }
}

TEST(Corrections, TheSameNetForAllNamesThoseWhoDidNotGetIt)
{
    RunToCorrect data("nmz=100");
    add<KAD120>(data, {"ok=01 sifra=2 ime=Mira prezime=Miric"});
    data.addLine("sifra=1 cas_rada=100 satnica=900");
    data.addLine("sifra=11 h_go=100 satnica=200 satnica3m=500.0002");
    data.addLine("sifra=2 h_go=168 satnica=200 satnica3m=200"); // no hour at his rate
    data.addLine("sifra=3");
    data.lines.first();

    EXPECT_EQ(dodeliSvimaNeto(data, data.run, data.lines, 45000),
              (QStringList{"Ovi radnici nisu dobili neto 45,000.00, vec:\n2 Mira Miric: 30,240.00",
                           "Ovi radnici nisu dobili neto 45,000.00, vec:\n3  : 0.00",
                           "Ovi radnici nisu dobili neto 45,000.00, vec:\n11  : 45,000.02"}));
    EXPECT_ROW("sifra=1 satnica=500 neto=45000", data.lines);
    Open<LD230> tax(data);
    tax.find("01", 2024, "03", 1, "1");
    EXPECT_EQ(tax.iznos, 5000);
    data.lines.next();
    EXPECT_EQ(data.lines.satnica, 200) << "a rate that helps nothing does not run away";
}

TEST(Corrections, OnlyWorkersPaidByACoefficientGetANewRate)
{
    RunToCorrect data("dop_gornji=999999");
    add<KAD120>(data, {"ok=01 sifra=2 vpd=Z01"});
    for (const char* line : {"sifra=1", "sifra=2 no=4", "sifra=3 no=3", "sifra=4 no=1 mog_sati=0"})
        data.addLine(QString("cas_rada=100 satnica=7 koef=1.8 ") + line);
    preracunajCenuRada(data, data.run, data.lines);
    QStringList rates;
    for (auto& line : data.lines.rows())
        rates << QString("%1/%2").arg(double(line.satnica)).arg(double(line.uk_zarada));
    EXPECT_EQ(rates.join(' '), "225/22500 250/25000 7/700 7/700");
}

TEST(Corrections, WhoHasNoWholeAverageIsNamedOnceWhenHisLeaveIsEntered)
{
    RunToCorrect data;
    add<KAD120>(data, {"ok=01 sifra=1 ime=Mira prezime=Miric datdoso=2023-10-01"});
    data.addLine("sifra=1 katalog=1 sifplac=101000 cas_rada=168 satnica=500 satnica3m=500");
    const auto saidAfter = [&](const char* change) {
        LD210 entered;
        entered.take(data.lines);
        fill(entered, change);
        const QStringList notices = completeLine(data, data.run, entered, false);
        data.lines.take(entered);
        data.lines.store();
        return notices;
    };
    EXPECT_EQ(saidAfter("cas_rada=160 h_go=8"),
              QStringList("Prosek za odmor i bolovanje ne obuhvata sve mesece rada. Proverite ga i unesite!\n"
                          "1 Mira Miric: nedostaje meseci: 5"));
    EXPECT_EQ(saidAfter("bonus=100"), QStringList());
    EXPECT_EQ(saidAfter("cas_rada=152 h_go=16 satnica3m=510"), QStringList()) << "he has got his true average";
}

TEST(Corrections, WhoHasNoHolidayBonusIsPaidNone)
{
    RunToCorrect data("reg=2000");
    data.addLine("sifra=1 cas_rada=168 satnica=500 nemaregres=1");
    LD210 entered;
    entered.take(data.lines);
    entered.nemaregres = false;
    completeLine(data, data.run, entered, false);
    EXPECT_EQ(entered.dp_regres, 2000) << "he has it after all";
    const auto takeOver = [&] { data.lines.dp_regres = 2000, data.lines.store(); };
    takeOver();
    recalculateLine(data, data.run, data.lines);
    EXPECT_EQ(data.lines.dp_regres, 0);
    takeOver();
    EXPECT_EQ(rekalkulacija(data, data.run), QStringList()) << "nobody expects that it changes";
}
