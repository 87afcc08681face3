// What each kind of payment orders says, and which old orders it replaces.
#include "platform/tables/change.h"
#include "test_run.h"
#include "testing/refusal.h"
#include "testing/test_process.h"
#include "vir_budzeta.h"
#include "vir_prevoz.h"
#include "vir_resenja.h"
#include "vir_zarade.h"
#include <QThread>

using L = QStringList;

struct Generators : PaidRun {
    void addDeductions()
    {
        add<KRE220>(data, {"ok=01 vob=KRE kreditor=1 naziv=Kreditna", "ok=01 vob=SIN kreditor=1 naziv=Sloga tr=205-8-1",
                           "ok=01 vob=SDP kreditor=1 naziv=Čukarica mesto=Bg adresa=Trg tr=840-9-1"});
        add<KRE240>(data, {"ok=01 vob=OBF sifra=2 naziv=Dečji", "ok=01 vob=OBF sifra=2 tr=160-9 naziv=Crveni"});
        addToRun<LD240>({"sifra=1 vob=SIN kreditor=1 iznos=1.10", "sifra=2 vob=SIN kreditor=1 iznos=2.20",
                         "sifra=1 vob=KRE kreditor=1 partija=P7 tr=160-7-55 iznos=50", "sifra=2 vob=KRE kreditor=1",
                         "sifra=2 vob=OBF tr=160-8-52 iznos=9", "sifra=2 vob=OBF tr=160-9 iznos=8",
                         "sifra=2 vob=SDP kreditor=1 iznos=4"});
    }
};

TEST_F(Generators, TaxIsPaidAsThePortalSaysForEachSalaryReturn)
{
    addToRun<PPPPD10>({"brojpu=3 bop_iznos=20 bop_pbr2=DRUGA", "brojpu=4 bop_prima=Uprava", "brojpu=5"});
    EXPECT_EQ(shown(Vir_por_i_dop(data, run), "duznik1 mesto tr1 svrha2 primalac1 primalac2 primalac3 tr2 sifpl valuta "
                                              "datum model2 pbr2 iznos status"),
              (L{"Celik|Nis|160-123-74|Plaćanje|Uprava|*|Beograd|840-484837|254|941|2014-06-06|97|BOP|300.33|true",
                 "Celik|Nis|160-123-74|||*|Beograd||||||DRUGA|20|true",
                 "Celik|Nis|160-123-74|||*|Beograd|||||||0|true"})); // the last one's data are still missing
    run.leave();
    fill(run, "ok=01 godina=2014 mesec=05 brdok=1");
    EXPECT_EQ(shown(Vir_por_i_dop(data, run), "tr2 iznos"), L{"|0"});
}

TEST_F(Generators, NetPayGoesToBanksAndThenToSpecialAccounts)
{
    addToRun<LD250>({"sifra=2 sifbank=170 iznos=-5", "sifra=2 sifbank=999 iznos=1", "sifra=2 sifbank=105 tiptr=1"});
    addToRun<LD210>({"sifra=1 neto=900 akontacija=200 isplata_tr=700", "sifra=2 neto=900 akontacija=200"});
    EXPECT_EQ(shown(Vir_banke_1(data, run), "primalac1 primalac2 primalac3 svrha2 svrha3 tr2 sifpl pbr2 datum iznos"),
              (L{"Stedna|*|Sabac|Isplata zarade za 05. 2014  god|(po specifikaciji)|160-1-73|240|BOP|2014-06-06|300.3",
                 "|*|*|Isplata zarade za 05. 2014  god|(po specifikaciji)||240|BOP|2014-06-06|1",
                 "Djura Ilic|*|Vozdovac|Isplata zarade za 05. 2014  god||105-1-26|240|BOP|2014-06-06|500"}));

    const std::pair<Korekcija, L> cases[] = {{{Korekcija::korigovan, 120.5}, {"300.3", "1", "379.5"}},
                                             {{Korekcija::korigovan, 500}, {"300.3", "1"}},
                                             {{Korekcija::fiksni, 900}, {"300.3", "1", "900"}}};
    for (const auto& [korekcija, amounts] : cases)
        EXPECT_EQ(shown(Vir_banke_1(data, run, korekcija), "iznos"), amounts);
}

