// What a recalculation stores, and what it leaves alone.
#include "ispravke.h"
#include "rekalkulacija.h"
#include "test_payroll.h"
#include "testing/rows.h"
#include <gtest/gtest.h>

namespace
{

/// A firm whose workers pay 10 % tax and nothing else. In March 2024 there was an advance, and there is a final run.
struct TwoRuns : PayrollTables {
    TwoRuns()
    {
        add<KAD420>(*this, {"vpd=Z01 sifdop=01"});
        add<KAD430>(*this, {"sifdop=01 tip=P nateret=Z"});
        add<KAD450>(*this, {"sifdop=01 oddatuma=2024-01-01 procenat=10"});
        add<KAD120>(*this, {"ok=01 sifra=1 datdoso=2014-01-01 dosogodf=5", "ok=01 sifra=2 ime=Mira prezime=Miric"});
        add<KAD510>(*this, {"ok=01 sifra=1 sifbank=160 tr=160-1-73 prc=100 aktivan=1"});
        add<LD200>(*this, {"ok=01 godina=2024 mesec=03 brdok=1 dok=A dat_nast=2024-03-15",
                           "ok=01 godina=2024 mesec=03 brdok=2 dok=K dat_nast=2024-04-01 top_dan=100 tip_mr=2"});
        add<LD210>(*this, {"ok=01 godina=2024 mesec=03 brdok=1 sifra=1 katalog=1 sifplac=101000 vpd=Z01 mog_sati=168 "
                           "cas_rada=168 satnica=10",
                           "ok=01 godina=2024 mesec=03 brdok=2 sifra=1 katalog=1 sifplac=101000 vpd=Z01 mog_sati=168 "
                           "cas_rada=168 satnica=100",
                           "ok=01 godina=2024 mesec=03 brdok=2 sifra=2 katalog=1 sifplac=101000 vpd=Z01 mog_sati=168 "
                           "cas_rada=168 satnica=200 godmr=3"});
        add<LD240>(*this, {"ok=01 godina=2024 mesec=03 brdok=2 sifra=1 vob=SIN stopa=1",
                           "ok=01 godina=2024 mesec=03 brdok=2 sifra=1 vob=OBF iznos=500"});
    }
};

struct March : Open<LD200> {
    March(const Folder& data, int brdok)
        : Open<LD200>(data)
    {
        EXPECT_TRUE(find("01", 2024, "03", brdok));
    }
};

/// The worker's rows of the final run, told by one of their fields.
template <class Type> QString rowsOf(const Folder& data, const char* sifra, const char* field)
{
    QStringList values;
    Open<Type> rows(data);
    for (auto& row : rows.range("01", 2024, "03", 2, sifra))
        values << row.field(field)->value().toString();
    return values.join(' ');
}

} // namespace

TEST(Recalculation, TakesACorrectedMunicipalityUntilTheRunIsFiled)
{
    const TwoRuns data;
    Open<KAD120> worker(data);
    worker.first();
    March final(data, 2);
    for (const char* ops : {"016", "017"}) {
        worker.ops = ops;
        worker.store();
        rekalkulacija(data, final);
        EXPECT_EQ(rowsOf<LD210>(data, "1", "ops"), "016");
        add<PPPPD10>(data, {"ok=01 godina=2024 mesec=03 brdok=2 dok=K oznaka_pu=41"});
    }
}

TEST(Recalculation, StoresAllThatAWorkersPayChanges)
{
    const TwoRuns data;
    add<LD230>(data, {"ok=01 godina=2024 mesec=03 brdok=2 sifra=1 katalog=1 sifplac=109000 sifdop=01 iznos=77",
                      "ok=01 godina=2024 mesec=03 brdok=2 sifra=3 katalog=1 sifplac=101000 sifdop=01 iznos=77"});
    March advance(data, 1), final(data, 2);
    rekalkulacija(data, advance);
    EXPECT_EQ(rekalkulacija(data, final), QStringList());

    EXPECT_ROW("uk_zarada=50400 z_por=5040 neto=45360", final);
    Open<LD210> line(data);
    ASSERT_TRUE(line.find("01", 2024, "03", 2, "1"));
    EXPECT_ROW("neto=15120 akontacija=1512 obustave=651.2 isplata_tr=12956.8 pu_porez=1512", line);
    EXPECT_EQ(rowsOf<LD230>(data, "1", "iznos"), "1680") << "taxes of another payment code are gone";
    EXPECT_EQ(rowsOf<LD230>(data, "3", "iznos"), "") << "and those of a worker who is no longer in the run";
    EXPECT_EQ(rowsOf<LD240>(data, "1", "iznos"), "500 151.2");
    EXPECT_EQ(rowsOf<LD250>(data, "1", "iznos"), "12956.8");

    const auto taxRows = Open<LD230>(data).rowCount();
    rekalkulacija(data, final);
    EXPECT_EQ(Open<LD230>(data).rowCount(), taxRows) << "calculating again leaves no deleted rows behind";
}

