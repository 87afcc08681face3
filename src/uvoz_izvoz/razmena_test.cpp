// From one data folder to another, without a window.
#include "ftp_fajlovi.h"
#include "konverzija.h"
#include "platform/os/files.h"
#include "platform/zip/archive.h"
#include "same_entry.h"
#include "test_firma.h"
#include "testing/refusal.h"
#include "testing/test_process.h"

namespace
{

struct Exchange : testing::Test {
    QString transfer(const Obim& obim = {}) { return importAll(*to.reading(from.exported(obim))); }

    TestFirmaRazmene from, to{"03"};
};

TEST_F(Exchange, TheScopeDecidesWhichDocumentsGo)
{
    const QDate day(2026, 3, 5);
    from.add<ROB710>("ORG VP BRDOK STATUS DATDOK", {{"001", 1, 7, "2", day},
                                                    {"002", 31, 1, "2", day.addDays(1)},
                                                    {"003", 31, 2, "2", day.addDays(2)},
                                                    {"001", 31, 3, " ", day}});
    const std::pair<Obim, const char*> cases[] = {
        {{}, "712"},
        {{"rob020,rob710", "001,002"}, "71"},
        {{"ROB020"}, ""},
        {{.par_vp = "31"}, "12"},
        {{.par_vp = " 1"}, "7"},
        {{.par_brdok = 2}, "2"},
        {{.par_brdok = -2}, "1"},
        {{.par_dat2 = day.addDays(1)}, "71"},
        {{.par_dat1 = day.addDays(1), .par_dat2 = day.addDays(1)}, "1"},
    };
    for (const auto& [obim, numbers] : cases) {
        Izvoz izvoz(from, "01", obim, "");
        Skup& set = izvoz.skupovi.skup("ROB710");
        QString taken;
        for (bool on = set.first(); on; on = set.next())
            taken += textIn(set, "BRDOK");
        EXPECT_EQ(taken, numbers);
    }
    from.add<ROB710>("ORG VP BRDOK STATUS", {{"001", 1, 7, "2"}});
    EXPECT_THROW(from.exported(), DokumentDvaPuta);
    EXPECT_THROW(TestFirmaRazmene("01", "").exported(), FirmaBezBrojeva);
}

TEST(ExchangeScope, TakesNoUnitForPartOfAnother)
{
    const Obim obim{.par_org = "101,02"};
    EXPECT_TRUE(obim.hasUnit("101") && obim.hasUnit("02 "));
    EXPECT_FALSE(obim.hasUnit("1  ") || obim.hasUnit("2  "));
}

TEST_F(Exchange, MasterRecordsComeAlongAsFarAsTheyArePointedTo)
{
    from.add<F200>("VD NALOG STATUS", {{"100", 25, "2"}});
    from.add<F500>("VD NALOG KONTO SIFRA SIFVOZ STATUS",
                   {{"100", 25, "2040", "P1", "V1", "2"}, {"100", 25, "2040", "nema"}});
    from.add<F100>("KONTO KONTOISP", {{"2040", "2049"}, {"2049", "2040"}, {"1320"}});
    from.add<F110>("SIFRA", {{"P1"}, {"P2"}, {"P3"}});
    from.add<F110TR>("SIFRA TR", {{"P1", "160-1"}, {"P1", "170-2"}, {"P3", "180-3"}});
    from.add<F120G>("GRUPA SIFRA", {{"A", "P3"}, {"B", "P1"}, {"C", "P2"}});
    from.add<F110G>("GRUPA", {{"A"}, {"B"}, {"C"}});
    from.add<TRA120>("SIFVOZ ORGG SIFRAG", {{"V1", "009", "1200001"}});
    from.add<ROB100>("ORG KONTO1 TIP", {{"009", "1320"}, {"005", "", "W"}});
    from.add<ROB120>("SIFRA KOM", {{"1200001", "P2"}, {"S1"}});
    from.add<ROB110>("RG", {{"12"}, {"13"}});
    from.add<ROB115>("RG PODGR", {{"12", "01"}, {"13", "01"}});
    from.add<USL120>("SIFRA", {{"S1"}});
    from.add<ROB020>("ORG VP BRDOK STATUS", {{"005", 21, 1, "2"}});
    from.add<ROB030>("ORG VP BRDOK SIFRA", {{"005", 21, 1, "S1"}});

    EXPECT_EQ(transfer(), "");
    EXPECT_EQ(to.list<F500>("OK VD NALOG SIFRA STATUS"), "03 100 25 P1 ; 03 100 25 nema ");
    EXPECT_EQ(to.list<F100>("OK KONTO"), "03 2040; 03 2049");
    EXPECT_EQ(to.list<F110TR>("TR") + '|' + to.list<F110G>("GRUPA"), "160-1; 170-2|B; C");
    EXPECT_EQ(to.list<ROB120>("SIFRA") + '|' + to.list<USL120>("SIFRA"), "1200001|S1");
    EXPECT_EQ(to.list<ROB115>("RG PODGR") + '|' + to.list<ROB100>("ORG"), "12 01|005; 009");
    EXPECT_EQ(to.list<F230>("VD BRNAL"), "100 25");

    from.add<SAS610>("ORG BRDOK SIFRA BRNORM", {{"009", 1, "1200001", 1}});
    from.add<SAS130>("SIFRA BRNORM", {{"1200001", 1}});
    from.add<SAS140>("SIFRA BRNORM POZ", {{"1200001", 1, 10}, {"1200001", 1, 10}});
    EXPECT_EQ(refusalOf([&] { from.exported(); }),
              "Greska pri prenosu podataka (baza: SAS140, dodajSifru : 1200001    1");
}

TEST_F(Exchange, TextsComeBackByteForByte)
{
    const QString text = " ČćĐđŠšŽž ťŹ <&>\t\f\r\n";
    from.add<ROB020>("ORG VP BRDOK STATUS TEKST", {{"001", 21, 1, "2", text + '\7'}});
    const QByteArray file = from.exported();
    EXPECT_TRUE(file.contains("encoding=\"Windows-1252\"") && file.contains("\xC8\xE6\xD0\xF0\x8A\x9A\x8E\x9E"));
    importAll(*to.reading(file));
    EXPECT_EQ(to.list<ROB020>("TEKST"), text);
}

TEST_F(Exchange, AnUnsoundFileIsRefusedWithItsReason)
{
    from.addInvoices(1);
    const QByteArray good = from.exported();
    const auto with = [&](const char* before, const char* after) { return QByteArray(good).replace(before, after); };
    const std::pair<QByteArray, const char*> cases[] = {
        {good.left(good.size() - 200), "nije ispravan"},
        {"<Invoice><ID>1</ID></Invoice>", "nije fajl za razmenu"},
        {with("<Razmena>", "<!DOCTYPE a [<!ENTITY e SYSTEM 'file:///etc/passwd'>]><Razmena>"), "DOCTYPE"},
        {with("<brdok>1<", "<brdok>jedan<"), "nije broj"},
        {with("<brdok>1<", "<brdok>1234567<"), "prevelik broj"},
        {with("2026-03-02", "2026-02-30"), "nije datum"},
        {with("<org>001<", "<org>0012<"), "predugacak"},
        {with("<rezervisi>false", "<rezervisi>da"), "ni true ni false"},
        {with("\"datdok\" type=\"xsd:date\"", "\"datdok\" type=\"xsd:string\""), "pogresnog tipa"},
        {with("name=\"brdok\"", "name=\"broj\""), "polja kljuca"},
        {with("name=\"xmlui_ROB030\"", "name=\"xmlui_../ROB030\""), "nije u semi"},
    };
    for (const auto& [file, reason] : cases) {
        const QString said = refusalOf([&, &file = file] { to.reading(file); });
        EXPECT_TRUE(said.contains(reason) && said.contains("linija")) << qPrintable(said);
    }
}

TEST_F(Exchange, AnArticleKeepsWhatIsProtectedAndWhatTheFileLacks)
{
    from.addInvoices(1);
    to.add<ROB120>("SIFRA NAZIV BARCODE KATBR JJM NAZIV2", {{"1000002", "SECER", "860", "K-1", "PAK", "kratko"}});
    to.options.vetop_art = "naziv2";
    importAll(*to.reading(from.exported().replace("katbr", "novopolje")));
    EXPECT_EQ(to.list<ROB120>("NAZIV BARCODE KATBR JJM NAZIV2"), "Šećer 860 K-1 PAK kratko; Šećer    ; Šećer    ");
}

struct MasterRecord : Row {
    explicit MasterRecord(const QString& nameAndNumber)
    {
        naziv = nameAndNumber.section('|', 0, 0);
        pib = jmbg = barcode = brreg = nameAndNumber.section('|', 1, 1);
        matbroj = nameAndNumber.section('|', 2);
    }
    Text naziv{this, "NAZIV", 79}, pib{this, "PIB", 13}, matbroj{this, "MATBROJ", 15}, jmbg{this, "JMBG", 13},
        barcode{this, "BARCODE", 13}, brreg{this, "BRREG", 15};
};

TEST(ExchangeEntries, AreTheSameByTheirNumbersOrNames)
{
    using enum Likeness;
    const struct {
        const char *table, *sent, *own;
        Likeness likeness;
    } cases[] = {{"F110", "Alfa|100000011", "Beta|100000011", same},
                 {"F110", "Đačić|100000011", "DJACIC |", same},
                 {"F110", "\"Alfa\", d.o.o.|", "\"ALFA\"  DOO|", same},
                 {"F110", "Alfa|100000011", "Alfa|100000022", other},
                 {"F110", "Alfa||07000001", "Alfa||08000001", other},
                 {"F110", "Alfa||07000001", "Beta||7000001", same},
                 {"F110", "Alfa|", "Beta|100000011", unclear},
                 {"ROB120", "Hleb|", "Kompjuter|860", unclear},
                 {"ROB120", "Hleb|860", "Beli hleb|860", same},
                 {"ROB120", "Hleb|860", "Kompjuter|861", other},
                 {"USL120", "Prevoz|861", "prevoz|860", same},
                 {"KAD120", "Anic Ana|0101990715001", "Anic Ana|0202980710002", other},
                 {"TRA120", "Golf|BG-123-AA", "Golf|BG 123 AA", same},
                 {"TRA120", "Golf|BG-123-AA", "Golf|BG-456-BB", other},
                 {"OS110", "Stolica|", "Automobil|", unclear}};
    for (const auto& each : cases) {
        const MasterRecord sent(each.sent), own(each.own);
        EXPECT_EQ(compareEntries(each.table, sent, own), each.likeness) << each.sent << " and " << each.own;
    }
}

TEST_F(Exchange, NoDocumentGoesToSomebodyElseWithThatCode)
{
    from.add<F110>("SIFRA NAZIV1 PIB", {{"0000001", "Alfa", "100000011"}, {"0000002", "Gama"}});
    from.add<ROB020>("ORG VP BRDOK STATUS KOM",
                     {{"001", 21, 1, "2", "0000002"}, {"001", 21, 2, "2", "0000001"}, {"001", 21, 3, "2", "0000002"}});
    to.add<F110>("SIFRA NAZIV1 PIB", {{"0000001", "Beta", "100000022"}, {"0000002", "Gama", "100000033"}});
    to.add<ROB100>("ORG", {{"001"}});
    for (const bool withoutMasters : {false, true}) {
        to.options.iskluvozmp = withoutMasters;
        const QString said = transfer();
        EXPECT_TRUE(said.contains("u fajlu Alfa, PIB 100000011; ovde Beta, PIB 100000022")) << qPrintable(said);
        EXPECT_EQ(to.list<ROB020>("BRDOK"), "1; 3");
        EXPECT_EQ(to.list<F110>("NAZIV1 PIB"), "Beta 100000022; Gama 100000033");
    }
    EXPECT_TRUE(to.asked.isEmpty());
}

TEST_F(Exchange, TheUserIsAskedOnceWhetherARenamedEntryIsTheSame)
{
    from.add<ROB100>("ORG TIP", {{"005", "U"}});
    from.add<USL120>("SIFRA NAZIV", {{"S1", "Odrzavanje 2026"}, {"S2", "Prevoz"}});
    to.add<USL120>("SIFRA NAZIV", {{"S1", "Odrzavanje 2026"}, {"S2", "Prevoz"}});
    const auto bill = [&](int number, const char* service) {
        from.add<ROB020>("ORG VP BRDOK STATUS", {{"005", 21, number, "2"}});
        from.add<ROB030>("ORG VP BRDOK SIFRA", {{"005", 21, number, service}});
        return from.exported({.par_brdok = number});
    };
    const QByteArray older = bill(1, "S1");
    Open<USL120> service(from);
    service.first();
    service.naziv = "Odrzavanje 2027";
    service.store();
    bill(2, "S1");
    bill(3, "S2");

    EXPECT_TRUE(transfer({.par_brdok = 2}).contains("S1: u fajlu Odrzavanje 2027; ovde Odrzavanje 2026"));
    EXPECT_EQ(transfer().count("Odrzavanje"), 2) << "he has said no";
    EXPECT_EQ(to.list<ROB020>("BRDOK"), "3");
    EXPECT_EQ(to.asked.size(), 1);

    TestFirmaRazmene office("04");
    office.add<ROB100>("ORG TIP", {{"005", "U"}});
    office.add<USL120>("SIFRA NAZIV", {{"S1", "Odrzavanje 2025"}});
    office.options.iskluvozmp = true;
    from.add<F110>("SIFRA NAZIV1", {{"N", "Hrast"}, {"P", "Jela"}});
    office.add<F110>("SIFRA NAZIV1", {{"P", "Breza"}});
    from.add<ROB020>("ORG VP BRDOK STATUS KOM", {{"005", 21, 5, "2", "P"}, {"005", 21, 6, "2", "N"}});
    const tables::RowNumber last[]{5};
    const auto ishod = office.reading(from.exported())->Uvezi_dokumente(*tabelaDokumenata("ROB020"), last);
    EXPECT_TRUE(ishod.notices.join("").endsWith("Partner N: Hrast")) << "nobody has this code in the office";
    office.says = {ImportAnswers::yesToAll};
    EXPECT_TRUE(importAll(*office.reading(from.exported())).endsWith("ovde Breza")) << "he meant all services";
    EXPECT_EQ(office.list<USL120>("NAZIV") + office.asked[0],
              "Odrzavanje 2025Usluga sa istom sifrom ovde ima drugi naziv. Da li je to isto? Ako jeste, ovde ostaje "
              "ovaj naziv.\n\nSifra S1\nU fajlu: Odrzavanje 2027\nOvde: Odrzavanje 2025");

    office.options.iskluvozmp = false;
    office.says = {ImportAnswers::yes};
    EXPECT_EQ(importAll(*office.reading(bill(4, "S1"))) + importAll(*office.reading(older)), "");
    EXPECT_EQ(office.list<USL120>("NAZIV"), "Odrzavanje 2027") << "the older file does not take it back";
}

TEST_F(Exchange, WhatTheSenderHasLeftBlankStaysAndUnitsStayTogether)
{
    const QString partner = "SIFRA NAZIV1 EMAIL PEPDV KREDIT CRF",
                  article = "SIFRA JM JJM JJMKOL CENA STATUS TARIFA ZSTOPA";
    from.add<F110>(partner, {{"P1", "Alfa", "", "", 0, false}});
    to.add<F110>(partner, {{"P1", "Alfa", "a@b.rs", "1", 500, true}});
    from.add<ROB120>(article,
                     {{"A", "KOM", "", 0, 10, "", 3, 0}, {"B", "kg", "", 0, 1200, "", 0, 0}, {"C", "PAK", "KOM", 6}});
    to.add<ROB120>(
        article, {{"A", "PAK", "KOM", 12, 100, "", 1, 20}, {"B", "KG", "", 0, 10, "E", 1, 20}, {"C", "KOM", "", 0, 7}});
    from.add<ROB710>("ORG VP BRDOK STATUS KOM", {{"001", 1, 7, "2", "P1"}});
    from.add<ROB720>("ORG VP BRDOK SIFRA", {{"001", 1, 7, "A"}, {"001", 1, 7, "B"}, {"001", 1, 7, "C"}});
    const tables::RowNumber only[]{1};
    const auto ishod = to.reading(from.exported())->Uvezi_dokumente(*tabelaDokumenata("ROB710"), only);
    EXPECT_EQ(to.list<F110>("EMAIL PEPDV KREDIT CRF"), "a@b.rs 1 500 true");
    EXPECT_EQ(to.list<ROB120>("JM JJM JJMKOL CENA STATUS TARIFA ZSTOPA"),
              "PAK KOM 12 100  3 0; kg  0 1200  1 20; PAK KOM 6 7  0 0");
    EXPECT_EQ(ishod.notices.join("").section('\n', 1), "A : u fajlu KOM, ovde PAK");
}

TEST_F(Exchange, AnArticlesSupplierKeepsNoDocumentOut)
{
    const QString partner = "SIFRA NAZIV1 PIB";
    from.add<F110>(partner, {{"P1", "Alfa", "100000011"}, {"P2", "Gama", "100000033"}});
    to.add<F110>(partner, {{"P1", "Beta", "100000022"}});
    from.add<ROB120>("SIFRA KOM", {{"A", "P1"}, {"B", "P1"}, {"C", "P2"}});
    to.add<ROB120>("SIFRA KOM", {{"A", "P9"}});
    from.add<ROB710>("ORG VP BRDOK STATUS KOM", {{"001", 1, 7, "2"}, {"001", 1, 8, "2", "P1"}});
    from.add<ROB720>("ORG VP BRDOK SIFRA", {{"001", 1, 7, "A"}, {"001", 1, 7, "B"}, {"001", 1, 7, "C"}});
    EXPECT_TRUE(transfer().contains("P1: u fajlu Alfa"));
    EXPECT_EQ(to.list<ROB710>("BRDOK") + '|' + to.list<ROB120>("SIFRA KOM"), "7|A P9; B ; C P2");
    EXPECT_EQ(to.list<F110>("NAZIV1"), "Beta; Gama");
}

TEST_F(Exchange, WhatHasATakenNumberIsToldApart)
{
    const QDate day(2027, 1, 5);
    const QString fields = "ORG VP BRDOK STATUS DATDOK KOM SVEGA";
    const QVariantList sent{"001", 21, 1, "2", day, "P1", 1200};
    from.add<ROB020>(fields, {sent});
    const struct {
        QDate day;
        const char* kom;
        int svega;
        const char* said;
    } cases[] = {{day, "P1", 1200, ""},
                 {day, "P1", 1000, "Ako je ispravljen u fajlu"},
                 {day, "P2", 1200, "Dajte mu slobodan broj"},
                 {day.addYears(-1), "P1", 1200, "posebnu sifru firme"}};
    for (const auto& own : cases) {
        const TestFirmaRazmene other("03");
        other.add<ROB020>(fields, {{"001", 21, 1, "", own.day, own.kom, own.svega}});
        const tables::RowNumber only[]{1};
        const auto ishod = other.reading(from.exported())->Uvezi_dokumente(*tabelaDokumenata("ROB020"), only);
        EXPECT_EQ(ishod.notices.size(), *own.said ? 1 : 0) << own.said;
        EXPECT_TRUE(ishod.notices.join("").contains(own.said)) << qPrintable(ishod.notices.join(""));
        EXPECT_EQ(other.list<ROB020>("KOM SVEGA"), QString("%1 %2").arg(own.kom).arg(own.svega));
    }
}

TEST_F(Exchange, CostInvoicesAreKnownByTheirSupplierAndNumber)
{
    const QString fields = "OBR_PERIOD RBR TIPRAC SIFRA BRRAC";
    from.add<PDV510>(
        fields,
        {{7, 1, "T2", "P1", "A-1"}, {7, 2, "T2", "P1", "B-2"}, {7, 3, "T2", "P1", "B-2"}, {7, 9, "T2", "P2", "B-2"}});
    to.add<PDV510>(fields, {{7, 1, "T2", "P2", "A-1"}, {7, 2, "T2", "P1", "A-1"}});
    for (const char* time : {"once", "twice"}) {
        EXPECT_EQ(transfer(), "");
        EXPECT_EQ(to.list<PDV510>("RBR SIFRA BRRAC"), "1 P2 A-1; 2 P1 A-1; 3 P1 B-2; 4 P1 B-2; 9 P2 B-2") << time;
    }
    Open<PDV510> corrected(from);
    corrected.first();
    corrected.nab_10 = 150;
    corrected.store();
    const tables::RowNumber all[]{1, 2, 3, 4};
    const auto ishod = to.reading(from.exported())->Uvezi_dokumente(*tabelaDokumenata("PDV510"), all);
    EXPECT_TRUE(ishod.notices.join("").endsWith("Racun A-1 od : u fajlu 150.00; ovde 0.00"));
}

TEST_F(Exchange, TaxPeriodsStayAsTheyAreAndMustAgree)
{
    const QDate july(2026, 7, 1), january(2026, 1, 1);
    const auto period = [](int number, QDate from, const char* status = "") {
        return QVariantList{number, from, from.addMonths(1).addDays(-1), status};
    };
    const QString fields = "OBR_PERIOD PERIOD_OD PERIOD_DO STATUS";
    from.add<PDV110>(fields, {period(7, july, "2")});
    from.add<PDV510>("OBR_PERIOD RBR TIPRAC", {{7, 1, "T2"}});
    for (const bool withoutMasters : {false, true}) {
        TestFirmaRazmene other("03");
        other.options.iskluvozmp = withoutMasters;
        other.add<PDV110>(fields, {period(7, january)});
        const auto uvoz = other.reading(from.exported(), {.par_org = "P19"});
        EXPECT_TRUE(importAll(*uvoz).contains("Period 7 (01.07.2026 - 31.07.2026); ovde 7 (01.01.2026"));
        EXPECT_TRUE(uvoz->offeredKinds(*tabelaDokumenata("PDV510")).isEmpty());
        other.add<PDV110>(fields, {period(19, july)});
        EXPECT_FALSE(uvoz->offeredKinds(*tabelaDokumenata("PDV510")).isEmpty());
        for (const char* time : {"once", "twice"}) {
            EXPECT_EQ(importAll(*uvoz), "");
            EXPECT_EQ(other.list<PDV510>("OBR_PERIOD") + '|' + other.list<PDV110>("OBR_PERIOD"), "19|7; 19") << time;
        }
    }
    to.add<PDV110>(fields, {period(7, july)});
    EXPECT_EQ(transfer(), "");
    EXPECT_EQ(to.list<PDV510>("RBR") + to.list<PDV110>("STATUS"), "1");
}

TEST_F(Exchange, WorkersStayAsTheyAreAndAChangedRateIsNamed)
{
    for (const TestFirmaRazmene* firm : {&from, &to})
        firm->make<KAD120>();
    from.add<KAD120>("SIFRA PREZIME", {{"0000001", "Ilic"}, {"0000002", "Simic"}});
    to.add<KAD120>("SIFRA PREZIME JMBG", {{"0000001", "Ilić", "0101990710006"}});
    from.add<F200>("VD NALOG STATUS", {{"100", 1, "2"}});
    from.add<F500>("VD NALOG SIF_RAD STATUS", {{"100", 1, "0000001", "2"}, {"100", 1, "0000002", "2"}});
    EXPECT_EQ(transfer(), "");
    EXPECT_EQ(to.list<KAD120>("SIFRA PREZIME JMBG"), "0000001 Ilić 0101990710006; 0000002 Simic ");

    from.add<FAK170>("TARIFA POREZ", {{1, 20}, {2, 10}, {3, 0}});
    to.add<FAK170>("TARIFA POREZ", {{1, 0}, {2, 10}, {3, 8}});
    from.add<ROB120>("SIFRA TARIFA", {{"A", 1}, {"B", 2}, {"C", 3}});
    from.add<ROB710>("ORG VP BRDOK STATUS", {{"001", 1, 7, "2"}});
    from.add<ROB720>("ORG VP BRDOK SIFRA", {{"001", 1, 7, "A"}, {"001", 1, 7, "B"}, {"001", 1, 7, "C"}});
    const tables::RowNumber only[]{1};
    const auto ishod = to.reading(from.exported())->Uvezi_dokumente(*tabelaDokumenata("ROB710"), only);
    ASSERT_EQ(ishod.notices.size(), 2);
    EXPECT_TRUE(ishod.notices[0].endsWith("Tarifa 1: 0% -> 20%") &&
                ishod.notices[1].endsWith("Tarifa 3: ovde 8%, u fajlu 0%"));
    EXPECT_EQ(to.list<FAK170>("POREZ"), "20; 10; 8");
}

TEST_F(Exchange, AFailedDocumentLeavesNothingAndTheOthersComeIn)
{
    from.add<PDV110>("OBR_PERIOD STATUS", {{1, "2"}, {2}, {3}});
    from.add<PDV510>("OBR_PERIOD GRUPA RBR TIPRAC",
                     {{1, "B", 1, "T2"}, {1, "B", 2, "T2"}, {1, "B", 3, "T2"}, {2, "B", 1, "T2"}, {3, "B", 1, "T2"}});
    to.add<PDV110>("OBR_PERIOD STATUS", {{2, "2"}});
    to.add<PDV510>("OBR_PERIOD GRUPA RBR TIPRAC", {{1, "A", 1, "U1"}, {1, "C", 2, "T2"}});
    const auto uvoz = to.reading(from.exported());
    EXPECT_EQ(importAll(*uvoz), "Poreski period 2 je zatvoren za izmene!");
    EXPECT_EQ(to.list<PDV510>("OBR_PERIOD GRUPA RBR BRDOK"), "1 A 1 0; 1 B 1 1; 1 B 3 3; 1 C 2 0; 3 B 1 4");
    EXPECT_EQ(to.list<PDV230>("DOK BRDOK"), "001 4");
    EXPECT_EQ(uvoz->OdradjenKompletanUvoz(), 2);

    to.options.iskluvozmp = true;
    const auto withoutMasters = to.reading(from.exported({.par_org = "P 2"}));
    EXPECT_EQ(importAll(*withoutMasters), "Poreski period 2 je zatvoren za izmene!");
}

TEST_F(Exchange, WithoutMasterRecordsTheUnitMustBeKnownAndLocksOfOthersStay)
{
    from.addInvoices(2);
    to.options.iskluvozmp = true;
    EXPECT_EQ(transfer(), "Ne postoji radna jedinica \"001\"");
    to.add<ROB100>("ORG", {{"001"}});
    to.add<ROB230>("ORG VP BRDOK", {{"001", 21, 1}});
    Open<ROB100> held(to), other(to);
    ASSERT_TRUE(held.first() && held.lock());
    EXPECT_EQ(transfer(), "");
    EXPECT_EQ(to.list<ROB230>("BRDOK") + '|' + to.list<F110>("SIFRA"), "2|");
    EXPECT_FALSE(other.first() && other.lock(0));
}

TEST_F(Exchange, ADispatchArrivesAsAReceiptAndOnlyOnce)
{
    from.add<ROB050>("ORG VP BRDOK STATUS ORG1 BRDOK1 VPIZNOS1", {{"001", 41, 9, "2", "002", 4, 360}});
    from.add<ROB060>("ORG VP BRDOK RBR SIFRA KOL CENA CENA1", {{"001", 41, 9, 1, "A", 3, 100, 120}});
    Izvoz izvoz(from, "01", {"ROB050", "001", "31"}, "PERA");
    const QByteArray receipts = izvoz.xml();
    EXPECT_EQ(from.list<ROB050>("STATUSREPL"), "0");
    izvoz.markSent();
    EXPECT_EQ(from.list<ROB050>("STATUSREPL"), "3");

    importAll(*to.reading(receipts));
    transfer();
    importAll(*from.reading(receipts));
    EXPECT_EQ(to.list<ROB710>("ORG VP BRDOK VRZ"), "002 31 4 360");
    EXPECT_EQ(to.list<ROB720>("ORG VP BRDOK KOL CENA VRS NABCENA USER"), "002 31 4 3 120 360 100 PERA");
    EXPECT_EQ(to.list<ROB050>("BRDOK") + from.list<ROB710>("BRDOK"), "");
}

TEST_F(Exchange, PacksBecomePiecesAndRoundingStaysInItsRow)
{
    from.add<ROB120>(
        "SIFRA JM JJM JJMKOL CENA PAK",
        {{"A", "PAK", "KOM", 12, 120, 5}, {"B", "PAK", "KOM", 12}, {"C", "PAK", "KOM", 12}, {"D", "PAK", "KOM", 12}});
    from.add<ROB020>("ORG VP BRDOK STATUS", {{"001", 21, 1, "2"}});
    from.add<ROB030>("ORG VP BRDOK RBR SIFRA KOL CENA MPCENA", {{"001", 21, 1, 1, "A", 1.5, 120, 144},
                                                                {"001", 21, 1, 2, "B", 0.1, 120, 144},
                                                                {"001", 21, 1, 3, "B", 2, 120, 144},
                                                                {"001", 21, 1, 4, "C", 0.02, 120, 144}});
    from.add<ROB050>("ORG VP BRDOK STATUS", {{"001", 41, 1, "2"}});
    from.add<ROB060>("ORG VP BRDOK RBR SIFRA KOL CENA CENA1", {{"001", 41, 1, 1, "D", 2, 120, 240}});
    to.options.konvjjmkol = uKomade;
    EXPECT_EQ(transfer(), "");
    EXPECT_EQ(to.list<ROB030>("KOL CENA MPCENA"), "18 10 12; 1 12 14.4; 24 10 12; 0.24 10 12");
    EXPECT_EQ(to.list<ROB060>("KOL CENA CENA1"), "24 10 20");
    EXPECT_TRUE(to.list<ROB120>("JM JJM JJMKOL CENA PAK").startsWith("KOM PAK 0.083333333333 10 60;"));
    EXPECT_EQ(to.list<ROB120>("JM").count("KOM"), 4);

    TestFirmaRazmene back;
    back.add<ROB100>("ORG", {{"001"}});
    back.add<ROB120>("SIFRA JM", {{"A", "PAK"}, {"B", "kom"}});
    back.options.konvjjmkol = izKomada;
    Open<ROB020> invoice(to);
    invoice.first();
    invoice.status = "2";
    invoice.store();
    EXPECT_EQ(importAll(*back.reading(to.exported())), "");
    EXPECT_EQ(back.list<ROB030>("KOL CENA"), "1.5 120; 1 12; 24 10; 0.24 10");
}

TEST_F(Exchange, AnotherFirmsInvoiceBecomesAReceipt)
{
    from.add<ROB130>("VP", {{21}});
    from.add<ROB120>("SIFRA BARCODE", {{"A", "860"}, {"B"}});
    from.add<F110>("SIFRA PIB", {{"NAS", "200000002"}, {"TUDJ", "300000003"}});
    from.add<ROB020>("ORG VP BRDOK STATUS DATDOK KOM", {{"007", 21, 345, "2", QDate(2026, 3, 3), "NAS"},
                                                        {"007", 21, 346, "2", {}, "NAS"},
                                                        {"007", 21, 347, "2", {}, "TUDJ"}});
    from.add<ROB030>("ORG VP BRDOK RBR SIFRA KOL CENA RABAT ZSTOPA", {{"007", 21, 345, 1, "A", 2, 50, 5, 20},
                                                                      {"007", 21, 345, 2, "B", 1, 70, 0, 20},
                                                                      {"007", 21, 346, 1, "A", 1, 50, 0, 10}});
    TestFirmaRazmene buyer("05", "200000002");
    buyer.add<F110>("SIFRA PIB MATBROJ", {{"D1", "100000001", "1"}, {"D2", "100000001", "07000001"}});
    buyer.add<ROB120>("SIFRA BARCODE NAZIV", {{"BEZ"}, {"MOJ", "860", "So"}});
    buyer.add<ROB530>("ORG SIFRA CENA", {{"001", "MOJ", 66}});
    buyer.add<FAK170>("TARIFA POREZ", {{1, 0}, {2, 20}});
    const auto& sales = *tabelaDokumenata("ROB020");
    EXPECT_TRUE(buyer.reading(from.exported())->offeredKinds(sales).isEmpty());

    const auto uvoz = buyer.reading(from.exported(), {"ROB310", "001", "11"});
    EXPECT_EQ(uvoz->offeredKinds(sales), QList{21});
    for (int times = 0; times < 2; ++times) {
        const QStringList refusals = importAll(*uvoz).split('|');
        ASSERT_EQ(refusals.size(), 2);
        EXPECT_EQ(refusals[0], "Ne postoji tarifa sa stopom 10%.");
        EXPECT_TRUE(refusals[1].endsWith("PIB 300000003")) << "somebody else has bought that";
    }
    EXPECT_EQ(buyer.list<ROB310>("OK ORG VP BRDOK KOM BRRAC DATKOM DATDOK PDV_ID"),
              "05 001 11 1 D2 345 2026-03-03 2026-03-10 08102");
    EXPECT_EQ(buyer.list<ROB320>("SIFRA NAZIV KOL FC R1 TARIFA VPC_OLD"), "MOJ So 2 50 5 2 66;   1 70 0 2 0");
    EXPECT_EQ(buyer.list<ROB230>("BRDOK"), "1");
    EXPECT_TRUE(buyer.asked.isEmpty());
    Open<ROB320> item(buyer);
    item.first();
    item.kol = 3;
    item.store();
    buyer.says = {ImportAnswers::yes};
    importAll(*uvoz);
    EXPECT_TRUE(buyer.asked.join("").endsWith("U fajlu: 170.00\nOvde: 220.00, prijemnica 001/1"));
    EXPECT_EQ(buyer.list<ROB310>("BRDOK"), "1");

    for (const TestFirmaRazmene* firm : {&from, &buyer})
        firm->make<ROB430, ROB420NP>();
    from.add<ROB420>("ORG VP BRDOK STATUS DATDOK", {{"008", 21, 345, "2", QDate(2026, 3, 3)}});
    from.add<ROB430>("ORG VP BRDOK RBR SIFRA KOL CENA ZSTOPA", {{"008", 21, 345, 1, "A", 1, 120, 20}});
    for (int times = 0; times < 2; ++times)
        EXPECT_EQ(importAll(*buyer.reading(from.exported({"ROB420"}), {"ROB310", "001", "11"})), "");
    EXPECT_TRUE(buyer.list<ROB320>("BRDOK FC").endsWith("; 2 100"));
}

TEST_F(Exchange, AKillLeavesWholeDocumentsAndTheirCounter)
{
    from.addInvoices(1000);
    const QByteArray file = from.exported();
    for (const int microseconds : {0, 4000, 15000}) {
        TestProcess importer([&](TestProcess& test) {
            const auto uvoz = to.reading(file);
            std::vector<tables::RowNumber> rows(1000);
            std::iota(rows.begin(), rows.end(), 1);
            const int before = Open<ROB020>(to).count();
            uvoz->Uvezi_dokumente(*tabelaDokumenata("ROB020"), rows, [&](int done) {
                if (done > before || done == 1000)
                    test.tell(done);
            });
            test.hear();
        });
        importer.hear();
        usleep(microseconds);
        importer.kill();
        const int count = Open<ROB020>(to).count();
        EXPECT_EQ(Open<ROB030>(to).count(), 3 * count);
        EXPECT_EQ(to.list<ROB230>("BRDOK").toInt(), count);
    }
}

TEST_F(Exchange, ArchivesAreNamedSoThatTheReceiverFindsThem)
{
    from.add<ROB130>("VP OPIS", {{1, " A/B;C "}, {29, "Avans"}, {30, "Storno"}});
    const QDate first(2024, 3, 1), last(2024, 3, 31);
    const std::tuple<Obim, const char*, const char*> cases[] = {
        {{"F200", "001", "", 5}, "[f-001] fin.nalog broj 5.xml", "[f-001]*.zip"},
        {{"ROB710", "001", " 1", 0, first, last},
         "[r-001-01] a_b_c za period 01.03.2024-31.03.2024.xml",
         "[r-001-01]*.zip"},
        {{"PK500", "001", "", 7}, "[p-001] pazar7.xml", "[p-001]*.zip"},
        {{"ROB420", "001", "-1", 0, first}, "[mp-001]-prodaja_01.03.2024.xml", "[mp-*]-prodaja*.zip"},
        {{"PF020", "", "29", 2}, "[r--29] avans broj 2.xml", "[r--29]*.zip"},
        {{"SAS610", "../", "", 2}, "[r-..--93] radni nalog broj 2.xml", "[r-../-93]*.zip"},
        {{"ROB020", "001", "21", 2}, "", "[r-001-21]*.zip"},
    };
    for (const auto& [obim, name, mask] : cases) {
        EXPECT_EQ(DajFtpImeFajla(from, obim), name);
        EXPECT_EQ(DajFtpMasku(obim), mask);
    }
    EXPECT_EQ(DajFtpImeFajla(from, {"ROB050", "001", "30", 9}, {"002", 4}), "[r-002-30] storno broj 4.xml");
}

TEST(ExchangeArchive, NothingOfAHostileOneIsUnpacked)
{
    const QTemporaryDir folder;
    const QString archive = folder.filePath("a.zip");
    for (const QByteArray& bytes : {zip::pack({{"zz/a.xml", "x"}}).replace("zz/", "../"), zip::pack({{"a.exe", "x"}}),
                                    zip::pack({{"a.xml", "x"}, {"b/a.xml", "x"}})}) {
        files::save(archive, bytes);
        EXPECT_THROW(FTP_Raspakuj(archive, folder.filePath("u")), ErrorForUser);
        EXPECT_EQ(QDir(folder.path()).entryList(QDir::AllEntries | QDir::NoDotAndDotDot), QStringList{"a.zip"});
    }
}

} // namespace
