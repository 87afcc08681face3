// Reading received documents.
#include "test_ulazne.h"
#include "testing/refusal.h"

static QStringList messagesOf(const XmlDokObj& dok)
{
    QStringList texts;
    for (const PorukaUvoza& poruka : dok.poruke)
        texts += poruka.text;
    return texts;
}

TEST(XmlDokRdr, ReadsAnInvoiceInItsEnvelope)
{
    const QString supplier =
        at("EndpointID", "100000001") + at("PartyIdentification/ID", "jbkjs:12345") +
        at("PostalAddress", at("StreetName", " Glavna 1 ") + at("CityName", "Niš") + at("AddressLine/Line", "lokal 2"));
    const QString delivery = at("ActualDeliveryDate", "2012-03-01") + at("DeliveryParty/PartyName/Name", "Radnja") +
                             at("DeliveryLocation", at("Name", "Rampa") + at("Address/CityName", "Bor"));
    const QString invoice = invoiceXml(
        at("ID", " 7/12") + at("IssueDate", "2012-03-05T10:11:12") + at("DueDate", "2012-04-05") + at("Note", "a") +
        at("Note", "b") + at("AccountingSupplierParty/Party", supplier) + at("Delivery", delivery) + "<Delivery/>" +
        at("AllowanceCharge", at("ChargeIndicator", "TRUE") + at("Amount", 30)) +
        at("AllowanceCharge", at("ChargeIndicator", "false") + at("Amount", 4)) +
        at("LegalMonetaryTotal/PayableAmount", "\n 1234.5 din"));
    const QString header = at("PurchaseInvoiceId", "123456789012") + at("DocumentPdf", "JVBER");
    QString log;
    const XmlDokObj dok =
        CitajXmlDok(at("DocumentEnvelope", at("DocumentHeader", header) + at("DocumentBody", invoice)).toUtf8(), &log);

    EXPECT_EQ(dok.ZAG.EID, 123456789012);
    EXPECT_EQ((QList{dok.ZAG.dat_izd, dok.ZAG.dat_val, dok.ISP.dat_isp}),
              (QList<QDate>{{2012, 3, 5}, {2012, 4, 5}, {2012, 3, 1}}));
    EXPECT_EQ((QStringList{dok.ZAG.napomena, dok.ZAG.mesto_izd, dok.DOB.jbkjs, dok.DOB.adresa, dok.ISP.mesto_isporuke,
                           dok.PRILOZI.value(0).ime_fajla}),
              (QStringList{"a\r\nb", "Niš", "12345", "Glavna 1, lokal 2", "Radnja | Rampa | Bor | ",
                           "SEF RACUN - 7/12.pdf"}));
    EXPECT_EQ((QList{dok.IZN.izn_zauplatu, dok.DODTROS.value(0).iznos, dok.POPRN.value(0).iznos}),
              (QList{1234.5, 30., 4.}));
    EXPECT_EQ(log, "\r\nDokument ima 2 isporuka.");
    EXPECT_EQ(messagesOf(dok), QStringList());
}

TEST(XmlDokRdr, KnowsTheKindAndTheDayOfVat)
{
    const QString noTax = taxTotalXml(subtotalXml("E", 0, 5, 0), 0);
    const struct {
        QString xml;
        int vp, sifra_dpo;
    } cases[]{
        {invoiceXml(""), 21, 0},
        {invoiceXml(noTax), 21, 35},
        {invoiceXml(noTax + at("InvoicePeriod/DescriptionCode", 3)), 21, 3},
        {invoiceXml(noTax, 383), 19, 3},
        {invoiceXml(noTax, 386), 29, 432},
        {invoiceXml(at("LegalMonetaryTotal/PayableAmount", -1), 386), 28, 0},
        {at("CreditNote/CreditNoteTypeCode", 381), 18, 0},
        {invoiceXml(noTax, 389), 0, 0},
        {at("DocumentEnvelope/DocumentBody", ""), 0, 0},
    };
    for (const auto& [xml, vp, sifra_dpo] : cases) {
        SCOPED_TRACE(xml.toStdString());
        const XmlDokObj dok = CitajXmlDok(xml);
        EXPECT_EQ(std::pair(dok.VP.vp, dok.ZAG.sifra_dpo), std::pair(vp, sifra_dpo));
        EXPECT_EQ(messagesOf(dok), vp ? QStringList() : QStringList{"Nepoznat tip dokumenta !!!"});
    }
}

