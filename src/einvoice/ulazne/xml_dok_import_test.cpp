// Received invoices into the goods and VAT tables.
#include "nadji_sifre.h"
#include "schema/fin.h"
#include "schema/rob.h"
#include "test_ulazne.h"
#include "testing/empty_tables.h"
#include "testing/refusal.h"
#include "testing/rows.h"
#include "testing/test_process.h"
#include "xml_dok_import.h"

struct XmlDokImportTest : testing::Test {
    XmlDokImportTest()
    {
        firma.data = data;
        firma.zok = "01";
        firma.zposlgodina = 2024;
        firma.zpepdv = "123";
        ulaz.uvoz_rj = "001";
        ulaz.uvoz_pper = 3;
        ulaz.uvoz_kom = "1";
        addRow<F110>(data, {{"sifra", "1"}, {"pepdv", "9"}, {"kontotr", "5500"}});
        addRow<ROB100>(data, {{"org", "001"}, {"tip", "M"}, {"rk", "D"}});
    }

    /// Each has the next id, unless it is told one.
    QString imported(VrstaUvoza vrsta, int type, const QString& content = {}, int id = 0)
    {
        ulaz.uvoz_vrsta = int(vrsta);
        ulaz.ern_tipdok = type;
        ulaz.iddok = id ? id : ulaz.iddok + 1;
        XmlDokObj dok = CitajXmlDok(invoiceXml(content, type));
        NadjiSifre(data, "01", dok);
        said.clear();
        const auto hear = [this](const PorukaUvoza& poruka) {
            EXPECT_FALSE(tables::Change::isAnyOpen());
            said += poruka.text;
            return answer();
        };
        return UveziDokument(firma, dok, ulaz, {hear, hear}, opcije);
    }

    void addArticle(const char* sifra, double lastPrice)
    {
        addRow<ROB120>(data, {{"sifra", sifra}, {"naziv", "Naš"}, {"zstopa", 20}, {"pak", 10}, {"dim", 4}});
        addRow<ROB530>(data, {{"org", "001"}, {"sifra", sifra}, {"fc", lastPrice}, {"cena", 120}});
    }

    static QString line(const char* sifra, double quantity, double price)
    {
        return at("InvoiceLine", at("InvoicedQuantity", quantity) + at("LineExtensionAmount", quantity * price) +
                                     at("Item", at("Name", "Njihov") + at("BuyersItemIdentification/ID", sifra)) +
                                     at("Price/PriceAmount", price));
    }

    EmptyTables<F110, ROB120, KUV130, FAK170, ROB100, ROB230, ROB310, ROB320, ROB310EX, ROB530, PDV110, PDV230, PDV510,
                PDV540, PDV550, PDV5300>
        data;
    Values firma;
    ERNDOK310 ulaz;
    OpcijeUvoza opcije;
    QString said;
    std::function<bool()> answer = [] { return true; };
    const QString advance =
        advancesXml(at("InvoicedPrepaymentAmount", at("ID", "A1") + taxTotalXml(subtotalXml("S", 10, 50, 5))));
};

TEST_F(XmlDokImportTest, WritesAGoodsReceipt)
{
    addArticle("0000001", 80);
    addRow<ROB310>(data, {{"org", "001"}, {"vp", 11}, {"brdok", 56}});
    const QString content =
        advance + at("ID", "7/24") + at("IssueDate", "2024-03-05") + at("InvoicePeriod/DescriptionCode", 35) +
        at("Delivery/ActualDeliveryDate", "2024-03-01") +
        at("AllowanceCharge", at("ChargeIndicator", "true") + at("AllowanceChargeReason", "Prevoz")) +
        line("0000001", 2, 80) + line("", 3, 7);
    EXPECT_EQ(imported(VrstaUvoza::kalkulacija, 380, content, 900), "24-001-11-57");
    EXPECT_EQ(rowsOf<ROB310>(data, "brdok kom brrac datdok datkom tip oznpdv_d ern_dok_id").last(),
              "57 1 7/24 2024-03-05 2024-03-01 S D 900");
    EXPECT_EQ(rowsOf<ROB320>(data, "vp brdok rbr sifra naziv kol fc vpm vpc porez mpc"),
              (QStringList{"11 57 1 0000001 Naš 2 80 25 100 20 120", "11 57 2 - - 3 7 -100 - - -"}));
    EXPECT_EQ(rowsOf<ROB310EX>(data, "brdok rbr brrac kom"), QStringList{"57 1 Prevoz 1"});
    EXPECT_EQ(rowsOf<PDV550>(data, "dok org vp brdok brrac osn_os osn_ps pdv_ps"),
              QStringList{"- 001 11 57 A1 - 50 5"});
    EXPECT_EQ(said,
              "Broj stavki sa NEGATIVNOM marzom : 1\n\nOBAVEZNO PROVERITE KOLICINE I CENE U STAVKAMA KALKULACIJE !!!");

    EXPECT_EQ(imported(VrstaUvoza::kalkulacija, 381), "24-001-8-1");
    EXPECT_EQ(said, "");
    firma.intsys.gornjarc = 24;
    EXPECT_EQ(imported(VrstaUvoza::kalkulacija, 383, at("DocumentCurrencyCode", "EUR") + line("0000001", 2, 80)),
              "24-001-9-1");
    EXPECT_TRUE(said.startsWith("Broj stavki sa marzom VECOM od dozvoljene : 1\nCene su u valuti EUR"))
        << said.toStdString();
}

