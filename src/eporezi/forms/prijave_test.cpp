// The lists of returns and of their lines, by keys.
#include "eporezi/prijave.h"
#include "eporezi/test_bop.h"
#include "eporezi/test_return.h"
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "obracuni/vazece_prijave.h"
#include "platform/os/files.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/virmani.h"
#include "testing/empty_tables.h"
#include "testing/on_screen.h"
#include "testing/restricted_user.h"
#include "testing/rows.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

namespace
{

struct Returns : testing::Test {
    EmptyTables<PPPPD10, PPPPD20, PPPPD110, PPPPD120, SYS110, F130, KAD120, KAD250, KAD610, KAD620, KAD630, KAD640,
                KAD650, KAD710>
        data;
    Open<PPPPD10> header{data};
    Open<PPPPD20> line{data};
    const QString file = data.temporary.filePath("prijava.xml");
    const QString question = "Snimi podatke u XML formatu?";
    TestUser user;

    Returns()
    {
        values().data = data;
        values().zok = "01";
        values().zpib = "100000090";
        files::makeFolder(data.temporary.filePath("schemas"));
        files::copy(SOURCE_FOLDER "/install/schemas/ppppd.xsd", data.temporary.filePath("schemas/ppppd.xsd"));
        fillTestHeader(header);
        header.append();
        fillTestLine(line);
        line.append();
    }
    void open(const char* form = "ppppd10")
    {
        user.types("<Esc>");
        openForm(form);
        header.first();
        line.first();
    }
};

} // namespace

TEST_F(Returns, AreCheckedWrittenAndClosed)
{
    header.telefon = "";
    header.store();
    line.id = "";
    line.store();
    user.types("<Alt+S>").does([&] {
        line.id = "1";
        line.store();
    });
    user.types("<Alt+S>").does([&] {
        Open<SYS110> own(data);
        own.userid = values().zuserid = "ANA";
        own.telefon = "064 123";
        own.append();
    });
    user.types("<Alt+S>").does([&] {
        header.reread();
        EXPECT_FALSE(header.status) << "he has not said that he wants the file";
    });
    user.types("<Alt+S>").says(0).says(0).says(1).says(0).chooses(file).types("<Enter><Del><Tab><Enter><Del><Esc>");
    open();
    const QString closed = "Nije dozvoljeno!";
    EXPECT_EQ(user.read, (QStringList{"Svi radnici mora da imaju dodeljen ID broj. Proverite", "Popuni telefon",
                                      question, question, "Zavrseno snimanje", closed, closed, closed, closed}));
    EXPECT_TRUE(files::load(file, 1 << 20).contains("<tns:Telefon>064 123<"));
    EXPECT_EQ(porezIDoprinosi(header), 340);
}

TEST_F(Returns, ThatTheSchemaRefusesAreNotCalledSaved)
{
    header.sediste = "Beograd";
    header.store();
    user.types("<F10>1").says(0).chooses(file);
    open();
    ASSERT_EQ(user.read.size(), 2);
    EXPECT_TRUE(user.read[1].startsWith("Kod greske\t: ") && user.read[1].contains(">Beograd<"));
    EXPECT_FALSE(QFile::exists(file));
    EXPECT_FALSE(header.status);
}

TEST_F(Returns, AreWrittenByWhoMayChangeThemAndClosedOnlyByWhoMayPostThem)
{
    const RestrictedUser ana;
    ana.mayDo("EPOREZI", bitOf(akcijaPregled) | bitOf(akcijaIspravi));
    user.types("<Alt+S>").says(0).types("<F10>1").says(0).chooses(file);
    open();
    EXPECT_EQ(user.read, (QStringList{"Nemate pravo pristupa!", question, "Zavrseno snimanje"}));
}

TEST_F(Returns, OutsideEmploymentHaveLinesOfTheirOwnWhichAreNumberedForTheFile)
{
    Open<PPPPD110> own(data);
    own.take(header);
    own.append();
    Open<KAD250> opstina(data);
    opstina.ops = "013";
    opstina.append();
    Open<KAD710> code(data);
    code.katalog = "1";
    code.sifplac = "603000";
    code.append();

    user.types("<Tab><Ins><Enter><Enter>77<Enter>Lukic<Enter>Iva<Enter>013<PgDown>");
    user.types("11603000<Enter><Enter><Enter>-2<Enter>-1<Enter>500<Enter>400<Enter>80<PgDown><Esc>");
    user.types("<F10>1").says(0).says(0).says(0).chooses(file);
    open("ppppd110");
    EXPECT_EQ(user.read,
              (QStringList{"Neispravna vrsta primaoca", "Nedozvoljena vrednost!", question, "Zavrseno snimanje"}));
    const QByteArray written = files::load(file, 1 << 20);
    EXPECT_TRUE(written.contains("<tns:RedniBroj>1<") && written.contains("<tns:SVP>111603000<"));
    EXPECT_FALSE(written.contains("Ilic"));
    own.reread();
    EXPECT_EQ(own.akporez, 80);
}

