// The PPP form, its files and the PPP-PO certificates over a few payouts whose sums can be done in the head.
#include "ppp.h"
#include "ppp_po.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/other_incomes.h"
#include "testing/empty_tables.h"
#include "testing/refusal.h"
#include "testing/rows.h"

namespace
{

/// An advance and a final run for March, a run without payout, and a December that was paid in the next year.
struct TaxYear : testing::Test {
    TaxYear()
    {
        add<F130>(data, {"ok=01 pib=1000000901234 matbroj=07012345"});
        add<VLA120>(data, {"ok=01 sifra=2 jmbg=222", "ok=01 sifra=1 jmbg=111"});
        add<KAD120>(data, {"ok=01 sifra=1 jmbg=500 ime=Љиља prezime=Čol;ić adresa=Lipa"});
        add<LD200>(data, {"ok=01 godina=2025 mesec=03 brdok=1 dok=A datdok=2025-03-20",
                          "ok=01 godina=2025 mesec=03 brdok=2 dok=K datdok=2025-04-05",
                          "ok=01 godina=2025 mesec=04 brdok=1 dok=K datdok=2025-05-05 bezisplate=D",
                          "ok=01 godina=2025 mesec=12 brdok=1 dok=K datdok=2026-01-05"});
        pay("mesec=03 brdok=1", "dok=A osn_por=10000 pu_bruto=12000 pu_osnpor=10000 pu_porez=1000",
            {"sifdop=01 osnovica=10000 iznos=1000", "sifdop=02 iznos=1400 zaplacanje=1400"});
        pay("mesec=03 brdok=2", "dok=K osn_por=30001.5 pu_bruto=21000 pu_osnpor=20000.5 pu_porez=2000",
            {"sifdop=01 prc=10 osnovica=30000.5 iznos=3000 iznos_pret=1000",
             "sifdop=02 iznos=4200 iznos_pret=1400 zaplacanje=2800", "sifdop=03 iznos=50 zaplacanje=50",
             "sifdop=05 iznos=2000 subvencija=1300 zaplacanje=700", "sifdop=06 iznos=90 status=N"});
        pay("mesec=04 brdok=1", "dok=K osn_por=9000",
            {"sifdop=01 osnovica=9000 iznos=900", "sifdop=04 iznos=7 zaplacanje=7"});
        pay("mesec=12 brdok=1", "dok=K osn_por=500 pu_bruto=500", {"sifdop=01 osnovica=500 iznos=50"});
    }

    void pay(const QByteArray& run, const char* line, std::initializer_list<const char*> taxes)
    {
        const QByteArray key = "ok=01 godina=2025 sifra=1 sifplac=101000 " + run + ' ';
        add<LD210>(data, {(key + "ovp=101 ola=00 ben=0 " + line).constData()});
        for (const char* tax : taxes)
            add<LD230>(data, {(key + tax).constData()});
    }

    static QByteArray lines(const QByteArrayList& texts)
    {
        QByteArray all;
        for (const QByteArray& text : texts)
            all += text.leftJustified(221) + "\r\n";
        return all;
    }

    EmptyTables<F130, VLA120, KAD120, KAD250, KAD920, LD200, LD210, LD220, LD230, LD920, LD930> data;
};

} // namespace

TEST_F(TaxYear, NewPppAddsWhatEachPayoutAdded)
{
    add<KAD120>(data, {"ok=01 sifra=2 jmbg=500 ime=Љиља prezime=Čol;ić"});
    add<LD920>(data, {"ok=01 datum=2025-12-31 sifra=2 prihod=100 porez=10", "ok=01 datum=2026-01-01 sifra=2 prihod=9"});
    add<KAD920>(data, {"ok=01 sifra=1 jmbg=500 ime=ЉЉЉЉЉЉЉЉЉЉ prezime=Ilić"});
    add<LD930>(data, {"ok=01 datum=2025-01-01 sifra=1 prihod=-800.5 porez=-0.2 dop_pio=192"});
    ObrazacPPP ppp(data, "01", 2025, ObrazacPPP::novi);
    ppp.roundToDinars();
    const auto made = ppp.files();
    ASSERT_EQ(made.size(), 2u);
    EXPECT_EQ(made[0].name, "DEO2.TXT");
    EXPECT_EQ(made[0].bytes,
              lines({"100000090;111;07012345;2025;1;30101", "500;Ljilja;\xC8ol i\xE6;30101;3010;4200;50;7"}));
    EXPECT_EQ(made[1].bytes,
              lines({"100000090;111;07012345;2025;1;-801", "500;LJLJLJLJLJLJLJL;Ili\xE6;-801;0;192;0;0"}));
    EXPECT_EQ(ppp.imagi, 1);

    Open<LD230> completed(data);
    completed.find("01", 2025, "03", 2);
    EXPECT_EQ(completed.osn_pret, 10000);
}

