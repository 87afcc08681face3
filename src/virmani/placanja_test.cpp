// An order pays what is still owed, whatever happened to its run since the last file.
#include "obracuni/nalozi_obracuna.h"
#include "stanje_pre_pamcenja.h"
#include "test_run.h"
#include "testing/refusal.h"
#include "vir_budzeta.h"
#include "vir_prevoz.h"
#include "vir_resenja.h"
#include "vir_zarade.h"
#include <random>

using L = QStringList;

/// What the question names.
static L filesOf(const Folder& data, Nalozi& orders)
{
    L files;
    for (const VrstaNaloga& sent : vecPoslato(data, orders))
        files << sent.datoteke;
    return files;
}
static void answer(const Folder& data, Nalozi& orders, bool again)
{
    for (const VrstaNaloga& sent : vecPoslato(data, orders))
        posaljiPonovo(data, orders, sent, again);
}

struct Payments : PaidRun {
    void send(Nalozi&& orders, const QString& name)
    {
        snimiNaloge(data, orders, {{data.temporary.filePath(name), "a"}});
    }
    /// Changes the first row that has this worker and amount, or removes it.
    void change(const QString& sifra, double iznos, const char* values)
    {
        Open<LD250> payout(data);
        payout.setFilter([&] { return payout.sifra == sifra && payout.iznos == iznos; });
        ASSERT_TRUE(payout.first());
        if (!*values)
            return payout.erase();
        fill(payout, values);
        payout.store();
    }
    template <class Type> void set(const char* values, const auto&... key)
    {
        Open<Type> row(data);
        ASSERT_TRUE(row.find("01", key...));
        fill(row, values);
        row.store();
    }
    L wages() { return shown(Vir_banke_1(data, run), "iznos status"); }
    /// All stored orders, as from their list.
    Nalozi selected()
    {
        Nalozi orders;
        Open<VIRMANI> stored(data);
        for (auto& order : stored.rows()) {
            order.status = true;
            order.store();
            addCopy(orders, order);
        }
        return orders.again();
    }
};

TEST_F(Payments, NetPayIsHeldAgainstWhatEachWorkerHasGot)
{
    send(Vir_banke_1(data, run), "plata.txt");
    EXPECT_EQ(wages(), (L{"300.3|false", "500|false"})) << "it is only printed";
    addToRun<LD250>({"sifra=3 sifbank=160 tr=160-4-64 iznos=40"});
    EXPECT_EQ(wages(), (L{"40|true", "500|false"})) << "a new worker on the bank's list";
    EXPECT_EQ(poslednjiNalozi(data, run), (QHash<QString, double>{{"3 160-4-64", 40}}));
    change("1", 500, "tr=170-7-49 iznos=520");
    EXPECT_EQ(wages(), (L{"40|true", "20|true"})) << "corrected, and paid to another account";
    change("2", 200.20, "iznos=150");
    EXPECT_EQ(wages(), (L{"40|true", "20|true"})) << "what one has got too much is not taken from another";
    change("2", 150, "tiptr=1 iznos=200.2");
    EXPECT_EQ(wages(), (L{"40|true", "20|true", "200.2|false"})) << "no longer on the list";

    send(Vir_banke_1(data, run), "ostatak.txt");
    for (const char* sifra : {"1", "3"})
        change(sifra, sifra == std::string("1") ? 520 : 40, "");
    Open<LD200> runs(data);
    runs.first();
    runs.erase();
    EXPECT_EQ(wages(), (L{"100.1|false", "200.2|false"})) << "formed anew";
}

TEST_F(Payments, WhatWentForADeletedRunIsNotPaidAgainByAnother)
{
    send(Vir_banke_1(data, run), "plata.txt");
    addToRun<LD200>({"brdok=4 dok=K dat_new=2014-06-01T08:00:00", "brdok=5 dok=K dat_new=2999-01-01T08:00:00"});
    addToRun<LD250>({"brdok=4 sifra=2 sifbank=160 iznos=70", "brdok=5 sifra=2 sifbank=160 iznos=230.2"});
    addToRun<LD210>({"sifra=1", "sifra=2"});
    Open<LD200> runs(data);
    const auto wagesOf = [&](int brdok) {
        runs.find("01", 2014, "05", brdok);
        return shown(Vir_banke_1(data, runs), "iznos");
    };
    EXPECT_EQ(wagesOf(5), L{"230.2"}) << "the other run is there";
    Open<LD250> line(data);
    line.find("01", 2014, "05", 3, "2");
    line.erase(); // its number has gone to a run without him
    EXPECT_EQ(wagesOf(4), L{"70"}) << "it was there already";
    EXPECT_EQ(wagesOf(5), L{"30"});
}