TEST_F(Returns, KeepTheRecipientOfALineWhoIsNoWorker)
{
    header.ovp = "601";
    header.store();
    user.types("<Tab><Enter><Enter>42<PgDown><Esc>");
    open();
    EXPECT_EQ(line.id, "42");
    EXPECT_EQ(line.sifra, "0000001");
}

TEST_F(Returns, HaveANumberOfTheirOwnAndTakeTheirLinesAlong)
{
    user.types("<Ins>15<Enter>16<PgDown><Up><Del>").says(0).says(0);
    open();
    EXPECT_EQ(user.read, (QStringList{"VEC POSTOJI. PROBAJTE PONOVO!", "Zelite li brisanje?"}));
    EXPECT_EQ(header.brojpu, 16);
    EXPECT_FALSE(line.isOn());
}

TEST_F(Returns, GetPaymentDataFromThePortalsFileOrTyped)
{
    const QString bop = data.temporary.filePath("41-PPPPD.xml");
    const QString import = "Uvezi podatke za placanje (BOP)?";
    files::save(bop, testBop().replace("341.00", "341.01"));
    user.types("<Alt+X><PgDown>").says(0).chooses(bop).says(0).does([&] {
        header.reread();
        EXPECT_EQ(header.bop_iznos, 0);
        EXPECT_TRUE(QFile::exists(bop));
        files::save(bop, testBop());
    });
    user.types("<Alt+X><PgDown>").says(0).chooses(bop);
    user.types("<Alt+T><Down><Down><Down><Down><Down><Down>900<Enter>Neko drugi<PgDown>");
    open();
    EXPECT_EQ(user.read,
              (QStringList{import, "Nije dobar iznos za placanje.\nDa prekinem unos?", import, "Uspesno uvezeno!",
                           "Nije dobar iznos za placanje \nali je upisan NA VASU ODGOVORNOST !:"}));
    EXPECT_FALSE(QFile::exists(bop));
    EXPECT_EQ(header.oznaka_pu, "41");
    EXPECT_EQ(header.bop_iznos, 900);
    EXPECT_EQ(header.bop_prima, "Rep.Srbija-Minist.finansija-Poreska uprava");

    files::save(bop, testBop().replace("341.00", "7.00"));
    user.types("<Alt+X><PgDown>").says(0).chooses(bop); // and ENTER at the question
    open();
    EXPECT_TRUE(QFile::exists(bop)) << "it is another return's";
    EXPECT_EQ(header.bop_iznos, 900);
}

TEST_F(Returns, ThatWereFiledStayAndKeepTheirIdentifier)
{
    fill(header, "oznaka_pu=41 bop_prima=Uprava bop_tr2=840 bop_iznos=340 akporez=340");
    header.store();
    add<PPPPD10>(data, {"ok=01 brojpu=16 izm_vrsta=1 izm_id=41"});
    const auto idIs = [this](const char* id) {
        return [this, id] {
            header.find("01", 15);
            EXPECT_EQ(QString(header.oznaka_pu), id);
            header.find("01", 16);
            EXPECT_EQ(QString(header.izm_id), id);
        };
    };
    const QString toId = "<Alt+T><Down><Down><Down><Down><Down><Down><Down><Down><Down>";
    user.types("<Del><F10>1").says(0).says(0).says(1); // he does not want the file again
    files::save(file, testBop());
    user.types("<Alt+X><PgDown>").says(0).says(0).chooses(file).does(idIs("41")); // its name has no identifier
    user.types(toId + "<Del><PgDown><Esc>").says(0).types(toId + "42<PgDown>").says(1).types("<Esc>").does(idIs("41"));
    user.types(toId + "42<PgDown>").says(0).does(idIs("42"));
    open();
    const auto told = [this](const char* what) { return user.read.filter(what).size(); };
    EXPECT_EQ((QList{told("pa se ne brise"), told("Da ipak snimim"), told("Unesite ID"), told("pogresno unet")}),
              (QList<qsizetype>{1, 1, 1, 2}))
        << qPrintable(user.read.join('\n'));
}

