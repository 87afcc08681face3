// Stored documents as individual VAT records.
#include "evidencija_dokumenta.h"
#include "poreski_periodi.h"
#include "test_firma_pdv.h"

struct EvidencijaDokumenta : TestFirmaPdv {
    std::optional<Evidencija> record(int generacija, const ErnKljuc& key = TestProdaja::invoice)
    {
        QList<PorukaUvoza> poruke;
        const auto made =
            DajPojPdvPrijavu_Izlaz(firm, *DajDbfDok(firm, key, ErnKanal::ministarstvo), generacija, poruke);
        told.clear();
        for (const PorukaUvoza& poruka : poruke)
            told += poruka.text;
        return made;
    }
    QString body(int generacija, const ErnKljuc& key = TestProdaja::invoice)
    {
        return QString::fromUtf8(record(generacija, key).value().body().bytes()).replace('"', '\'');
    }
    void deductAdvance(int number, const QString& amounts, const QString& ika = {})
    {
        const QString key = QString("VP=29|BRDOK=%1|TARIFA=1|ZSTOPA=20|").arg(number);
        firm.add<PF030>(key + "IKA=" + ika);
        firm.add<PF040>(key + QString("ORG_RAC=001|VP_RAC=21|BRDOK_RAC=123|ERN_BRDOK=AR-%1|").arg(number) + amounts);
    }

    QString told;
};

TEST_F(EvidencijaDokumenta, AFinalInvoiceInBothGenerations)
{
    firm.addInvoice("IZNOS=400|SVEGA=470", "IKA=1101");
    firm.add<ROB030>(firm.line + "RBR=2|KOL=1|TARIFA=2|ZSTOPA=10");
    firm.change<F110>("JBKJS=01234");
    deductAdvance(1, "OSNPDV=100|IZNPDV=20");
    deductAdvance(1, "OSNPDV=50|IZNPDV=10");

    EXPECT_EQ(body(1),
              "{'documentNumber':'R-123', 'year':2026, 'turnoverDate':'2026-03-05T00:00:00', 'documentType':'Invoice', "
              "'turnoverDescription':'', 'turnoverAmount':470, 'vatBaseAmount20':300, 'vatBaseAmount10':100, "
              "'vatAmount':70, 'vatAmount10':10, 'vatAmount20':60, 'totalAmount':400, "
              "'relatedDocuments':[{'documentNumber':'AR-1'}], 'documentDirection':'Outbound', "
              "'relatedPartyIdentifier':'01234', 'foreignDocument':false, 'turnoverDescription20':'Osnovica 20%', "
              "'turnoverDescription10':'Osnovica 10%', 'vatPeriod':'March', 'calculationNumber':'OBR-R-123'}");
    EXPECT_EQ(body(2), "{'year':2026, 'calculationNumber':'OBR-R-123', 'documentNumber':'R-123', 'vatPeriod':3, "
                       "'documentDirection':1, 'documentType':380, 'relatedPartyIdentifier':'100000090:01234', "
                       "'registrationCode':'07012345', 'vatRegistrationCode':'100000090', "
                       "'noRealEstateDescription10':'Promet po 10%', 'noRealEstateBaseAmount10':100, "
                       "'noRealEstateCalculatedVat10':10, 'noRealEstateDescription20':'Promet po 20%', "
                       "'noRealEstateBaseAmount20':300, 'noRealEstateCalculatedVat20':30, 'totalCalculatedVat':40, "
                       "'relatedInvoiceOption':3, 'relatedVatRecords':[], 'relatedVatRecordOutOfSystem':['AR-1']}");
}

TEST_F(EvidencijaDokumenta, WithoutVatThereIsNoneUnlessAdvancesHaveCoveredIt)
{
    firm.addInvoice({}, "TARIFA=3|ZSTOPA=0|PDV_KAT=E|PDV_OSNOV=PDV-RS-25-1-1");
    EXPECT_FALSE(record(1));
    EXPECT_TRUE(told.startsWith("Dokument ne sadrzi PDV"));
    EXPECT_FALSE(record(2));
    EXPECT_TRUE(told.startsWith("Faktura ne sadrzi obracunati PDV."));

    firm.change<ROB030>("TARIFA=1|ZSTOPA=20|PDV_KAT=|PDV_OSNOV=");
    deductAdvance(1, "OSNPDV=300|IZNPDV=60");
    EXPECT_EQ(record(2).value()["TotalCalculatedVat"], 0.0);
}