TEST_F(Payments, WhatWentTooMuchIsUsedUpOnceByTheLastRunFirst)
{
    const auto owed = [&](int brdok) {
        run.brdok = brdok;
        return shown(Vir_banke_1(data, run), "iznos status");
    };
    Open<LD250> payouts(data);
    for (auto& payout : payouts.rows())
        payout.erase();
    addToRun<LD250>({"brdok=1 sifra=1 sifbank=160 iznos=30"});
    run.brdok = 1;
    send(Vir_banke_1(data, run), "akontacija.txt");
    change("1", 30, "");
    addToRun<LD250>({"brdok=2 sifra=1 sifbank=160 iznos=40", "brdok=3 sifra=1 sifbank=160 iznos=20"});
    EXPECT_EQ(owed(2), L{"30|true"});
    send(Vir_banke_1(data, run), "konacna.txt");
    EXPECT_EQ(owed(3), L{"20|false"});
    EXPECT_EQ(owed(2), L{"40|false"});
    change("1", 40, "iznos=45");
    EXPECT_EQ(owed(2), L{"5|true"});
}

TEST_F(Payments, PayInTwoPartsIsPaidOnce)
{
    const auto half = [&] { return Vir_banke_1(data, run, {Korekcija::fiksni, 200}); };
    send(half(), "prvi.txt");
    EXPECT_EQ(shown(half(), "iznos status").last(), "200|true");
    Nalozi rest = Vir_banke_1(data, run, {Korekcija::korigovan, 200});
    EXPECT_EQ(filesOf(data, rest).filter("300.30").size(), 0) << rest.count();
    EXPECT_EQ(shown(rest, "iznos status"), (L{"300.3|false", "300|true"}));
    send(std::move(rest), "drugi.txt");
    EXPECT_EQ(wages().last(), "500|false");
}

TEST_F(Payments, EachKindOfOrdersHasItsOwn)
{
    add<KRE220>(data, {"ok=01 vob=KRE kreditor=1", "ok=01 vob=SIN kreditor=1 tr=205-8-1"});
    addToRun<LD240>({"sifra=1 vob=SIN kreditor=1 iznos=1", "sifra=1 vob=KRE kreditor=1 partija=P7 tr=160-7 iznos=50",
                     "sifra=1 vob=KRE kreditor=1 partija=P8 tr=160-7 iznos=50"});
    add<VLA120>(data, {"ok=01 sifra=1 ops=013 iznos1=10 tr1=A iznos2=20 tr2=B"});
    add<KAD510>(data, {"ok=01 sifra=1 tr=105-1-26"});
    addToRun<LD840>({"ovp=110 sifra=1 zaisplatu=500 porez=7"});
    addToRun<LD830>({"ovp=110 brojpu=1"});
    Open<LD830> prevoz(data);
    prevoz.first();
    const std::function<Nalozi()> kinds[] = {
        [&] { return Vir_por_i_dop(data, run); }, [&] { return Vir_obustave(data, run); },
        [&] { return Vir_po_resenju(data, run); }, [&] { return Vir_banke_1(data, run); },
        [&] { return Vir_prevoz(data, prevoz, {}); }};
    for (const auto& generate : kinds)
        EXPECT_FALSE(shown(generate(), "status").contains("false"));
    for (int file = 0; const auto& generate : kinds)
        send(generate(), QString::number(++file));
    for (const auto& generate : kinds)
        EXPECT_FALSE(shown(generate(), "status").contains("true"));
    EXPECT_EQ(shown(Vir_po_resenju_svi(data, 2014, "05"), "iznos status"), (L{"10|false", "20|false"}));

    Open<PPPPD10> header(data);
    header.find("01", 2);
    fill(header, "bop_pbr2=ISPRAVLJEN");
    header.store();
    EXPECT_EQ(shown(Vir_por_i_dop(data, run), "iznos status"), L{"300.33|false"});
    fill(header, "izm_id=41 oznaka_pu=42 bop_pbr2=IZMENA bop_iznos=5"); // the portal asks for the rest
    header.store();
    EXPECT_EQ(shown(Vir_por_i_dop(data, run), "iznos status"), L{"5|true"});
}