TEST_F(Generators, DeductionsArePaidOneByOneAndDuesInSums)
{
    addDeductions();
    EXPECT_EQ(
        shown(Vir_obustave(data, run), "duznik1 primalac1 primalac2 primalac3 svrha1 svrha2 sifpl tr2 pbr2 iznos"),
        (L{"Čelik|Kreditna|*|*|Isplata rate kredita za|Đura Ilić|246|160-7-55|P7|50",
           "Čelik|Dečji||*||Ana Šarić|241|160-8-52||9", "Čelik|Crveni||*||Ana Šarić|241|160-9||8",
           "Celik|Cukarica|Bg|Trg|Isplata samodoprinosa|Za mesec 05.2014.|241|840-9-1||4",
           "Celik|Sloga||*|Isplata sindikalne clanarine|Za mesec 05.2014.|241|205-8-1||3.3"}));
}

TEST_F(Generators, ReplaceTheOrdersOfTheirRunWholeOrNotAtAll)
{
    add<VIRMANI>(data, {"ok=01 iznos=1", "ok=02 godina=2014 mesec=05 brdok=3 iznos=2"});
    Nalozi mine = Vir_banke_1(data, run);
    {
        Open<VIRMANI> edited(data);
        edited.setRange("01", 2014);
        ASSERT_TRUE(edited.last() && edited.lock());
        EXPECT_NE(refusalOf([&] { Vir_por_i_dop(data, run); }), "not refused");
    }
    EXPECT_EQ(stored("iznos"), (L{"1", "300.3", "500", "2"}));
    Vir_por_i_dop(data, run);
    EXPECT_EQ(stored("iznos"), (L{"1", "300.33", "2"}));
    EXPECT_EQ(shown(mine, "iznos"), (L{"300.3", "500"}));
}

TEST_F(Generators, SeeAllThatAnotherWorkstationIsWritingOrNothingOfIt)
{
    run.close();
    TestProcess other([&](TestProcess& parent) {
        tables::Change change(LD240::pathIn(data));
        addDeductions();
        parent.tell(1);
        QThread::msleep(100);
        change.commit();
    });
    other.hear();
    LD200 sameRun;
    fill(sameRun, "ok=01 godina=2014 mesec=05 brdok=3");
    EXPECT_EQ(Vir_obustave(data, sameRun).count(), 5);
}

TEST_F(Generators, WhatAFileTookIsPaidByNoOther)
{
    const QString first = data.temporary.filePath("1.txt"), second = data.temporary.filePath("2.txt");
    const QString nowhere = data.temporary.filePath("nowhere/3.txt");
    Nalozi orders = Vir_banke_1(data, run);
    EXPECT_NE(refusalOf([&] { snimiNaloge(data, orders, {{first, "a"}, {nowhere, "b"}}); }), "not refused");
    EXPECT_EQ(stored("status"), (L{"true", "true"}));
    EXPECT_FALSE(QFile::exists(first));

    snimiNaloge(data, orders, {{first, "a"}});
    EXPECT_EQ(stored("status"), (L{"false", "false"}));
    EXPECT_NE(refusalOf([&] { snimiNaloge(data, orders, {{second, "a"}}); }), "not refused");
    EXPECT_FALSE(QFile::exists(second));
}

TEST_F(Generators, AnOrderThatWasChangedElsewhereGoesIntoNoFile)
{
    const QString file = data.temporary.filePath("1.txt");
    for (const char* change : {"iznos=7", "tr2=160-7-55", "pbr2=7", "status=0"}) {
        Nalozi orders = Vir_banke_1(data, run);
        Open<VIRMANI> elsewhere(data);
        ASSERT_TRUE(elsewhere.first());
        fill(elsewhere, change);
        elsewhere.store();
        EXPECT_TRUE(refusalOf([&] { snimiNaloge(data, orders, {{file, "a"}}); }).contains("promenjeni")) << change;
        EXPECT_FALSE(QFile::exists(file));
    }
}