TEST(XmlDokRdr, RefusesWhatIsNoInvoice)
{
    const auto refusal = [](const QString& xml) { return refusalOf([&] { CitajXmlDok(xml); }); };
    EXPECT_EQ(refusal(at("Order/ID", 1)), "NEPOZNAT FORMAT DOKUMENTA!!!");
    EXPECT_EQ(refusal(at("Invoice/ID", 1)), "Ne postoji specifikacija PDV-a u dokumentu!!!");
    EXPECT_NE(refusal("<!DOCTYPE Invoice [<!ENTITY e 'x'>]>" + invoiceXml(at("ID", "&e;"))), "not refused");
}

TEST(XmlDokRdr, PartsModelAndReference)
{
    for (const QStringList& given : QList<QStringList>{{"(mod97) 12-345", "97", "12-345"},
                                                       {"(MOD 97) 12-345", "97", "12-345"},
                                                       {"(mod97)12-345", "97", "(mod97)12-345"},
                                                       {"12 345", "", "12 345"}}) {
        const auto napla = CitajXmlDok(invoiceXml(at("PaymentMeans/PaymentID", given[0]))).NAPLA;
        EXPECT_EQ((QStringList{given[0], napla.model, napla.poziv_broj}), given);
    }
}

TEST(XmlDokRdr, FindsPriceAndDiscountOfALine)
{
    const auto off = [](double amount, double base = 0) {
        return at("AllowanceCharge", at("ChargeIndicator", "false") + at("Amount", amount) + at("BaseAmount", base));
    };
    const struct {
        QString kind;
        double value, price;
        QString onPrice, onLine;
        QList<double> fcRabatFirstSecondAmount;
        QString note = {};
    } cases[]{
        {"Invoice", 180, 100, "", "", {90, 0, 0, 0, 0}},
        {"Invoice", 180, 100, "", off(20, 200), {100, 10, 10, 0, 20}},
        {"Invoice", 180, 100, "", off(20), {100, 10, 10, 0, 20}},
        {"Invoice", 171, 100, "", off(20, 200) + off(9, 180), {100, 14.5, 10, 5, 29}},
        {"Invoice", 180, 100, "", off(5) + off(5) + off(10), {100, 10, 10, 0, 20}, "ima 3 rabata na stavci!"},
        {"Invoice", 200.5, 100, "", "", {100, 0, 0, 0, 0}},
        {"Invoice", 200, 90, off(10, 100), "", {100, 0, 0, 0, 0}},
        {"Invoice", 0.8, 0.3, off(0.1, 0.41), "", {0.41, 2.43902, 2.43902, 0, 0}},
        {"CreditNote", 200, 90, off(10, 100), "", {100, 0, 0, 0, 0}},
        {"CreditNote", 180, 100, "", off(20), {100, 10, 10, 0, 20}},
        {"CreditNote", 2, 100, "", "", {1, 0, 0, 0, 0}}, // the price of a hundred
        {"CreditNote", 180, 90, off(10, 100.5), "", {90, 0, 0, 0, 0}},
        {"CreditNote", 0.6, 0.1, off(0.2, 0.3), "", {0.3, 0, 0, 0, 0}},
        {"CreditNote", 180, 90, off(10, 100) + off(1), "", {90, 0, 0, 0, 0}, "ima 2 rabata na cenu!"},
    };
    for (const auto& [kind, value, price, onPrice, onLine, expected, note] : cases) {
        const QString line = at(kind == "Invoice" ? "InvoicedQuantity" : "CreditedQuantity", 2) +
                             at("LineExtensionAmount", value) + onLine +
                             at("Price", at("PriceAmount", price) + onPrice);
        QString log;
        const auto s = CitajXmlDok(at(kind, at(kind + "Line", line) + taxTotalXml("")), &log).STAVKE.value(0);
        EXPECT_EQ((QList{s.cena_fc, s.rabat, s.rabat1, s.rabat2, s.rabat_izn}), expected) << line.toStdString();
        EXPECT_EQ(log, note.isEmpty() ? "" : "\r\nStavka broj 1 " + note);
    }
}