TEST_F(Payments, TaxThatNobodyPaidBeforeAnAmendmentIsPaidToo)
{
    Open<PPPPD10> header(data);
    for (auto& old : header.rows())
        old.erase();
    addToRun<LD840>({"ovp=110 sifra=1 zaisplatu=500 porez=115"});
    LD830 prevoz;
    fill(prevoz, "ok=01 ovp=110 godina=2014 mesec=05 brdok=3 brojpu=13");
    const std::tuple<const char*, int, std::function<Nalozi()>> kinds[] = {
        {"", 3, [&] { return Vir_por_i_dop(data, run); }},
        {"110", 3, [&] { return Vir_prevoz(data, prevoz, {}); }},
        {"601", 0, [&] { return header.find("01", 13), Vir_prihoda(data, header); }}};
    for (const auto& [ovp, brdok, generate] : kinds) {
        SCOPED_TRACE(ovp);
        const QString common = QString("GODINA=2014|MESEC=05|OVP=%1|BRDOK=%2|BOP_PRIMA=Uprava|").arg(ovp).arg(brdok);
        addFields<PPPPD10>(data, common + "BROJPU=11|OZNAKA_PU=41|AKPOREZ=100|BOP_IZNOS=100|BOP_PBR2=A");
        addFields<PPPPD10>(data, common + "BROJPU=12|OZNAKA_PU=42|IZM_ID=41|AKPOREZ=110|BOP_IZNOS=10|BOP_PBR2=B");
        addFields<PPPPD10>(data, common + "BROJPU=13|OZNAKA_PU=43|IZM_ID=42|AKPOREZ=115|BOP_IZNOS=5|BOP_PBR2=C");
        const auto taxes = [&] {
            L all = shown(generate(), "pbr2 iznos");
            all.removeAll("C|500"); // the allowance itself
            return all;
        };
        const auto amend = [&](const char* values) {
            header.find("01", 13);
            fill(header, values);
            header.store();
        };
        EXPECT_EQ(taxes(), (L{"C|5", "B|10", "A|100"}));
        header.find("01", 12);
        upisiPlacenuPrijavu(data, header, 10);
        EXPECT_EQ(taxes(), (L{"C|5", "A|100"}));
        amend("akporez=80 bop_iznos=0");
        EXPECT_EQ(taxes(), L{"A|70"}) << "it declares less than has gone and was to go";
        amend("akporez=115 bop_iznos=115");
        EXPECT_EQ(taxes(), L{"C|115"}) << "the portal wants all of it under the new reference";
        header.find("01", 11);
        upisiPlacenuPrijavu(data, header, 100);
        header.find("01", 12);
        upisiPlacenuPrijavu(data, header, -10);
        amend("akporez=104 bop_iznos=0");
        EXPECT_EQ(taxes(), L{"B|4"});
        amend("akporez=95");
        EXPECT_EQ(taxes(), L()) << "more than it declares has gone before";
        for (const int brojpu : {11, 12, 13}) {
            header.find("01", brojpu);
            header.erase();
        }
    }
}

TEST_F(Payments, ABudgetUserPaysTheDifferenceOfEachLevy)
{
    const auto levies = [&] { return shown(Vir_budzeta(data, run, Budzet()).orders.again(), "iznos status").mid(2); };
    addToRun<LD230>({"sifra=1 sifdop=01 zaplacanje=300", "sifra=1 sifdop=05 zaplacanje=90"});
    send(Vir_budzeta(data, run, Budzet()).orders.again(), "x.xml");
    addToRun<LD230>({"sifra=2 sifdop=01 zaplacanje=20"});
    Open<PPPPD10> header(data);
    header.find("01", 2);
    fill(header, "izm_id=41 bop_pbr2=IZMENA bop_iznos=20");
    header.store();
    EXPECT_EQ(levies(), (L{"20|true", "90|false"}));
    EXPECT_EQ(Vir_budzeta(data, run, Budzet()).razlika, 0) << "the portal asks for the difference too";
}

