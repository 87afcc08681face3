// Trees of elements, written and read; dates, units and the small helpers around them.
#include "citaj_xml.h"
#include "einvoice/fmtexcerr.h"
#include "einvoice/napravi_guid.h"
#include "testing/refusal.h"
#include "unit_codes.h"
#include "xml_dates.h"
#include "xml_sterilizacija.h"
#include <QRegularExpression>

TEST(Ubl, TheTableOrdersAndNamesWhatIsWritten)
{
    const ubl::Node note =
        ubl::node("CreditNote",
                  {ubl::node("CreditNoteLine", {ubl::number("CreditedQuantity", 0, {{"unitCode", "H87"}})}),
                   ubl::value("Note", "a\v<"), ubl::date("DueDate", QDate(2022, 3, 5)), ubl::value("Note", ""),
                   ubl::optional("Note", " "), ubl::value("Note", "c\f"), ubl::date("IssueDate", QDate(2022, 3, 5))});
    const QByteArray bytes = ubl::toXml(note, {"xmlns:cbc", "xmlns:cac", "xmlns:xsi", "xsi:schemaLocation_A_"});
    EXPECT_EQ(bytes.mid(bytes.indexOf("<cbc:")),
              "<cbc:IssueDate>2022-03-05</cbc:IssueDate><cbc:Note>a&lt;</cbc:Note><cbc:Note></cbc:Note>"
              "<cbc:Note>c</cbc:Note><cac:CreditNoteLine><cbc:CreditedQuantity unitCode=\"H87\">0"
              "</cbc:CreditedQuantity></cac:CreditNoteLine></CreditNote>");
    EXPECT_TRUE(xml::read(bytes).attribute("schemaLocation").endsWith("Invoice-2 HRInvoice.xsd"));
    EXPECT_THROW(ubl::toXml(note, {"xmlns:abc"}), std::logic_error);
    EXPECT_THROW(ubl::toXml(ubl::node("Invoice", {ubl::value("Notes", "")}), {"xmlns:cbc"}), std::logic_error);
}

TEST(Ubl, EachElementLiesInItsNamespace)
{
    using ubl::node;
    const ubl::Node extension = node("UBLExtension", {ubl::value("ExtensionURI", "u")});
    const ubl::Node invoice = node("Invoice", {node("UBLExtensions", {extension}),
                                               node("PaymentMeans", {ubl::value("PaymentChannelCode", "IBAN")})});
    QString text = ubl::toXml(node("DocumentEnvelope", {node("DocumentBody", {invoice})}));
    EXPECT_EQ(text.remove("urn:oasis:names:specification:ubl:schema:xsd:")
                  .remove(QRegularExpression(R"(<\?.*?>|</.*?>| xmlns:(cbc|sac|ext|cac|sig)=".*?")")),
              R"(<env:DocumentEnvelope xmlns:env="urn:eFaktura:MinFinrs:envelop:schema"><env:DocumentBody>)"
              R"(<Invoice xsi:schemaLocation="Invoice-2 HRInvoice.xsd" )"
              R"(xmlns:xsi="http://www.w3.org/2001/XMLSchema-instance" xmlns="Invoice-2">)"
              R"(<cec:UBLExtensions xmlns:cec="CommonExtensionComponents-2"><cec:UBLExtension>)"
              R"(<ExtensionURI xmlns="CommonExtensionComponents-2">u)"
              R"(<cac:PaymentMeans><cbc:PaymentChannelCode listAgencyName="CEN/BII">IBAN)");
}

