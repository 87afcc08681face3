// The mail account from which a user sends the firm's payslips and documents.
#include "libs/dialogs/attempt.h"
#include "libs/forms/dialog.h"
#include "libs/forms/form_name.h"
#include "libs/forms/under_lock.h"
#include "libs/session/nalog.h"
#include "libs/session/settings.h"
#include "libs/session/values.h"
#include "platform/os/programs.h"
#include "platform/secrets/vault.h"

/// What both forms do. They work on a copy, in which the password is clear.
class NalogZaMail : public Dialog
{
protected:
    explicit NalogZaMail(const QString& caption)
        : Dialog(caption)
    {
        findOwnAccount(account);
        nalog.take(account);
    }

    void addressBox()
    {
        box("E-mail", nalog.email).length(50).check([this] {
            if (!QString(nalog.email).contains('@'))
                inform("Email mora da sadrzi @. Proverite");
            return true;
        });
    }

    bool load() override
    {
        try {
            nalog.emailpass = tajna(account.emailpass);
        } catch (const VaultError& error) {
            nalog.emailpass = "";
            keepsUnreadable = true;
            warn(error.message());
        }
        return Dialog::load();
    }

    void save() override
    {
        if (isAllRight() && write())
            accept();
    }

    SYS160 nalog;

private:
    bool write()
    {
        QString password;
        if (!attempt([&] { password = Vault().encrypt(nalog.emailpass); }) || !mustLock(account))
            return false;
        account.email = nalog.email;
        if (!password.isEmpty() || !keepsUnreadable)
            account.emailpass = password;
        account.smtp = nalog.smtp;
        account.smtpport = nalog.smtpport;
        account.epotpis = QString(nalog.epotpis);
        account.store();
        account.unlock();
        return true;
    }

    Open<SYS160> account{values().data};
    bool keepsUnreadable = false; ///< until another password is typed: its key may yet be put back
};

class EmailInfo : public NalogZaMail
{
public:
    EmailInfo()
        : NalogZaMail("Parametri za salnje Email-a")
    {
        heading("eMail nalog:");
        addressBox();
        box("Lozinka", nalog.emailpass).length(50).stars();
        box("SMTP server", nalog.smtp);
        box("Server Port", nalog.smtpport)
            .check([this] { return nalog.smtpport >= 0 && nalog.smtpport <= 65535; }, "Najvise 65535");
        put("", link);
        connect(link, &QLabel::linkActivated, [] { hlink(setting("WEBMAIL_LOZINKE")); });
    }

    void userrefresh() override
    {
        NalogZaMail::userrefresh();
        link->setVisible(!domain.isEmpty() && QString(nalog.email).contains(domain, Qt::CaseInsensitive));
    }

private:
    const QString domain = setting("WEBMAIL_DOMEN");
    QLabel* link = new QLabel("<a href='#'>Pravljenje lozinke za Gmail nalog</a>");
};

/// The older form, for an account at the public provider.
class EmailPotpis : public NalogZaMail
{
public:
    EmailPotpis()
        : NalogZaMail("Parametri za slanje Email-a")
    {
        if (nalog.smtp.isEmpty()) {
            nalog.smtp = setting("WEBMAIL_SMTP");
            nalog.smtpport = 465;
        }
        addressBox();
        note("Potpis", nalog.epotpis);
        note("Tekst meila", notStored.tekst).hint("Ne cuva se");
        box("Naslov", notStored.naslov).hint("Ne cuva se");
    }

private:
    struct : Row {
        Memo tekst{this, "TEKST"};
        Text naslov{this, "NASLOV", 50};
    } notStored;
};

FORM("email_info", EmailInfo);
FORM("email", EmailPotpis);
