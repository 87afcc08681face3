// The files for e-banking programs, to the byte.
#include "ebank.h"
#include "nalozi.h"
#include "platform/text/codepage.h"
#include "testing/refusal.h"
#include "testing/rows.h"

struct EBankFile : testing::Test {
    EBankFile()
    {
        orders.newRow()->primalac1 = "not selected";
        auto order = orders.newRow();
        fill(orders, "status=1 duznik1=Čelik duznik2=Niš tr1=160-123-74 tr2=840-4848-37 sifpl=254 iznos=1234.56 "
                     "model1=05 pbr1=11 model2=97 pbr2=22-33 datum=2014-06-09 svrha1=Rata svrha2=Đura "
                     "primalac2=Takovska primalac3=Aranđelovac");
        order->primalac1 = "\"Ćuk\" & <sinovi> preduzeće za promet robe";
    }
    QString written(const char* code) { return fromWindows1250(eBank(code)->write(orders, firm)); }
    static QString lines(const QStringList& all) { return all.join("\r\n") + "\r\n"; }
    static QString blanks(int count) { return QString(count, ' '); }

    Nalozi orders;
    Nalogodavac firm{"Љиља", "Sremska Mitrovica", "160-123-74", "07012345 ", QDate(2014, 3, 5)};
    const QString ofFirm = "160000000000012374Ljilja" + blanks(29) + "Sremska Mi";
    const QString ofPayee = "840000000000484837\"Ćuk\" & <sinovi> preduzeće za prome";
};

TEST_F(EBankFile, Halcom)
{
    const QString header = ofFirm + blanks(104) + "MULTI E-BANK0";
    const QString totals = ofFirm + "00000000012345600001" + blanks(96) + "9";
    const QString rest = "Aranđelova00511" + blanks(21) + "Rata Đura" + blanks(27) + "00000 254  00000001234569722-33" +
                         blanks(18) + "09061401";
    EXPECT_EQ(written("2"), lines({header, totals, ofPayee + rest, "\x1A"}));
    EXPECT_EQ(written("6"), lines({header, totals, ofPayee + "Takovska" + blanks(27) + rest, "\x1A"}));
}

TEST_F(EBankFile, TreasuryText)
{
    const QString file = lines({
        ofFirm + "050314" + blanks(48) + "99000001000000000000123456" + blanks(36) + "0",
        ofFirm + "00000000012345600001" + blanks(89) + "14064139",
        ofPayee + "Takovska  10511" + blanks(20) + "Rata Đura" + blanks(33) + "2540000000001234569722-33" + blanks(17) +
            "140609 1",
    });
    EXPECT_EQ(written("3"), file);
    EXPECT_EQ(written("5"), file);
}

TEST_F(EBankFile, NothingShiftsAColumn)
{
    firm.racun = "";
    orders.newRow()->status = true;
    orders.primalac1 = "two\r\nlines";
    orders.store();
    const std::pair<const char*, QList<qsizetype>> cases[] = {
        {"2", {180, 180, 182, 182, 1, 0}}, {"6", {180, 180, 217, 217, 1, 0}}, {"3", {180, 180, 180, 180, 0}}};
    for (const auto& [code, expected] : cases) {
        QList<qsizetype> lengths;
        for (const QString& line : written(code).split("\r\n"))
            lengths << line.size();
        EXPECT_EQ(lengths, expected) << code;
    }
}