TEST_F(Payments, OfTwoReturnsTheOneThatHasChangedPaysTheDifference)
{
    addToRun<PPPPD10>({"brojpu=3 bop_iznos=50 bop_tr2=840484837 bop_pbr2=DRUGA bop_prima=Uprava"});
    add<PPPPD20>(data, {"ok=01 brojpu=3 sifra=2 bruto=1"});
    addToRun<LD230>({"sifra=1 sifdop=01 zaplacanje=300", "sifra=2 sifdop=01 zaplacanje=50"});
    send(Vir_budzeta(data, run, Budzet()).orders.again(), "x.xml");
    addToRun<LD230>({"sifra=1 sifdop=01 zaplacanje=20"});
    EXPECT_EQ(shown(Vir_budzeta(data, run, Budzet()).orders.again(), "pbr2 iznos status").mid(2),
              (L{"BOP|20|true", "DRUGA|50|false"}));
}

TEST_F(Payments, GoAgainOnlyOnPurpose)
{
    send(Vir_banke_1(data, run), "prvi.txt");
    Nalozi orders = Vir_banke_1(data, run);
    const L said = filesOf(data, orders);
    ASSERT_EQ(said.size(), 1);
    EXPECT_TRUE(said[0].contains("800.30") && said[0].endsWith("prvi.txt")) << qPrintable(said[0]);
    answer(data, orders, false);
    EXPECT_EQ(zbirNaloga(orders).broj, 0);
    answer(data, orders, true);
    EXPECT_EQ(zbirNaloga(orders).iznos, 800.3);
    send(std::move(orders), "drugi.txt");
    EXPECT_EQ(wages(), (L{"300.3|false", "500|false"}));
    Nalozi again = Vir_banke_1(data, run);
    EXPECT_TRUE(filesOf(data, again).join("").endsWith("drugi.txt")) << "it took the place of the first";

    addToRun<LD250>({"sifra=3 sifbank=160 tr=160-4-64 iznos=40"});
    Nalozi dropped = Vir_banke_1(data, run);
    answer(data, dropped, true); // and then no file is made
    Nalozi rest = selected();
    answer(data, rest, false);
    EXPECT_EQ(zbirNaloga(rest).iznos, 40);
    EXPECT_EQ(stored("status"), (L{"true", "false"})) << "or he is asked at each export";
    send(std::move(rest), "treci.txt");
    EXPECT_EQ(wages(), (L{"340.3|false", "500|false"}));
}

TEST_F(Payments, WhatWasPaidBeforeTheMemoryIsWhatTheRunHadWhenItBegan)
{
    add<PLACANJA>(data, {"dat_new=2014-06-10T08:00:00"});
    fill(run, "dat_new=2014-06-02T08:00:00");
    run.store();
    zapamtiStanje(data, {{2014, 6, 10}, {8, 0}});
    EXPECT_EQ(wages(), (L{"300.3|true", "500|true"})) << "nobody has said that it was paid";
    change("2", 200.20, "iznos=260.2");
    Nalozi orders = Vir_banke_1(data, run);
    upisiRanijePlaceno(data, orders, neizvesniNalozi(data, orders).at(0));
    EXPECT_EQ(shown(orders, "iznos status"), (L{"60|true", "500|false"}));
    EXPECT_EQ(stored("iznos status"), (L{"60|true", "500|false"}));
    EXPECT_EQ(wages(), (L{"60|true", "500|false"}));
}

TEST_F(Payments, TheFolderHoldsWhatMustGoToTheBank)
{
    const auto there = [&] { return QDir(data.temporary.path()).entryList({"*.txt"}, QDir::Files); };
    const auto sendAgain = [&](Nalozi&& orders, const QString& name) {
        answer(data, orders, true);
        send(std::move(orders), name);
    };
    send(Vir_banke_1(data, run), "prvi.txt");
    addToRun<LD250>({"sifra=3 sifbank=160 tr=160-4-64 iznos=40"});
    EXPECT_TRUE(refusalOf([&] { send(Vir_banke_1(data, run), "prvi.txt"); }).startsWith("Ova datoteka vec placa"));
    change("2", 200.20, "iznos=150");
    sendAgain(Vir_banke_1(data, run), "prvi.txt");
    EXPECT_EQ(there(), L{"prvi.txt"}) << "the same orders take its place";
    sendAgain(Vir_banke_1(data, run), "drugi.txt");
    EXPECT_EQ(there(), L{"drugi.txt"});
    change("2", 150, "iznos=180");
    EXPECT_EQ(wages(), (L{"30|true", "500|false"})) << "he has got less the second time";
}

