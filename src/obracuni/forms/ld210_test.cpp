// The workers of a run with their compensations and deductions, by keys.
#include "libs/grid/grid.h"
#include "test_month.h"
#include <QApplication>

using RunWorkers = MonthOnScreen;

TEST_F(RunWorkers, AreAddedOnceAndDeletedWithAllThatIsTheirs)
{
    addMarch();
    EXPECT_EQ(press("ld210", "<Tab><Alt+O><Alt+Z>"),
              (QStringList{"Unesite prvo radnika!", "Unesite prvo radnika!", "Unesite prvo obracun!"}));
    EXPECT_EQ(press("ld200", "<Tab><Ins>0000001<PgDown><Ins>00000010000002<Enter>Nagrada<Enter><Esc>"),
              QStringList{"VEC POSTOJI. PROBAJTE PONOVO!"});
    EXPECT_ROW("cas_rada=168 neto=75600 isplata_tr=75600", line);
    EXPECT_EQ(run.neto, 166320) << "the totals are taken when the workers are left";

    add<LD220>(data, {"ok=01 godina=2024 mesec=03 brdok=1 sifra=0000001", "ok=01 godina=2024 mesec=02 sifra=0000001"});
    user.says(0);
    press("ld210", "<Del>");
    EXPECT_ROW("sifra=0000002 opisbonus2=Nagrada", line);
    EXPECT_EQ(Open<LD220>(data).count(), 1);
    EXPECT_EQ(Open<LD230>(data).count(), 1);
    EXPECT_EQ(Open<LD250>(data).count(), 0);
}

/// In the first month here.
const QString noWholeAverage = "Prosek za odmor i bolovanje ne obuhvata sve mesece rada. Proverite ga i unesite!\n"
                               "0000001  : nedostaje meseci: 12";

TEST_F(RunWorkers, ALineIsCheckedAndCalculatedWhenItIsSaved)
{
    formMarch("prc_preko=26");
    EXPECT_EQ(press("ld210", "<Enter>161<Enter>8<PgDown>160<Enter><Enter><Enter><Enter>10<Alt+D>100<Enter>"),
              (QStringList{"Proverite broj sati!", noWholeAverage}));
    EXPECT_ROW("cas_rada=160 h_go=8 h_preko=10 uv_preko=1300 uk_zarada=90300 dod_pio=100 isplata_tr=81170", line);

    const QString toKindOfRecipient = "<Enter><Up><Up><Up><Up>";
    EXPECT_EQ(press("ld210", toKindOfRecipient + "09<PgDown><Right><Right><PgDown>"),
              QStringList{"Za penzionera izaberi osnov zdravstvenog osiguranja!"});
    EXPECT_ROW("vprim=09 penz_zdr=2", line);
    press("ld210", toKindOfRecipient + "<Up>01<PgDown>");
    EXPECT_ROW("vprim=01 penz_zdr=0", line);
}

TEST_F(RunWorkers, TheRunSaysWhichRatesMayBeTyped)
{
    formMarch("no=1 vrboda=1000");
    press("ld210", "<Enter><Up><Up><Enter>3500<PgDown>");
    EXPECT_ROW("koef=3.5 satnica=20.8333 ug_zarada=3500", line) << "an empty coefficient opens the monthly pay";
    setRun("no=2");
    add<LD210>(data, {"ok=01 godina=2024 mesec=04 dok=K sifra=0000001 cas_rada=1 satnica=9"});
    press("ld210", "<Enter><Up><Up>700<Alt+P><PgDown>");
    EXPECT_ROW("satnica=700 ug_zarada=117600 satnica3m=0", line) << "a later month gives no average";
}

TEST_F(RunWorkers, ALineWhoseCompensationsTakeTooManyDaysIsRefused)
{
    formMarch();
    add<LD220>(data, {"ok=01 godina=2024 mesec=03 brdok=1 sifra=0000001 katalog=1 ovp=204 sifplac=204000 brdana=32"});
    press("ld210", "<Alt+N><Esc>");
    EXPECT_EQ(press("ld210", "<Enter>1<PgDown><Esc>"), QStringList{"Proverite broj dana!"});
    EXPECT_ROW("brdana=-1 cas_rada=168", line);
}

TEST_F(RunWorkers, OfAClosedRunAreOnlyLookedAt)
{
    formMarch();
    setRun("status=1 reg=999");
    EXPECT_EQ(press("ld210", "<Ins><Enter><Del><Alt+N><Ins><Esc><Tab>2<Ins><Esc><Alt+P><Alt+Z>"),
              QStringList(5, "Nije dozvoljeno!") << "Nemoguc zahtev!Obracun zatvoren");
    EXPECT_EQ(line.neto, 75600) << "looking does not calculate it anew";
    setRun("status=0 zabrana=X");
    EXPECT_EQ(press("ld210", "<Enter><Alt+Z>"), QStringList(2, "Zabranjeno zbog promene stopa poreza i doprinosa"));
}