TEST_F(XmlDokImportTest, ADiscountOnTheWholeInvoiceGoesIntoThePricesOfItsRate)
{
    const auto ofRate = [](int rate) { return at("ID", "S") + at("Percent", rate); };
    const auto item = [&](int rate, double value, const QString& discount = {}) {
        return at("InvoiceLine", at("InvoicedQuantity", 1) + at("LineExtensionAmount", value) + discount +
                                     at("Item/ClassifiedTaxCategory", ofRate(rate)) + at("Price/PriceAmount", 2000));
    };
    const auto off = [](double amount, const QString& more = {}) {
        return at("AllowanceCharge", at("ChargeIndicator", "false") + at("Amount", amount) + more);
    };
    imported(VrstaUvoza::kalkulacija, 380,
             off(150, at("TaxCategory", ofRate(10))) + off(50, at("TaxCategory", ofRate(10))) + item(20, 2000) +
                 item(10, 2000) + item(10, 1000, off(1000, at("BaseAmount", 2000))));
    EXPECT_TRUE(said.contains("Cene su umanjene za popust na celu fakturu : 200.00")) << said.toStdString();
    EXPECT_EQ(
        rowsOf<ROB320>(data, "fc r r1 r2 nfc"),
        (QStringList{"2000 - - - 2000", "2000 6.66667 - 6.66667 1866.6667", "2000 53.33333 50 6.66667 933.3333"}));
}

TEST_F(XmlDokImportTest, BooksAFarmersGoodsIntoAShopWithoutArticles)
{
    addRow<F110>(data, {{"sifra", "2"}, {"pib", "222"}, {"seljak", "D"}});
    addRow<ROB100>(data, {{"org", "002"}, {"tip", "M"}});
    ulaz.uvoz_rj = "002";
    for (const char* day : {"2012-09-30", "2012-10-01"})
        imported(VrstaUvoza::kalkulacija, 380,
                 at("IssueDate", day) + at("AccountingSupplierParty/Party/EndpointID", "222") + line("", 1, 100));
    EXPECT_EQ(rowsOf<ROB320>(data, "naziv stopanakn ukporez"), (QStringList{"Njihov 5 5", "Njihov 8 8"}));
}

TEST_F(XmlDokImportTest, OpensPacks)
{
    addArticle("0000001", 10);
    addArticle("0000002", 30);
    addArticle("0000003", 50);
    addArticle("0000004", 0);
    const QString lines = line("0000001", 2, 100) + line("0000002", 2, 100) + line("0000003", 2, 100) +
                          line("0000004", 2, 100) + line("", 2, 100);
    opcije.preracun = PreracunKolCen::poPakovanju;
    imported(VrstaUvoza::kalkulacija, 380, lines);
    EXPECT_TRUE(said.contains("cenama : 1\nRedni brojevi preracunatih stavki : \n1;\n")) << said.toStdString();
    EXPECT_TRUE(said.contains("imaju kolicinu i cenu sa fakture : \n4;5;\n")) << said.toStdString();
    opcije.preracun = PreracunKolCen::poDimenziji;
    imported(VrstaUvoza::kalkulacija, 380, lines);
    EXPECT_EQ(rowsOf<ROB320>(data, "kol fc").join(u'|'), "20 10|- -|2 100|2 100|2 100|- -|8 25|2 100|2 100|2 100");
}

