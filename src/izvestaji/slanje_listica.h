// Mails PDF payslips, each to its worker, and writes into the register what became of it.
#pragma once
#include "platform/net/smtp.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"

struct SYS160;

/// The server and login of a user's mail account. Throws VaultError when its password cannot be read.
net::Smtp smtpOf(const SYS160& account);

/// One sending, of as many payslips as are chosen.
class SlanjeListica
{
public:
    /// The mails come from the account's user, under the firm's name.
    SlanjeListica(const Folder& data, net::Smtp account, QString firma);

    /// Sends the file to the worker of the row on which `registar` stands, and takes the choice off the row. True when
    /// the server has taken the mail. A file does not go when `isHis` says no: it may be older than his pay, or another
    /// person's who had his code. A row that another workstation is sending, or has just sent, is left alone.
    bool posalji(LD290& registar, const QString& pdf, const std::function<bool()>& isHis);

    QStringList notices; ///< why single ones did not go

private:
    QString answerTo(const net::Mail&);

    Open<KAD120> worker_;
    const net::Smtp account_;
    const QString firma_;
    /// Why no mail at all can go. The server is then asked no more: providers shut an account after many wrong
    /// passwords, and one that is silent would keep the user waiting a minute for each worker.
    QString hopeless_;
};
