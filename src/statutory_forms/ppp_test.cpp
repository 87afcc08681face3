// The certificates PPP-PO, and the form PPP with its files, over a few returns whose sums can be done in the head.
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

struct TaxYear : testing::Test {
    TaxYear()
    {
        add<F130>(data, {"ok=01 pib=1000000901234 matbroj=07012345"});
        add<VLA120>(data, {"ok=01 sifra=2 jmbg=222", "ok=01 sifra=1 jmbg=111"});
        add<KAD250>(data, {"ops=021 naziv=Zemun"});
        add<KAD450>(data, {"sifdop=02 oddatuma=2020-01-01 procenat=14", "sifdop=05 oddatuma=2020-01-01 procenat=10",
                           "sifdop=05 oddatuma=2026-01-01 procenat=14"});
        add<KAD120>(data, {"ok=01 sifra=1 jmbg=500 ime=Љиља prezime=Čol;ić adresa=Lipa ops=021 vprim=01"});
        add<KAD920>(data, {"ok=01 sifra=1 jmbg=900 ime=ЉЉЉЉЉЉЉЉЉЉ prezime=Ilić mesto=Nis"});
    }

    template <class Header, class Line> void declare(const QByteArray& header, const QByteArray& line)
    {
        add<Header>(data, {("ok=01 " + header).constData()});
        add<Line>(data, {("ok=01 katalog=1 " + header.split(' ').first() + ' ' + line).constData()});
    }

    /// A final run for March 2025, whose employer was subsidised.
    void pay()
    {
        add<LD200>(data, {"ok=01 godina=2025 mesec=03 brdok=2 dok=K datdok=2025-04-05"});
        const QByteArray key = "ok=01 godina=2025 mesec=03 brdok=2 sifra=1 katalog=1 ";
        add<LD210>(data, {(key + "vprim=01 ovp=101 ola=08 ben=0 pu_bruto=12000 pu_osnpor=9000.5 pu_porez=900 pio=1700 "
                                 "benepio=5")
                              .constData()});
        add<LD230>(data, {(key + "sifplac=101080 sifdop=02 iznos=1400 zaplacanje=1400").constData(),
                          (key + "sifplac=101080 sifdop=05 iznos=1000 subvencija=700 zaplacanje=300").constData()});
    }

    static QByteArray lines(const QByteArrayList& texts)
    {
        QByteArray all;
        for (const QByteArray& text : texts)
            all += text.leftJustified(221) + "\r\n";
        return all;
    }

    /// His lines, and what the user was told.
    QStringList certified(int godina)
    {
        const QStringList notices = potvrde.preracunaj(data, "01", godina);
        return textsOfRows(potvrde.stavke.again(),
                           "JMBG RO KATALOG VPRIM OVP OLA BEN BRUTO OSNPOR POREZ DOP_ZAP DOP_POS") +
               notices;
    }

    EmptyTables<F130, VLA120, KAD100, KAD120, KAD250, KAD420, KAD430, KAD450, KAD610, KAD620, KAD710, KAD920, LD200,
                LD210, LD220, LD230, LD910, LD920, LD930, PPPPD10, PPPPD20, PPPPD110, PPPPD120>
        data;
    PotvrdePPP potvrde;
};

} // namespace

TEST_F(TaxYear, CertificatesSayWhatTheReturnsSaid)
{
    pay();
    const QByteArray ofRun = "id=500 sifra=1 vprim=01 ovp=101 ola=08 ben=0 godina=2025 mesec=03 brdok=2 ";
    declare<PPPPD10, PPPPD20>("brojpu=1 godina=2025 mesec=03 brdok=2",
                              ofRun + "bruto=12000 osnpor=9000 porez=900 pio=1700 benepio=5");
    const QByteArray typed = "id=500 vprim=01 ovp=101 ola=00 ben=0 ";
    declare<PPPPD10, PPPPD20>("brojpu=2 dat_pla=2025-12-31", typed + "bruto=1000 pio=240");
    declare<PPPPD10, PPPPD20>("brojpu=3 dat_pla=2026-01-01", typed + "bruto=1000 pio=280");
    declare<PPPPD10, PPPPD20>("brojpu=4 dat_pla=2025-06-01 ovp=110",
                              "id=500 vprim=01 ovp=110 ola=00 ben=0 bruto=7 pio=2");
    declare<PPPPD110, PPPPD120>("brojpu=1 dat_pla=2025-07-01",
                                "id=900 vprim=11 ovp=603 ola=00 ben=0 bruto=80 osnpor=64 porez=12.8 pio=3");
    EXPECT_EQ(certified(2025),
              (QStringList{"500 1 1 01 101 00 0 1000 0 0 140 100", "500 1 1 01 101 08 0 12000 9000 900 1400 305",
                           "500 1 1 01 110 00 0 7 0 0 2 0", "900 2 1 11 603 00 0 80 64 12.8 3 0"}));
    declare<PPPPD10, PPPPD20>("brojpu=5 period_god=2026", typed + "bruto=9");
    EXPECT_EQ(certified(2026),
              (QStringList{"500 1 1 01 101 00 0 1000 0 0 140 140",
                           "Prijava nema datum placanja, pa nije uracunata. Upisite ga:\nprijava br. 5"}))
        << "divided by the rates of the day";
}