TEST_F(Generators, EachIncomeOfAMonthKeepsItsOwnOrder)
{
    add<PPPPD10>(data, {"ok=01 brojpu=5 godina=2014 mesec=05 ovp=601 bop_pbr2=PRVA bop_iznos=40 oznaka_pu=A",
                        "ok=01 brojpu=6 godina=2014 mesec=05 ovp=601 bop_pbr2=DRUGA bop_iznos=50",
                        "ok=01 brojpu=7 godina=2014 mesec=05 ovp=601 bop_pbr2=IZMENA bop_iznos=45 izm_id=A"});
    const std::pair<int, L> steps[] = {
        {5, {"PRVA|40"}}, {6, {"PRVA|40", "DRUGA|50"}}, {5, {"DRUGA|50", "PRVA|40"}}, {7, {"DRUGA|50", "IZMENA|45"}}};
    Open<PPPPD10> header(data);
    for (const auto& [brojpu, expected] : steps) {
        ASSERT_TRUE(header.find("01", brojpu));
        EXPECT_EQ(Vir_prihoda(data, header).count(), 1);
        EXPECT_EQ(stored("pbr2 iznos"), expected) << brojpu;
    }
}

TEST_F(Generators, AnIncomeThatWasCorrectedDownPaysWhatIsStillDeclared)
{
    add<PPPPD10>(
        data,
        {"ok=01 brojpu=5 godina=2014 mesec=05 ovp=601 bop_pbr2=PRVA bop_iznos=40 akporez=40 oznaka_pu=A",
         "ok=01 brojpu=6 godina=2014 mesec=05 ovp=601 bop_pbr2=DRUGA bop_iznos=10 akporez=50 oznaka_pu=B izm_id=A",
         "ok=01 brojpu=7 godina=2014 mesec=05 ovp=601 bop_prima=Uprava akporez=30 oznaka_pu=C izm_id=B"});
    Open<PPPPD10> header(data);
    for (const int brojpu : {5, 6, 7}) {
        ASSERT_TRUE(header.find("01", brojpu));
        Vir_prihoda(data, header);
        EXPECT_EQ(stored("pbr2 iznos"), (L{"DRUGA|10", "PRVA|20"})) << brojpu;
    }
}

TEST_F(Generators, ClearAwayDeletedOrdersOnlyWhenNobodyLooks)
{
    const auto rowsInFile = [&] { return Open<VIRMANI>(data).rowCount(); };
    {
        Open<VIRMANI> list(data);
        tables::Change change(list.path());
        for (int i = 0; i < 1000; ++i) {
            list.leave();
            list.append();
            list.erase();
        }
        change.commit();
        Vir_por_i_dop(data, run);
        EXPECT_EQ(rowsInFile(), 1001u);
    }
    Vir_por_i_dop(data, run);
    EXPECT_EQ(rowsInFile(), 2u);
}

TEST_F(Generators, DecisionsAreProposedOnceAMonth)
{
    add<LD200>(data,
               {"ok=01 godina=2014 mesec=06 brdok=1 dok=A", "ok=01 godina=2014 mesec=06 brdok=2 dok=K bezisplate=D",
                "ok=01 godina=2014 mesec=06 brdok=3 dok=K", "ok=01 godina=2014 mesec=06 brdok=4 dok=K fond=1",
                "ok=01 godina=2014 mesec=07 brdok=1 dok=K fond=1"});
    L proposed;
    for (auto& each : run.rows())
        if (predlaziPoResenju(data, each))
            proposed << each.mesec + "/" + QString::number(each.brdok.toInt());
    EXPECT_EQ(proposed, (L{"05/3", "06/3", "07/1"}));
}

TEST_F(Generators, DecisionsArePaidWithAControlledReference)
{
    add<F130>(data, {"ok=02 naziv1=Druga pib=100000002 ops=016 taksa=80 trtaksa=840-5 kb=97 os_pl=253"});
    add<VLA120>(data, {"ok=01 sifra=1 ops=013 kb=97 os_pl=253 iznos1=1 tr1=A iznoszdrav=2 trzdrav=B iznosnezap=3 "
                       "trnezap=C iznos2=4 tr2=D",
                       "ok=02 sifra=1 ops=027 iznos2=5"});
    EXPECT_EQ(shown(Vir_po_resenju(data, run), "primalac1 svrha1 tr2 model2 pbr2 sifpl datum iznos"),
              (L{" PORESKA UPRAVA|Doprinosi preduzetnika za PIO|A|97|05-013-100000090|253|2014-06-05|1",
                 " PORESKA UPRAVA|Doprinosi preduzetnika za zdravstvo|B|97|05-013-100000090|253|2014-06-05|2",
                 " PORESKA UPRAVA|Doprinosi preduzetnika za nezaposlene|C|97|05-013-100000090|253|2014-06-05|3",
                 " PORESKA UPRAVA|Porez na dohodak samostalnih preduzetnika|D|97|05-013-100000090|253|2014-06-05|4"}));
    EXPECT_EQ(shown(Vir_po_resenju_svi(data, 2014, "01"), "ok duznik1 svrha2 pbr2 datum").mid(4),
              L{"|Druga|po resenju za 01. 2014  godine|05-027-100000002|"});
    EXPECT_EQ(shown(Vir_lok_taksa(data, 2014, "1"), "duznik1 svrha1 svrha2 tr2 pbr2 sifpl iznos"),
              L{"Druga|Lokalna komunalna taksa|po resenju za 1. kvartal 2014  godine|840-5|60-016-100000002|253|80"});
    EXPECT_EQ(stored("mesec").size(), 4 + 5 + 1);
    EXPECT_EQ(shown(Vir_lok_taksa(data, 2014, "1", "01"), "iznos"), L{});
    EXPECT_EQ(stored("mesec").size(), 4 + 5);
}

