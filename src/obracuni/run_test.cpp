// The numbers, parameters and deletion of runs.
#include "nalozi_obracuna.h"
#include "run.h"
#include "schema/eporezi.h"
#include "schema/virmani.h"
#include "testing/empty_tables.h"
#include "testing/refusal.h"
#include "testing/rows.h"
#include "testing/test_access.h"
#include "testing/test_process.h"

namespace
{

using RunTables =
    EmptyTables<LD200, LD210, LD220, LD230, LD240, LD250, LD290, LD900, PLACANJA, PPPPD10, PPPPD20, VIRMANI>;

int addRunOf(const Folder& data, const char* entered)
{
    Open<LD900> parameters(data);
    prepareParameters(parameters);
    LD200 run;
    fill(run, entered);
    addRun(data, run, parameters, "01", 2024, QDate(2025, 1, 3));
    return run.brdok.toInt();
}

} // namespace

TEST(Run, FindsCompleteParametersAlsoInAFolderThatMayOnlyBeRead)
{
    if (geteuid() != 0)
        GTEST_SKIP() << "only root can be another user";
    const EmptyTables<LD900> data;
    {
        Open<LD900> parameters(data);
        prepareParameters(parameters);
    }
    setMode(data.temporary.path(), 0755);
    setMode(data.path, 0755);
    for (const QFileInfo& file : QDir(data.path).entryInfoList(QDir::Files))
        setMode(file.filePath(), 0644);
    TestProcess([&](TestProcess&) {
        office::become(office::ana);
        Open<LD900> parameters(data);
        prepareParameters(parameters);
        EXPECT_EQ(parameters.prc_nocni, 26);
    });
}

TEST(Run, TakesItsNumberAndItsParameters)
{
    const RunTables data;
    add<LD900>(data, {"nmz=271 dop_donji=40143 dop_gornji=656425 por_oslob=25000 proc_mr=0.4 prc_nocni=30"});
    EXPECT_EQ(addRunOf(data, "mesec=03 dok=A top_dan=100 godina=1999"), 1);
    EXPECT_EQ(addRunOf(data, "mesec=03 dok=K top_dan=100 reg=3000"), 2);
    EXPECT_EQ(addRunOf(data, "mesec=03 dok=K bezisplate=D top_dan=100 reg=3000"), 3);
    EXPECT_EQ(addRunOf(data, "mesec=04 dok=K fond=1"), 1);

    Open<LD200> run(data);
    ASSERT_TRUE(run.find("01", 2024, "03", 1)) << "the year is the firm's business year";
    EXPECT_ROW("nmz=0 top_dan=100 dop_donji=40143 dop_gornji=656425 por_oslob=25000 proc_mr=0.4 katalog=1 "
               "prc_nocni=30 prc_praz=110 prc_preko=26 dat_nast=2025-01-03",
               run);
    ASSERT_TRUE(run.find("01", 2024, "03", 2));
    EXPECT_ROW("nmz=271 top_dan=100 reg=3000", run);
    run.erase();
    ASSERT_TRUE(run.find("01", 2024, "03", 3));
    EXPECT_ROW("nmz=0 top_dan=0 reg=0", run);
    EXPECT_EQ(addRunOf(data, "mesec=03 dok=K"), 4) << "the highest counts, not how many there are";
}

TEST(Run, NeverSharesItsNumberWithAnotherWorkstation)
{
    const RunTables data;
    const auto addTwenty = [&data](TestProcess&) {
        for (int i = 0; i < 20; ++i)
            addRunOf(data, "mesec=03 dok=K");
    };
    {
        const TestProcess first(addTwenty), second(addTwenty), third(addTwenty);
    }
    int expected = 0;
    Open<LD200> runs(data);
    for (auto& run : runs.rows())
        EXPECT_EQ(run.brdok, ++expected);
    EXPECT_EQ(expected, 60);
}

TEST(Run, LeavesNothingBehindWhenDeletedAndTakesNothingElse)
{
    const RunTables data;
    const char* const runs[] = {"ok=01 godina=2024 mesec=03 brdok=1", "ok=01 godina=2024 mesec=03 brdok=2",
                                "ok=02 godina=2024 mesec=03 brdok=1"};
    for (const char* run : runs) {
        add<LD200>(data, {run});
        add<LD210>(data, {run, run});
        add<LD220>(data, {run});
        add<LD230>(data, {run});
        add<LD240>(data, {run});
        add<LD250>(data, {run});
        add<LD290>(data, {run});
        add<VIRMANI>(data, {run});
    }
    for (const QString& svrha : {svrhaPrevoza, svrhaPorezaPrevoza}) {
        Open<VIRMANI> order(data);
        fill(order, runs[0]);
        order.svrha1 = svrha;
        order.append();
    }
    add<PPPPD10>(data, {"ok=01 godina=2024 mesec=03 brdok=1 brojpu=1", "ok=01 godina=2024 mesec=03 brdok=1 brojpu=2",
                        "ok=01 godina=2024 mesec=03 brdok=1 brojpu=3 ovp=110",
                        "ok=02 godina=2024 mesec=03 brdok=1 brojpu=1"});
    add<PPPPD20>(data, {"ok=01 brojpu=1", "ok=01 brojpu=2", "ok=01 brojpu=3", "ok=02 brojpu=1"});

    Open<LD200> run(data);
    ASSERT_TRUE(run.find("01", 2024, "03", 1));
    Open<PPPPD10> filed(data);
    filed.find("01", 2);
    filed.status = true;
    filed.store();
    EXPECT_TRUE(refusalOf([&] { deleteRun(data, run); }).startsWith("Prijava br. 2 je zakljucena"));
    EXPECT_EQ(Open<LD210>(data).count(), 6);
    filed.status = false;
    filed.store();
    const char* const key = "ok=01 godina=2024 mesec=03 brdok=1 fajl=";
    for (const char* fact : {"plata.txt nalog=P iznos=30 dat_new=2024-04-05T08:00:00", "prevoz.txt nalog=V110 iznos=7",
                             "izgubljena.txt nalog=P iznos=30", "izgubljena.txt nalog=P iznos=-30"})
        add<PLACANJA>(data, {(QByteArray(key) + fact).constData()});
    const QStringList told = deleteRun(data, run);
    ASSERT_EQ(told.size(), 1);
    EXPECT_EQ(told[0].section('\n', 1).simplified(), "05.04.2024 30.00 plata.txt");

    EXPECT_EQ(Open<LD200>(data).count(), 2);
    EXPECT_EQ(Open<LD210>(data).count(), 4);
    EXPECT_EQ(Open<LD220>(data).count(), 2);
    EXPECT_EQ(Open<LD230>(data).count(), 2);
    EXPECT_EQ(Open<LD240>(data).count(), 2);
    EXPECT_EQ(Open<LD250>(data).count(), 2);
    EXPECT_EQ(Open<LD290>(data).count(), 2);
    EXPECT_EQ(Open<VIRMANI>(data).count(), 4) << "the commuting run has the same numbers";
    EXPECT_EQ(Open<PPPPD10>(data).count(), 2) << "the return of another income and that of another firm";
    EXPECT_EQ(Open<PPPPD20>(data).count(), 2);
}
