// The boxes for articles and medicines on a line of a document, the article's form, and the windows around them.
#include "fin/lookups/izbor_fin.h"
#include "libs/lookups/in_place.h"
#include "platform/os/files.h"
#include "platform/zip/archive.h"
#include "rob/lookups/izbor_apoteka.h"
#include "rob/lookups/izbor_artikla.h"
#include "schema/einvoice.h"
#include "schema/maticni.h"
#include "testing/empty_tables.h"
#include "testing/in_folder.h"
#include "testing/on_screen.h"
#include "testing/rows.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

namespace
{

struct ItemLine : EditForm<ROB120> {
    using EditForm::row;
};
using ItemBox = std::function<void(ItemLine&)>;

ItemBox articleBox(ArticleWay way = {})
{
    return [=](auto& f) { f.box("", f.row.sifra, izbor::artikal(way)).moze_novislog().moze_azuriranje(); };
}

template <class Kind> ItemBox boxFor(Kind kind, Text ROB120::*field = &ROB120::sifra)
{
    return [=](auto& f) { f.box("", f.row.*field, kind).moze_novislog().moze_azuriranje(); };
}

class Artikli : public testing::Test
{
protected:
    Artikli()
    {
        values().data = data;
        values().zok = "01";
        before.take(values().intsys);
        add<INTSYS>("PLU_BROJAC=0");
        add<FAK170>("TARIFA=1|POREZ=20|TIP=1|AKTIVNA=1");
        add<FAK170>("TARIFA=2|POREZ=8|TIP=1");
        add<ROB120>("OK=02|SIFRA=0000001|NAZIV=Tudje mleko");
        add<ROB120>("SIFRA=0000012|NAZIV=Mleko 1L|NAZIV2=MLEKO|CENA=100|PLCENA=90|TARIFA=1|BARCODE=86000012|PLU=7");
        add<ROB120>("SIFRA=1200001|NAZIV=Mleko (čoko)|CENA=200|TARIFA=2|KATBR=XK-9|BARCODEPAK=86000099");
        add<ROB120>("SIFRA=1200002|NAZIV=Sir|CENA=300|TARIFA=1|BARCODE=86000099|BARCODEKOL=2100055");
        for (const QString unit : {"ORG=001|TIP=M", "ORG=002|TIP=G|TIPCENE=P", "ORG=003|TIP=W"})
            add<ROB100>(unit);
        add<ROB530>("ORG=001|SIFRA=0000012|ULKOL=2|IZKOL=2|CENA=110");
        add<ROB530>("ORG=001|SIFRA=1200001|ULKOL=5|IZKOL=2|CENA=210");
        add<ROB530>("ORG=003|SIFRA=1200001|ULKOL=4|CENA=230");
    }
    ~Artikli() override { values().intsys.take(before); }

    template <class Type> void add(const QString& fields) { addFields<Type>(data, fields); }

    /// Code, name and price of the line, which had the price 1.
    QString entered(const ItemBox& place, const QString& keys, EditDialog::Zahtev zahtev = EditDialog::unos)
    {
        ItemLine form;
        ROB120 line;
        line.cena = 1;
        place(form);
        user.types(keys);
        return form.uredi(zahtev, "", line) ? QString("%1|%2|%3").arg(line.sifra, line.naziv).arg(line.cena) : "left";
    }
    QString said() { return std::exchange(user.read, {}).join('|'); }