TEST_F(RunWorkers, GetAWantedNet)
{
    formMarch("dok=A");
    EXPECT_EQ(press("ld210", "<Alt+D><Enter><Alt+D>30240<Enter><Alt+Z>45.360,00<Enter>").last(),
              "Zavrsena dodela neto iznosa:30240");
    EXPECT_NEAR(line.neto, 45360, 0.011);
    line.next();
    EXPECT_EQ(line.neto, 30240);
}

TEST_F(RunWorkers, CompensationsTakeTheirRuleFromTheirCode)
{
    formMarch();
    const auto said = press("ld210", "<Enter>120<PgDown><Alt+N>"
                                     "<Ins>202000<Enter>40<Enter><Enter>32<Enter>5<Enter>"
                                     "<Ins>202000<Enter>8<Alt+P>110<Enter>1<Enter>"
                                     "<Ins>204000<Enter><Space><Enter><Enter>1000<Enter><Enter><Esc>");
    EXPECT_EQ(said, (QStringList{"Unestite broj dana!", "Proverite broj dana!", "Dozvoljena vednost 0-100 !",
                                 noWholeAverage}));
    Open<LD220> naknada(data);
    for (const char* expected : {"ovp=202 vpd=Z01 vprim=01 prc=65 iznos=13000", "prc=110 iznos=4400 brdana=1",
                                 "ovp=204 trudnica=1 iznos=1000"}) {
        naknada.isOn() ? naknada.next() : naknada.first();
        EXPECT_ROW(expected, naknada);
    }
    EXPECT_ROW("br_ld220=3 brdana=25 uk_zarada=78400", line);

    press("ld210", "<Alt+N><Ctrl+End><Enter>202000<PgDown><Esc>");
    naknada.reread();
    EXPECT_ROW("ovp=202 trudnica=0 prc=65 iznos=0", naknada);
}

TEST_F(RunWorkers, DeductionsOpenTheBoxesOfTheirKind)
{
    formMarch();
    add<KRE220>(data, {"ok=01 vob=KRE kreditor=7"});
    add<KURS100>(data, {"sifvalute=EUR"});
    press("ld210", "<Alt+O><Ins>KRE<Enter>7<Enter>P1<Enter><Alt+V>EUR<Enter>117,5<Enter>50<PgDown>"
                   "<Ins>OBP<Enter><Enter>10<Enter>Opis<Enter><Esc>");
    Open<LD240> obustava(data);
    obustava.first();
    EXPECT_ROW("vob=KRE dok=K kreditor=7 partija=P1 iznos=5875", obustava);
    obustava.next();
    EXPECT_ROW("vob=OBP iznos=7560 opis=Opis", obustava);
    EXPECT_EQ(line.obustave, 13435);

    press("ld210", "<Alt+O><Ctrl+End><Enter><Enter><Enter>0<PgDown><Esc>");
    EXPECT_EQ(line.obustave, 5875) << "a rate of 0 takes nothing";
    press("ld210", "<Alt+O><Ctrl+End><Enter><Enter><Enter>10<PgDown><Esc>");

    press("ld210", "<Alt+O><Enter><Enter><Alt+O><PgDown><Down><Enter>OBF<Enter><Enter><Enter>100<PgDown><Esc>");
    EXPECT_EQ(line.obustave, 5975) << "the rate of the kind before is gone";
    obustava.find("01", 2024, "03", 1, "0000001", "KRE");
    EXPECT_ROW("kreditor= iznos=5875", obustava);
}

TEST_F(RunWorkers, ReviewsShowOneKindOfAllWorkers)
{
    formMarch();
    for (const char* own : {"sifra=0000001 vob=OBP", "sifra=0000002 vob=OBP", "sifra=0000002 vob=KRE vpl=001",
                            "sifra=0000001 vob=OBP brdok=2"}) {
        const QByteArray row = QByteArray("ok=01 godina=2024 mesec=03 brdok=1 ") + own;
        add<LD240>(data, {QByteArray(row).replace(" vpl=001", "")});
        add<LD220>(data, {QByteArray(row).replace("vob=", "ovp=")});
    }
    QString shown;
    const auto look = [&] {
        auto& grid = *dynamic_cast<Grid*>(QApplication::focusWidget());
        for (const auto move : {&Grid::first, &Grid::last}) {
            (grid.*move)();
            shown += grid.columns()[grid.columns().size() > 6].value().toString().right(1);
        }
        shown += ' ';
    };
    user.does(look).types("<Alt+V>K").does(look);
    EXPECT_EQ(press("ld241", "<Ins><Enter><Del>"), QStringList(3, "Nije dozvoljeno!"));
    user.does(look);
    press("ld221", "");
    EXPECT_EQ(shown, "12 22 12 ");
}
