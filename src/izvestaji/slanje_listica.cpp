// A payslip counts as sent only when the server has said that it took it.
#include "slanje_listica.h"
#include "libs/session/nalog.h"
#include "maticni/radnici.h"
#include "platform/os/files.h"
#include <QScopeGuard>

net::Smtp smtpOf(const SYS160& account)
{
    return {.host = QString(account.smtp).trimmed(),
            .port = account.smtpport.toInt(),
            .user = QString(account.email).trimmed(),
            .password = tajna(account.emailpass)};
}

SlanjeListica::SlanjeListica(const Folder& data, net::Smtp account, QString firma)
    : worker_(data)
    , account_(std::move(account))
    , firma_(std::move(firma))
{
    if (account_.user.isEmpty() || account_.host.isEmpty())
        hopeless_ = "Niste definisali Email server";
}

bool SlanjeListica::posalji(LD290& row, const QString& pdf, const std::function<bool()>& isHis)
{
    if (!row.lock())
        return false;
    const auto done = qScopeGuard([&] { row.unlock(); });
    if (!row.izabrano)
        return false;

    const QString text =
        QString("ISPLATNI LISTIC ZA %1-%2-%3").arg(row.godina.toInt()).arg(QString(row.mesec)).arg(row.brdok.toInt());
    worker_.find(row.ok, row.sifra);
    const QString email = QString(worker_.email).trimmed();
    QString answer;
    if (FileSize(pdf) < 0)
        answer = "Ne postoji PDF listic";
    else if (email.isEmpty())
        answer = "Radnik vise nema e-mail adresu. Upisite je u kadrove.";
    else if (!isHis())
        answer = "PDF nije od sadasnjeg obracuna ovog radnika. Pritisnite \"Formiraj listice\"!";
    else
        answer = answerTo({.from = account_.user,
                           .fromName = firma_,
                           .to = {email},
                           .subject = "ISPLATNI LISTIC",
                           .text = text,
                           .attachments = {files::find(pdf)}});
    const bool isSent = answer == u"OK";
    if (isSent) {
        row.status = "2";
        row.email = email;
    } else {
        notices += answer + '\n' + nazivRadnika(row.sifra, worker_);
    }
    row.opis = answer;
    row.datum = QDateTime::currentDateTime();
    row.izabrano = false;
    row.store();
    return isSent;
}

static bool failsEveryMail(const net::Error& error)
{
    using enum net::Error::Code;
    return error.code == login || error.code == untrusted || error.code == noTls || error.code == unreachable ||
           (error.code == timedOut && !error.mayHaveArrived);
}

QString SlanjeListica::answerTo(const net::Mail& mail)
{
    if (!hopeless_.isEmpty())
        return hopeless_;
    try {
        account_.send(mail);
        return "OK";
    } catch (const net::Error& error) {
        if (failsEveryMail(error))
            hopeless_ = error.message();
        return error.message();
    }
}
