// The sample's VAT books and returns agree with its documents and its ledger.
#include "eporezi/pppdv.h"
#include "eporezi/ppppd_xml.h"
#include "fin/fin_nalog.h"
#include "office.h"
#include "schema/rob.h"
#include <gtest/gtest.h>

TEST(VatBooks, OfTheSampleAgreeWithDocumentsAndLedger)
{
    const Office office(Office::payroll, 1);
    addBusiness(office.sample());
    addVatBooks(office.sample());
    const Folder data = office.data();

    Open<ROB020> invoices(data);
    Open<PDV520> sales(data);
    sales.setOrder(sales.pdv521);
    for (const auto& invoice : invoices.rows()) {
        const bool isInBook = sales.find(invoice.ok, invoice.org, invoice.vp, invoice.brdok);
        EXPECT_EQ(isInBook, !invoice.osdok.isEmpty());
        EXPECT_TRUE(!isInBook || (std::abs(sales.nakn_s_pdv) == invoice.svega && sales.sifra == invoice.kom))
            << invoice.vp.toInt() << '/' << invoice.brdok.toInt();
    }

    double deducted = 0, owed = 0;
    Open<PDV510> purchases(data);
    for (const auto& row : purchases.rows())
        deducted += row.pr_pdv;
    Open<PDV650> returns(data);
    for (const auto& each : returns.rows()) {
        owed += each.iznos_110;
        saveReturn(vatReturnFileName(each), vatReturnAsXml(each), ePoreziPDVPrijava_XSDShema(data));
    }
    const auto balance = [&](const char* konto) { return STANJE_KONTA(data, Sample::ok, konto, 'S', Office::january); };
    EXPECT_EQ(deducted, balance("270"));
    EXPECT_EQ(owed, -balance("47") - deducted);
}
