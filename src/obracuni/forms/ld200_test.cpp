// The list of runs, by keys: what it makes, what it refuses, and what a second workstation meets.
#include "test_month.h"
#include <QApplication>
#include <QPlainTextEdit>

using Runs = MonthOnScreen;

TEST_F(Runs, NewOnesGetTheirKindTheirNumberAndTheParameters)
{
    add<LD900>(data, {"proc_por=10"});
    user.types("250<Enter>30.000,00<PgDown>");
    openForm("parametri");
    const auto said = press("ld200", "<Ins>x<Ins>4"
                                     "13"
                                     "03<Enter>20.03.2024<Enter><Enter><Enter><Enter><Enter>101<Enter>40<Enter>"
                                     "<Ins>103<Enter>05.04.2024<Enter>Mart<Enter>2000<Alt+C><PgDown>"
                                     "<Ins>203<Enter>05.04.2024<PgDown><Ins>304<Enter>05.05.2024<PgDown><Ins>105<Esc>");
    EXPECT_EQ(said, QStringList{"Dozvoljena vrednost od 0 do 100 !"});
    for (const char* expected : {"godina=2024 mesec=03 brdok=1 dok=A deoplate=40 nmz=0 dop_donji=30000 prc_praz=110",
                                 "brdok=2 dok=K datdok=2024-04-05 naziv=Mart reg=2000 nmz=250 tip_mr=1 mr_osn=1",
                                 "brdok=3 dok=K bezisplate=D nmz=0 tip_mr=2", "mesec=04 brdok=1 fond=1 bezisplate="}) {
        EXPECT_ROW(expected, run);
        run.next();
    }
    EXPECT_FALSE(run.isOn());
    Open<LD900> parameters(data);
    parameters.first();
    EXPECT_EQ(parameters.proc_por, 10) << "what other forms keep in that row stays";
}

TEST_F(Runs, ALaterFinalOneOfAMonthGoesOnWithItsHeader)
{
    add<LD900>(data, {"nmz=250 katalog=1 proc_mr=0.4 prc_nocni=26 prc_praz=110 prc_preko=26"});
    addMarch("reg=2000 top_dan=300 vrboda=90 deoplate=50 nmz=240 proc_mr=0.5 mr_osn=0 tip_mr=1");
    press("ld200", "<Ins>103<Enter>10.04.2024<PgDown>");
    run.next();
    EXPECT_ROW("brdok=2 reg=2000 top_dan=300 vrboda=90 deoplate=100 nmz=240 proc_mr=0.5 mr_osn=0 tip_mr=1", run);

    user.says(0);
    EXPECT_EQ(press("ld200", "<Ins>103<Enter><Up>04<Enter>10.05.2024<PgDown>").filter("Topli obrok nije unet").size(),
              1);
    run.last();
    EXPECT_ROW("mesec=04 brdok=1 reg=0 top_dan=0 vrboda=0 nmz=250 proc_mr=0.4 mr_osn=1 tip_mr=2", run)
        << "the month was a slip of the hand";
}

TEST_F(Runs, ABonusDoesNotPayBackWhatWasCorrectedInAnEarlierFinalOne)
{
    formMarch();
    formMarch("brdok=2");
    press("ld200", "<Tab><Enter>160<PgDown><Esc>");
    press("ld200", "<Down><Tab><Enter>" + QString("<Enter>").repeated(9) + "1000<PgDown><Esc>");
    line.find("01", 2024, "03", 2, "0000001");
    EXPECT_ROW("cas_rada=160 bonus=1000 pu_bruto=1000", line);
}