TEST_F(XmlDokImportTest, WritesCostsIntoTheVatBook)
{
    addRow<F110>(data, {{"sifra", "2"}});
    addRow<F110>(data, {{"sifra", "3"}, {"area", "2"}});
    addRow<PDV110>(data, {{"obr_period", 3}, {"period_do", QDate(2024, 3, 31)}});
    const QString tax =
        taxTotalXml(subtotalXml("S", 20, 1000, 200) + subtotalXml("E", 0, 50, 0) + subtotalXml("S", 18, 9, 2));
    EXPECT_EQ(imported(VrstaUvoza::troskovi, 380, advance + tax), "TR-24-3-1");
    EXPECT_EQ(imported(VrstaUvoza::troskovi, 381, tax), "TR-24-3-2");
    ulaz.uvoz_kom = "2";
    imported(VrstaUvoza::troskovi, 380, tax);
    ulaz.uvoz_kom = "3";
    ulaz.uvoz_pper = 4;
    EXPECT_EQ(imported(VrstaUvoza::troskovi, 380, tax), "TR-24-4-1");
    EXPECT_EQ(said, "Dobavljac je iz inostranstva!");
    EXPECT_EQ(
        rowsOf<PDV510>(data, "brdok datknj kontotr nakn_s_pdv uk_izn_pdv oslob_9 nab_10 dob pdv_id_p pdv_id_n kp uvoz"),
        (QStringList{"1 2024-03-31 5500 1200 200 50 - 1250 08102 08302 - -",
                     "2 2024-03-31 5500 -1200 -200 -50 - -1250 08105 08302 true -",
                     "3 2024-03-31 - 1200 200 - 50 1250 - 08502 - -", "4 - - 1200 200 - 50 1250 06001 06003 - true"}));
    EXPECT_EQ(rowsOf<PDV550>(data, "dok org vp brdok brrac"), QStringList{"001 - - 1 A1"});
}

TEST_F(XmlDokImportTest, AsksBeforeTheVatBookGetsEurosOrNothing)
{
    const QString euros = taxTotalXml(subtotalXml("S", 20, 10, 2), 2, "EUR"), dinars = taxTotalXml("", 235);
    const std::pair<QString, const char*> cases[]{
        {dinars + euros, "iznosi u valuti EUR"}, {euros + dinars, "iznosi 0"}, {dinars, "iznosi 0"}};
    for (const auto& [tax, what] : cases)
        for (const bool goesOn : {false, true}) {
            answer = [=] { return goesOn; };
            EXPECT_EQ(imported(VrstaUvoza::troskovi, 380, tax).isEmpty(), !goesOn);
            EXPECT_TRUE(said.contains(what)) << said.toStdString();
        }
    EXPECT_EQ(rowsOf<PDV510>(data, "uk_pdv1"), (QStringList{"2", "-", "-"}));
}

TEST_F(XmlDokImportTest, WritesAdvances)
{
    addRow<PDV540>(data, {{"obr_period", 3}, {"grupa", "A"}, {"rbr", 7}});
    addRow<PDV540>(data, {{"obr_period", 3}, {"grupa", "B"}, {"rbr", 2}});
    const QString plain = subtotalXml("S", 20, 100, 20) + subtotalXml("S", 10, 50, 5) + subtotalXml("E", 0, 7, 0);
    const QString building = subtotalXml("AE20", 0, 1000, 0, "PDV-RS-10-1-3-OBJ");
    EXPECT_EQ(imported(VrstaUvoza::placeniAvans, 386, taxTotalXml(plain)), "PA-24-3-8");
    EXPECT_EQ(said, "");
    EXPECT_EQ(rowsOf<PDV540>(data, "dok dokbr osnovica pdv osn_os pdv_ps bez_pdv ukupno").last(),
              "AR0 1 157 25 100 5 7 182");

    EXPECT_EQ(imported(VrstaUvoza::interniObracun, 386, taxTotalXml(building)), "IO-24-004-1");
    imported(VrstaUvoza::interniObracun, 386,
             taxTotalXml(subtotalXml("AE10", 0, 30, 0, "A") + subtotalXml("AE10", 0, 40.05, 0, "B") + plain));
    EXPECT_EQ(rowsOf<PDV5300>(data, "rbr a20_osn_o a20_pdv_o a10_osn a10_pdv a10_op"),
              (QStringList{"1 1000 200 - - -", "2 - - 70.05 7.01 Avans AE10 osim OBJ"}));
}

TEST_F(XmlDokImportTest, TheStornoOfAnAdvanceTakesItsVatBack)
{
    const QString total = at("LegalMonetaryTotal/PayableAmount", -120);
    EXPECT_EQ(CitajXmlDok(invoiceXml(total, 386)).VP.opis, "AVANSNI RACUN STORNO");
    imported(VrstaUvoza::placeniAvans, 386, total + taxTotalXml(subtotalXml("S", 20, -100, -20)));
    EXPECT_EQ(rowsOf<PDV540>(data, "osnovica pdv ukupno"), QStringList{"-100 -20 -120"});
    imported(VrstaUvoza::interniObracun, 386, total + taxTotalXml(subtotalXml("AE10", 0, -70.05, 0)));
    EXPECT_EQ(rowsOf<PDV5300>(data, "a10_osn a10_pdv"), QStringList{"-70.05 -7.01"});
}

