// From stored documents to their XML, and all that stops them on the way.
#include "daj_xml_dok.h"
#include "platform/os/files.h"
#include "test_ispravnost.h"
#include "test_prodaja.h"
#include "testing/refusal.h"
#include <QRegularExpression>

namespace
{

class Izlazna : public testing::Test, public TestProdaja
{
protected:
    /// The document must be sound, unless it comes with notices.
    xml::Element build(const ErnKljuc& key = invoice, ErnKanal kanal = ErnKanal::ministarstvo)
    {
        notices.clear();
        bytes = DajXMLDok(*DajDbfDok(*this, key, kanal), options, notices);
        if (notices.isEmpty()) {
            EXPECT_EQ(faultsOfInvoice(bytes), QStringList()) << bytes.constData();
        }
        return xml::read(bytes);
    }
    xml::Element sound(const ErnKljuc& key = invoice)
    {
        const xml::Element root = build(key);
        EXPECT_EQ(notices, QStringList());
        return root;
    }
    QString refusal(const ErnKljuc& key = invoice, ErnKanal kanal = ErnKanal::ministarstvo)
    {
        return refusalOf([&] { build(key, kanal); });
    }

    ErnOpcije options{.pdfracunoff = true};
    QStringList notices;
    QByteArray bytes;
};

/// All values in and below the elements, parted by |, each with those of its attributes but the currency.
QString valuesOf(const QList<xml::Element>& elements)
{
    QStringList values;
    for (const xml::Element& element : elements) {
        QString own = element.text;
        for (const auto& [name, value] : element.attributes)
            if (name != "currencyID")
                own += '@' + value;
        values += element.children.isEmpty() ? own : valuesOf(element.children);
    }
    return values.join(u'|');
}

QString valuesOf(const xml::Element& parent, const QString& names)
{
    QList<xml::Element> found;
    for (const QString& name : names.split(u' '))
        found += parent.all(name);
    return valuesOf(found);
}

TEST_F(Izlazna, AnInvoiceSaysAllThatIsStored)
{
    addInvoice("RABAT=37.5|IZNOSUSL=150|TRPREV=100|PORPREVIZN=20|TARIFAPREV=1|SVEGA=600|BRNAR=N-4|BROTP=O-5|"
               "BRUGOVORA=U-6|REF_KUPCA=K-7|TEKST=Hvala|DATUMOD=2026-03-01|DATUMDO=2026-03-01",
               "RABAT=12.5|OPIS=belo\r\nT-400|IKA=1101");
    add<ROB030U>(line + "SIFRA=9000001|KOL=1|CENA=50|TARIFA=2|ZSTOPA=10");
    add<ROB030U>(line + "RBR=2|SIFRA=9000001|KOL=2|CENA=50|TARIFA=2|ZSTOPA=10");
    add<F110UG>("SIFRA=0000007|BRUGOVORA=U-6|BRSPORAZUM=JN-3");
    add<KUV130>("KOM=0000007|SIFRA=1000001|SIFRAART=B-1");
    change<F110>("JBKJS=01234|SIF_EXTER=D-9|IDLOKACIJE=861|INT_IDLOK=862");
    Open<ROB020> inItsForm(*this);
    ASSERT_TRUE(inItsForm.first() && inItsForm.lock());

    const xml::Element root = sound();
    EXPECT_FALSE(root["UBLExtensions"]);
    EXPECT_EQ(
        valuesOf(root, "ID IssueDate DueDate InvoiceTypeCode Note DocumentCurrencyCode BuyerReference InvoicePeriod"),
        "R-123|2026-03-06|2026-04-05|380|Hvala|RSD|K-7|2026-03-01|2026-03-01|35");
    EXPECT_EQ(valuesOf(root, "OrderReference DespatchDocumentReference OriginatorDocumentReference "
                             "ContractDocumentReference AdditionalDocumentReference"),
              "N-4|O-5|2026-03-05|JN-3|U-6|861 Javor & sin Niš Breza 2|130");
    EXPECT_EQ(valuesOf(root, "AccountingSupplierParty"),
              "100000090@9948|D-9|Primer d.o.o.|862@0088@9|Lipa 1|Beograd|11000|RS|RS100000090|VAT|Primer d.o.o.|"
              "07012345|Vesna|a@primer.example");
    EXPECT_EQ(valuesOf(root, "AccountingCustomerParty"),
              "100000090@9948|JBKJS:01234|Javor & sin|861@0088@9|Breza 2|Niš|18000|RS|RS100000090|VAT|Javor & sin|"
              "20000001|b@primer.example");
    EXPECT_EQ(valuesOf(root, "PaymentMeans AllowanceCharge"),
              "30|001-123-0000007|160-3-33|true|DODATNI TROSKOVI|100.00|S|20|VAT");
    EXPECT_EQ(valuesOf(root, "TaxTotal"), "87.50|362.50|72.50|S|20|VAT|150.00|15.00|S|10|VAT");
    EXPECT_EQ(valuesOf(root, "InvoiceLine"),
              "1|3@KGM|262.50|false|Rabat|12.5000|37.50|belo\r\nT-400|Brašno belo T-400|B-1|1000001|8600000000015@0160|"
              "1101@GN|S|20|VAT|100|"
              "2|3@HUR|150.00|Prevoz|9000001|S|10|VAT|50");

    const QString start = QString(bytes).section(u'>', 0, 1).remove(QRegularExpression("=\"(urn|http):[^\"]*\""));
    EXPECT_EQ(start, R"(<?xml version="1.0" encoding="utf-8"?><Invoice xmlns:cec xmlns:cac xmlns:cbc xmlns:xsi )"
                     "xmlns:xsd xmlns:sbt xmlns");
    options.ern_svi_tr = true;
    EXPECT_EQ(valuesOf(sound(), "PaymentMeans"), "30|001-123-0000007|160-3-33|30|001-123-0000007|160-5-55");
}

TEST_F(Izlazna, WhatIsNotStoredHasNoElement)
{
    addInvoice();
    change<F130>("ODLICE=|NAZIV2=|JBKJS=");
    change<F110>("EMAIL=|NAZIV2=");
    change<ROB120>("BARCODE=|JM=");
    sound();
}

TEST_F(Izlazna, EachKindReadsItsOwnTablesAndDates)
{
    const QString finance = "SIFRA=|NAZIV=Popust|JM=KG", refers = "|ERN_REFDOK=R-123";
    addInvoice("ERN_DOK_ID=5|DATFAK=2026-01-31|STATUS=");
    addInvoice("BRDOK=122|DATFAK=2026-01-30", "BRDOK=122"); // has that number too, and was never sent
    addInvoice("VP=18" + refers, "VP=18");
    addInvoice("VP=19|PDVOBAVEZA=2|ERN_REFDOK=tudji", "VP=19");
    addInvoice("VP=96|DATUMOD=2026-01-01|DATUMDO=2026-01-31", "VP=96|" + finance);
    addInvoice("VP=97" + refers, "VP=97|" + finance);
    add<ROB010>(head + "VP=7|BRDOK=4|BRNAR=N-4|LOKACIJA=3|IZNOS=300000|RABAT=20000|SVEGA=336000");
    addInvoice("VP=17|BRDOK=1|BRFAK=4", "VP=17|BRDOK=1|KOL=200|CENA=1000|RABAT=10");
    addInvoice("VP=17|BRDOK=2|BRFAK=4", "VP=17|BRDOK=2|KOL=100|CENA=1000");
    addInvoice("VP=17|BRDOK=3|BRFAK=5", "VP=17|BRDOK=3");
    for (const QString shop : {"VP=25|ORG=002|", "VP=25|ORG=003|"}) {
        add<ROB420>(head + shop + "DEVIZNA=D|LOKACIJA=3|ROBA=360|POPUST=36|POREZ=54|VRZ=324");
        add<ROB430>(line + shop + "CENA=120|MPCENA=108|POP=10|NAZIV=Hleb|JM=L");
    }
    add<PF020>(head + "VP=29|ORG=|ERN_BRDOK=A-1|STATUS=1"); // another installation has sent it
    add<PF030>(line + "VP=29");
    add<PF020>(head + "VP=96|ORG=|ERN_REFDOK=A-1");
    add<PF030>(line + "VP=96|ORG=002|CENA=120|MPCENA=120");

    const QString article = "Brašno|1000001|8600000000015@0160|S|20|VAT";
    const struct {
        QString org;
        int vp, brdok;
        QString head, line;
    } kinds[] = {
        {"001", 18, 123, "2026-03-06|381|R-123|2026-01-31|2026-03-05|30|2026-04-05|001-123-0000007",
         "3@KGM|300.00|" + article},
        {"001", 19, 123, "2026-03-06|2026-04-05|383|35|tudji|2026-03-05|30|001-123-0000007", "3@KGM|300.00|" + article},
        {"001", 96, 123, "2026-03-06|381|2026-01-01|2026-01-31|2026-03-05|30|2026-04-05|001-123-0000007",
         "3@H87|300.00|Popust|S|20|VAT"},
        {"001", 97, 123, "2026-03-06|2026-04-05|383|3|R-123|2026-01-31|30|001-123-0000007",
         "3@H87|300.00|Popust|S|20|VAT"},
        {"001", 7, 4, "2026-03-06|2026-03-15|380|35|2026-03-05|30|001-4-0000007",
         "300@KGM|280000.00|false|Rabat|6.6667|20000.00|" + article},
        {"002", 25, 123, "2026-03-06|2026-03-15|380|35|R-123|2026-03-05|30|002-123-0000007",
         "3@KGM|270.00|false|Rabat|10.0000|30.00|" + article},
        {"003", 25, 123, "2026-03-06|2026-03-15|380|35|R-123|2026-03-05|30|003-123-0000007",
         "3@LTR|270.00|false|Rabat|10.0000|30.00|Hleb|S|20|VAT"},
        {"", 29, 123, "2026-03-05|2026-04-05|386|432|30|123-0000007", "1@H87|300.00|" + article},
        {"", 96, 123, "2026-03-05|381|A-1|2026-03-05|2026-03-05|30|2026-04-05|123-0000007", "1@H87|300.00|" + article},
    };
    for (const auto& kind : kinds) {
        const xml::Element root = sound({"01", kind.org, kind.vp, kind.brdok});
        EXPECT_EQ(valuesOf(root, "IssueDate DueDate " + root.name +
                                     "TypeCode InvoicePeriod OrderReference BillingReference Delivery PaymentMeans"),
                  kind.head + "|160-3-33");
        EXPECT_EQ(valuesOf(root[root.name + "Line"],
                           "InvoicedQuantity CreditedQuantity LineExtensionAmount AllowanceCharge Item"),
                  kind.line);
    }

    EXPECT_EQ(build({"01", "003", 25, 123}, ErnKanal::posrednik).find("Item")["Name"].text, "Brašno");
    EXPECT_EQ(refusal({"01", "", 96, 123}, ErnKanal::posrednik), "Ne postoji radna jedinica : ");
    EXPECT_EQ(refusal({"01", "002", 21, 123}), "Nije dozvoljeno za maloprodaju!");
    EXPECT_EQ(refusal({"01", "001", 20, 123}), "Nepoznati tip dokumenta !");
    EXPECT_EQ(refusal({"01", "001", 21, 124}), "Postoje vise dokumenata sa brojem :124");
    addInvoice("BRDOK=124|ERN_DOK_ID=7", "BRDOK=124");
    EXPECT_EQ(refusal({"01", "001", 18, 123}), "Postoje 2 referentna dokumenta sa brojem: R-123");
    add<PF020>(head + "VP=96|BRDOK=2|ORG=");
    add<PF030>(line + "VP=96|BRDOK=2");
    EXPECT_EQ(refusal({"01", "", 96, 2}), "Niste izabrali referentni dokument !");
}

TEST_F(Izlazna, AFinalInvoiceDeductsItsAdvances)
{
    addInvoice("IZNOS=1300|SVEGA=1530", "KOL=10");
    add<ROB030>(line + "RBR=2|TARIFA=2|ZSTOPA=10");
    const QString deducted = "ORG_RAC=001|VP_RAC=21|BRDOK_RAC=123|DATDOK=2026-02-01|TARIFA=1|";
    add<PF040>(deducted + "ERN_BRDOK=A-1|OSNPDV=300|IZNPDV=60|SVEGA=360");
    add<PF040>(deducted + "ERN_BRDOK=A-2|OSNPDV=100|IZNPDV=20|SVEGA=120");
    add<PF040>(deducted + "ERN_BRDOK=A-1|OSNPDV=200|IZNPDV=20|SVEGA=220|TARIFA=2");
    add<PF040>(deducted + "ERN_BRDOK=A-1|OSNPDV=100|IZNPDV=20|SVEGA=120");

    const xml::Element root = sound(), extension = root.find("SrbDtExt");
    EXPECT_EQ(valuesOf(root, "BillingReference"), "A-1|2026-02-01|A-2|2026-02-01");
    EXPECT_EQ(valuesOf(extension, "InvoicedPrepaymentAmmount"),
              "A-1|100.00|400.00|80.00|S|20|VAT|200.00|20.00|S|10|VAT|A-2|20.00|100.00|20.00|S|20|VAT");
    EXPECT_EQ(valuesOf(extension, "ReducedTotals"),
              "110.00|500.00|100.00|S|20|VAT|100.00|10.00|S|10|VAT|1300.00|710.00|710.00");
    EXPECT_TRUE(
        bytes.contains("<cec:UBLExtensions><cec:UBLExtension><cec:ExtensionContent><sbt:SrbDtExt><xsd:Invoiced"));

    change<PF040>("ERN_BRDOK=");
    EXPECT_EQ(refusal(), "Broj avansa je prazan string!");
    change<PF040>("ERN_BRDOK=A-1|TARIFA=3");
    EXPECT_EQ(refusal(), "Avans A-1 ima poresku tarifu 3 koju nema ni jedna stavka dokumenta!");
}

TEST_F(Izlazna, TariffsOfOneCategoryAreOneSubtotalAlsoInTheAdvances)
{
    add<FAK170>("TARIFA=5|TIP=1|POREZ=20");
    const QString exempt = "|TARIFA=3|ZSTOPA=0|PDV_KAT=E|PDV_OSNOV=PDV-RS-25-1|KOL=10";
    addInvoice("IZNOS=1600|SVEGA=1720");
    add<ROB030>(line + "RBR=2|TARIFA=5");
    add<ROB030>(line + "RBR=3" + exempt);
    const QString deducted = "ORG_RAC=001|VP_RAC=21|BRDOK_RAC=123|DATDOK=2026-02-01|ERN_BRDOK=A-1|";
    add<PF040>(deducted + "TARIFA=1|OSNPDV=100|IZNPDV=20|SVEGA=120");
    add<PF040>(deducted + "TARIFA=3|PDV_KAT=E|OSNPDV=400|SVEGA=400");

    const xml::Element root = sound();
    EXPECT_EQ(valuesOf(root, "TaxTotal"), "120.00|600.00|120.00|S|20|VAT|1000.00|0.00|E|0|PDV-RS-25-1|VAT");
    EXPECT_EQ(valuesOf(root.find("ReducedTotals"), "TaxTotal"),
              "100.00|500.00|100.00|S|20|VAT|600.00|0.00|E|0|PDV-RS-25-1|VAT");
}

TEST_F(Izlazna, AReversalTakesBackEveryAmount)
{
    addInvoice("VP=20|RABAT=30|TRPREV=100|PORPREVIZN=20|TARIFAPREV=1|SVEGA=444", "VP=20|RABAT=10");
    add<PF040>("ORG_RAC=001|VP_RAC=20|BRDOK_RAC=123|TARIFA=1|ERN_BRDOK=A-1|OSNPDV=100|IZNPDV=20|SVEGA=120");
    add<PF020>(head + "VP=28|ORG=");
    add<PF030>(line + "VP=28");
    for (const auto& [vrsta, org, expected] :
         {std::tuple{stornoRacuna, "001", "384|35|-270.00|-370.00|-444.00|0.00|-100.00|-120.00|-324.00"},
          {stornoAvansa, "", "386|432|-300.00|-300.00|-360.00|0.00|0.00|0.00|-360.00"}}) {
        bytes = DajXMLDok(*Ucitaj_Podatke(*this, {"01", org, vrsta.vp, 123}, vrsta), options, notices);
        EXPECT_EQ(notices + faultsOfInvoice(bytes), QStringList());
        EXPECT_EQ(valuesOf(xml::read(bytes), "InvoiceTypeCode InvoicePeriod LegalMonetaryTotal"), expected);
    }
}

TEST_F(Izlazna, ExemptionsHaveTheirGroundInTheSubtotalOnly)
{
    addInvoice("OZNPDV=N|SVEGA=300", "TARIFA=4|ZSTOPA=0|PDV_KAT=SS|PDV_OSNOV=PDV-RS-33");
    EXPECT_EQ(valuesOf(sound(), "InvoicePeriod TaxTotal"), "0.00|300.00|0.00|SS|0|PDV-RS-33|VAT");

    change<ROB020>("OZNPDV=D|OSLOPOR=N|IZNOS=600|SVEGA=600");
    change<ROB030>("TARIFA=3|PDV_KAT=E|PDV_OSNOV=PDV-RS-25-1");
    add<ROB030>(line + "RBR=2|TARIFA=3|ZSTOPA=0|PDV_KAT=E|PDV_OSNOV=PDV-RS-25-2");
    const xml::Element root = sound();
    EXPECT_EQ(valuesOf(root, "InvoicePeriod TaxTotal"),
              "0.00|300.00|0.00|E|0|PDV-RS-25-1|VAT|300.00|0.00|E|0|PDV-RS-25-2|VAT");
    EXPECT_EQ(valuesOf(root.find("Item"), "ClassifiedTaxCategory"), "E|0|VAT");
}

TEST_F(Izlazna, TheTypeOfTheUnitNamesTheRegister)
{
    addInvoice({}, "SIFRA=12|NAZIV=Po dogovoru|JM=M2");
    add<OS110>("SIFRA=12|NAZIV=Kombi");
    add<AMB120>("SIFAMB=1234|NAZIV=Gajba|BARCODE=860");
    add<USL120>("SIFRA=12|NAZIV=Servis|JM=DAN|TARIFA=1");
    for (const auto& [tip, expected] : {std::pair{"T", "3@MTK|Po dogovoru|1|"},
                                        {"O", "3@H87|Kombi|12     |"},
                                        {"Z", "3@H87|Gajba|1234|860@0160|"},
                                        {"A", "3@DAY|Servis|12     |"}}) {
        change<ROB100>(QString("TIP=") + tip);
        EXPECT_EQ(valuesOf(sound()["InvoiceLine"], "InvoicedQuantity Item"), expected + QString("S|20|VAT"));
    }
}

TEST_F(Izlazna, PlacesOfDelivery)
{
    addInvoice("SIFPROD=01");
    add<PROD>("SIFRA=0000007|SIFPROD=01|NAZPROD=Liman|ULIPROD=Kej|BROPROD=10|MESPROD=Sid|POSPROD=22240|EKST_SIFRA=P1");
    const auto at = [&](const char* place) {
        change<ROB020>(QString("LOKACIJA=") + place);
        return valuesOf(sound(), "Delivery AdditionalDocumentReference");
    };
    EXPECT_EQ(at("1"), "2026-03-05|Breza 2|Niš|18000|RS|Javor & sin|Javor & sin Niš Breza 2|130");
    EXPECT_EQ(at("3"), "2026-03-05");
    EXPECT_EQ(at("4"), "2026-03-05");
    change<ROB020>("NAZIVOTP=Gradiliste|ADRESAOTP=Put 1|MESTOOTP=Ub");
    EXPECT_EQ(at("4"), "2026-03-05|Put 1|Ub|RS|Gradiliste|Gradiliste Ub Put 1|130");
    EXPECT_EQ(at("2"), "2026-03-05|P1|Kej 10|Sid|22240|RS|Liman|P1 Liman Sid Kej 10|130");
    change<PROD>("IDLOKACIJE=863");
    EXPECT_EQ(at("2"), "2026-03-05|863@0088@9|Kej 10|Sid|22240|RS|Liman|863 Liman Sid Kej 10|130");
}

TEST_F(Izlazna, WhatOnlyWarnsIsSentAsTheHeaderHasIt)
{
    addInvoice("SVEGA=1360.01");
    add<F140>("DRZAVA=AT");
    change<F110>("DRZAVA=AT");
    const xml::Element root = build();
    EXPECT_EQ(notices, (QStringList{"Nije definisana drzava kupca !!!",
                                    "TaxInclusiveAmount iznosi se razlikuju : 1,360.01 != 360.00"}));
    EXPECT_EQ(root["LegalMonetaryTotal"]["PayableAmount"].text, "1360.01");
    EXPECT_FALSE(root["AccountingCustomerParty"].find("Country"));

    change<FAK170>("TIP=9");
    EXPECT_EQ(valuesOf(build(), "TaxTotal"), "0.00");
    EXPECT_EQ(notices.count("Nepostojeci tip tarife"), 1);
}

TEST_F(Izlazna, Attachments)
{
    addInvoice("LOKACIJA=3");
    const auto file = [&](const QString& name, qsizetype size = 3) {
        files::save(temporary.filePath(name), QByteArray(size, 'x'));
        return temporary.filePath(name);
    };
    const QString three = file("a.Jpg") + "||" + file("b.txt") + '|' + file("c.png") + '|';
    options = {.pdfracun = file("Račun.pdf"), .dodprilozi = three};
    EXPECT_EQ(valuesOf(sound(), "AdditionalDocumentReference"),
              "Račun.pdf|eHh4@application/pdf@Račun.pdf|a.Jpg|eHh4@image/jpeg@a.Jpg|b.txt|eHh4@application/txt@b.txt|"
              "c.png|eHh4@image/png@c.png");

    const QString fourth = three + file("d.pdf"), missing = temporary.filePath("nema.pdf");
    const std::pair<ErnOpcije, QString> cases[] = {
        {{options.pdfracun, false, fourth}, "Broj priloga je veci od 3"},
        {{{}, true, fourth}, "not refused"},
        {{{}, true, fourth + '|' + file("e.pdf")}, "Broj priloga je veci od 3"},
        {{missing}, "Ne postoji PDF racun!"},
        {{{}, true, missing}, "Ne postoji ili nije dostupan fajl:"},
        {{{}, true, file("f.jpeg")}, "Tip dokumenta JPEG nije dozvoljen kao prilog!"},
        {{{}, true, file("g.pdf", 14'680'064)}, "not refused"},
        {{{}, true, file("h.pdf", 14'680'065)}, "Velicina priloga je veca od 14MB"},
    };
    const auto dok = DajDbfDok(*this, invoice, ErnKanal::ministarstvo);
    for (const auto& each : cases)
        EXPECT_EQ(refusalOf([&] { NapraviDok(*dok, each.first, notices); }).section(u'\r', 0, 0), each.second);
}

TEST_F(Izlazna, TheFirstGapIsNamed)
{
    addInvoice();
    const auto firm = &TestProdaja::change<F130>, buyer = &TestProdaja::change<F110>,
               unit = &TestProdaja::change<ROB100>, inHead = &TestProdaja::change<ROB020>,
               inLine = &TestProdaja::change<ROB030>, article = &TestProdaja::change<ROB120>;
    const auto person = [](const QString& jmbg) { return QString("OO=07|PIB=%1|MATBROJ=%1|JMBG=%1").arg(jmbg); };
    const struct {
        void (TestProdaja::*change)(const QString&) const;
        QString fields, messageBegins;
    } cases[] = {
        {firm, "PIB=100000091|EMAIL=", "Vas PIB nije ispravan"},
        {firm, "OO=05", "Vas PIB i Maticni broj"},
        {firm, person("1111111111111"), "not refused"},
        {firm, "EMAIL=a b@c", "Niste uneli svoj e-mail"},
        {firm, "ULICA=", "Unesite ispravnu adresu(mesto"},
        {firm, "ZIRORACUN3=|ZIRORACUN5=", "Unesite bar jedan tekuci racun"},
        {unit, "TIP=X", "Nepoznat tip radne jednice!"},
        {buyer, "PIB=1000000900", "Unesite ispravan PIB poslovnog partnera sa sifrom : 0000007"},
        {buyer, "OO=05", "PIB, Mat.broj i JMBG"},
        {buyer, person("0101990710009"), "Unesite ispravan JMBG"},
        {buyer, person("0101990710008"), "not refused"},
        {buyer, person("0101990660009"), "not refused"},
        {buyer, "PTT=0", "Unesite ispravnu adresu(ptt"},
        {buyer, "DRZAVA=AT", "Ne postoji drzava poslovnog partnera : AT"},
        {inHead, "KOM=", "Dokument nema sifru kupca!"},
        {inHead, "ERN_BRDOK=", "Dokument nema broj eRacuna!"},
        {inHead, "KOM=0000008", "Ne postoji poslovni partner sa sifrom : 0000008"},
        {inHead, "DEVIZNA=D", "Nije dozvoljeno slanje deviznog"},
        {inHead, "BRUGOVORA=U", "not refused"},
        {inHead, "SIFPROD=01", "Ne postoji prodavnica/mesto isporuka sa sifrom : 0000007-01"},
        {inHead, "LOKACIJA=2", "Niste izabrali lokaciju isporuke"},
        {inHead, "TRPREV=5", "Ne postoji poreska tarifa za dodatne troskove!"},
        {inHead, "OZNPDV=N", "Prodavac nije u PDV-u"},
        {inHead, "OSLOPOR=N", "Dokument sa poreskim oslobodjenjem"},
        {inHead, "ERN_REFDOK=R-1", "Referentni dokument mora da bude prazan"},
        {inHead, "DATUMOD=2026-03-02", "Period fakturisanja nije ispravno unet!"},
        {inHead, "DATUMOD=2026-03-02|DATUMDO=2026-03-01", "Period fakturisanja nije ispravno unet!"},
        {inHead, "PDVOBAVEZA=5", "SifraDatumaPoreskeObaveze nije definisana !"},
        {inHead, "DATFAK=", "Dokument nema datum izdavanja!"},
        {inLine, "BRDOK=1", "Dokument nema stavki!"},
        {inLine, "SIFRA=", "Stavka sa brojem 1 nema sifru!"},
        {inLine, "SIFRA=1", "Ne postoji artikl sa sifrom : 1"},
        {inLine, "TARIFA=9", "Ne postoji poreska tarifa za stavku sa brojem: 1"},
        {inLine, "TARIFA=4", "Prodavac je u PDV-u"},
        {inLine, "TARIFA=3|PDV_KAT=E", "Dokument sa PDV-om"},
        {inLine, "PDV_KAT=E", "PDV kategorija i osnova nisu dozvoljene"},
        {inLine, "OPIS=" + QString(1993, u'x'), "not refused"},
        {inLine, "OPIS=" + QString(1994, u'x'), "Naziv stavke na fakturi ne sme biti duzi od 2000 karaktera"},
        {article, "TARIFA=0", "Ne postoji poreska stopa za artikl sa sifrom : 1000001"},
    };
    for (const auto& each : cases) {
        const tables::Change takenBack(path + '/');
        (this->*each.change)(each.fields);
        EXPECT_EQ(refusal().left(each.messageBegins.size()), each.messageBegins) << qPrintable(each.fields.left(60));
    }
}

} // namespace