TEST_F(Runs, CommandsAreRefusedByWhatTheRunIs)
{
    const QString none = "Unesite prvo obracun!", closed = "Nemoguc zahtev!Obracun zatvoren", no = "Nemoguc zahtev!",
                  banned = "Zabranjeno zbog promene stopa poreza i doprinosa",
                  unpaid = "Dozvoljeno samo ako ima isplate", fund = "Dozvoljeno samo ako NIJE ISPLATA PREKO FONDA",
                  question = "Zelite formiranje OBUSTAVA?\n\nObracun za 03.2024, isplata br. 1";
    EXPECT_EQ(press("ld200", "<Alt+F><Alt+O><Alt+B><Alt+D><Alt+P><Alt+S><Alt+L><Alt+U><Alt+T><Tab><F10>1<F10>4"),
              QStringList(12, none));
    formMarch();
    const struct {
        const char *run, *keys;
        QStringList said;
    } cases[] = {
        {"", "<Alt+F>", {"Obracun vec formiran, nemoguc zahtev!\nMoze samo za prazan obracun."}},
        {"status=1", "<Enter><Del><Alt+F><Alt+O><Alt+B><F10>3", {closed, closed, closed, no}},
        {"zabrana=X", "<Enter><Alt+F><Alt+O><Alt+B>", {banned, banned, banned, banned}},
        {"bezisplate=D", "<Alt+O><Alt+B>", {unpaid, unpaid}},
        {"fond=1", "<Alt+F><Alt+O><Alt+B>", {fund, fund}},
        {"dok=A", "<F10>3<Alt+O>", {no, question}},
        {"dok=B", "<F10>2<Alt+O><F10>3", {no, no, question}},
    };
    for (const auto& each : cases) {
        setRun(QString("status=0 zabrana= bezisplate= fond=0 dok=K ") + each.run);
        EXPECT_EQ(press("ld200", each.keys), each.said) << each.run;
    }
    EXPECT_EQ(line.count(), 2);
}

TEST_F(Runs, DoNotOpenWhileAnEmployedWorkerHasNoPaymentCode)
{
    add<KAD120>(data, {"ok=01 sifra=3 datotiso=2020-01-01", "ok=02 sifra=3"});
    EXPECT_EQ(press("ld200", ""), QStringList());
    add<KAD120>(data, {"ok=01 sifra=4"});
    EXPECT_FALSE(openForm("ld200"));
    EXPECT_EQ(user.read, QStringList{"Prvi put radite posle promene programa.\nProverite prvo kadrovsku evidenciju"});
}

TEST_F(Runs, NoticesOfFormingComeAsOneList)
{
    add<KAD120>(data, {"ok=01 sifra=3 sifplac=101000 vprim=01", "ok=01 sifra=4 ime=Ana sifplac=101000 vprim=01"});
    addMarch();
    QString list;
    user.says(0).types("<Alt+F>").does(
        [&] { list = QApplication::activeModalWidget()->findChild<QPlainTextEdit*>()->toPlainText(); });
    EXPECT_EQ(
        press("ld200", "<Enter>"),
        (QStringList{"Zelite formiranje obracuna?\n\nObracun za 03.2024, isplata br. 1", "Formiranje obracuna!"}));
    EXPECT_EQ(list, "Radnik nema datum dolaska u firmu. ISPRAVITE TO PA POKUSAJTE PONOVO!!!\n      3\n      4 Ana\n"
                    "Radnik nema JMBG. Ispravite!\n      3\n      4 Ana");
    EXPECT_EQ(run.neto, 166320);
}

TEST_F(Runs, AChangedHeaderIsCalculatedAndKeepsWhatOthersWroteMeanwhile)
{
    formMarch("proc_mr=1");
    user.types("<Enter><Enter><Enter>1000<Alt+C>").does([&] { setRun("brojpu=7"); });
    EXPECT_TRUE(press("ld200", "<PgDown>").contains("Preracun godina minulog rada?"));
    EXPECT_ROW("godmr=14 uk_zarada=96760", line);
    EXPECT_ROW("reg=1000 tip_mr=1 brojpu=7 uk_zarada=212672", run);

    user.types("<Enter><Enter><Enter>5").does([&] { setRun("status=1"); });
    EXPECT_EQ(press("ld200", "<PgDown><Esc>"), QStringList{"Nemoguc zahtev!Obracun zatvoren"});
    EXPECT_EQ(run.reg, 1000);

    setRun("status=0 proc_mr=0");
    press("ld200", "<Enter><Esc>");
    EXPECT_EQ(line.minrad, 0) << "it is calculated also when nothing was saved";
}