    EmptyTables<ROB120, ROB530, ROB100, ROB110, ROB115, ROB110G, ROB160, FAK170, F110, F110TR, INTSYS, PODESAVANJA,
                LEK120, LEK130, LEK140, LEK150, LEK160, KAD260, RK520>
        data;
    Open<ROB120> articles{data};
    INTSYS before;
    INTSYS& firm = values().intsys;
    TestUser user;
};

TEST_F(Artikli, eachBoxFindsItsRowAndFillsTheLine)
{
    firm.lvodnule = true;
    firm.artplus = "D";
    add<LEK120>("SIFRA=0000005|NAZIV=Sirup 500|BARCODE=123456");
    add<LEK120>("SIFRA=1200001|NAZIV=Tablete 500|KATBR=T1");
    add<LEK130>("SIFRA=00001|NAZIV=Paracetamol");
    add<LEK140>("SIFRA=00002|NAZIV=Analgetici");
    add<LEK150>("SIFRA=003|NAZIV=Oralno");
    add<LEK160>("SIFRA=004|NAZIV=Kapi za oci");
    add<KAD260>("VPL=005|NAZIV=Na rate");
    add<F110>("SIFRA=0000006|NAZIV1=Veledrogerija");
    const auto plain = articleBox(), shop = articleBox({.org = "001", .birajsastanjem = true}),
               services = articleBox({.org = "003"}), barcode = boxFor(izbor::barkod({.org = "001"}), &ROB120::barcode);
    const struct {
        ItemBox box;
        QString keys, line, said = {};
    } cases[] = {
        {plain, "12<Enter>", "0000012|Mleko 1L|1"},
        {plain, "(Č xk<Enter><Enter>", "1200001|Mleko (čoko)|200"},
        {plain, "m l e k z<Enter><Enter>", "0000012|Mleko 1L|100", "Samo prve CETIRI reci upotrebljene!"},
        {plain, "abc de fg hi<Enter><Esc>", "left", "Smanjite malo zahtev, PRETERALI STE!"},
        {plain, "tudje<Enter><Enter><Del><Enter><Enter>", "0000012|Mleko 1L|100"},
        {plain, "<F9>2100055001234<Enter><Enter>", "1200002|Sir|300"},
        {plain, "<F9>2900007001234<Enter><Enter>", "0000012|Mleko 1L|100"},
        {plain, "<F9>290000700123<Enter><Enter><Esc>", "left"},
        {shop, "mleko<Enter><Enter>", "1200001|Mleko (čoko)|210"},
        {shop, "12<Enter>", "0000012|Mleko 1L|110"},
        {articleBox({.org = "002", .plcena = true}), "12<Enter>", "0000012|Mleko 1L|90"},
        {articleBox({.org = "002"}), "12<Enter>", "0000012|Mleko 1L|100"},
        {services, "čoko<Enter><Enter>", "1200001|Mleko (čoko)|200"},
        {services, "<F8>k-9<Enter><Enter><Enter>", "1200001|Mleko (čoko)|230"},
        {barcode, "86000012<Enter>", "0000012|Mleko 1L|110"},
        {barcode, "86000099<Enter>", "1200002|Sir|0"},
        {[&](auto& f) { plain(f), barcode(f); }, "12<Enter><F8>k-9<Enter><Enter><Ctrl+A>86000012<Enter>",
         "0000012|Mleko 1L|110"},
        {barcode, "8600001<Enter><Esc>", "left", "Nepoznat barkod"},
        {boxFor(izbor::lek()), "500 t1<Enter><Enter>", "1200001||1"},
        {boxFor(izbor::lek()), "<F9>345<Enter><Enter>", "0000005||1"},
        {boxFor(izbor::lek()), "12<F5><Enter>Mast<Enter><Enter><Enter>1<PgDown><Enter>", "1200002|Mast|1"},
        {boxFor(izbor::lekbarkod(), &ROB120::barcode), "123456<F6>Kapi<PgDown><Esc><Esc>", "left",
         "Neispravna poreska tarifa!"},
        {boxFor(izbor::lekbarkod(), &ROB120::barcode), "123456<Enter>", "0000005|Sirup 500|1"},
        {barcode, "123456<Enter><Esc>", "left", "Nepoznat barkod"},
        {boxFor(izbor::gen_naziv), "para<Enter><Enter>", "00001||1"},
        {boxFor(izbor::pharm_grp), "2anal<Enter><Enter>", "00002||1"},
        {boxFor(izbor::primena), "00<Enter><Enter>", "003||1"},
        {boxFor(izbor::oblik), "oci kapi<Enter><Enter>", "004||1"},
        {boxFor(izbor::vpl), "rat<Enter><Enter>", "005||1"},
        {boxFor(izbor::komitent), "drog<Enter><Enter>", "0000006||1"},
        {[](auto& f) { f.box("", f.row.sifra).check(mora_puna_sifra(f.row.sifra)); }, "1<Enter><Esc>", "left",
         "Morate uneti svih 7 karaktera"},
    };
    for (const auto& each : cases) {
        EXPECT_EQ(entered(each.box, each.keys), each.line) << qPrintable(each.keys);
        EXPECT_EQ(said(), each.said) << qPrintable(each.keys);
    }
    EXPECT_EQ(entered(shop, "12<Enter>", EditDialog::ispravka), "0000012||1");
    EXPECT_EQ(entered(shop, "čoko<Enter><Enter>", EditDialog::ispravka), "1200001|Mleko (čoko)|1");

    user.types("čoko<Enter>").does([] { EXPECT_EQ(cellOnScreen("Uk.kol"), "7.000"); });
    entered(articleBox({.org = "001", .ukupno = true}), "<Esc><Esc>");
}

TEST_F(Artikli, aNewOneGetsItsNumbersAndLeavesThePriceOfTheLine)
{
    firm.autoean8 = true;
    EXPECT_EQ(entered(articleBox(), "12<F5><Enter>Mleko<Enter><Enter>L<Enter>1<Enter><Alt+C>55<PgDown><Enter>"),
              "1200003|Mleko|1");
    ASSERT_TRUE(articles.find("01", "1200003"));
    EXPECT_EQ(articles.naziv2 + " " + articles.barcode, "Mleko01 12000036");
    EXPECT_EQ((QList<double>{articles.plu, articles.cena, articles.zstopa}), (QList<double>{8, 55, 20}));
    EXPECT_TRUE(Open<ROB160>(data).find("01", "L"));

    EXPECT_EQ(entered(boxFor(izbor::barkod(), &ROB120::barcode),
                      "<F5><Enter>So<Enter><Enter><Enter>1<Enter>12345678<PgDown><Enter>"),
              "1200004|So|1");

    add<PODESAVANJA>("KLJUC=ZTIP|VREDNOST=9");
    EXPECT_EQ(entered(articleBox(), "<F5><Enter>Mast<Enter><Enter><Enter>1<PgDown><Enter>"), "1200005|Mast|1");
    EXPECT_TRUE(articles.find("01", "1200005") && articles.plu == 0 && articles.dat_new.isBlank());
}

TEST_F(Artikli, theFormRefusesWhatIsWrongOrTaken)
{
    const QString taken = "VEC POSTOJI. PROBAJTE PONOVO!", toBarcode = "<Enter>So<Enter><Enter><Enter>1<Enter>",
                  toScale = "<Ctrl+Tab><Ctrl+Tab>" + QString("<Enter>").repeated(15);
    const std::pair<QString, QString> cases[] = {
        {"1200001", taken},
        {"<Enter>So<Enter>mleko<Enter>", taken},
        {toBarcode + "86000099<Enter>", taken},
        {toBarcode + "1234567890<Enter><Enter><Enter>7", "Dozvoljena duzina barkoda je 8,12 ili 13 cifara"},
        {toBarcode + "<Enter><Enter><Enter>,", "BLANK, P"},
        {toScale + "3100055<Enter>", "Prva cifra kolicinskog barkoda mora da bude 2"},
        {toScale + "21<Enter>", "Dozvoljena duzina kolicinskog barkoda je 7 cifara"},
        {toScale + "2100055001234<Enter>", taken},
    };
    for (const auto& [keys, refusal] : cases) {
        user.types(keys + "<Esc>");
        EXPECT_FALSE(addInPlace(izbor::artikal()));
        EXPECT_EQ(said(), refusal) << qPrintable(keys);
    }
    user.types("<PgDown>1<PgDown>");
    EXPECT_TRUE(correctInPlace(izbor::artikal(), "1200001"));
    EXPECT_EQ(said(), "Neispravna poreska tarifa!");

    user.types("<Enter><Del><Enter><Enter><Enter><Enter><Ctrl+Tab><Alt+Z><PgDown>");
    EXPECT_TRUE(correctInPlace(izbor::artikal({.org = "003"}), "0000012"));
    EXPECT_TRUE(articles.find("01", "0000012") && articles.naziv2 == "MLEKO" && articles.stoprabat == "D");
    EXPECT_EQ(said(), "");
}

TEST_F(Artikli, menusAddAndCorrectThem)
{
    user.types("12<Enter>So<Enter><Enter><Enter>1<PgDown>");
    EXPECT_TRUE(openForm("novi_artikal"));
    EXPECT_EQ(said(), "Upisano pod sifrom 1200003");
    user.types("1200003<PgDown>Morska so<PgDown><Esc>");
    openForm("ispravka_artikla");
    EXPECT_TRUE(articles.find("01", "1200003") && articles.naziv == "Morska so");
}

TEST_F(Artikli, codeAndShortNameFollowTheFirmsOptions)
{
    firm.lizborgr = "D";
    firm.fp_sifnaz = true;
    add<ROB110>("RG=30");
    add<ROB115>("RG=30|PODGR=05");
    user.types("<Enter><Enter><Enter>So<Enter>SO<Enter><Enter>1<PgDown>");
    EXPECT_EQ(addInPlace(izbor::artikal()), "3005001");
    EXPECT_TRUE(articles.find("01", "3005001") && articles.naziv2 == "3005 SO");
}

TEST_F(Artikli, aMedicineIsSoldAtAPriceInStock)
{
    for (const QString line : {"VP=1|KOL=10|CENA=150", "VP=1|KOL=5|CENA=160", "VP=2|KOL=5|CENA=160",
                               "VP=5|KOL=1|CENA=180", "VP=1|KOL=1|CENA=190|STATUS=", "VP=11|KOL=1|CENA=140"})
        add<RK520>("ORG=001|SIFRA=0000005|STATUS=2|" + line);
    const auto price = [](auto& f) { f.put("", new ApoCena(f.row.cena, "001", "0000005")); };
    values().zvp = 12;
    EXPECT_EQ(entered(price, "0<Enter>0,01<Enter>"), "||0.01");
    values().zvp = 0;
    EXPECT_EQ(entered(price, "170<Enter><Enter>"), "||150");
    EXPECT_EQ(entered(price, "140<Enter>"), "||140");
}

TEST_F(Artikli, informationListsWhatWasAskedFor)
{
    const auto sees = [&](const QString& keys, const QString& row) {
        user.types(keys).does([=] { EXPECT_EQ(cellOnScreen("Sifra") + " " + cellOnScreen("Stanje"), row); });
    };
    sees("", "1200001 3.00");
    sees("<Alt+L>", "0000012 ");
    sees("<Alt+N>(Č mle<Enter>", "1200001 3.00");
    user.does([] { dynamic_cast<Grid&>(*Form::front()->focusWidget()).headerClicked(1); });
    sees("<Ctrl+PgDown>", "1200001 3.00");
    sees("<Alt+N>a b c d e f g h i j<Enter>", "1200001 3.00");
    sees("<Alt+N><Del><Enter><Alt+T><Right>sir<Enter><Enter>", "1200002 ");
    sees("<Ctrl+PgUp>", "0000012 ");
    sees("<Alt+S><Del><Enter>", "0000012 ");
    user.types("<Esc><Esc>");
    openForm("info_artikal");
    EXPECT_EQ(said(), "Smanjite malo, PRETERALI STE sa zahtevom!|Nije nadjeno u tabeli!");
}

TEST_F(Artikli, listsOfOthersBecomeTables)
{
    const InFolder here(data.temporary.path());
    const auto rowsOf = [](const QString& path) {
        AnyTable table;
        table.open(path);
        QStringList rows;
        for (bool on = table.first(); on; on = table.next())
            for (const Field* field : table.fields())
                rows += field->value().toString();
        return rows.join('|');
    };
    EXPECT_FALSE(openForm("artikal4"));
    EXPECT_TRUE(said().startsWith("Nema cenovnika"));
    files::save("artikli4.csv", "a,b,c,d,e\r\n123,\"\xC8"
                                "aj, \"\"zeleni\"\"\",20%,8600000000017,99.5\r\n123456789,So,,,\r\n");
    user.types("<Esc>");
    EXPECT_TRUE(openForm("artikal4"));
    EXPECT_EQ(rowsOf("artikli4.dbf"),
              "123|Čaj, \"zeleni\"|20%|8600000000017|99.5|0000123|20|1|KOM|123456789|So||0|0|3456789|10|2|KOM");

    files::save(
        "lista.xlsx",
        zip::pack({
            {"xl/workbook.xml",
             R"(<workbook xmlns:r="r"><sheets><sheet r:id="a"/><sheet r:id="b"/></sheets></workbook>)"},
            {"xl/_rels/workbook.xml.rels", R"(<Relationships><Relationship Id="b" Target="s.xml"/></Relationships>)"},
            {"xl/sharedStrings.xml", "<sst><si><t>x</t></si><si><r><t>S</t></r><r><t>o</t></r></si></sst>"},
            {"xl/s.xml",
             R"(<w><sheetData><row><c t="s"><v>1</v></c><c r="C1"><v>12.300000000000001</v></c></row></sheetData></w>)"},
        }));
    user.chooses("lista.xlsx").types("2<Enter><Esc>");
    EXPECT_TRUE(openForm("program1"));
    EXPECT_EQ(rowsOf("lista_2.dbf"), "So||12.3");
    user.chooses("artikli4.csv");
    EXPECT_FALSE(openForm("program1"));
}

} // namespace