TEST_F(Payments, AnAmountChangedByHandPaysWhomItFits)
{
    const auto sendByHand = [&](double iznos, const QString& name, bool again = false) {
        Vir_banke_1(data, run);
        Open<VIRMANI> order(data);
        order.first();
        fill(order, "status=1 dat_edit=2999-01-01T08:00:00");
        order.iznos = iznos;
        order.store();
        Nalozi orders;
        addCopy(orders, order);
        answer(data, orders, again);
        send(std::move(orders), name);
    };
    using Paid = QHash<QString, double>;
    sendByHand(200.2, "drugom.txt");
    EXPECT_EQ(poslednjiNalozi(data, run), (Paid{{"2 160-3-67", 200.2}}));
    addToRun<LD250>({"sifra=2 sifbank=160 tr=160-4-64 iznos=300.3"});
    sendByHand(200, "delom.txt");
    EXPECT_EQ(poslednjiNalozi(data, run), (Paid{{"1 160-2-70", 50}, {"2 160-4-64", 150}})) << "each his half";
    EXPECT_EQ(wages(), (L{"200.4|true", "500|true"}));
    send(Vir_banke_1(data, run), "ostatak.txt");
    sendByHand(300.3, "vraceno.txt", true);
    EXPECT_EQ(poslednjiNalozi(data, run), (Paid{{"2 160-4-64", 300.3}})) << "the bank had returned it";
    EXPECT_EQ(wages(), (L{"600.6|false", "500|false"}));
}

TEST_F(Payments, ANegativePayoutLowersTheOrderOfItsRunOnce)
{
    addToRun<LD250>({"sifra=3 sifbank=160 tr=160-4-64 iznos=-50"});
    EXPECT_EQ(wages(), (L{"250.3|true", "500|true"}));
    send(Vir_banke_1(data, run), "plata.txt");
    EXPECT_EQ(wages(), (L{"250.3|false", "500|false"}));
    addToRun<LD250>({"brdok=4 sifra=3 sifbank=160 tr=160-4-64 iznos=70"});
    run.brdok = 4;
    EXPECT_EQ(wages(), L{"70|true"});
}

TEST_F(Payments, EachReturnIsADebtOfItsOwn)
{
    addToRun<PPPPD10>({"brojpu=3 bop_iznos=20 bop_prima=Uprava bop_tr2=840484837"});
    Open<PPPPD10> header(data);
    header.find("01", 2);
    fill(header, "bop_pbr2=");
    header.store();
    send(Vir_por_i_dop(data, run), "prvi.txt");
    EXPECT_EQ(poslatoZaPrijavu(data, header), 300.33);
    header.find("01", 3);
    EXPECT_EQ(poslatoZaPrijavu(data, header), 20);
    addToRun<PPPPD10>({"brojpu=4 bop_iznos=30 bop_prima=Uprava bop_tr2=840484837"});
    header.find("01", 4);
    upisiPlacenuPrijavu(data, header, 30);
    EXPECT_EQ(shown(Vir_por_i_dop(data, run), "iznos status"), (L{"300.33|false", "20|false", "30|false"}));
}

TEST_F(Payments, ABudgetUsersOrdinaryOrdersKnowWhatTheTreasuryHasHad)
{
    addToRun<LD230>({"sifra=1 sifdop=01 zaplacanje=210.33", "sifra=1 sifdop=05 zaplacanje=90"});
    send(Vir_budzeta(data, run, Budzet()).orders.again(), "BE_PAY.xml");
    EXPECT_EQ(shown(Vir_por_i_dop(data, run), "iznos status"), L{"300.33|false"});
    set<PPPPD10>("oznaka_pu=41", 2);
    addToRun<PPPPD10>({"brojpu=3 izm_id=41 bop_iznos=20 bop_prima=Uprava"});
    EXPECT_EQ(shown(Vir_por_i_dop(data, run), "iznos status"), L{"20|true"}) << "of the amendment it had nothing";
    send(Vir_por_i_dop(data, run), "dopuna.txt");
    EXPECT_FALSE(shown(Vir_budzeta(data, run, Budzet()).orders.again(), "konto1 status").contains("234111|true"));
}