TEST_F(Runs, NameWhoLacksHoursWhenHisSickLeaveWasNotEntered)
{
    formMarch();
    line.first();
    line.no = "3";
    line.store();
    EXPECT_EQ(press("ld210", "<Enter>160<PgDown>"), QStringList()) << "it may come next";
    const QString editAndLeave = "<Tab><Enter>152<PgDown><Esc>";
    EXPECT_EQ(press("ld200", editAndLeave).filter("152, a fond je 168").size(), 1);
    EXPECT_EQ(press("ld200", editAndLeave).filter("a fond je").size(), 0) << "nothing has changed";
}

TEST_F(Runs, DeletedDeductionsArePaidOut)
{
    formMarch();
    add<KRE240>(data, {"ok=01 sifra=0000001 vob=OBF kreditor=1 rata=600"});
    user.says(0);
    press("ld200", "<Alt+O>");
    EXPECT_ROW("obustave=600 isplata_tr=75000", line);
    user.says(0);
    EXPECT_EQ(press("ld200", "<Alt+B>").last(), "Uspesno obrisano!");
    EXPECT_ROW("obustave=0 isplata_tr=75600", line);
    EXPECT_EQ(Open<LD240>(data).count(), 0);
}

TEST_F(Runs, AClosedOneStillTakesADateANoteAndLosesItsJournalMark)
{
    formMarch("vd=PL nalog=5");
    user.says(0).says(0).types("<F12><Alt+D>10.04.2024<Enter><Alt+P><Alt+S><Alt+T>Prvi<Enter>drugi<Esc>").does([&] {
        EXPECT_TRUE(run.lock(0)) << "the note holds the run no longer than it is edited";
        run.unlock();
    });
    EXPECT_EQ(press("ld200", "").last(), "Proknjizeno, nije dozvoljeno!");
    EXPECT_ROW("status=1 datdok=2024-04-10 vd= nalog=0 brojpu=0", run);
    EXPECT_EQ(run.napomena.value().toString(), "Prvi\ndrugi");
    press("ld200", "<Alt+T>!<Alt+D><Esc><F12>");
    EXPECT_EQ(run.napomena.value().toString(), "Prvi\ndrugi!") << "a button ends the note too";
    EXPECT_FALSE(run.status);
}

TEST_F(Runs, DeletedAfterFilingTellOfTheReturnThatStays)
{
    formMarch();
    press("ld200", "<Alt+S>");
    add<PPPPD10>(data, {"ok=01 brojpu=5 godina=2024 mesec=03 brdok=1 dok=K oznaka_pu=41"});
    add<PPPPD20>(data, {"ok=01 brojpu=5 sifra=0000001 bruto=1"});
    user.says(0);
    EXPECT_EQ(press("ld200", "<Del>").last().section('\n', 1), "Prijava br. 5 (ID 41)");
    EXPECT_EQ(Open<PPPPD10>(data).count(), 1);
}

TEST_F(Runs, ASecondWorkstationIsKeptOut)
{
    formMarch();
    user.types("<Tab>").does([&] { EXPECT_FALSE(run.lock(0)); });
    press("ld200", "<Esc>");
    ASSERT_TRUE(run.lock(0));
    EXPECT_EQ(press("ld200", "<Tab><Alt+O><Del>"), QStringList(3, "Trenutno nije dostupno za ispravku"));
}

TEST_F(Runs, TaxLinesArePackedOnOpeningOnlyWhenManyAreDeleted)
{
    for (const char* brdok : {"brdok=1", "brdok=2", "brdok=3", "brdok=4", "brdok=5"})
        formMarch(brdok);
    const auto rowsAfterDeleting = [&] {
        user.says(0);
        press("ld200", "<Del>");
        press("ld200", "");
        return Open<LD230>(data).rowCount();
    };
    EXPECT_EQ(rowsAfterDeleting(), 10u);
    {
        const Open<LD230> elsewhere(data);
        EXPECT_EQ(rowsAfterDeleting(), 10u);
    }
    EXPECT_EQ(rowsAfterDeleting(), 4u);
    EXPECT_EQ(line.count(), 4);
    EXPECT_EQ(run.count(), 2);
}
