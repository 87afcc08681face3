// SMTP. What became of a mail is read from the server's own replies.
#include "smtp.h"
#include "transfer.h"
#include <QBuffer>

namespace net
{
namespace
{

Delivery deliveryOf(const Transfer& transfer, const QStringList& recipients)
{
    Delivery delivery;
    qsizetype next = 0;
    for (const Exchange& exchange : transfer.dialogue()) {
        if (exchange.verb != "RCPT")
            continue;
        const QString address = recipients.value(next++);
        if (exchange.succeeded())
            delivery.taken += address;
        else
            delivery.refused += {address, exchange.reply};
    }
    return delivery;
}

Error whyNotSent(const Transfer& transfer, bool allWasWritten)
{
    const Error error = transfer.error();
    if (allWasWritten && !transfer.exchange("DATA").wasRefused())
        return Error(error.code, error.message() + " Poruka je mozda ipak poslata.", true);
    const Exchange recipient = transfer.exchange("RCPT");
    if (recipient.wasRefused() && transfer.exchange("DATA").verb.isEmpty())
        return Error(Error::refused, "Server nije prihvatio adresu primaoca. (" + recipient.reply + ")");
    return error;
}

} // namespace

Delivery Smtp::send(const Mail& mail, const Progress& progress) const
{
    QBuffer text;
    text.setData(mail.toMime());
    text.open(QBuffer::ReadOnly);
    QByteArrayList recipients;
    for (const QString& address : mail.to)
        recipients += address.toLatin1();

    const bool tlsFromStart = security == tls || (security == byPort && port == 465);
    Transfer transfer(serverUrl(tlsFromStart ? "smtps" : "smtp", host, port));
    transfer.set(CURLOPT_USE_SSL, long(security == none ? CURLUSESSL_NONE : CURLUSESSL_ALL));
    transfer.logIn(user, password);
    transfer.set(CURLOPT_MAIL_FROM, qPrintable(mail.from));
    transfer.setList(CURLOPT_MAIL_RCPT, recipients);
    transfer.set(CURLOPT_MAIL_RCPT_ALLLOWFAILS, 1L);
    transfer.send(text);
    if (!transfer.run(progress) && !(text.atEnd() && transfer.exchange("DATA").succeeded()))
        throw whyNotSent(transfer, text.atEnd());
    return deliveryOf(transfer, mail.to);
}

} // namespace net