TEST(Ubl, ReadingKeepsWhatIsKnownAndLogsTheRest)
{
    QString log;
    const ubl::Node root = CitajXML(R"(<?xml version="1.0" encoding="windows-1250"?>
        <e:DocumentEnvelope xmlns:e="e"><e:DocumentBody><CreditNote>
          <id>Š-1</id><ID>2</ID><Note>a</Note><Note>b</Note><UUID>u</UUID><Unknown><ID/></Unknown>
          <DueDate>2022-03-05</DueDate><TaxTotal><TaxAmount currencyID="RSD">5</TaxAmount></TaxTotal>
          <UBLExtensions><UBLExtension><ExtensionContent><SrbDtExt>
            <InvoicedPrepaymentAmount><ID>A-1</ID></InvoicedPrepaymentAmount>
            <InvoicedPrepaymentAmmount><ID>A-2</ID></InvoicedPrepaymentAmmount>
          </SrbDtExt></ExtensionContent></UBLExtension></UBLExtensions>
        </CreditNote></e:DocumentBody></e:DocumentEnvelope>)",
                                    &log)["DocumentBody"]["CreditNote"];
    QStringList kept;
    for (const ubl::Node& child : root.children)
        kept += child.name + child.text;
    EXPECT_EQ(kept.join(' '), "IDŠ-1 Notea Noteb DueDate2022-03-05 TaxTotal UBLExtensions");
    EXPECT_EQ(root["TaxTotal"]["TaxAmount"].attribute("currencyID"), "RSD");
    EXPECT_EQ(root.find("SrbDtExt").all("InvoicedPrepaymentAmmount").size(), 2);
    EXPECT_EQ(log.remove(QRegularExpression("\r-{28}\r.*?\r-{28}")),
              QString("\r\n%1\r\nXmlNode: oID\r\nNe postoji cvor: oUUID\r\n%1\r\n%1\r\nXmlNode: oUnknown")
                  .arg("XmlPath: DocumentEnvelope\\DocumentBody\\CreditNote\\"));

    EXPECT_FALSE(CitajXML("<Invoice>"));
    EXPECT_FALSE(CitajXML("<!DOCTYPE Invoice [<!ENTITY a 'b'>]><Invoice/>"));
    EXPECT_EQ(refusalOf([] { CitajXML("<html/>"); }), "Nepoznata vrsta XML dokumenta: html");
    EXPECT_EQ(refusalOf([] { CitajXmlFile("nema.xml"); }), "Ne postoji fajl: \"nema.xml\"");
}

TEST(Ubl, TimesOfTheServicesBecomeThoseOfSerbia)
{
    for (const auto& [utc, local] : {std::pair{"2022-01-15T10:00:00.1234567Z", "2022-01-15 11:00:00"},
                                     {"2022-07-01T23:30:00", "2022-07-02 01:30:00"},
                                     {"2022-03-27T01:30:00", "2022-03-27 02:30:00"},
                                     {"2022-03-27T02:00:00", "2022-03-27 04:00:00"},
                                     {"2022-10-30T02:00:00", "2022-10-30 04:00:00"},
                                     {"2022-10-30T02:00:01", "2022-10-30 03:00:01"},
                                     {"2024-03-31T02:00:00", "2024-03-31 04:00:00"},
                                     {"juce", " "}})
        EXPECT_EQ(XDate(XTTOD(utc)) + ' ' + XTTOCT(utc), local);
    EXPECT_EQ(TimeFromXML("2022-07-01T23:30:00+02:00"), QDateTime(QDate(2022, 7, 1), QTime(23, 30)));
    EXPECT_FALSE(TimeFromUTC("").isValid());

    QStringList notices;
    EXPECT_EQ(XmlToDate("2022-03-05T10:20:30", notices), QDate(2022, 3, 5));
    EXPECT_FALSE(XmlToDate("2022-13-40", notices).isValid());
    ASSERT_EQ(notices.size(), 1);
    EXPECT_TRUE(notices[0].startsWith("Format datuma je neispravan: 2022-13-40"));
}

TEST(Ubl, UnitsAreMatchedWhole)
{
    for (const auto& [jm, code] :
         {std::pair{" kg ", "KGM"}, {"M2", "MTK"}, {"SAT", "HUR"}, {"MESEC", "H87"}, {"", "H87"}})
        EXPECT_EQ(ERN_DajQCode(jm), code);
    for (const auto& [code, jm] : {std::pair{"pce", "KOM"}, {"MON", "MES"}, {"NMP", "PAKET/KUTIJA"}, {"xyz", "XYZ"}})
        EXPECT_EQ(ERN_DajJM(code), jm);
    for (const auto& [jm, kind] : {std::pair{"PAKET/KUTIJA", 2}, {"PAR", 1}, {"MG", 1}, {"SEK", 0}, {"", 0}})
        EXPECT_EQ(ERN_TipUvozJM(jm), kind) << jm;
}

TEST(Ubl, SmallHelpers)
{
    const QString kept = QString("\t\n\f\r&<") + QChar(0);
    EXPECT_EQ(xml_sterilizacija("\1\10\13\16\37" + kept), kept);
    EXPECT_EQ(xml_sterilizacija("&<'", true), "&amp;&lt;&apos;");
    EXPECT_TRUE(napravi_guid().contains(QRegularExpression("^[0-9A-F]{8}(-[0-9A-F]{4}){4}[0-9A-F]{8}$")));
    const QString block = fmtexcerr(ErrorForUser("Loše %1"), 2);
    EXPECT_TRUE(block.contains(
        QRegularExpression("^\r\r-{28}\rError: 0-Loše %1\rProc.: TestBody\rLineNo: \\d+\rKod: \r-{28}\\z")));
}
