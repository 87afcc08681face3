// Pay against tables of cases, and the notices of the calculation.
#include "obracun_plate.h"
#include "obracuni/cases/case_table.h"
#include "platform/text/tsv.h"
#include "sifarnici.h"
#include "testing/rows.h"
#include <gtest/gtest.h>
#include <QRegularExpression>

TEST(ObracunPlate, AgreesWithTheTableOfCases)
{
    EXPECT_EQ(differencesIn(SOURCE_FOLDER "/src/obracuni/cases/cases.tsv").join('\n'), "");
}

TEST(ObracunPlate, AgreesWithTheExamplesFromTheLaw)
{
    EXPECT_EQ(differencesIn(SOURCE_FOLDER "/src/obracuni/cases/examples.tsv").join('\n'), "");
}

TEST(ObracunPlate, WarnsAndGoesOn)
{
    LD200 run;
    fill(run, "godina=2026 mesec=12 brdok=2 dat_nast=2026-12-20 dop_gornji=732820");
    PlataRadnika plata;
    fill(plata.radnik, "ime=Ana prezime=Anic");
    fill(plata.line, "sifra=0000017 katalog=1 sifplac=101000 vpd=Z01 mog_sati=184 cas_rada=190 satnica=100");
    fill(plata.naknade.add(), "katalog=1 sifplac=301000 ovp=301 vpd=Z01 iznos=500");
    fill(plata.ranije.add(), "brdok=1");
    fill(plata.ranijeDazbine.add(), "brdok=1 katalog=1 sifplac=101000 sifdop=02 osnovica=19500.5");
    Sifarnici lists;
    lists.dazbine["Z01"] = {{.sifdop = "02", .tip = "D", .nateret = "Z"}};
    lists.stope["02"] = {{}};
    lists.sifplac["1301000"] = {};
    lists.ovp["1301"] = {.tip = "3", .klasa = "U"};

    ObracunPlate(run, lists, plata);
    EXPECT_EQ(plata.poruke,
              (QStringList{"Naknada se oporezuje, a ne ulazi u bruto ni u isplatu. Klasa njene vrste prihoda "
                           "nije N ni X.\n0000017 Ana Anic: 301000",
                           "RADNIK IMA NEDOZVOLJENI FOND SATI. Proverite sate!\n"
                           "0000017 Ana Anic: 190, a fond je 184",
                           "Osnovica doprinosa za tekucu isplatu je manja od nule. Proverite ranije "
                           "isplate u mesecu!\n0000017 Ana Anic: 101000, -0.50"}));
    EXPECT_ROW("uk_zarada=19000 neto=19000 pu_osndop=0", plata.line);
}

TEST(ObracunPlate, PaysForEnhancedServiceAtTheRatesOfItsList)
{
    LD200 run;
    fill(run, "godina=2026 mesec=12 dop_gornji=732820");
    const Tsv kinds(SOURCE_FOLDER "/install/starter/KAD640.tsv");
    for (const auto& kind : kinds.lines()) {
        PlataRadnika plata;
        fill(plata.line, "katalog=1 sifplac=101000 mog_sati=100 cas_rada=100 satnica=10 ben=" + kind["BEN"]);
        ObracunPlate(run, {}, plata);
        EXPECT_EQ(plata.line.benepio, kind["KOEF"].toDouble() * 10) << kind["NAZIV"].toStdString();
    }
}

TEST(ObracunPlate, PaysTaxesWhereTheyBelong)
{
    Sifarnici lists;
    lists.dazbine["Z01"] = {{.sifdop = "01"}, {.sifdop = "02"}, {.sifdop = "03"}, {.sifdop = "06"}};
    lists.ops = "070";
    lists.opsSektora["7"] = "080";
    LD200 run;
    fill(run, "godina=2026 mesec=12");
    PlataRadnika plata;
    fill(plata.line, "vpd=Z01 sector=7");
    const auto municipalities = [&](const char* worker) {
        fill(plata.radnik, worker);
        ObracunPlate(run, lists, plata);
        QStringList all;
        for (const auto& row : plata.dazbine)
            all << row.ops;
        return all.join(' ');
    };
    EXPECT_EQ(municipalities("ops=011 opszdrav=1"), "011 070 011 011");
    EXPECT_EQ(municipalities("ops=011 opszdrav=2"), "011 070 080 080");
}