TEST_F(Generators, BudgetUsersBookEachLevyOnItsOwnAccounts)
{
    addDeductions();
    // Half of the employer's pension is subsidised, and an advance has paid 20 of its first 40.
    addToRun<LD230>({"sifra=1 sifdop=05 iznos=100 subvencija=50 iznos_pret=40 zaplacanje=30",
                     "sifra=1 sifdop=01 iznos=200 zaplacanje=200", "sifra=2 sifdop=01 iznos=75 zaplacanje=75",
                     "sifra=1 sifdop=06 iznos=9 status=N", "sifra=1 sifdop=07 iznos_pret=2 zaplacanje=-2"});
    Budzet budzet;
    fill(budzet, "znalog=15 zjbkjs=12345 zdatplac=2014-06-09");
    auto [orders, razlika] = Vir_budzeta(data, run, budzet);
    EXPECT_EQ(
        shown(orders, "primalac1 primalac2 svrha1 sifpl pbr2 konto konto1 iznos"),
        (L{"Stedna|Sabac|Isplata zarade za 05. 2014  god|240|BOP|411111|231111|300.3",
           "Djura Ilic|Vozdovac|Isplata zarade za 05. 2014  god|240|BOP|411111|231111|500",
           "Kreditna||Isplata rate kredita|246|P7|411111|231111|50", "Decji|||246||411111|231111|9",
           "Crveni|||246||411111|231111|8", "Čukarica|Bg|Isplata samodoprinosa|246||411111|231111|4",
           "Sloga||Isplata sind.clanarine|246||411111|231111|3.3", "Uprava||Porez na zarade|254|BOP|411111|231211|275",
           "Uprava||Dopr. za PIO na teret poslodavca|254|BOP|412111|234111|30"}));
    EXPECT_EQ(stored("funkcija program projekat izvor batch_id jbkjs datum"),
              L(9, "820|1202|0010|01|000015|12345|2014-06-09"));
    EXPECT_EQ(razlika, 2.67);
}

TEST_F(Generators, NetPayHasTheReferenceOfTheReturnThatDeclaresTheWorker)
{
    addToRun<PPPPD10>({"brojpu=3 bop_pbr2=DRUGA"});
    addToRun<PPPPD20>({"brojpu=3 sifra=1", "brojpu=2 sifra=2"});
    addToRun<LD250>({"sifra=1 sifbank=170 iznos=1"}); // a bank with none but him, and one with both
    const L expected{"BOP|300.3", "DRUGA|1", "DRUGA|500"};
    EXPECT_EQ(shown(Vir_banke_1(data, run), "pbr2 iznos"), expected);
    EXPECT_EQ(shown(Vir_budzeta(data, run, Budzet()).orders.again(), "pbr2 iznos"), expected);
}

TEST_F(Generators, BudgetUsersPayAWorkersLeviesUnderTheReturnThatDeclaresHim)
{
    addToRun<PPPPD10>({"brojpu=3 bop_iznos=20 bop_pbr2=DRUGA"});
    addToRun<PPPPD20>({"brojpu=2 sifra=1", "brojpu=3 sifra=2"});
    addToRun<LD230>(
        {"sifra=1 sifdop=01 zaplacanje=300", "sifra=2 sifdop=01 zaplacanje=20", "sifra=3 sifdop=01 zaplacanje=0.33"});
    addToRun<LD210>({"sifra=1 benepio=5", "sifra=2 benepio=1"});
    addToRun<LD220>({"sifra=1 benepio=2"});
    auto [orders, razlika] = Vir_budzeta(data, run, Budzet());
    EXPECT_EQ(shown(orders, "pbr2 konto1 iznos").mid(2),
              (L{"BOP|231211|300.33", "BOP|234111|7", "DRUGA|231211|20", "DRUGA|234111|1"}));
    EXPECT_EQ(razlika, 8);
}