TEST_F(Returns, TheTaxOfAnAmendedOneIsWhatIsStillToBePaid)
{
    data.make<PLACANJA>();
    fill(header, "godina=2014 mesec=05 brdok=1 oznaka_pu=41 bop_prima=Uprava bop_iznos=340");
    header.store();
    add<PLACANJA>(data, {"ok=01 godina=2014 mesec=05 brdok=1 nalog=D kome=15 iznos=340 fajl=porez.txt"});
    add<PPPPD10>(data, {"ok=01 brojpu=16 godina=2014 mesec=05 brdok=1 izm_id=41 oznaka_pu=42 akbruto=1 akporez=360"});
    const QString toAmount = "<Down><Down><Down><Down><Down><Down>";
    user.types("<Down><Alt+T>" + toAmount + "360<PgDown>").says(1).types("20<PgDown>");
    open();
    EXPECT_EQ(user.read.filter("vec je poslato 340.00").size(), 1) << qPrintable(user.read.join('\n'));
    ASSERT_TRUE(header.find("01", 16));
    EXPECT_EQ(header.bop_iznos, 20);
}

TEST_F(Returns, HaveAnIdentifierOfTheirOwnAmongAllFirms)
{
    add<F130>(data, {"ok=02 naziv1=Celik"});
    add<PPPPD10>(data, {"ok=02 brojpu=3 oznaka_pu=41 bop_prima=Uprava bop_tr2=840 bop_pbr2=41"});
    const QString toId = "<Alt+T><Down><Down><Down><Down><Down><Down><Down><Down><Down>";
    user.types(toId + "41<PgDown><Esc>").says(1).says(0).does([&] {
        header.reread();
        EXPECT_FALSE(isFiled(header));
    });
    user.types(toId + "41<PgDown>").says(0);
    open();
    const QString question = "Taj ID vec ima Prijava br. 3 (ID 41), Celik\n"
                             "Da li je tamo pogresno upisan? Bice uklonjen, pa toj prijavi upisite njen!";
    EXPECT_EQ(user.read.count(question), 2) << qPrintable(user.read.join('\n'));
    EXPECT_EQ(header.oznaka_pu, "41");
    Open<PPPPD10> other(data);
    other.find("02", 3);
    EXPECT_TRUE(lacksId(other) && isFiled(other) && other.bop_tr2.isEmpty());
}

TEST_F(Returns, ThatWereCancelledAtThePortalDeclareNothingWhenTheirPayoutHasGone)
{
    const QString empty = "<Alt+T><Del>" + QString("<Down><Del>").repeated(9) + "<PgDown>";
    data.make<LD200, PLACANJA>();
    add<LD200>(data, {"ok=01 godina=2014 mesec=03 brdok=1 dok=K"});
    add<PPPPD10>(data, {"ok=01 brojpu=14 oznaka_pu=40 status=1 godina=2014 mesec=03 brdok=1"});
    add<PLACANJA>(data, {"ok=01 godina=2014 mesec=03 brdok=1 nalog=D kome=15 iznos=340 fajl=porez.txt"});
    for (const char* dok : {"K", "A"}) {
        fill(header, "oznaka_pu=41 izm_vrsta=1 izm_id=40 godina=2014 mesec=03 brdok=1");
        header.dok = dok;
        header.store();
        user.types("<Down>" + empty).says(0);
        open();
        ASSERT_TRUE(header.find("01", 15));
        EXPECT_FALSE(isFiled(header));
        EXPECT_EQ(porezIDoprinosi(header), dok[0] == 'K' ? 340 : 0) << "it can be filed anew while its run is there";
    }
    EXPECT_EQ(user.read.filter("Prijava br. 15 (ID 41): vec je poslato 340.00.").size(), 1);
}

TEST(AmountsOfAWorker, AreThoseOfAllRunsOfTheMonth)
{
    EmptyTables<LD210> data;
    values().data = data;
    Open<LD210> line(data);
    for (const auto& [sifra, mesec, brdok] :
         {std::tuple("1", "03", 1), {"2", "03", 1}, {"1", "04", 1}, {"1", "03", 2}}) {
        line.sifra = sifra;
        line.mesec = mesec;
        line.brdok = brdok;
        line.pu_bruto += 1000;
        line.append();
    }
    TestUser user;
    user.does([] { EXPECT_EQ(cellOnScreen("PU Bruto"), "1,000.00"); }).types("<Down>");
    user.does([] { EXPECT_EQ(cellOnScreen("PU Bruto"), "4,000.00"); }).types("<Esc>");
    openForm("browradnik", line);
}

TEST_F(Returns, APaymentFileIsOnlyRead)
{
    for (const auto& [content, isRead] : {std::pair{testBop(), true}, {"<Bop>", false}}) {
        files::save(file, content);
        user.chooses(file);
        EXPECT_EQ(openForm("eporezi_uvezivirman"), isRead);
    }
    EXPECT_FALSE(openForm("eporezi_uvezivirman")); // no file is chosen
    EXPECT_EQ(user.read.count(file), 2);
    EXPECT_TRUE(QFile::exists(file));
}
