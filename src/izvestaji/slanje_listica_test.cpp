// What the register says after payslips were handed to a real mail server, well or ill.
#include "platform/os/files.h"
#include "registar_listica.h"
#include "slanje_listica.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"
#include "testing/servers/mail_server.h"
#include <gtest/gtest.h>

namespace
{

struct Slanje : testing::Test {
    Slanje()
    {
        add<KAD120>(data,
                    {"sifra=1 email=ana@example.com", "sifra=2 email=iva@example.com", "sifra=3 email=ed@example.com"});
        add<LD210>(data, {"sifra=1", "sifra=2", "sifra=3"});
        for (const auto& worker : primaociListica(data, LD200())) {
            files::save(pdfOf(worker.sifra), "%PDF " + worker.sifra.toUtf8());
            upisiListic(rows, LD200(), worker, pdfOf(worker.sifra));
        }
    }

    QString pdfOf(const QString& sifra) const { return data.temporary.filePath(sifra + ".pdf"); }

    void changeWorker(const char* sifra, const char* values)
    {
        Open<KAD120> worker(data);
        ASSERT_TRUE(worker.find("", sifra));
        fill(worker, values);
        worker.store();
    }

    /// Chooses and sends all rows. Gives their states, "-" for not sent.
    QString sendAll(const net::Smtp& account)
    {
        SlanjeListica slanje(data, account, "Primer");
        QString states;
        for (auto& row : rows.rows()) {
            row.izabrano = true;
            row.store();
            const bool isSent = slanje.posalji(row, pdfOf(row.sifra), [&] { return row.sifra != notHis; });
            row.reread();
            EXPECT_EQ(isSent, QString(row.opis) == u"OK");
            EXPECT_FALSE(row.izabrano || row.datum.isBlank() || row.opis.isBlank());
            states += row.status == "2" ? "2" : "-";
        }
        return states;
    }

    EmptyTables<LD200, LD290, LD210, KAD120> data;
    QString notHis; ///< the worker whose file is not his
    Open<LD290> rows{data};
};

} // namespace

TEST_F(Slanje, EachWorkerGetsHisOwnAndOnlyThatCountsAsSent)
{
    changeWorker("3", "email=ed@example.com\r\nBcc:x@example.com");
    TestMailServer server(net::Smtp::tls);
    server.refuse("ana@example.com");
    EXPECT_EQ(sendAll(server.account()), "-2-");
    const auto mails = server.mails();
    ASSERT_EQ(mails.size(), 1u);
    EXPECT_EQ(mails[0].to, QStringList{"iva@example.com"});
    ASSERT_EQ(mails[0].attachments.size(), 1u);
    EXPECT_EQ(mails[0].attachments[0].content, "%PDF 2");
}

TEST_F(Slanje, WhomAnEarlierFinalRunHasPaidAllGetsNoSecondOne)
{
    add<LD200>(data, {"brdok=1", "brdok=2"});
    add<LD210>(data, {"brdok=1 sifra=1 neto=900", "brdok=1 sifra=2 neto=900", "brdok=2 sifra=1 neto=900 akontacija=900",
                      "brdok=2 sifra=2 neto=950 akontacija=900", "brdok=2 sifra=3"});
    LD200 later;
    later.brdok = 2;
    QString recipients;
    for (const auto& worker : primaociListica(data, later))
        recipients += worker.sifra;
    EXPECT_EQ(recipients, "23");
}

TEST_F(Slanje, NobodyGetsWhatWasMadeForAnother)
{
    TestMailServer server;
    notHis = "1";
    files::remove(pdfOf("2"));
    changeWorker("3", "email=nova@example.com");
    EXPECT_EQ(sendAll(server.account()), "--2");
    ASSERT_EQ(server.mails().size(), 1u);
    EXPECT_EQ(server.mails()[0].to, QStringList{"nova@example.com"});
    rows.first();
    EXPECT_TRUE(QString(rows.opis).contains("\"Formiraj listice\""));

    changeWorker("3", "email=");
    EXPECT_EQ(sendAll(server.account()), "--2");
    EXPECT_EQ(server.mails().size(), 1u) << "the register still knows his old address";
}

TEST_F(Slanje, AServerThatDiesLeavesTheRestUnsentAndTheSentOnesSent)
{
    TestMailServer server;
    server.fail(TestMailServer::diesHalfWay, 1);
    EXPECT_EQ(sendAll(server.account()), "2--");
    server.fail(TestMailServer::losesAnswer);
    EXPECT_EQ(sendAll(server.account()), "2--");
    rows.last();
    EXPECT_TRUE(QString(rows.opis).contains("mozda ipak poslata"));
}

TEST_F(Slanje, AWrongPasswordIsTriedOnceAndAStrangerGetsNone)
{
    TestMailServer server;
    net::Smtp wrong = server.account();
    wrong.password = "druga";
    EXPECT_EQ(sendAll(wrong), "---");
    EXPECT_EQ(server.logins(), 1);

    TestMailServer stranger(net::Smtp::startTls, Certificate::unknown);
    EXPECT_EQ(sendAll(stranger.account()), "---");
    EXPECT_EQ(stranger.logins(), 0);
    EXPECT_EQ(sendAll({.host = "", .port = 0, .user = "", .password = ""}), "---");
    rows.last();
    EXPECT_EQ(QString(rows.opis), "Niste definisali Email server") << "the worker's address is not to blame";
}

TEST_F(Slanje, WhatAnotherWorkstationHasJustSentIsNotSentAgain)
{
    rows.first();
    rows.izabrano = true;
    rows.store();
    Open<LD290> there(data);
    there.first();
    TestMailServer server;
    SlanjeListica slanje(data, server.account(), "Primer");
    EXPECT_TRUE(slanje.posalji(there, pdfOf("1"), [] { return true; }));
    EXPECT_FALSE(slanje.posalji(rows, pdfOf("1"), [] { return true; }));
    EXPECT_EQ(server.mails().size(), 1u);
}