TEST_F(Payments, ForARunOlderThanTheMemoryTheUserSaysWhatWasPaid)
{
    add<PLACANJA>(data, {"dat_new=2014-06-01T08:00:00"});
    const auto uncertain = [&](Nalozi&& orders) { return neizvesniNalozi(data, orders).size(); };
    for (const auto& [opened, kinds] : {std::pair{"2014-06-02T08:00:00", 0}, {"2014-05-31T08:00:00", 1}}) {
        Open<LD200> stored(data);
        stored.first();
        fill(stored, (QByteArray("dat_new=") + opened).constData());
        stored.store();
        EXPECT_EQ(uncertain(Vir_banke_1(data, run)), kinds) << opened;
    }
    addToRun<VIRMANI>({"iznos=1 status=1"}); // from before there was a memory
    Nalozi old = selected();
    EXPECT_EQ(neizvesniNalozi(data, old).size(), 2);
    upisiRanijePlaceno(data, old, neizvesniNalozi(data, old).at(0));
    Nalozi orders = Vir_banke_1(data, run);
    EXPECT_EQ(filesOf(data, orders), L{});
    upisiRanijePlaceno(data, orders, neizvesniNalozi(data, orders).at(0));
    EXPECT_EQ(stored("status"), (L{"false", "false"}));
    addToRun<LD250>({"sifra=3 sifbank=160 iznos=40"});
    EXPECT_EQ(wages(), (L{"40|true", "500|false"})) << "entered since";

    EXPECT_EQ(uncertain(Vir_por_i_dop(data, run)), 1) << "the tax may have been paid on another day";
    send(Vir_por_i_dop(data, run), "x.txt");
    EXPECT_EQ(uncertain(Vir_por_i_dop(data, run)), 0);
}

TEST_F(Payments, WhatWasDeletedOrDeclaredAnewMayHaveBeenPaidBefore)
{
    add<PLACANJA>(data, {"dat_new=2014-06-01T08:00:00"});
    const auto uncertain = [&](Nalozi&& orders) { return neizvesniNalozi(data, orders).size(); };
    EXPECT_EQ(uncertain(Vir_banke_1(data, run)), 0);
    fill(run, "dat_new=2014-05-31T08:00:00");
    deleteOrders(data, run);
    EXPECT_EQ(uncertain(Vir_banke_1(data, run)), 1);

    add<LD930>(data, {"ok=01 brojpu=1 dat_new=2014-05-31T08:00:00"});
    Open<PPPPD10> header(data);
    ASSERT_TRUE(header.find("01", 1));
    EXPECT_EQ(uncertain(Vir_prihoda(data, header)), 1);
}

TEST_F(Payments, OfWhoHasLeftTheRunCountForNobodyElse)
{
    addToRun<LD250>({"sifra=2 sifbank=105 tr=105-3-20 iznos=300 tiptr=1"});
    send(Vir_banke_1(data, run), "prvi.txt");
    change("1", 500, "");
    Nalozi again = Vir_banke_1(data, run);
    answer(data, again, true);
    send(std::move(again), "drugi.txt");
    EXPECT_EQ(wages(), (L{"300.3|false", "300|false"}));
}

TEST_F(Payments, OfADeletedRunCountForTheOneInItsPlace)
{
    send(Vir_banke_1(data, run), "plata.txt");
    Open<PLACANJA> payments(data);
    payments.setOrderOfEntry();
    for (auto& payment : payments.rows()) {
        payment.brdok = 2;
        payment.store();
    }
    EXPECT_EQ(wages(), (L{"300.3|false", "500|false"}));
    add<LD250>(data, {"ok=01 godina=2014 mesec=05 brdok=2 sifra=1 sifbank=105 tr=105-1-26 iznos=600.1 tiptr=1"});
    EXPECT_EQ(wages(), (L{"100.1|true", "500|true"})) << "it was his pay of another run";
}

