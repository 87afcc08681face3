// Who gets a line in a run.
#include "formiranje.h"
#include "test_payroll.h"
#include "testing/rows.h"
#include <gtest/gtest.h>

static QString workersOf(const Folder& data, int brdok)
{
    QStringList workers;
    Open<LD210> lines(data);
    for (auto& line : lines.range("01", 2024, "03", brdok))
        workers << line.sifra;
    return workers.join(' ');
}

TEST(Forming, GivesALineToEverybodyEmployedInTheMonth)
{
    const PayrollTables data;
    add<F130>(data, {"ok=01 no=2"});
    add<KAD610>(data, {"katalog=1 sifplac=101000 vpd=Z01"});
    add<KAD420>(data, {"vpd=Z01 sifdop=04"});
    add<KAD450>(data, {"sifdop=04 oddatuma=2000-01-01"});
    add<KAD120>(data,
                {"ok=01 sifra=1 ime=Ana prezime=Anic datdoso=2020-01-01 jmbg=0101990710006 vprim=01 sifplac=101000 "
                 "rv=1 satnica=500",
                 "ok=01 sifra=2 datdoso=2024-04-01 jmbg=0101990710006 vprim=10 sifplac=101000",
                 "ok=01 sifra=3 datdoso=2020-01-01 datotiso=2024-02-29 jmbg=1 proc_rsati=50",
                 "ok=01 sifra=4 ime=Mira prezime=Miric jmbg=0101990710014 sifplac=10100 rv=1 satnica=400",
                 "ok=02 sifra=5"});
    add<LD210>(data, {"ok=01 sifra=1 godina=2024 mesec=02 brdok=1 dok=K cas_rada=100 satnica=600"});
    add<LD200>(data, {"ok=01 godina=2024 mesec=03 brdok=1 dok=K katalog=1 deoplate=100 dat_nast=2024-04-01"});

    Open<LD200> run(data);
    run.find("01", 2024, "03", 1);
    EXPECT_EQ(obracun_auto(data, run),
              (QStringList{"Radnik nema JMBG. Ispravite!\n3  ", "Radnik nema Vrstu primaoca. Ispravite!\n3  ",
                           "Radnik ima neispravnu sifru primanja. Ispravite!\n3  ",
                           "Radnik nema datum dolaska u firmu. ISPRAVITE TO PA POKUSAJTE PONOVO!!!\n4 Mira Miric",
                           "Radnik nema Vrstu primaoca. Ispravite!\n4 Mira Miric",
                           "Radnik ima neispravnu sifru primanja. Ispravite!\n4 Mira Miric",
                           "Porez i doprinosi nisu obracunati, jer sifra placanja nema poresku kategoriju. "
                           "Ispravite je!\n4 Mira Miric: sifra placanja 10100"}));
    EXPECT_EQ(workersOf(data, 1), "1 4");

    Open<LD210> line(data);
    ASSERT_TRUE(line.find("01", 2024, "03", 1, "1"));
    EXPECT_ROW("satnica=500 satnica3m=600 uk_zarada=84000 neto=84000", line) << "prepared and calculated";
    EXPECT_EQ(run.uk_zarada, 84000 + 67200) << "and summed up";

    Open<KAD120> worker(data);
    worker.find("01", "2");
    EXPECT_EQ(worker.penz_zdr, 2) << "the register is put right, also for those who get no line";
    worker.find("01", "3");
    EXPECT_EQ(worker.proc_rsati, 0);

    obracun_auto(data, run);
    EXPECT_EQ(workersOf(data, 1), "1 4") << "nobody gets a second line";
}

TEST(Forming, DoesNotWaitForARegisterInUse)
{
    const PayrollTables data;
    add<KAD120>(data, {"ok=01 sifra=1 vprim=10", "ok=01 sifra=2 vprim=10"});
    add<LD200>(data, {"ok=01 godina=2024 mesec=03 brdok=1 dok=K katalog=1"});
    Open<KAD120> worker(data);
    worker.find("01", "1");
    ASSERT_TRUE(worker.lock());

    Open<LD200> run(data);
    run.find("01", 2024, "03", 1);
    obracun_auto(data, run);
    Open<LD210> line(data);
    ASSERT_TRUE(line.find("01", 2024, "03", 1, "1"));
    EXPECT_EQ(line.penz_zdr, 2);
    worker.reread();
    EXPECT_EQ(worker.penz_zdr, 0) << "whoever holds the row may change it";
    worker.find("01", "2");
    EXPECT_EQ(worker.penz_zdr, 2);
}