TEST_F(EvidencijaDokumenta, BuildingsAreKeptApart)
{
    firm.addInvoice({}, "IKA=pdv-rs-obj|PDV_ID=02006|TARIFA=2|ZSTOPA=10");
    EXPECT_TRUE(
        body(2).contains("'100000090', 'noChargeRealEstateDescription10':'Promet bez naknade po 10% PDV-RS-OBJ', "
                         "'noChargeRealEstateBaseAmount10':300, 'noChargeRealEstateCalculatedVat10':30, 'total"));

    firm.change<ROB030>("PDV_ID=|TARIFA=1|ZSTOPA=20");
    deductAdvance(1, "IZNPDV=20", "PDV-RS-OBJ");
    EXPECT_EQ(record(2).value()["RealEstateCalculatedVat20"], 40.0);
    EXPECT_EQ(told, "");

    deductAdvance(1, "IZNPDV=5");
    const Evidencija mixed = record(2).value();
    EXPECT_TRUE(mixed.ZabraniSlanje);
    EXPECT_EQ(mixed["TotalCalculatedVat"], 60.0);
    EXPECT_TRUE(told.startsWith("Vezani avans AR-1 sadrzi") && told.contains("objekata na konacnom racunu"));

    firm.change<ROB030>("ZSTOPA=0");
    firm.add<ROB030>(firm.line + "RBR=2");
    EXPECT_FALSE(record(2));
    EXPECT_TRUE(told.endsWith("na jednoj fakturi!"));
}

TEST_F(EvidencijaDokumenta, NotesAndAdvancesNameWhatTheyReferTo)
{
    firm.addInvoice("VP=18|DATUMOD=2026-01-01|DATUMDO=2026-01-31", "VP=18");
    const std::pair<QString, QString> cases[] = {
        {"", "'relatedInvoiceOption':2, 'relatedVatRecords':[], 'relatedVatRecordOutOfSystem':[], "
             "'relatedInvoiceIssueDateFrom':'2026-01-01', 'relatedInvoiceIssueDateTo':'2026-01-31'}"},
        {"R-7", "'relatedInvoiceOption':1, 'relatedVatRecords':[], 'relatedVatRecordOutOfSystem':['R-7']}"},
        {"AR-7", "'relatedInvoiceOption':3, 'relatedVatRecords':[], 'relatedVatRecordOutOfSystem':['AR-7']}"}};
    for (const auto& [reference, ending] : cases) {
        firm.change<ROB020>("ERN_REFDOK=" + reference);
        const QString sent = body(2, {"01", "001", 18, 123});
        EXPECT_TRUE(sent.contains("'documentType':381") && sent.endsWith(ending)) << qPrintable(sent);
    }

    firm.add<PF020>(firm.head + "ORG=|VP=29");
    firm.add<PF030>(firm.line + "VP=29");
    EXPECT_TRUE(
        body(2, {"01", "", 29, 123})
            .endsWith("'prepaymentDate':'2026-04-05', 'relatedVatRecords':[], 'relatedVatRecordOutOfSystem':[], "
                      "'basisForPrepayment':'Avansna uplata'}"));
}

TEST_F(EvidencijaDokumenta, ItsYearIsThatOfThePeriodSent)
{
    values().zposlgodina = 2027;
    for (const char* period : {"OBR_PERIOD=1|PERIOD_OD=2026-01-01|PERIOD_DO=2026-01-31",
                               "OBR_PERIOD=12|PERIOD_OD=2026-12-01|PERIOD_DO=2026-12-31",
                               "OBR_PERIOD=13|PERIOD_OD=2027-01-01|PERIOD_DO=2027-01-31"})
        firm.add<PDV110>(period);
    const struct {
        const char* document;
        std::optional<int> chosen;
        int period, year;
    } cases[] = {{"DATDOK=2026-12-30", {}, 12, 2026},
                 {"DATDOK=2026-12-30", 1, 1, 2027},
                 {"DATDOK=2027-01-05", 12, 12, 2026},
                 {"DATDOK=2027-01-05", 11, 11, 2026}, // a month that the firm has not entered
                 {"DATDOK=2026-12-30|VD=100|OSDOK=1", {}, 1, 2027}};
    firm.addInvoice();
    firm.add<PDV710>("ORG=001|VP=21|BRDOK=123|OBR_PERIOD=13");
    for (const auto& each : cases) {
        firm.change<ROB020>(each.document);
        Evidencija sent = record(2).value();
        if (each.chosen)
            sent.setPeriod(each.chosen);
        EXPECT_EQ(sent.period(), each.period) << each.document;
        EXPECT_EQ(sent["Year"], each.year) << each.document;
    }
}

TEST_F(EvidencijaDokumenta, APostedDocumentHasThePeriodOfTheVatBooks)
{
    firm.addInvoice("DATDOK=2026-05-05");
    EXPECT_EQ(record(2).value().period(), std::nullopt);
    EXPECT_EQ(told, nemaPeriodaZaDatum);

    firm.change<ROB020>("VD=100|OSDOK=1");
    EXPECT_EQ(failureOf([&] { record(2); }), "Dokument je finansijski proknjizen, ali ga nema u ev.PDV-a");
    for (const QString period : {"4", "9"})
        firm.add<PDV710>("ORG=001|VP=21|BRDOK=123|DOK=001|DOKBR=5|OBR_PERIOD=" + period);
    EXPECT_EQ(failureOf([&] { record(2); }), nemaPeriodaZaDatum);
    EXPECT_EQ(UzmiPeriodIzPOPDV2(firm, "01", "001", 5), 4);

    firm.add<PDV110>("OBR_PERIOD=4|PERIOD_OD=2026-04-01|PERIOD_DO=2026-06-30|STATUS=2");
    EXPECT_EQ(record(1).value()["VatPeriod"], "SecondQuarter");
    EXPECT_FALSE(record(1)->IzborPerioda);
}
