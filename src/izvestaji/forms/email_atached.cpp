// The texts of the document mail and of the trial mail.
#include "email_atached.h"
#include "izvestaji/slanje_listica.h"
#include "libs/dialogs/door.h"
#include "libs/forms/form_name.h"
#include "libs/session/settings.h"
#include "libs/session/values.h"
#include "platform/os/files.h"

void email_atached(const QString& to, const QString& path)
{
    Open<SYS160> account(values().data);
    if (!account.find(values().zok, values().cuser))
        return inform("Niste definisali Email server");
    const QString firma = QString(values().zimeok).trimmed();
    const QStringList lines{"Racun " + firma,
                            "Ovo je racun za MAJ.",
                            "",
                            firma,
                            setting("KONTAKT_TELEFON1"),
                            setting("KONTAKT_TELEFON2"),
                            QString(account.epotpis)};
    try {
        const Waiting waiting("Slanje na " + to);
        const net::Smtp smtp = smtpOf(account);
        smtp.send({.from = smtp.user,
                   .fromName = {},
                   .to = {to.trimmed()},
                   .subject = "Racun " + firma,
                   .text = lines.join("\r\n"),
                   .attachments = {files::find(path)},
                   .isUrgent = true});
    } catch (const ErrorForUser& error) {
        return say("1 : " + error.message(), " Email ");
    }
    say("Email uspesno poslat", "Email");
}

/// "OK", or why not.
static QString sendFromTestAccount(net::Mail mail)
{
    try {
        const Waiting waiting;
        const net::Smtp smtp{.host = setting("PROBNI_MAIL_SMTP"),
                             .port = 587,
                             .user = setting("PROBNI_MAIL_ADRESA"),
                             .password = setting("PROBNI_MAIL_LOZINKA")};
        mail.from = mail.fromName = smtp.user;
        mail.isHtml = false;
        smtp.send(mail);
        return "OK";
    } catch (const ErrorForUser& error) {
        return error.message();
    }
}

bool brox_mail(const net::Mail& mail, LD290& registar)
{
    const bool isSent = sendFromTestAccount(mail) == u"OK";
    registar.opis = QString(isSent ? "OK" : "");
    registar.datum = QDateTime::currentDateTime();
    registar.store();
    return isSent;
}

static bool email_listica(const Argument&)
{
    net::Mail mail;
    mail.to = {setting("PROBNI_MAIL_PRIMALAC")};
    mail.subject = "Test Mail";
    mail.text = "Poruka mejla";
    if (const QString file = setting("PROBNI_MAIL_PRILOG"); !file.isEmpty())
        mail.attachments = {files::find(file)};
    const QString answer = sendFromTestAccount(mail);
    say(answer);
    return answer == u"OK";
}

PROCEDURE("email_listica", email_listica);