TEST_F(XmlDokImportTest, WritesNothingWhenRefusedOrGivenUp)
{
    const QString mixed = taxTotalXml(subtotalXml("AE20", 0, 1, 0) + subtotalXml("S", 20, 5, 1));
    answer = [] { return false; };
    const std::tuple<VrstaUvoza, int, QString, const char*> cases[]{
        {VrstaUvoza::kalkulacija, 386, "", "NEPOZNAT TIP ULAZNOG DOKUMENTA!"},
        {VrstaUvoza::kalkulacija, 384, "", "NEPOZNAT TIP ULAZNOG DOKUMENTA!"},
        {VrstaUvoza::troskovi, 384, "", "NEPOZNAT TIP ULAZNOG DOKUMENTA!"},
        {VrstaUvoza::placeniAvans, 380, "", "NEPOZNAT TIP ULAZNOG DOKUMENTA!"},
        {VrstaUvoza(0), 380, "", "NEPOZNAT TIP UVOZA!"},
        {VrstaUvoza::interniObracun, 386, "", "Avans ne sadrzi AE"},
        {VrstaUvoza::interniObracun, 386, mixed, "U avansu se pored AE"},
        {VrstaUvoza::placeniAvans, 386, mixed, "U avansu se javljaju AE"},
    };
    for (const auto& [vrsta, type, content, beginning] : cases) {
        EXPECT_EQ(imported(vrsta, type, content), "");
        EXPECT_TRUE(said.startsWith(beginning)) << said.toStdString();
    }
    EXPECT_EQ(rowsOf<PDV230>(data, "brdok") + rowsOf<ROB230>(data, "brdok"), QStringList());
}

TEST_F(XmlDokImportTest, TakesAllBackWhenALateStepFails)
{
    opcije.zabelezi = [](const QString& broj) { throw ErrorForUser(broj); };
    EXPECT_EQ(refusalOf([&] { imported(VrstaUvoza::kalkulacija, 380, advance + line("", 1, 1)); }), "24-001-11-1");
    EXPECT_EQ(refusalOf([&] { imported(VrstaUvoza::troskovi, 380, advance); }), "TR-24-3-1");
    opcije = {};
    EXPECT_NE(refusalOf([&] { imported(VrstaUvoza::troskovi, 380, taxTotalXml(subtotalXml("E", 0, 1e30, 0))); }),
              "not refused");
    EXPECT_EQ(rowsOf<ROB230>(data, "ok") + rowsOf<ROB310>(data, "ok") + rowsOf<ROB320>(data, "ok") +
                  rowsOf<PDV230>(data, "ok") + rowsOf<PDV510>(data, "ok") + rowsOf<PDV550>(data, "ok"),
              QStringList());
}

TEST_F(XmlDokImportTest, NeverImportsTwiceWhateverTheKind)
{
    const QString reverseCharge = taxTotalXml(subtotalXml("AE20", 0, 1, 0));
    for (int id = 0; const auto& [vrsta, type] : {std::pair{VrstaUvoza::kalkulacija, 380},
                                                  {VrstaUvoza::troskovi, 380},
                                                  {VrstaUvoza::placeniAvans, 386},
                                                  {VrstaUvoza::interniObracun, 386}}) {
        const QString first = imported(vrsta, type, reverseCharge, ++id);
        EXPECT_EQ(imported(VrstaUvoza::troskovi, 380, {}, id), "");
        EXPECT_EQ(said, "Dokument je vec uvezen: " + first);
        EXPECT_NE(imported(VrstaUvoza::troskovi, 380, at("ID", "of the other service"), id), "");
    }
}

TEST_F(XmlDokImportTest, NoticesAnImportMadeWhileTheUserWasAsked)
{
    TestProcess other([&](TestProcess& first) {
        first.hear();
        EXPECT_EQ(imported(VrstaUvoza::placeniAvans, 386, {}, 5), "PA-24-3-1");
        first.tell(1);
    });
    answer = [&, isFirst = true]() mutable {
        if (std::exchange(isFirst, false)) {
            other.tell(1);
            other.hear();
        }
        return true;
    };
    EXPECT_EQ(imported(VrstaUvoza::placeniAvans, 386, taxTotalXml(subtotalXml("AE20", 0, 1, 0)), 5), "");
    EXPECT_TRUE(said.endsWith("Dokument je vec uvezen: PA-24-3-1")) << said.toStdString();
    EXPECT_EQ(rowsOf<PDV540>(data, "ern_dok_id"), QStringList{"5"});
}
