// A real mail server on this machine, for as long as the object lives.
//
//     TestMailServer server;
//     server.refuse("nema@example.com");
//     server.account().send(mail);
//     EXPECT_EQ(server.mails().at(0).subject, "ISPLATNI LISTIC");
#pragma once
#include "certificates.h"
#include "platform/net/smtp.h"
#include "python_server.h"
#include <vector>

/// As a mail program would show it.
struct ReceivedMail {
    struct Attachment {
        QString name, type;
        QByteArray content;
    };
    QString from;
    QStringList to; ///< to whom the server would deliver it
    QString fromName, subject;
    QStringList headers; ///< their names
    QString text;        ///< lines end with "\n"
    bool isHtml;
    std::vector<Attachment> attachments;
};

class TestMailServer
{
public:
    enum Fault {
        none,
        refusesMail,     ///< reads all of it and says no
        diesHalfWay,     ///< hangs up amid the mail
        losesAnswer,     ///< takes the mail and hangs up
        neverAnswers,    ///< takes the mail and stays silent
        neverSaysGoodbye ///< takes the mail, says so, and stays silent then
    };

    explicit TestMailServer(net::Smtp::Security = net::Smtp::startTls, Certificate = Certificate::trusted);

    /// Host, port, and the one login that it takes.
    net::Smtp account() const { return account_; }
    void refuse(const QString& recipient);
    /// Takes `afterMails` more mails, and fails with all others.
    void fail(Fault, int afterMails = 0);

    std::vector<ReceivedMail> mails();
    int logins(); ///< how often it was given a password, right or wrong

private:
    net::Smtp account_;
    PythonServer server_;
};