TEST_F(Payments, AnAmountRaisedByHandIsNotTakenForSent)
{
    const auto raise = [&](const char* values) {
        Vir_banke_1(data, run);
        Open<VIRMANI> order(data);
        order.last();
        fill(order, values);
        order.store();
    };
    send(Vir_por_i_dop(data, run), "porez.txt");
    raise("iznos=600 dat_edit=2999-06-05T08:00:00");
    Nalozi orders = selected();
    EXPECT_EQ(filesOf(data, orders), L());

    send(Vir_banke_1(data, run, {Korekcija::fiksni, 200}), "prvi.txt");
    raise("iznos=350 dat_edit=2999-06-05T08:00:00");
    Nalozi rest = selected();
    answer(data, rest, false);
    EXPECT_EQ(zbirNaloga(rest).iznos, 350);
    send(std::move(rest), "drugi.txt");
    EXPECT_EQ(wages().last(), "500|false") << "of which 300 were left";
}

TEST_F(Payments, EachOtherIncomeOfAMonthHasItsOwn)
{
    const char* const income = "ok=01 godina=2014 mesec=05 ovp=601 bop_prima=Uprava bop_tr2=840-1 bop_iznos=10 ";
    Open<PPPPD10> header(data);
    for (const char* number : {"brojpu=12 bop_pbr2=A", "brojpu=13 bop_pbr2=B"})
        add<PPPPD10>(data, {(QByteArray(income) + number).constData()});
    header.find("01", 12);
    Vir_prihoda(data, header);
    header.find("01", 13);
    send(Vir_prihoda(data, header), "drugi.txt");
    Nalozi both = selected();
    EXPECT_EQ(filesOf(data, both).filter("drugi.txt").size(), 1);
}

namespace
{

/// A month in which runs come, go and come back under other numbers. Each pays 1,000 to some of four workers.
struct RandomMonth : PaidRun, testing::WithParamInterface<int> {
    RandomMonth()
    {
        Open<LD200> first(data);
        first.first();
        remove(first);
    }

    /// The lowest one, or the next.
    int freeNumber()
    {
        int lowest = 1;
        while (runs.contains(lowest))
            ++lowest;
        return runs.empty() || chance() % 2 ? lowest : runs.rbegin()->first + 1;
    }
    void open(int brdok)
    {
        runs[brdok];
        addToRun<LD200>({("dok=K brdok=" + QByteArray::number(brdok)).constData()});
        Open<LD200> fresh(data);
        fresh.find("01", 2014, "05", brdok);
        fresh.dat_new = QDateTime::currentDateTime();
        fresh.store();
        for (const char sifra : {'1', '2', '3', '4'})
            if (chance() % 4 != 0) {
                const QByteArray row = "sifbank=160 iznos=1000 brdok=" + QByteArray::number(brdok) + " sifra=" + sifra;
                addToRun<LD210>({row.sliced(row.indexOf("brdok")).constData()});
                addToRun<LD250>({row.constData()});
                ++runs[brdok][sifra];
            }
    }
    void remove(LD200& run)
    {
        const auto erase = [&run](auto&& lines) {
            for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok))
                line.erase();
        };
        deleteOrders(data, run);
        erase(Open<LD210>(data));
        erase(Open<LD250>(data));
        runs.erase(run.brdok.toInt());
        run.erase();
    }
    void pay(const LD200& run)
    {
        Nalozi orders = Vir_banke_1(data, run);
        answer(data, orders, false);
        if (zbirNaloga(orders).broj > 0)
            snimiNaloge(data, orders, {{data.temporary.filePath(QString::number(++files)), "a"}});
    }

    double owed(char sifra)
    {
        double sum = 0;
        for (auto& [brdok, workers] : runs)
            sum += workers.contains(sifra) ? 1000 : 0;
        return sum;
    }
    double sent(char sifra) const
    {
        double sum = 0;
        Open<PLACANJA> payments(data);
        for (const auto& payment : payments.rows())
            if (payment.kome == QString(QLatin1Char(sifra)) && !payment.fajl.isEmpty())
                sum += payment.iznos;
        return sum;
    }

    std::mt19937 chance{unsigned(GetParam())};
    std::map<int, std::map<char, int>> runs;
    int files = 0;
};

} // namespace

