// Finding the firm's partners, articles and tariffs in a received document.
#include "nadji_sifre.h"
#include "schema/einvoice.h"
#include "schema/fin.h"
#include "schema/rob.h"
#include "test_ulazne.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"
#include <gtest/gtest.h>

struct NadjiSifreTest : testing::Test {
    XmlDokObj matched(const QString& pib, const QString& item = {})
    {
        XmlDokObj dok =
            CitajXmlDok(invoiceXml(at("AccountingSupplierParty/Party/EndpointID", pib) + at("InvoiceLine/Item", item)));
        log.clear();
        NadjiSifre(data, "01", dok, &log, {2024, 3, 5});
        return dok;
    }

    EmptyTables<F110, ROB120, KUV130, FAK170> data;
    QString log;
};

TEST_F(NadjiSifreTest, TakesTheOnlyPartnerWithTheTaxNumber)
{
    for (int sifra = 0; const char* pib : {"111", "222", "222", "", "1234567890123"})
        addRow<F110>(data, {{"sifra", QString::number(++sifra)}, {"pib", pib}});
    addRow<F110>(data, {{"ok", "02"}, {"sifra", "9"}, {"pib", "111"}});
    EXPECT_EQ(matched("111").DOB.oF110->sifra, "1");
    for (const char* pib : {"11", "222", "", "12345678901234"})
        EXPECT_EQ(matched(pib).DOB.oF110->sifra, "") << pib;
}

TEST_F(NadjiSifreTest, TriesBarcodeThenTheSuppliersCodeThenOurs)
{
    addRow<F110>(data, {{"sifra", "1"}, {"pib", "111"}});
    addRow<F110>(data, {{"sifra", "2"}, {"pib", "222"}});
    addRow<ROB120>(data, {{"sifra", "0000001"}, {"barcode", "860"}});
    addRow<ROB120>(data, {{"sifra", "0000002"}, {"barcode", "861"}});
    addRow<ROB120>(data, {{"sifra", "0000003"}, {"barcode", "861"}});
    addRow<KUV130>(data, {{"kom", "1"}, {"sifraart", "X"}, {"sifra", "0000002"}});
    const auto found = [&](const char* pib, const QString& barcode, const QString& ours) {
        const QString item = at("AdditionalItemIdentification/ID schemeID='GTIN'", barcode) +
                             at("SellersItemIdentification/ID", "X") + at("BuyersItemIdentification/ID", ours);
        const auto article = matched(pib, item).STAVKE[0].oROB120;
        return article ? QString(article->sifra) : "none";
    };
    EXPECT_EQ(found("111", "860", "0000003"), "0000001");
    EXPECT_EQ(found("111", "861", "0000003"), "0000002");
    EXPECT_EQ(found("222", "861", "0000003"), "0000003");
    EXPECT_EQ(found("222", "", "0000003 "), "none");
}

TEST_F(NadjiSifreTest, ChoosesTheTariffByCategoryRateAndDay)
{
    const QDate past(2020, 1, 1), today(2024, 3, 5);
    const struct {
        const char* tip;
        QDate until;
        bool isActive = true;
        int rate = 0;
    } tariffs[]{{"1", past, true, 18}, {"1", today, true, 20}, {"1", today, true, 20}, {"2", {}},
                {"2", today, false},   {"3", today},           {"3", today, true, 5},  {"4", past}};
    for (int tarifa = 0; const auto& [tip, until, isActive, rate] : tariffs)
        addRow<FAK170>(
            data, {{"tarifa", ++tarifa}, {"tip", tip}, {"datumdo", until}, {"aktivna", isActive}, {"porez", rate}});
    const struct {
        const char* category;
        double rate, tarifa;
        const char *scheme = "VAT", *note = "";
    } cases[]{
        {"S", 20, 2},
        {"AE20", 0, 2},
        {"S", 10, 4},
        {"SS", 0, 8},
        {"OE", 0, 8},
        {"E", 0, 0},
        {"S", 8, 0},
        {"Z", 0, 0},
        {"s", 20, 0, "VAT", "\r\nNepoznata sifra kategorije poreza : 's'"},
        {"", 0, 0, "", "\r\nNepoznato ime seme poreza: ''"},
    };
    for (const auto& [category, rate, tarifa, scheme, note] : cases) {
        const QString item =
            at("ClassifiedTaxCategory", at("ID", category) + at("Percent", rate) + at("TaxScheme/ID", scheme));
        const auto found = matched("", item).STAVKE[0].oFAK170;
        EXPECT_EQ(found ? double(found->tarifa) : 0, tarifa) << category << rate;
        EXPECT_EQ(log, note);
    }
}
