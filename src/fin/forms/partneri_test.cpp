// The windows of partners and their cards, by their keys.
#include "exchange_rates/nbs/test_bank.h"
#include "fin/lookups/dugmad.h"
#include "fin/lookups/izbor_fin.h"
#include "libs/lookups/in_place.h"
#include "schema/maticni.h"
#include "schema/virmani.h"
#include "testing/empty_tables.h"
#include "testing/on_screen.h"
#include "testing/rows.h"
#include "testing/test_user.h"

namespace
{

struct PartnerWindows : testing::Test {
    PartnerWindows()
    {
        values().data = data;
        fill(values(), "zok=01 cuser=ANA zprosto=0");
        values().intsys.lvaluta = "D";
        add<F130>(data, {"ok=01 ziroracun=160-123-74"});
        add<F110>(data, {"ok=01 sifra=0000001 naziv1=Mlin mesto=Niš oo=07 status=N seljak=D bpg=5",
                         "ok=01 sifra=0000002 naziv1=Pekara"});
    }
    template <class Type> void expectLast(const QString& values)
    {
        Open<Type> rows(data);
        rows.setOrderOfEntry();
        rows.last();
        EXPECT_ROW(values, rows);
    }

    EmptyTables<F100, F100A, F110, F110KO, F110TR, F110CALL, F130, F140, F150, F160, F180, F500, OS110, OS130, OS140,
                PROD, CEN110, ROB020, ROB030, ROB130, ROB140, ROB310, ROB420, VIRMANI, PODESAVANJA>
        data;
    TestUser user;
};

TEST_F(PartnerWindows, aNewPartnerComesFromTheRegisterWithHisAccounts)
{
    TestBank bank;
    bank.setUpIn(data);
    bank.knows = [](auto&) {
        return QStringList{TestBank::row("Name=Primer doo Novi Sad|ShortName=Primer|City=Novi Sad|PostalCode=21000|"
                                         "NationalIdentificationNumber=7012345")};
    };
    user.types("12<PgDown><Enter>123456788<Enter>Moj<Up><Enter>");
    user.types("<Alt+T>160-123-45<Enter>160-123-95<Enter><PgDown>");
    EXPECT_EQ(addInPlace(izbor::partner), "1200001");
    EXPECT_EQ(user.read, (QStringList{"Unesite prvo PIB", "Morate uneti PIB", "Pogresna vrednost za tekuci racun"}));
    expectLast<F110>("naziv1=Moj nazivapr=Primer ptt=21000 matbroj=07012345");
    expectLast<F110TR>("ok=01 sifra=1200001 tr=160-0000000000123-95 aktivan=1");
    EXPECT_EQ(Open<F110TR>(data).count(), 1);
}

TEST_F(PartnerWindows, aCorrectionKeepsWhatWasNotTouched)
{
    user.types("<Alt+P><Ctrl+Tab>" + QString("<Enter>").repeated(8) + "100<Enter>101<Enter>100<PgDown>");
    EXPECT_TRUE(correctInPlace(izbor::partner, "0000001"));
    EXPECT_EQ(user.read, QStringList{"Dozvoljeno maksimalno do iznosa kredit limita"});
    Open<F110> partner(data);
    partner.first();
    EXPECT_ROW("oo=07 status=N seljak=N bpg= kredit=100 minusdin=100", partner);
}

TEST_F(PartnerWindows, theSmallFormsAddTheirCodes)
{
    add<OS130>(data, {"ok=01 ag=1"});
    add<OS140>(data, {"ok=01 agp=2"});
    const auto posebna = izbor::kontoa("2040");
    const std::tuple<const AnyLookup*, const char*, const char*> cases[] = {
        {&izbor::mt, "1<Enter>Uprava<Enter>", "1001"},
        {&izbor::podanalitika, "x<Enter>Zakup<Enter>", "0000001"},
        {&posebna, "3<Enter>Posebna<Enter>", "3000001"},
        {&izbor::konto, "<PgDown>2040<Enter>Kupci<Enter><Enter>P<Enter><Enter><Space><Enter>", "2040"},
        {&izbor::os, "<Enter>Kombi<Enter><Enter><Enter>01.02.2025<Enter>2040<Enter>1<Enter>2<PgDown>", "0000001"},
    };
    for (const auto& [list, keys, code] : cases) {
        user.types(keys);
        EXPECT_EQ(addInPlace(*list), code) << keys;
    }
    expectLast<F100A>("konto=2040 naziv=Posebna");
    expectLast<F100>("tipanal=A prenos_ios=1");
    expectLast<OS110>("datnab=2025-02-01 konto=2040 ag=1 agp=2");
}

TEST_F(PartnerWindows, theDirectoryNarrowsWhileHeTypes)
{
    add<F110KO>(data, {"ok=01 sifra=0000002 prezime=Žarić", "ok=01 sifra=0000009 ime=Bez"});
    user.does(sees("Ime", "Bez"));
    user.types("<Enter> žar");
    user.does(sees("Firma", "Pekara"));
    user.types("<Backspace><Backspace><Backspace>pek<Down>");
    user.does(sees("Prezime", "Žarić"));
    user.does([] { EXPECT_FALSE(openForm("info_osoba")); });
    user.types("<Enter>").does([] { EXPECT_EQ(boxOnScreen("Naziv :"), "Pekara"); }).types("<Esc><Esc>");
    openForm("info_osoba");
    EXPECT_EQ(user.read, QStringList{"Procedura vec pokrenuta.Vratite se nazad!"});
    EXPECT_FALSE(values().pokrenut_f3);
}

TEST_F(PartnerWindows, heChangesOnlyHisOwnCalls)
{
    add<F110CALL>(data, {"ok=01 sifra=0000001 user=BORA datum=2025-01-01"});
    user.types("<Alt+C><Alt+I><Alt+O>500<PgDown><Alt+I>700<PgDown><Alt+R>");
    user.types("<Down><Alt+I><Esc>");
    openForm("info_partner", "0000001");
    EXPECT_EQ(user.read, QStringList{"Zabranjena izmena tudjih podataka"});
    expectLast<F110CALL>("user=ANA sifra=0000001 obecanje=700");
    EXPECT_EQ(Open<F110CALL>(data).count(), 2);
}

TEST_F(PartnerWindows, balancesFollowTheOrderOfAJournal)
{
    add<F500>(data, {"ok=01 vd=1 nalog=25 kod=2 iznos=100", "ok=01 vd=1 nalog=25 kod=1 iznos=300"});
    const auto clickOnDebit = [] { dynamic_cast<Grid&>(*Form::front()->focusWidget()).headerClicked(14); };
    user.does(sees("Saldo", "-100.00"));
    user.does(clickOnDebit).does(clickOnDebit);
    user.does(sees("Saldo", "300.00"));
    user.types("<Down>");
    user.does(sees("Saldo", "200.00"));
    user.types("<Esc>");
    fin_nalog("1", 25);
}

TEST_F(PartnerWindows, aCreditOfTheCardIsPaidAtTheFirmsOwnBank)
{
    add<F100>(data, {"ok=01 konto=9 van_zbirne=1"});
    add<F500>(data, {"ok=01 sifra=0000001 status=2 konto=9 kod=1 iznos=40 datum=2025-01-01",
                     "ok=01 sifra=0000001 status=2 konto=4350 kod=3 iznos=1500 racun=123 datum=2025-01-02"});
    add<F110TR>(data, {"ok=01 sifra=0000001 tr=105-1 aktivan=1", "ok=01 sifra=0000001 tr=160-2 aktivan=1",
                       "ok=01 sifra=0000001 tr=160-3"});
    user.does(sees("Saldo", "-1,500.00"));
    user.types("<Alt+V><PgDown><Alt+P>");
    user.does(sees("Saldo", "-1,460.00"));
    user.types("<Up><Alt+V><Esc><Esc>");
    openForm("browfkdosp", "0000001");
    EXPECT_EQ(user.read, QStringList{"MOZE SE PLATITI SAMO POTRAZNA STRANA KARTICE !"});
    EXPECT_EQ(Open<VIRMANI>(data).count(), 1);
    expectLast<VIRMANI>(
        "ok=01 godina=0 sifra=0000001 primalac1=Mlin iznos=1500 pbr2=123 tr2=160-2 sifpl=221 valuta=941");
}

TEST_F(PartnerWindows, whatIsOpenOfAReceiptIsPaidUnderTheSuppliersNumber)
{
    add<F500>(data, {"ok=01 sifra=0000001 status=2 konto=4350 kod=1 iznos=50 datum=2025-01-01"});
    add<ROB130>(data, {"vp=11 kod=0"});
    add<ROB310>(data, {"ok=01 org=001 vp=11 brdok=3 kom=0000001 status=2 iznos=108 datval=2025-01-02 brrac=P-640"});
    user.types("<Down>");
    user.does(sees("NAPOMENA", "Neproknjizeno(deo:58.00)"));
    user.types("<Alt+V><PgDown><Esc>");
    openForm("browfkdosp", "0000001");
    expectLast<VIRMANI>("iznos=58 pbr2=P-640");
}

TEST_F(PartnerWindows, anOrderNeverKeepsTheAccountOfAnotherPartner)
{
    add<F180>(data, {"sifpl=221"});
    add<F110TR>(data, {"ok=01 sifra=0000001 tr=840-1 aktivan=1"});
    user.types("<Alt+I>mli<Enter><Enter><Alt+I>pek<Enter><Enter><PgDown>");
    EXPECT_TRUE(form_virman());
    expectLast<VIRMANI>("primalac1=Pekara tr2= sifpl=221");
    user.types("<PgDown>");
    EXPECT_TRUE(form_virman("0000001"));
    expectLast<VIRMANI>("tr2=840-1 sifpl=253");
}

} // namespace