TEST_P(RandomMonth, SendsNobodyMoreThanHeWasOwedAndForgetsNobody)
{
    std::map<char, double> most;
    for (int step = 0; step < 25; ++step) {
        const auto what = chance() % 5;
        Open<LD200> run(data);
        if (!runs.empty())
            run.find("01", 2014, "05", std::next(runs.begin(), chance() % runs.size())->first);
        if (runs.empty() || (what == 0 && runs.size() < 3))
            open(freeNumber());
        else if (what == 1)
            remove(run);
        else
            pay(run);
        for (const char sifra : {'1', '2', '3', '4'}) {
            most[sifra] = std::max(most[sifra], owed(sifra));
            ASSERT_LE(sent(sifra), most[sifra]) << sifra << " after step " << step;
        }
    }
    Open<LD200> run(data);
    for (const auto& each : run.rows())
        pay(each);
    for (const char sifra : {'1', '2', '3', '4'})
        EXPECT_GE(sent(sifra), owed(sifra)) << sifra;
}

INSTANTIATE_TEST_SUITE_P(Seeds, RandomMonth, testing::Range(1, 21));

TEST_F(Payments, DecisionsOfTwoRunsArePaidByOneOfThem)
{
    add<VLA120>(data, {"ok=01 sifra=1 ops=013 iznos1=10 tr1=A iznos2=20 tr2=B"});
    addToRun<LD200>({"brdok=4 dok=K datdok=2014-06-05"});
    Vir_po_resenju(data, run);
    Open<LD200> second(data);
    ASSERT_TRUE(second.find("01", 2014, "05", 4));
    Vir_po_resenju(data, second);
    Nalozi orders = selected();
    izbaciIstaResenja(data, orders);
    EXPECT_EQ(shown(orders, "brdok iznos status"), (L{"3|10|true", "3|20|true", "4|10|false", "4|20|false"}));
    send(orders.again(), "x.txt");
    EXPECT_EQ(stored("status"), L(4, "false"));
}

TEST_F(Payments, ALoanWhoseNumberWasCorrectedIsTheSame)
{
    add<KRE220>(data, {"ok=01 vob=KRE kreditor=1"});
    addToRun<LD240>({"sifra=1 vob=KRE kreditor=1 partija=P7 tr=160-7 iznos=50",
                     "sifra=1 vob=KRE kreditor=1 partija=P8 tr=160-7 iznos=60", "sifra=2 vob=OBF tr=160-8 iznos=70"});
    send(Vir_obustave(data, run), "x.txt");
    Open<LD240> line(data);
    for (auto& each : line.rows()) {
        fill(each, each.vob == "OBF" ? "tr=160-9" : each.partija == "P7" ? "partija=P9" : "partija=P8");
        each.store();
    }
    EXPECT_EQ(shown(Vir_obustave(data, run), "iznos status"), (L{"50|false", "60|false", "70|false"}));
    addToRun<LD240>({"sifra=1 vob=KRE kreditor=1 partija=NOVA tr=160-7 iznos=50"});
    EXPECT_EQ(shown(Vir_obustave(data, run), "iznos status").filter("true"), L{"50|true"}) << "another loan";
}

TEST_F(Payments, WhatWasPaidUnderAWrongMonthDoesNotTakeThePlaceOfThatMonthsPay)
{
    send(Vir_banke_1(data, run), "pogresan.txt"); // it was April's pay
    Open<LD250> payouts(data);
    for (auto& payout : payouts.rows())
        payout.erase();
    Open<LD200> runs(data);
    runs.first();
    EXPECT_TRUE(deleteOrders(data, runs).value(0).contains("odgovorite \"Da\""));
    runs.erase();
    addToRun<LD200>({"brdok=4 dok=K datdok=2014-06-05"});
    addToRun<LD250>(
        {"brdok=4 sifra=1 sifbank=160 tr=160-2-70 iznos=650", "brdok=4 sifra=2 sifbank=160 tr=160-3-67 iznos=210"});
    ASSERT_TRUE(runs.find("01", 2014, "05", 4));
    Nalozi orders = Vir_banke_1(data, runs);
    answer(data, orders, true);
    EXPECT_EQ(zbirNaloga(orders).iznos, 860);
    send(std::move(orders), "maj.txt");
    EXPECT_EQ(shown(Vir_banke_1(data, runs), "iznos status"), L{"860|false"});
}
