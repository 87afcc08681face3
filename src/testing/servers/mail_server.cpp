// Speaks with mail_server.py.
#include "mail_server.h"
#include <QVariant>

namespace
{

ReceivedMail receivedMailOf(const QJsonObject& json)
{
    ReceivedMail mail{.from = json["from"].toString(),
                      .to = json["to"].toVariant().toStringList(),
                      .fromName = json["fromName"].toString(),
                      .subject = json["subject"].toString(),
                      .headers = json["headers"].toVariant().toStringList(),
                      .text = json["text"].toString(),
                      .isHtml = json["isHtml"].toBool()};
    for (const QJsonValue file : json["attachments"].toArray())
        mail.attachments.push_back({file["name"].toString(), file["type"].toString(),
                                    QByteArray::fromBase64(file["content"].toString().toLatin1())});
    return mail;
}

} // namespace

TestMailServer::TestMailServer(net::Smtp::Security security, Certificate certificate)
    : account_{.host = "127.0.0.1", .user = "plate@example.com", .password = "tajna-lozinka", .security = security}
    , server_("mail_server.py", {{"user", account_.user},
                                 {"password", account_.password},
                                 {"tlsFromStart", security == net::Smtp::tls},
                                 {"certificate", security == net::Smtp::none ? "" : certificateFile(certificate)}})
{
    account_.port = server_.port();
}

void TestMailServer::refuse(const QString& recipient)
{
    server_.call("refuse", {recipient});
}

void TestMailServer::fail(Fault fault, int afterMails)
{
    const char* names[] = {"none", "refusesMail", "diesHalfWay", "losesAnswer", "neverAnswers", "neverSaysGoodbye"};
    server_.call("fail", {names[fault], afterMails});
}

std::vector<ReceivedMail> TestMailServer::mails()
{
    std::vector<ReceivedMail> mails;
    for (const QJsonValue mail : server_.call("mails").toArray())
        mails.push_back(receivedMailOf(mail.toObject()));
    return mails;
}

int TestMailServer::logins()
{
    return server_.call("logins").toInt();
}