TEST_F(TaxYear, OldPppTakesTheLastRunOfAMonth)
{
    ObrazacPPP ppp(data, "01", 2025, ObrazacPPP::stari);
    ppp.rows.first();
    EXPECT_ROW("prihod=30001.5 porez=3000 dop_pio=4200 dop_zdr=50 dop_nez=7", ppp.rows);
    EXPECT_EQ(ppp.rows.count(), 7) << "six empty rows of part 3";
    EXPECT_EQ(ppp.files().size(), 1u) << "which reach no file";
}

TEST_F(TaxYear, ALineThatSomebodyHoldsStillCountsWithItsEarlierBase)
{
    Open<LD230> held(data);
    held.find("01", 2025, "03", 2);
    ASSERT_TRUE(held.lock());
    ObrazacPPP ppp(data, "01", 2025, ObrazacPPP::novi);
    ppp.rows.first();
    EXPECT_EQ(ppp.rows.prihod, 30000.5);
}

TEST_F(TaxYear, AnAmountWithoutRoomRefusesTheFile)
{
    add<LD920>(data, {"ok=01 datum=2025-06-01 sifra=1 porez=999997000"});
    EXPECT_TRUE(refusalOf([&] { ObrazacPPP(data, "01", 2025, ObrazacPPP::novi).files(); }).endsWith("Ljilja 500"));
}

TEST_F(TaxYear, CertificateHasALineForEachKindAndCode)
{
    const QByteArray sick = "ok=01 godina=2025 mesec=03 brdok=2 sifra=1 sifplac=201000 ";
    for (int leave = 0; leave < 2; ++leave)
        add<LD220>(data, {(sick + "ovp=201 ola=00 ben=0 pu_bruto=1000 benepio=5").constData()});
    add<LD230>(data, {(sick + "sifdop=02 iznos=280 zaplacanje=280").constData(),
                      (sick + "sifdop=05 iznos=200 zaplacanje=200").constData()});
    add<KAD920>(data, {"ok=01 sifra=9 jmbg=500 ime=Drugo mesto=Nis"});
    add<LD930>(data, {"ok=01 datum=2025-01-01 sifra=9 ovp=601 prihod2=1000 norma=200 prihod=800 dop_pio=192"});

    PotvrdePPP potvrde;
    EXPECT_EQ(potvrde.preracunaj(data, "01", 2025),
              QStringList{"   1 dodatnih primanja van radnog odnosa nema SIFRU PLACANJA.\n"
                          "ISPRAVITE TO OBAVEZNO PRE STAMPE"});
    ASSERT_EQ(potvrde.stavke.count(), 3);
    potvrde.stavke.first();
    EXPECT_ROW("ro=1 ovp=101 bruto=33000 norma=2999.5 porez=3000 dop_zap=4257 dop_pos=700", potvrde.stavke)
        << "what was subsidised or exempt was not paid";
    potvrde.stavke.next();
    EXPECT_ROW("ro=1 ovp=201 bruto=2000 dop_zap=280 dop_pos=210", potvrde.stavke)
        << "two leaves share one contribution";
    ASSERT_EQ(potvrde.izvestaj.count(), 1);
    potvrde.izvestaj.first();
    EXPECT_ROW("ime=Ljilja mesto=Nis adresa=Lipa bruto=36000 dop_zap=4729", potvrde.izvestaj);

    potvrde.preracunaj(data, "01", 2026);
    potvrde.izvestaj.first();
    EXPECT_ROW("bruto=500", potvrde.izvestaj);
}

TEST_F(TaxYear, OtherIncomesAreCertifiedAsTheyWereDeclared)
{
    add<KAD920>(data, {"ok=01 sifra=9 jmbg=900"});
    add<LD920>(data, {"ok=01 datum=2030-01-01 sifra=1 brdok=1 prihod=900 prihod2=1000 porez=100 porzapl=100"});
    add<LD930>(data, {"ok=01 datum=2030-01-01 sifra=9 brdok=1 prihod=800 prihod2=1000 porez=160 porzapl=96",
                      "ok=01 datum=2030-01-02 sifra=9 prihod=8 prihod2=10 porez=2"});
    PotvrdePPP potvrde;
    potvrde.preracunaj(data, "01", 2030);
    potvrde.izvestaj.first();
    EXPECT_ROW("bruto=1000 osnpor=1000 porez=100", potvrde.izvestaj) << "the base is not what he was paid";
    potvrde.izvestaj.next();
    EXPECT_ROW("bruto=1010 osnpor=808 porez=98", potvrde.izvestaj) << "the reduced tax, and the one that was typed";
}