TEST_F(Generators, ABudgetUsersAmendedReturnWantsOnlyWhatHasNotGoneYet)
{
    addToRun<LD230>({"sifra=1 sifdop=01 zaplacanje=300.33"});
    Nalozi sent = Vir_budzeta(data, run, {}).orders.again();
    snimiNaloge(data, sent, {{data.temporary.filePath("paket.xml"), "x"}});
    addToRun<LD230>({"sifra=2 sifdop=01 zaplacanje=10"});
    addToRun<PPPPD10>({"brojpu=3 izm_id=41 bop_iznos=10 bop_pbr2=IZMENA"});
    Open<PPPPD10> first(data);
    ASSERT_TRUE(first.find("01", 2));
    first.oznaka_pu = "41";
    first.store();
    auto [orders, razlika] = Vir_budzeta(data, run, {});
    EXPECT_EQ(shown(orders, "pbr2 iznos status").last(), "IZMENA|10|true");
    EXPECT_EQ(razlika, 0);
}

TEST_F(Generators, CommutingIsPaidByTheReferenceOfItsOwnReturn)
{
    add<KAD510>(data, {"ok=01 sifra=1 sifbank=205 tr=A aktivan=1", "ok=01 sifra=1 sifbank=105 tr=closed",
                       "ok=01 sifra=2 sifbank=205 tr=D", "ok=01 sifra=2 sifbank=105 tr=C"});
    addToRun<LD840>({"ovp=110 sifra=1 zaisplatu=5000 porez=7", "ovp=110 sifra=2 zaisplatu=300 porez=-2",
                     "ovp=110 sifra=3 porez=1", "ovp=111 sifra=1 zaisplatu=1"});
    LD830 prevoz;
    fill(prevoz, "ok=01 ovp=110 godina=2014 mesec=05 brdok=3 brojpu=1");
    EXPECT_EQ(shown(Vir_prevoz(data, prevoz, {}), "primalac1 primalac2 tr2 sifpl model2 pbr2 datum konto1 iznos"),
              (L{"Đura Ilić|Voždovac|A|240|97|PREVOZ|||5000", "Ana Šarić||C|241||05/2014|||300",
                 "||840-484837|254|97|PREVOZ|||7"}));
    const Budzet budzet;
    EXPECT_EQ(shown(Vir_prevoz(data, prevoz, {}, &budzet), "funkcija konto konto1"),
              (L{"820|415112|232111", "820|415112|232111", "820|415112|232211"}));

    // Return 1 was left by a deleted run with the same numbers; 2 is the payroll's.
    addToRun<PPPPD10>({"brojpu=3 ovp=110 bop_pbr2=NOVA"});
    for (const auto& [brojpu, reference] : {std::pair{0, ""}, {2, ""}, {3, "NOVA"}}) {
        prevoz.brojpu = brojpu;
        EXPECT_EQ(shown(Vir_prevoz(data, prevoz, {}), "pbr2").last(), reference) << brojpu;
    }
}

TEST_F(Generators, AnAmendedReturnIsPaidAsThePortalAsks)
{
    addToRun<LD840>({"ovp=110 sifra=1 zaisplatu=5000 porez=700"});
    addToRun<PPPPD10>({"brojpu=3 ovp=110 izm_id=41 bop_prima=Uprava bop_pbr2=IZMENA"});
    LD830 prevoz;
    fill(prevoz, "ok=01 ovp=110 godina=2014 mesec=05 brdok=3 brojpu=3");
    Open<PPPPD10> header(data);
    for (const auto& [asked, orders] : {std::pair{120.24, L{"5000", "120.24"}}, {0, L{"5000"}}}) {
        header.find("01", 3);
        header.bop_iznos = asked;
        header.store();
        EXPECT_EQ(shown(Vir_prevoz(data, prevoz, {}), "iznos"), orders);
        EXPECT_EQ(Vir_prihoda(data, header).count(), orders.size() - 1);
    }
}
