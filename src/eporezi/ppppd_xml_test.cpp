// The return's file, to the byte, and what the delivered schema lets through.
#include "platform/os/files.h"
#include "ppppd_xml.h"
#include "test_return.h"
#include "testing/empty_tables.h"
#include "testing/refusal.h"

namespace
{

struct ReturnFile : testing::Test {
    EmptyTables<PPPPD20> data;
    PPPPD10 header;
    Open<PPPPD20> line{data};
    const QString path = data.temporary.filePath("prijava.xml");

    ReturnFile()
    {
        fillTestHeader(header);
        fillTestLine(line);
    }
    void save() { saveReturn(path, returnAsXml(header, line), SOURCE_FOLDER "/install/schemas/ppppd.xsd"); }
};

} // namespace

TEST_F(ReturnFile, IsExactToTheByte)
{
    header.brdok = 1;
    header.period_k = "K";
    header.naziv = " \"Čaj\" & <med>/so";
    header.izm_vrsta = "1";
    header.izm_id = "1234567890123456789";
    line.prezime = "D'Đurić";
    line.fondsati = -1;
    line.mfp3 = 0.5;
    line.mfp10 = "1";
    line.append();
    line.brojpu = 16; // another return's
    line.append();
    save();

    const QByteArray expected = R"(<?xml version="1.0" encoding="Windows-1250"?>
<tns:PodaciPoreskeDeklaracije xmlns:xsi="http://www.w3.org/2001/XMLSchema-instance" xmlns:tns="http://pid.purs.gov.rs" xsi:schemaLocation="http://pid.purs.gov.rs">
<tns:PodaciOPrijavi>
<tns:KlijentskaOznakaDeklaracije>01-2014-03-1-15</tns:KlijentskaOznakaDeklaracije>
<tns:VrstaPrijave>1</tns:VrstaPrijave>
<tns:ObracunskiPeriod>2014-03</tns:ObracunskiPeriod>
<tns:OznakaZaKonacnu>K</tns:OznakaZaKonacnu>
<tns:DatumPlacanja>2014-04-05</tns:DatumPlacanja>
<tns:VrstaIzmene>1</tns:VrstaIzmene>
<tns:JIPD>1234567890123456789</tns:JIPD>
<tns:NajnizaOsnovica>0</tns:NajnizaOsnovica>
</tns:PodaciOPrijavi>
<tns:PodaciOIsplatiocu>
<tns:TipIsplatioca>1</tns:TipIsplatioca>
<tns:PoreskiIdentifikacioniBroj>100000090</tns:PoreskiIdentifikacioniBroj>
<tns:BrojZaposlenih>0</tns:BrojZaposlenih>
<tns:MaticniBrojisplatioca>07012345</tns:MaticniBrojisplatioca>
<tns:NazivPrezimeIme>&quot;%C8aj&quot; &amp; &lt;med&gt;/so</tns:NazivPrezimeIme>
<tns:SedistePrebivaliste>016</tns:SedistePrebivaliste>
<tns:Telefon>011 555</tns:Telefon>
<tns:UlicaIBroj>Lipa 1</tns:UlicaIBroj>
<tns:eMail>ana@primer.rs</tns:eMail>
</tns:PodaciOIsplatiocu>
<tns:DeklarisaniPrihodi>
<tns:PodaciOPrihodima>
<tns:RedniBroj>1</tns:RedniBroj>
<tns:VrstaIdentifikatoraPrimaoca>1</tns:VrstaIdentifikatoraPrimaoca>
<tns:IdentifikatorPrimaoca>0101980710001</tns:IdentifikatorPrimaoca>
<tns:Prezime>D&apos;%D0uri%E6</tns:Prezime>
<tns:Ime>Ana</tns:Ime>
<tns:OznakaPrebivalista>013</tns:OznakaPrebivalista>
<tns:SVP>101101000</tns:SVP>
<tns:BrojKalendarskihDana>0</tns:BrojKalendarskihDana>
<tns:BrojEfektivnihSati>0.00</tns:BrojEfektivnihSati>
<tns:MesecniFondSati>-1.00</tns:MesecniFondSati>
<tns:Bruto>1234.50</tns:Bruto>
<tns:OsnovicaPorez>0.00</tns:OsnovicaPorez>
<tns:Porez>100.00</tns:Porez>
<tns:OsnovicaDoprinosi>0.00</tns:OsnovicaDoprinosi>
<tns:PIO>240.00</tns:PIO>
<tns:ZDR>0.00</tns:ZDR>
<tns:NEZ>0.00</tns:NEZ>
<tns:PIOBen>0.00</tns:PIOBen>
<tns:DeklarisaniMFP>
<tns:MFP>
<tns:Oznaka>MFP.3</tns:Oznaka>
<tns:Vrednost>0.50</tns:Vrednost>
</tns:MFP>
<tns:MFP>
<tns:Oznaka>MFP.10</tns:Oznaka>
<tns:Vrednost>1</tns:Vrednost>
</tns:MFP>
</tns:DeklarisaniMFP>
</tns:PodaciOPrihodima>
</tns:DeklarisaniPrihodi>
</tns:PodaciPoreskeDeklaracije>)";
    EXPECT_EQ(files::load(path, 1 << 20), QByteArray::fromPercentEncoding(expected).replace("\n", "\r\n"));
    EXPECT_EQ(returnFileName(header), "PPPPD_2014-03_15_Čaj & <med>so.xml");
}

TEST_F(ReturnFile, IsNotWrittenWhenThePortalWouldRefuseIt)
{
    EXPECT_TRUE(refusalOf([&] { save(); }).contains("DeklarisaniPrihodi")) << "a return without lines";
    fillTestLine(line);
    line.append();
    const struct {
        Field& field;
        QVariant value;
        const char* told;
    } cases[] = {{header.dat_pla, QDate(), "DatumPlacanja"},
                 {header.pib, "1234", "<tns:PoreskiIdentifikacioniBroj>1234<"},
                 {header.period_mm, "13", "ObracunskiPeriod"},
                 {header.izm_vrsta, "1", "JIPD"},
                 {header.email, "ana", "eMail"},
                 {line.rbr, 0, "RedniBroj"},
                 {line.vprim, "", "SVP"},
                 {line.porez, -0.01, "<tns:Porez>-0.01<"},
                 {line.bruto, 1e12, "0000001 Ilic Ana"}};
    for (const auto& [field, value, told] : cases) {
        const auto put = [&](const QVariant& content) {
            line.first();
            const QVariant before = field.value();
            field.set(content);
            line.store();
            return before;
        };
        const QVariant right = put(value);
        const QString refusal = refusalOf([&] { save(); });
        EXPECT_TRUE(refusal.contains(told)) << told << ": " << qPrintable(refusal);
        put(right);
    }
    EXPECT_FALSE(QFile::exists(path));
}