TEST(Recalculation, LeavesWhatTheFundHasPaidAlone)
{
    const TwoRuns data;
    add<KAD620>(data, {"katalog=1 ovp=204 tip=3 klasa=X casovi=1"});
    add<LD220>(data, {"ok=01 godina=2024 mesec=03 brdok=1 sifra=1 katalog=1 ovp=204 sifplac=204000 vpd=Z01 sati=80 "
                      "brdana=15 iznos=5000"});
    March byFund(data, 1), final(data, 2);
    byFund.fond = true;
    byFund.store();
    Open<LD210> line(data);
    for (const char* fields : {"cas_rada=0", "dan_broj=31 cas_rada=80 h_go=8 satnica3m=100"}) {
        line.find("01", 2024, "03", fields == QByteArray("cas_rada=0") ? 1 : 2, "1");
        fill(line, fields);
        line.store();
    }
    rekalkulacija(data, byFund);
    rekalkulacija(data, final);
    line.find("01", 2024, "03", 2, "1");
    EXPECT_ROW("neto=7920 akontacija=0 brdana=16", line);
}

TEST(Recalculation, TakesANewHolidayBonusFromTheRegisterAndNamesHim)
{
    const TwoRuns data;
    March run(data, 2);
    rekalkulacija(data, run);
    Open<KAD120> worker(data);
    worker.find("01", "2");
    worker.regres_pos = 5000;
    worker.sa_regres = true;
    worker.store();
    Open<LD210> line(data);
    line.find("01", 2024, "03", 2, "2");
    recalculateLine(data, run, line);
    EXPECT_EQ(line.dp_regres, 0) << "who only opens his line pays no more";
    const QStringList notices = rekalkulacija(data, run);
    ASSERT_EQ(notices.size(), 1);
    EXPECT_TRUE(notices[0].endsWith("ispravite i satnicu: ugovorena plata sadrzi regres.\n"
                                    "2 Mira Miric: 0.00 na 5,000.00"))
        << qPrintable(notices[0]);
    line.reread();
    EXPECT_EQ(line.dp_regres, 5000);
    EXPECT_EQ(rekalkulacija(data, run), QStringList());
}

TEST(Recalculation, OfARunWithoutPayoutTakesAwayDeductionsAndAllowances)
{
    const TwoRuns data;
    March run(data, 2);
    run.bezisplate = "D";
    run.store();
    rekalkulacija(data, run);
    EXPECT_EQ(rowsOf<LD240>(data, "1", "iznos"), "");
    EXPECT_ROW("top_dan=0 neto=0", run);
}

TEST(Recalculation, LeavesOtherKindsAndForbiddenRunsAlone)
{
    const TwoRuns data;
    March run(data, 2);
    run.zabrana = "1";
    run.store();
    EXPECT_EQ(rekalkulacija(data, run), QStringList("Zabranjena rekalkulacija obracuna"));

    run.zabrana = "";
    run.dok = "B";
    run.neto = 77;
    run.store();
    rekalkulacija(data, run);
    EXPECT_EQ(rowsOf<LD230>(data, "1", "iznos"), "");
    EXPECT_EQ(run.neto, 0) << "its totals are taken all the same";
}

TEST(Recalculation, OfOneWorkerWorksOnRowsThatItsUserHoldsLocked)
{
    const TwoRuns data;
    March run(data, 2);
    Open<LD210> line(data);
    ASSERT_TRUE(line.find("01", 2024, "03", 2, "1") && line.lock() && run.lock());
    ObracunPlate(data, run, line);
    EXPECT_EQ(line.neto, 15120);
    EXPECT_EQ(rowsOf<LD210>(data, "1", "neto"), "15120");
}

TEST(Recalculation, CountsYearsOfServiceAnew)
{
    const TwoRuns data;
    March run(data, 2);
    EXPECT_EQ(preracun_gmr(data, run),
              QStringList("Radnik nema datum dolaska u firmu. ISPRAVITE TO PA POKUSAJTE PONOVO!!!\n2 Mira Miric"));
    EXPECT_EQ(rowsOf<LD210>(data, "1", "godmr"), "15");
    EXPECT_EQ(rowsOf<LD210>(data, "2", "godmr"), "3") << "without a joining date the line stays as it is";
}
