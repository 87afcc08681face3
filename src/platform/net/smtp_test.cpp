// Mail against a real server, read there by another reader than ours.
#include "smtp.h"
#include "testing/servers/failure.h"
#include "testing/servers/impatience.h"
#include "testing/servers/mail_server.h"
#include "testing/test_files.h"
#include <gtest/gtest.h>
#include <QTemporaryDir>

using net::Error;

struct Smtp : testing::Test {
    net::Mail mail{.from = "plate@example.com", .to = {"ana@example.com"}, .subject = "LISTIC", .text = "Za maj"};
    QTemporaryDir folder;

    void attach(const QString& name, const QByteArray& content)
    {
        writeWhole(folder.filePath(name), content);
        mail.attachments += folder.filePath(name);
    }
    Error failureAt(const net::Smtp& account) const
    {
        return failureOf([&] { account.send(mail); });
    }
};

TEST_F(Smtp, SerbianLettersAndFilesArrive)
{
    mail.fromName = "\"Čačanka\", društvo za proizvodnju šećera i žita, Đerđ";
    mail.subject = "Исплатни листић: " + QString("čćžšđ ČĆŽŠĐ ").repeated(90) + "=?UTF-8?B?eA==?=";
    mail.text = "Poštovani,\n.\n--=_deo\n" + QString(2000, u'ž');
    const QString name = "Listić \"maj\"; Đorđe Šćepanović Живковић.PDF";
    const QByteArray pdf = QByteArray("%PDF\0\r\n.\r\n\xff", 11).repeated(20'000);
    attach(name, pdf);
    attach("0000017.PDF", "");

    TestMailServer server(net::Smtp::tls);
    EXPECT_EQ(server.account().send(mail).taken, mail.to);
    const ReceivedMail got = server.mails().at(0);
    EXPECT_EQ(got.from, mail.from);
    EXPECT_EQ(got.fromName, mail.fromName);
    EXPECT_EQ(got.subject, mail.subject);
    EXPECT_EQ(got.text, mail.text);
    ASSERT_EQ(got.attachments.size(), 2u);
    EXPECT_EQ(got.attachments[0].name, name);
    EXPECT_EQ(got.attachments[0].type, "application/pdf");
    EXPECT_TRUE(got.attachments[0].content == pdf);
    EXPECT_EQ(got.attachments[1].name, "0000017.PDF");
    for (const QByteArray& line : mail.toMime().split('\n'))
        EXPECT_LE(line.size(), 100) << "servers cut long lines";
}

TEST_F(Smtp, ALineBreakAddsNoHeaderAndNoRecipient)
{
    TestMailServer server(net::Smtp::none);
    const net::Mail sound = mail;
    for (const char* address : {"a@example.com>\r\nRCPT TO:<b@example.com", "a@example.com\n", "a@x.rs, b@x.rs", ""}) {
        mail.to = {address};
        EXPECT_EQ(failureAt(server.account()).code, Error::badRequest);
        std::swap(mail.from, mail.to[0]);
        EXPECT_EQ(failureAt(server.account()).code, Error::badRequest);
        mail = sound;
    }
    mail.subject = mail.fromName = "A\r\nBcc: b@example.com";
    mail.isHtml = mail.isUrgent = true;
    attach("a\r\nContent-Type: x.pdf", "x");
    server.account().send(mail);

    ASSERT_EQ(server.mails().size(), 1u);
    const ReceivedMail got = server.mails()[0];
    EXPECT_FALSE(got.headers.contains("Bcc"));
    EXPECT_EQ(got.subject, "A Bcc: b@example.com");
    EXPECT_EQ(got.attachments.at(0).name, "a Content-Type: x.pdf");
    EXPECT_TRUE(got.isHtml && got.headers.contains("Importance"));
}

TEST_F(Smtp, GivesThePasswordOnlyToAServerThatProvesItself)
{
    struct {
        net::Smtp::Security server, client;
        Certificate certificate;
        Error::Code code;
    } const cases[] = {
        {net::Smtp::none, net::Smtp::byPort, Certificate::none, Error::noTls},
        {net::Smtp::none, net::Smtp::tls, Certificate::none, Error::noTls},
        {net::Smtp::startTls, net::Smtp::startTls, Certificate::unknown, Error::untrusted},
        {net::Smtp::tls, net::Smtp::tls, Certificate::ofAnotherHost, Error::untrusted},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(&c - cases);
        TestMailServer server(c.server, c.certificate);
        net::Smtp account = server.account();
        account.security = c.client;
        EXPECT_EQ(failureAt(account).code, c.code);
        EXPECT_EQ(server.logins(), 0);
    }
}

TEST_F(Smtp, TellsWhomTheServerHasTaken)
{
    TestMailServer server;
    server.refuse("nema@example.com");
    mail.to = {"ana@example.com", "nema@example.com", "iva@example.com"};
    const net::Delivery delivery = server.account().send(mail);
    EXPECT_EQ(delivery.taken, (QStringList{"ana@example.com", "iva@example.com"}));
    EXPECT_EQ(delivery.taken, server.mails().at(0).to);
    ASSERT_EQ(delivery.refused.size(), 1);
    EXPECT_EQ(delivery.refused[0].address, "nema@example.com");

    mail.to = {"nema@example.com"};
    EXPECT_EQ(failureAt(server.account()).message(), "Server nije prihvatio adresu primaoca. (550 No such user)");

    net::Smtp wrong = server.account();
    wrong.password = "druga  tajna";
    EXPECT_EQ(failureAt(wrong).message(), "Server 127.0.0.1 nije prihvatio korisnicko ime i lozinku. (535)");

    mail.attachments = {folder.filePath("nema.pdf")};
    EXPECT_EQ(failureAt(server.account()).code, Error::localFile);
    EXPECT_EQ(server.mails().size(), 1u);
}

TEST_F(Smtp, KnowsWhetherAFailedMailMayHaveGone)
{
    TestMailServer server;
    struct {
        TestMailServer::Fault fault;
        Error::Code code;
        bool mayHaveArrived;
    } const cases[] = {
        {TestMailServer::refusesMail, Error::refused, false},
        {TestMailServer::losesAnswer, Error::broken, true},
        {TestMailServer::neverAnswers, Error::timedOut, true},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.fault);
        server.fail(c.fault);
        std::optional<Impatience> impatience;
        if (c.code == Error::timedOut)
            impatience.emplace();
        const Error error = failureAt(server.account());
        EXPECT_EQ(error.code, c.code);
        EXPECT_EQ(error.mayHaveArrived, c.mayHaveArrived);
    }

    server.fail(TestMailServer::neverSaysGoodbye);
    EXPECT_EQ(server.account().send(mail).taken, mail.to);

    server.fail(TestMailServer::diesHalfWay);
    attach("a.pdf", QByteArray(12 << 20, 'x')); // more than the sockets hold
    EXPECT_FALSE(failureAt(server.account()).mayHaveArrived);
    EXPECT_EQ(server.mails().size(), 3u);
}
