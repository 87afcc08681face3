// FTP against a real server.
#include "ftp.h"
#include "testing/servers/failure.h"
#include "testing/servers/ftp_server.h"
#include "testing/servers/impatience.h"
#include "testing/test_files.h"
#include <gtest/gtest.h>
#include <QDir>
#include <QTemporaryDir>

using net::Error;

struct Ftp : testing::Test {
    TestFtpServer server;
    net::Ftp ftp = server.account();
    QTemporaryDir folder;
    const QString local = folder.filePath("local.zip");
    const QByteArray archive = QByteArray("PK\0\r\n\n\xff", 7).repeated(50'000);

    Ftp() { writeWhole(local, archive); }
};

TEST_F(Ftp, CarriesAFileThereAndBack)
{
    TestFtpServer secure(Certificate::trusted);
    net::Ftp active = ftp;
    active.passive = false;
    const QString name = "[f-001] račun 5%20;type=a#?.zip", path = "/nova firma/ulaz/" + name;
    for (const auto& [to, account] : {std::pair(&server, ftp), {&server, active}, {&secure, secure.account()}}) {
        account.upload(local, path);
        EXPECT_EQ(to->files(), QStringList{path.mid(1)});
        EXPECT_EQ(account.list("nova firma/ulaz"), QStringList{name});
        qint64 shown = 0;
        account.download(path, folder.filePath(name), [&](qint64 done, qint64) { shown = done; });
        EXPECT_TRUE(readWhole(folder.filePath(name)) == archive);
        EXPECT_EQ(shown, archive.size());
        account.remove(path);
        EXPECT_EQ(account.list("/nova firma/ulaz/"), QStringList{});
    }
}

TEST_F(Ftp, ListsOnlyHarmlessNamesThatMatch)
{
    server.fail(TestFtpServer::listsNoEmptyFolder);
    EXPECT_EQ(ftp.list(""), QStringList{});
    for (const char* name : {"[f-1] b.zip", "[F-1] a.ZIP", "f.zip", "[f-1] a.zip.old", "[f-1]..\\..\\x.zip", "c:x.zip"})
        server.put(name, "x");
    EXPECT_EQ(ftp.list("", "[f-1]*.zip"), (QStringList{"[F-1] a.ZIP", "[f-1] b.zip"}));
    EXPECT_EQ(ftp.list("/").size(), 4);
}

TEST_F(Ftp, SaysWhatIsWrong)
{
    server.put("in/a.zip", "12345");
    ftp.check("/in");
    net::Ftp wrong = ftp, twoLines = ftp, secure = ftp, nowhere = ftp;
    wrong.password = "tajna";
    twoLines.password += "\r\nDELE in/a.zip";
    secure.tls = true;
    nowhere.host = "ana:tajna@127.0.0.1/x";
    const std::pair<std::function<void()>, Error::Code> cases[] = {
        {[&] { wrong.check(); }, Error::login},
        {[&] { secure.check(); }, Error::noTls},
        {[&] { TestFtpServer(Certificate::unknown).account().check(); }, Error::untrusted},
        {[&] { ftp.check("out"); }, Error::notFound},
        {[&] { ftp.list("out"); }, Error::notFound},
        {[&] { ftp.download("in/b.zip", local); }, Error::notFound},
        {[&] { ftp.remove("in/b.zip"); }, Error::notFound},
        {[&] { ftp.download("in/a.zip", local, {}, 4); }, Error::tooLarge},
        {[&] { ftp.download("in/", local); }, Error::badRequest},
        {[&] { ftp.upload(local + "x", "b.zip"); }, Error::localFile},
        {[&] { ftp.upload(local, "in"); }, Error::refused},
        {[&] { nowhere.check(); }, Error::badRequest},
        {[&] { twoLines.check(); }, Error::badRequest},
        {[&] { ftp.check("in\r\nDELE a.zip"); }, Error::badRequest},
        {[&] { ftp.remove("in/b.zip\nDELE a.zip"); }, Error::badRequest},
        {[&] { ftp.upload(local, "in/b.zip\r\nDELE a.zip"); }, Error::badRequest},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(&c - cases);
        const Error error = failureOf(c.first);
        EXPECT_EQ(error.code, c.second) << error.what();
        EXPECT_FALSE(error.mayHaveArrived);
        EXPECT_FALSE(error.message().contains("tajna"));
    }
    EXPECT_EQ(server.files(), QStringList{"in/a.zip"});
}

TEST_F(Ftp, RepeatsWhatAServerSaysBrieflyAndWithoutThePassword)
{
    server.fail(TestFtpServer::refusesChanges);
    const QString message = failureOf([&] { ftp.remove(ftp.password + QString(500, 'x')); }).message();
    EXPECT_TRUE(message.contains("(553 Not allowed: ***xxx")) << message.toStdString();
    EXPECT_LT(message.size(), 300);
}

TEST_F(Ftp, LeavesBothSidesAsTheyWereWhenATransferFails)
{
    server.put("a.zip", "the older one");
    server.fail(TestFtpServer::breaksTransfers);
    EXPECT_EQ(failureOf([&] { ftp.list(""); }).code, Error::broken);
    EXPECT_EQ(failureOf([&] { ftp.download("a.zip", local); }).code, Error::broken);
    EXPECT_FALSE(failureOf([&] { ftp.upload(local, "a.zip"); }).mayHaveArrived);
    server.fail(TestFtpServer::losesEndOfUploads);
    EXPECT_EQ(failureOf([&] { ftp.upload(local, "a.zip"); }).code, Error::broken);
    server.fail(TestFtpServer::refusesChanges);
    EXPECT_TRUE(failureOf([&] { ftp.upload(local, "a.zip"); }).message().contains("553 Not allowed"));
    server.fail(TestFtpServer::neverAnswers);
    const Impatience impatience;
    EXPECT_EQ(failureOf([&] { ftp.download("a.zip", local); }).code, Error::timedOut);

    EXPECT_EQ(server.files(), QStringList{"a.zip"});
    EXPECT_EQ(server.content("a.zip"), "the older one");
    EXPECT_EQ(QDir(folder.path()).entryList(QDir::Files | QDir::Hidden), QStringList{"local.zip"});
    EXPECT_TRUE(readWhole(local) == archive);
}

TEST_F(Ftp, ReplacesAFileOnAnyServerAndKnowsWhenItCannotTell)
{
    for (const auto fault : {TestFtpServer::none, TestFtpServer::neverRenamesOver}) {
        server.put("a.zip", "the older one");
        server.fail(fault);
        ftp.upload(local, "a.zip");
        EXPECT_TRUE(server.content("a.zip") == archive);
    }
    server.fail(TestFtpServer::losesAnswer);
    EXPECT_TRUE(failureOf([&] { ftp.upload(local, "b.zip"); }).mayHaveArrived);
    EXPECT_TRUE(failureOf([&] { ftp.remove("a.zip"); }).mayHaveArrived);
    EXPECT_EQ(server.files(), QStringList{"b.zip"});
}