TEST(XmlDokRdr, GivesEachAttachmentANameOfItsOwn)
{
    const auto file = [](const QString& name) {
        return at("AdditionalDocumentReference/Attachment/EmbeddedDocumentBinaryObject filename='" + name + "'",
                  "QUJD");
    };
    const QString link = at("AdditionalDocumentReference/Attachment/ExternalReference/URI", "urn:x");
    const QString object = at("AdditionalDocumentReference", at("ID", "77") + at("DocumentTypeCode", 130));
    const XmlDokObj dok = CitajXmlDok(invoiceXml(file("a.pdf").repeated(3) + file("spec.xlsx") + link + link + object +
                                                 object + "<AdditionalDocumentReference/>" + file("")));
    QStringList names;
    for (const auto& prilog : dok.PRILOZI)
        names += prilog.ime_fajla;
    EXPECT_EQ(names.join(u' '), "a.pdf a_1.pdf a_2.pdf spec.pdf urn:x urn:x_1 77 77_1.txt PRILOG_9 PRILOG_10");
    EXPECT_EQ(dok.ZAG.sifra_objekta, "77");
}

TEST(XmlDokRdr, TakesTheTaxInDinars)
{
    const QString euros = taxTotalXml(subtotalXml("S", 20, 10, 2), 2, "EUR");
    const QString dinars =
        taxTotalXml(subtotalXml("S", 20, 1000, 200) + subtotalXml("S", 2, 50, 1) + subtotalXml("S", 20, 170, 34), 235);
    const XmlDokObj both = CitajXmlDok(invoiceXml(euros + dinars + euros));
    ASSERT_EQ(both.POREZ->tarife.size(), 2);
    EXPECT_EQ((QList{both.POREZ->uk_izn_por, both.POREZ->tarife[0].por_osn, both.POREZ->tarife[0].por_izn}),
              (QList{235., 1170., 234.}));
    EXPECT_EQ(messagesOf(both), QStringList());

    const XmlDokObj foreign = CitajXmlDok(invoiceXml(euros));
    EXPECT_EQ(foreign.POREZ->uk_izn_por, 2);
    EXPECT_EQ(messagesOf(foreign), QStringList{"Ne postoji specifikacija PDV-a u dinarima u dokumentu!!!"});
}

TEST(XmlDokRdr, ReadsAdvancesInBothSpellings)
{
    const QString prepayments =
        at("InvoicedPrepaymentAmount",
           at("ID", "B") + taxTotalXml(subtotalXml("S", 20, 500, 100) + subtotalXml("S", 10, 70, 7))) +
        at("InvoicedPrepaymentAmmount",
           at("ID", "A") + taxTotalXml(subtotalXml("E", 0, 1, 0), 0, "EUR") + taxTotalXml(subtotalXml("E", 0, 9, 0))) +
        at("InvoicedPrepaymentAmount/ID", "C").repeated(50);
    const XmlDokObj dok =
        CitajXmlDok(invoiceXml(advancesXml(prepayments) + at("BillingReference/InvoiceDocumentReference",
                                                             at("ID", "B") + at("IssueDate", "2024-01-02"))));
    QStringList advances;
    for (const auto& avans : dok.AVANSI)
        advances += QString("%1 %2 %3").arg(avans.broj_ava).arg(avans.por_osn).arg(avans.dat_ava.day());
    EXPECT_EQ(advances, (QStringList{"A 9 0", "B 70 2", "B 500 2"}));
    EXPECT_EQ(messagesOf(dok), QStringList{"Ne postoji specifikacija poreza u vezanim avansima!"});
}