TEST_F(EBankFile, AnAmountWithoutRoomRefusesTheFileAndSaysWhose)
{
    for (const double iznos : {100'000'000'000.0, -1.0}) {
        orders.last();
        orders.iznos = iznos;
        orders.store();
        EXPECT_TRUE(refusalOf([&] { written("2"); }).endsWith("za promet robe Đura")) << iznos;
    }
}

TEST_F(EBankFile, FxClient)
{
    orders.last();
    orders.datum = QDate();
    orders.store();
    EXPECT_EQ(written("1"), QString(R"(<pmtorderrq>
	<pmtorder>
		<companyinfo>
			<name>Celik</name>
			<city>Nis</city>
		</companyinfo>
		<accountinfo>
			<acctid>160-0000000000123-74</acctid>
			<bankid>160</bankid>
			<bankname> </bankname>
		</accountinfo>
		<payeecompanyinfo>
			<name>"Cuk" &amp; &lt;sinovi&gt; preduzece za promet robe</name>
			<city>Takovska Arandjelovac</city>
		</payeecompanyinfo>
		<payeeaccountinfo>
			<acctid>840-0000000004848-37</acctid>
			<bankid>840</bankid>
			<bankname> </bankname>
		</payeeaccountinfo>
		<trntype>ibank.payment.pp3</trntype>
		<dtdue>2014-03-05T00:00:00.000</dtdue>
		<trnamt>1234.56</trnamt>
		<trnplace>online</trnplace>
		<purpose>Rata Djura</purpose>
		<purposecode>254</purposecode>
		<curdef>DIN</curdef>
		<refmodel>05</refmodel>
		<refnumber>11</refnumber>
		<payeerefmodel>97</payeerefmodel>
		<payeerefnumber>22-33</payeerefnumber>
		<urgency>ACH</urgency>
	</pmtorder>
</pmtorderrq>
)")
                                .replace("\n", "\r\n"));
}

TEST_F(EBankFile, Raiffeisen)
{
    EXPECT_EQ(written("7"), QString(R"(<Client><PaketZaSlanje>
<Nalog ImeFajla="Nalog_1.XML">
<Data>
<SifraProizvodaCORE>501</SifraProizvodaCORE>
<TransakcijaID/>
<PlacanjeID/>
<DatumPrijema/>
<RedniBrojNaloga>1</RedniBrojNaloga>
<MaticniBrojNalogodavca>07012345</MaticniBrojNalogodavca>
<VasBrojNaloga></VasBrojNaloga>
<SifraPlacanja>254</SifraPlacanja>
<SvrhaDoznake>Rata Djura</SvrhaDoznake>
<SifraValute>941</SifraValute>
<Iznos>1234.56</Iznos>
<DatumValute>09.06.2014</DatumValute>
<DatumValuteDo>09.06.2014</DatumValuteDo>
<RacunNalogodavca>160000000000012374</RacunNalogodavca>
<RacunKorisnika>840000000000484837</RacunKorisnika>
<ModelNalogodavca>05</ModelNalogodavca>
<PozivNaBrojNalogodavca>11</PozivNaBrojNalogodavca>
<ModelKorisnika>97</ModelKorisnika>
<PozivNaBrojKorisnika>22-33</PozivNaBrojKorisnika>
<NazivNalogodavca>Celik</NazivNalogodavca>
<MestoNalogodavca>Nis</MestoNalogodavca>
<NazivKorisnika>"Cuk" &amp; &lt;sinovi&gt; preduzece za promet robe</NazivKorisnika>
<MestoKorisnika>Takovska</MestoKorisnika>
<BrojGrupnogNaloga/>
<BrojZbirnogNaloga/>
<Status/>
<Prioritet>100</Prioritet>
</Data>
</Nalog>
</PaketZaSlanje></Client>
)")
                                .replace("\n", "\r\n"));
}

TEST_F(EBankFile, TreasuryJson)
{
    orders.newRow()->status = true;
    EXPECT_EQ(written("8"), QString(R"([
{
"PaymentBasis": "Rata Đura",
"CreditorName": "\"Ćuk\" & <sinovi> preduzeće za promet robe",
"CreditorAddress": "Takovska",
"PaymentCode": 254,
"Amount": 1234.56,
"DebtorBankAccount": "160000000000012374",
"DebtorCodeModel": 5,
"DebtorCode": "11",
"CreditorBankAccount": "840000000000484837",
"CreditorCodeModel": 97,
"CreditorCode": "22-33"
},
{
"PaymentBasis": "",
"CreditorName": "",
"CreditorAddress": "",
"PaymentCode": 0,
"Amount": 0.00,
"DebtorBankAccount": "0000000000000",
"DebtorCode": "",
"CreditorBankAccount": "0000000000000",
"CreditorCode": ""
}
]
)")
                                .replace("\n", "\r\n"));
}

TEST_F(EBankFile, WithoutOrdersOnlyItsFrameIsLeft)
{
    orders.removeAll();
    EXPECT_EQ(written("1"), lines({"<pmtorderrq>", "</pmtorderrq>"}));
    EXPECT_EQ(written("7"), lines({"<Client><PaketZaSlanje>", "</PaketZaSlanje></Client>"}));
    EXPECT_EQ(written("8"), lines({"[", "]"}));
}