TEST(ObracunPlate, DeclaresNoSecondTaxAsTheBaseOfContributions)
{
    Sifarnici lists;
    lists.sifplac["1101000"] = {.ima_porosl = true};
    lists.dazbine["Z01"] = {{.sifdop = "01", .tip = "P"}, {.sifdop = "02", .tip = "D"}, {.sifdop = "08", .tip = "P"}};
    LD200 run;
    fill(run, "godina=2026 mesec=12 por_oslob=300");
    PlataRadnika plata;
    fill(plata.line, "katalog=1 sifplac=101000 vpd=Z01 mog_sati=100 cas_rada=100 satnica=10");
    ObracunPlate(run, lists, plata);
    EXPECT_ROW("pu_osnpor=700 pu_osndop=1000", plata.line);
}

TEST(ObracunPlate, WarnsOfAPayoutThatNobodyExpects)
{
    const char* const advance = "brdok=1 neto=400";
    const struct {
        const char* run;
        std::vector<const char*> earlier;
        double deduction, payout;
        QString notice;
        const char* account = "prc=100";
    } cases[] = {
        {"", {advance}, 600, 0, ""},
        {"", {advance}, 600.01, -0.01, "Obustave su vece od zarade. Proverite iznos za isplatu!\n17 Ana Anic: -0.01"},
        {"",
         {"brdok=1 neto=1200"},
         0,
         -200,
         "Ranija isplata je veca od zarade. Proverite iznos za isplatu!\n17 Ana Anic: -200.00"},
        {"fond=1",
         {advance},
         0,
         1000,
         "Isplata na teret fonda ponovo placa i rad iz ranije isplate. Ostavite radniku samo naknade!\n17 Ana Anic"},
        {"", {advance, "brdok=2 neto=700 akontacija=400"}, 0, 300, ""},
        {"",
         {},
         0,
         0,
         "Na tekuce racune ne ide 100% plate. Proverite Aktivan i Deo plate!\n17 Ana Anic: 0%",
         "aktivan=0"},
        {"",
         {},
         0,
         1100,
         "Na tekuce racune ne ide 100% plate. Proverite Aktivan i Deo plate!\n17 Ana Anic: 110%",
         "prc=110"},
        {"", {}, 0, 1000, "Tekuci racun radnika nije ispravan. Ispravite ga!\n17 Ana Anic: 160-1-37", "tr=160-1-37"},
        {"",
         {},
         0,
         1000,
         "Tekuci racun radnika je kod druge banke. Ispravite banku ili racun!\n17 Ana Anic: 160-1-73, banka 205",
         "sifbank=205"},
    };
    Sifarnici lists;
    lists.dazbine["Z01"] = {{.sifdop = "02"}};
    lists.stope["02"] = {{}};
    for (const auto& [kind, earlier, deduction, payout, notice, account] : cases) {
        LD200 run;
        fill(run, QString("godina=2026 mesec=12 brdok=3 dat_nast=2026-12-20 ") + kind);
        PlataRadnika plata;
        fill(plata.radnik, "ime=Ana prezime=Anic");
        fill(plata.line, "sifra=17 vpd=Z01 mog_sati=100 cas_rada=100 satnica=10");
        fill(plata.racuni.add(), QString("sifbank=160 tr=160-1-73 prc=100 aktivan=1 ") + account);
        plata.obustave.add().iznos = deduction;
        for (const char* line : earlier)
            fill(plata.ranije.add(), line);
        ObracunPlate(run, lists, plata);
        EXPECT_EQ(plata.line.isplata_tr, payout);
        EXPECT_EQ(plata.poruke.join('|'), notice);
    }
}

TEST(ObracunPlate, WarnsOfLeviesThatAreNotDeclared)
{
    Sifarnici lists;
    lists.sifplac["1101000"] = {.nn_osn = true};
    lists.dazbine["Z01"] = {{.sifdop = "02", .tip = "D", .nateret = "Z"}};
    lists.stope["02"] = {{.procenat = 10}};
    const auto noticeOf = [&](const char* line) {
        LD200 run;
        fill(run, "godina=2026 mesec=12 dat_nast=2026-12-20 dop_donji=1000");
        PlataRadnika plata;
        fill(plata.line, QString("katalog=1 sifplac=101000 vpd=Z01 mog_sati=100 cas_rada=100 ") + line);
        ObracunPlate(run, lists, plata);
        return plata.poruke.replaceInStrings("\n  :", "").join('|');
    };
    EXPECT_EQ(noticeOf("satnica=20"), "");
    EXPECT_EQ(noticeOf("satnica=0"),
              "Sifra placanja nema bruto u ovoj isplati, pa njen porez i doprinosi ne ulaze u prijavu. 101000, 100.00|"
              "Doprinosi su veci od zarade. Proverite iznos za isplatu! -100.00");
}
