// The two files that are written from a VAT return.
#include "platform/os/files.h"
#include "platform/xml/schema.h"
#include "pppdv.h"
#include "trezor_nalog.h"
#include <gtest/gtest.h>
#include <QTemporaryDir>

static void fillVatReturn(PDV650& p)
{
    p.firma = " Đak & pib/sin";
    p.pib = "100000090";
    p.od_datum = QDate(2014, 1, 1), p.do_datum = QDate(2014, 1, 31), p.datprijave = QDate(2014, 2, 10);
    p.iznos_003 = 1234.56, p.iznos_004 = 0.5, p.iznos_103 = 1234.49, p.iznos_108 = 2000;
    p.periodpob = p.tippodnos = 1;
    saberiPdvPrijavu(p);
}

TEST(VatReturn, IsWrittenInWholeDinars)
{
    PDV650 p;
    fillVatReturn(p);
    const xml::Schema schema(SOURCE_FOLDER "/install/schemas/pppdv.xsd");
    EXPECT_EQ(vatReturnFileName(p), "Đak & pib sin_01.01.2014_31.01.2014.xml");
    const QByteArray first = vatReturnAsXml(p);
    EXPECT_TRUE(schema.check(first).isEmpty());
    for (const char* part : {"<Firma>Đak &amp; pib/sin</Firma>\r\n", "<Do_Datum>2014-01-31<", "<Iznos_005>1236<",
                             "<Iznos_003>1235</Iznos_003>\r\n<Iznos_103>1234<", "<Iznos_110>-766<",
                             "<PovracajDA>false</PovracajDA>\r\n<PovracajNE>false<", "0</IzmenaPrijave>\r\n</sadrzaj>"})
        EXPECT_TRUE(first.contains(part)) << part;

    p.izmena = 1, p.izmena_id = "77";
    EXPECT_TRUE(vatReturnAsXml(p).contains("1</IzmenaPrijave>\r\n<IdentifikacioniBrojPrijaveKojaSeMenja>77<"));
    EXPECT_TRUE(schema.check(vatReturnAsXml(p)).isEmpty());
    p.iznos_001 = 1e12;
    EXPECT_FALSE(schema.check(vatReturnAsXml(p)).isEmpty());
}

TEST(VatReturn, AsAReportHasTheReceiversNamesAndItsOwnValues)
{
    const QTemporaryDir folder;
    PDV650 p;
    fillVatReturn(p);
    const QString path = trezor_nalog(p, F130(), folder.path());
    EXPECT_EQ(path, folder.filePath("PRIJAVA_2014.xml"));
    const QByteArray written = files::load(path, 1 << 20);
    for (const char* part :
         {"<ZR_Izvestaj>", "<PIB>100000090<", "<firma>Đak &amp; pib/sin<", "<datum_prijave>2014-02-10<",
          "<PIBporeskisavetnik></PIBporeskisavetnik>", "<JMBgporeskisavetnik>", "<iznos_003>1234.56<",
          "<Iznos_103>1234.49<", "<povracajda>false<"})
        EXPECT_TRUE(written.contains(part)) << part;
}

TEST(VatReturn, AsAReportTakesTheLinesOfAStatementAsAWhole)
{
    Work<ZR_STAVKE> figures;
    for (const auto& [position, one, other] :
         std::vector<std::array<double, 3>>{{1, 5, -3}, {2, 0, -1}, {200, 1, 2}, {300, 9, 9}}) {
        auto row = figures.newRow();
        row->redni_broj = position, row->iznos_1 = one, row->iznos_2 = other;
    }
    ZrIzvestaj report, read;
    for (const int statement : {1, 2, 3, 1})
        report.UpisiStavke(statement, figures, figures.redni_broj, {&figures.iznos_1, nullptr, &figures.iznos_2});
    const QTemporaryDir folder;
    report.Snimi_XML(folder.filePath("zr.xml"));

    EXPECT_TRUE(read.Ucitaj_XML(folder.filePath("zr.xml"), SOURCE_FOLDER "/install/schemas/pppdv_zr.xsd"));
    EXPECT_NO_THROW(xml::Schema(folder.filePath("zr.xsd")));
    QStringList lines;
    for (const auto& line : read.stavke.rows())
        lines += QString("%1 %2 %3").arg(line.redni_broj.toInt()).arg(line.iznos_1.toInt()).arg(line.iznos_3.toInt());
    EXPECT_EQ(lines, (QStringList{"200 1 2", "1 5 0"}));
}
