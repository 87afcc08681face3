// The exchange by keys, through a file and through a real FTP server.
#include "ftp_brox.h"
#include "libs/forms/form_name.h"
#include "libs/session/kod_dekod.h"
#include "libs/session/values.h"
#include "platform/os/files.h"
#include "platform/zip/archive.h"
#include "testing/on_screen.h"
#include "testing/servers/ftp_server.h"
#include "testing/test_user.h"
#include "uvoz_izvoz/ftp_download.h"
#include "uvoz_izvoz/test_firma.h"

namespace
{

struct ExchangeByKeys : testing::Test {
    ExchangeByKeys()
    {
        from.addInvoices(3);
        enter(from);
    }
    void enter(const TestFirmaRazmene& firm)
    {
        values().data = firm;
        values().zok = firm.ok;
    }
    bool hasRead(const QString& text) { return !std::exchange(user.read, {}).filter(text).isEmpty(); }

    TestFirmaRazmene from, to{"03"};
    const QString file = from.temporary.filePath("izvoz.xml");
    TestUser user;
};

TEST_F(ExchangeByKeys, APeriodGoesOutAndTheChosenDocumentsComeIn)
{
    user.types("<Enter>i<Alt+D>03.03.2026<Enter>02.03.2026<Enter>")
        .does([&] { EXPECT_TRUE(hasRead("Drugi datum mora biti veci")); })
        .types("31.03.2026<Enter><Esc>")
        .chooses(file);
    openForm("razmena", "ROB020 21");
    EXPECT_TRUE(hasRead("Uspesan izvoz podataka"));

    enter(to);
    user.types("<PgDown>");
    EXPECT_FALSE(openForm("izvoz_dokumenata", file)) << "nothing takes the place of the file";
    user.types("<Down><Ins>").does([] { EXPECT_EQ(cellOnScreen("Naziv") + cellOnScreen("Info"), "ĐurđevićOK"); });
    user.types("<Esc>").chooses(file);
    EXPECT_FALSE(openForm("uvoz_dokumenata"));
    EXPECT_EQ(to.list<ROB020>("BRDOK"), "3");

    user.types("<Space><Down><Space><Alt+M><Alt+U><Esc>"); // and the notices of codes that are missing here
    user.does([] { EXPECT_EQ(cellOnScreen("Info"), "Dokument vec postoji"); }).types("<Esc>");
    openForm("uvoz_dokumenata", file);
    EXPECT_EQ(to.list<ROB020>("BRDOK") + '|' + to.list<F110>("SIFRA"), "2; 3|1000003");
}

TEST_F(ExchangeByKeys, TabsFollowTheChosenUnit)
{
    from.add<ROB100>("ORG NAZIV", {{"002", "Radnja"}});
    from.add<ROB310>("ORG VP BRDOK STATUS", {{"002", 11, 8, "2"}});
    from.add<F120>("VD", {{"100"}});
    from.add<F200>("VD NALOG STATUS", {{"100", 5, "2"}});
    files::save(file, from.exported());
    enter(to);
    user.types("+<Alt+U>").does([&] { EXPECT_EQ(to.list<ROB310>("BRDOK"), ""); });
    user.types("<Tab>+<Alt+U><Alt+R>r<Tab>+<Alt+U><Ctrl+Tab>+<Alt+U><Esc>");
    EXPECT_TRUE(openForm("uvoz_dokumenata", file));
}

TEST_F(ExchangeByKeys, JournalsComeIntoAFirmThatHasNoGroupsYet)
{
    from.add<F120>("VD", {{"100"}});
    from.add<F200>("VD NALOG STATUS", {{"100", 5, "2"}});
    files::save(file, from.exported());
    enter(to);
    user.types("<Enter>u").chooses(file).types("+<Alt+U><Esc><Esc>");
    openForm("razmena", "F200");
    EXPECT_EQ(to.list<F200>("VD NALOG"), "100 5");
}

TEST_F(ExchangeByKeys, OnlyTheChosenDispatchGoesOutAsAReceipt)
{
    from.add<ROB130>("VP OPIS", {{31, "Prijem"}});
    from.add<ROB050>("ORG VP BRDOK STATUS ORG1 BRDOK1", {{"001", 40, 9, "2", "003", 7}, {"001", 41, 9, "2", "002", 4}});
    user.types("<Enter>i<Esc>").chooses(file);
    openForm("razmena", "ROB050 31");
    EXPECT_EQ(from.list<ROB050>("STATUSREPL"), "0; 3");
}

TEST_F(ExchangeByKeys, FilesThatDoNotBelongHereAreRefused)
{
    const std::pair<QByteArray, const char*> cases[] = {
        {"<a>", "Neuspešno ucitavanje XML fajla !\n("},
        {"<a/>", "Nema F130 !!!"},
        {TestFirmaRazmene("01", "100000001", 2025).exported(), "U fajlu je 2025, a ovde 2026."},
        {TestFirmaRazmene("01", "200000002").exported(), "Ne postoje podaci za uvoz !!!\n\nFajl je izvezla firma"},
    };
    for (const auto& [bytes, said] : cases) {
        files::save(file, bytes);
        EXPECT_FALSE(openForm("uvoz_dokumenata", file));
        EXPECT_TRUE(hasRead(said)) << said;
    }
}

struct ExchangeByFtp : ExchangeByKeys {
    TestFtpServer server;
    const ftp_brox ftp{{server.account(), "/firma/"}};
    const Obim invoices{"ROB020", "001", "21"};
    const QString first = "firma/[r-001-21] a.zip", second = "firma/[r-001-21] b.zip";
};

TEST_F(ExchangeByFtp, ADocumentGoesFromListToList)
{
    const net::Ftp account = server.account();
    for (const TestFirmaRazmene* firm : {&from, &to})
        firm->add<INTSYS>("FTP_HOST FTP_PORT FTP_USER FTP_PASS FTP_ROOT_D FTP_PASIVE",
                          {{account.host, account.port, account.user, Encrypt_It(account.password), "/firma", true}});
    user.types("<Down><Enter>z<Enter><Esc>");
    openForm("razmena", "ROB020 21");
    EXPECT_EQ(server.files(), QStringList{"firma/[r-001-21] racun_otpremnica broj 2.zip"});

    enter(to);
    to.add<ROB100>("ORG", {{"001"}});
    user.types("<Enter>v<Enter><Space><Enter><Ins>+<Alt+U><Esc>");
    user.types("<Enter>v<Esc>");
    openForm("razmena", "ROB020 21");
    EXPECT_TRUE(user.read.contains("Izaberite bar jedan fajl za uvoz.") && user.read.last() == "Ne postoje podaci");
    EXPECT_EQ(to.list<ROB020>("BRDOK"), "2");
}

TEST_F(ExchangeByFtp, AnArchiveStaysUntilAllItsDocumentsAreIn)
{
    const QByteArray archive = zip::pack({{"[r-001-21] b.xml", from.exported()}});
    server.put(first, archive);
    server.put(second, archive);
    enter(to);

    user.types("<Space><Down><Space><Enter><Esc>");
    EXPECT_EQ(ftp.FTP_UvozDok(invoices), -1) << "he has imported nothing";
    user.types("<Space><Enter>");
    EXPECT_EQ(ftp.FTP_UvozDok({"ROB310", "001", "21"}), -1) << "he was offered nothing";
    EXPECT_EQ(server.files(), (QStringList{first, second}));

    user.types("<Space><Down><Space><Enter>+<Alt+U><Esc>+<Alt+U><Esc>");
    EXPECT_EQ(ftp.FTP_UvozDok(invoices), -1) << "those of the second were there already";
    EXPECT_EQ(server.files(), QStringList{second});

    user.types("<Space><Alt+B><Esc>");
    ftp.FTP_UvozDok(invoices);
    EXPECT_EQ(server.files(), QStringList{});
}

TEST_F(ExchangeByFtp, OneAnswerHoldsForAllArchivesAndNoneKeepsOutTheNext)
{
    const auto put = [&](const QString& name, int number) {
        server.put(name, zip::pack({{"a.xml", from.exported({.par_brdok = number})}}));
    };
    const QString third = "firma/[r-001-21] c.zip";
    put(first, 1);
    put(second, 3);
    put(third, 2);
    to.add<ROB120>("SIFRA NAZIV", {{"1000003", "Hleb"}});
    enter(to);
    user.types("<Space><Down><Space><Down><Space><Enter>+<Alt+U><Esc>+<Alt+U><Esc>+<Alt+U><Esc>")
        .says(ImportAnswers::no);
    EXPECT_EQ(ftp.FTP_UvozDok(invoices), -1);
    EXPECT_EQ(to.list<ROB020>("BRDOK"), "3");
    EXPECT_EQ(server.files(), (QStringList{first, third}));
    EXPECT_EQ(user.read.filter("U fajlu: Šećer\nOvde: Hleb").size(), 1);
    EXPECT_EQ(user.read.filter("1000003: u fajlu Šećer; ovde Hleb").size(), 2);

    user.types("<Space><Down><Space><Enter>+<Alt+U><Esc>+<Alt+U><Esc>").says(ImportAnswers::yes);
    EXPECT_EQ(ftp.FTP_UvozDok(invoices), 0);
    EXPECT_EQ(server.files(), QStringList{});
}

TEST_F(ExchangeByFtp, AnArchiveThatWasReplacedMeanwhileStays)
{
    server.put(first, zip::pack({{"a.xml", from.exported({.par_brdok = 1})}}));
    enter(to);
    user.types("<Space><Enter>+<Alt+U>");
    user.does([&] { server.put(first, zip::pack({{"a.xml", from.exported()}})); }).types("<Esc>");
    ftp.FTP_UvozDok(invoices);
    EXPECT_EQ(server.files(), QStringList{first});
}

TEST_F(ExchangeByFtp, PriceListsAndBooksGoThereAndBackOneAtATime)
{
    const QString prices = from.temporary.filePath("Cenovnik 1.ZIP"), books = from.temporary.filePath("Knjige.zip");
    const QString folder = to.temporary.path();
    files::save(prices, "cene");
    files::save(books, "knjige");
    server.put("firma/cenovnik 0.zip", "stare cene");
    EXPECT_TRUE(ftp.FTPPosaljiCenovnik(prices) && ftp.FTP_IzvozKnjigovodstva(books));

    user.types("<Space><Down><Space><Enter>");
    EXPECT_EQ(files::load(ftp.FTPPreuzmiCenovnik(folder, true), 100), "cene") << "the second mark replaces the first";
    user.types("<Space><Enter>");
    EXPECT_EQ(files::load(ftp.FTP_UvozKnjigovodstva("Knj*.zip", folder, false), 100), "knjige");
    user.types("<Space><Enter>");
    EXPECT_EQ(ftp.FTPPreuzmiCenovnik(books, true), "") << "that is no folder, so it must stay on the server";
    EXPECT_EQ(server.files(), (QStringList{"firma/Knjige.zip", "firma/cenovnik 0.zip"}));
}

TEST_F(ExchangeByFtp, ASilentDownloadReplacesTheLocalFileOnlyWhenItSucceeds)
{
    const net::Ftp account = server.account();
    const auto fetch = [&](const QString& path) {
        return ftp_download(path, file, account.host, account.user, account.password, QString::number(account.port),
                            true);
    };
    server.put("alati/a.bin", "novo");
    files::save(file, "staro");
    EXPECT_FALSE(fetch("/alati/b.bin"));
    EXPECT_EQ(files::load(file, 100), "staro");
    EXPECT_TRUE(fetch("/alati/a.bin"));
    EXPECT_EQ(files::load(file, 100), "novo");
    EXPECT_TRUE(user.read.isEmpty());
}

TEST_F(ExchangeByFtp, FailuresAreToldAndChangeNothing)
{
    from.add<ROB130>("VP OPIS", {{31, "Prijem"}});
    from.add<ROB050>("ORG VP BRDOK STATUS ORG1 BRDOK1", {{"001", 41, 9, "2", "002", 4}});
    const Obim receipt{"ROB050", "001", "31", 9};
    net::Ftp stranger = server.account();
    stranger.password = "pogresna";
    EXPECT_EQ(ftp_brox({stranger, "/firma/"}).FTP_IzvozDok(receipt), -1);
    EXPECT_EQ(ftp_brox({stranger, "/firma/"}).FTP_UvozDok(invoices), -1);
    EXPECT_TRUE(hasRead("GRESKA: "));

    server.put(first, zip::pack({{"a.xml", from.exported()}}));
    server.put(second, "ovo nije arhiva");
    enter(to);
    user.types("<Space><Down><Space><Enter>");
    EXPECT_EQ(ftp.FTP_UvozDok(invoices), -1);
    user.types("<Space>").does([&] { server.fail(TestFtpServer::breaksTransfers); }).types("<Enter>");
    EXPECT_EQ(ftp.FTP_UvozDok(invoices), -1);
    EXPECT_TRUE(hasRead("GRESKA: "));

    enter(from);
    EXPECT_EQ(ftp.FTP_IzvozDok(receipt), -1);
    EXPECT_EQ(server.files().filter(QRegularExpression("\\.zip$")), (QStringList{first, second}));
    EXPECT_EQ(from.list<ROB050>("STATUSREPL") + to.list<ROB020>("BRDOK"), "0");
}

} // namespace