TEST_F(TaxYear, AnAmendedReturnTakesThePlaceOfTheOneThatItNames)
{
    const QByteArray paid = "dat_pla=2025-04-05 ";
    declare<PPPPD10, PPPPD20>("brojpu=1 oznaka_pu=71 " + paid, "id=1 bruto=1");
    declare<PPPPD10, PPPPD20>("brojpu=2 oznaka_pu=72 izm_vrsta=1 izm_id=71 " + paid, "id=1 bruto=10");
    declare<PPPPD10, PPPPD20>("brojpu=3 izm_vrsta=1 izm_id=72 " + paid, "id=1 bruto=100");
    declare<PPPPD10, PPPPD20>("brojpu=4 " + paid, "id=1 bruto=1000");
    potvrde.preracunaj(data, "01", 2025);
    potvrde.izvestaj.first();
    EXPECT_ROW("jmbg=1 bruto=1100", potvrde.izvestaj);
}

TEST_F(TaxYear, WhatHasNoReturnIsCertifiedAsPaidAndNamed)
{
    pay();
    declare<PPPPD10, PPPPD20>("brojpu=8 godina=2025 mesec=05 ovp=601 dat_pla=2025-05-02",
                              "id=900 vprim=11 ovp=601 bruto=4");
    add<KAD710>(data, {"katalog=1 sifplac=601000 primalac=11,12"});
    add<LD920>(data, {"ok=01 datum=2025-01-31 sifra=1 sifplac=101000 ovp=101 ola=00 ben=0 prihod=900 prihod2=1000 "
                      "porez=90 dop_pio=140 dop_pos=100"});
    add<LD930>(
        data,
        {"ok=01 datum=2025-05-01 sifra=1 sifplac=601000 ovp=601 prihod=800 prihod2=1000 porez=160 porzapl=96 brdok=1",
         "ok=01 datum=2025-05-02 sifra=1 ovp=601 prihod2=4 brdok=2 brojpu=8 godina=2025 mesec=05"});
    const QString cause =
        "Uracunate su i isplate bez poreske prijave. Proverite da li su prijavljene na drugi nacin:\n";
    EXPECT_EQ(
        certified(2025),
        (QStringList{"500 1 1 01 101 00 0 1000 900 90 140 100", "500 1 1 01 101 08 0 12000 9000.5 900 1400 305",
                     "900 2 1 11 601   1004 800 96 0 0", cause + "obracun 03.2025, isplata 2",
                     cause + "Čol;ić Ljilja, 101000, 31.01.2025", cause + "Ilić LJLJLJLJLJLJLJL, 601000, 01.05.2025",
                     "   2 dodatnih primanja van radnog odnosa nema SIFRU PLACANJA.\n"
                     "ISPRAVITE TO OBAVEZNO PRE STAMPE"}));
    potvrde.izvestaj.first();
    EXPECT_ROW("mesto=Zemun adresa=Lipa", potvrde.izvestaj);
}

TEST_F(TaxYear, PppHasTheSameSumsForEachPartAndItsFile)
{
    pay();
    add<LD930>(data, {"ok=01 datum=2025-01-01 sifra=1 ovp=601 prihod=-800.5 porez=-0.2 dop_pio=192"});
    ObrazacPPP ppp(data, "01", 2025);
    EXPECT_EQ(ppp.imagi, 2);
    ppp.roundToDinars();
    const auto made = ppp.files();
    ASSERT_EQ(made.size(), 2u);
    EXPECT_EQ(made[0].name, "DEO2.TXT");
    EXPECT_EQ(made[0].bytes,
              lines({"100000090;111;07012345;2025;1;9001", "500;Ljilja;\xC8ol i\xE6;9001;900;1400;0;0"}));
    EXPECT_EQ(made[1].bytes,
              lines({"100000090;111;07012345;2025;1;-801", "900;LJLJLJLJLJLJLJL;Ili\xE6;-801;0;192;0;0"}));
}

TEST_F(TaxYear, APartWithoutPersonsIsPrintedAndNotFiled)
{
    pay();
    ObrazacPPP ppp(data, "01", 2025);
    EXPECT_EQ(ppp.rows.count(), 7) << "six empty rows of part 3";
    EXPECT_EQ(ppp.files().size(), 1u);
}

TEST_F(TaxYear, AnAmountWithoutRoomRefusesTheFile)
{
    add<LD920>(data, {"ok=01 datum=2025-06-01 sifra=1 ovp=101 porez=1000000000"});
    EXPECT_TRUE(refusalOf([&] { ObrazacPPP(data, "01", 2025).files(); }).endsWith("Ljilja 500"));
}
