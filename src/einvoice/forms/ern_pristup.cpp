// Where a user enters his keys to the e-invoice services, for the current firm. A stored secret is never shown.
#include "einvoice/servis/veza.h"
#include "libs/dialogs/attempt.h"
#include "libs/forms/dialog.h"
#include "libs/forms/form_name.h"
#include "libs/forms/under_lock.h"
#include "libs/session/nalog.h"
#include "libs/session/values.h"
#include "platform/secrets/vault.h"

class PristupEFakturama : public Dialog
{
public:
    PristupEFakturama()
        : Dialog("Pristup servisima eFaktura")
    {
        findOwnAccount(account);
        typed.take(account);
        const std::vector<Option> modes{
            {0, "Ne koristi se"}, {demoServis, "Probni"}, {produkcioniServis, "Produkcioni"}};
        heading("Ministarstvo finansija (SEF)");
        options("Servis", typed.mfin_nacin, modes);
        secret("Kljuc aplikacije (ApiKey)", typed.mfin_apkey, typed.mfin_nacin);
        heading("Moj-eRacun");
        options("Servis", typed.mer_nacin, modes);
        box("Korisnicko ime", typed.mer_userid).digits().length(15).openIf(typed.mer_nacin);
        secret("Lozinka", typed.mer_pass, typed.mer_nacin);
        box("ID firme", typed.mer_compid).openIf(typed.mer_nacin);
    }

private:
    void secret(const QString& label, Text& field, const Number& mode)
    {
        const bool isStored = !field.isBlank();
        field = "";
        box(label, field)
            .length(50)
            .stars()
            .openIf(mode)
            .widget()
            ->setProperty("placeholderText", isStored ? "sacuvano; upisite samo ako menjate" : "");
    }

    bool proveraunosa() override
    {
        const auto needed = [this](const Number& mode, const Text& box, const Text& stored, const char* otherwise) {
            return mustIn(box, mode.isBlank() || !box.isBlank() || !stored.isBlank(), otherwise);
        };
        const char* noLogin = "Korisnicko ime i/ili lozinka nisu definisani";
        return needed(typed.mfin_nacin, typed.mfin_apkey, account.mfin_apkey,
                      "Kljuc aplikacije (ApiKey) nije definisan") &&
               needed(typed.mer_nacin, typed.mer_userid, typed.mer_userid, noLogin) &&
               needed(typed.mer_nacin, typed.mer_pass, account.mer_pass, noLogin) &&
               needed(typed.mer_nacin, typed.mer_compid, typed.mer_compid, "ID firme nije definisan");
    }

    void save() override
    {
        if (isAllRight() && attempt([this] { write(); }))
            accept();
    }

    void write()
    {
        const QString key = Vault().encrypt(QString(typed.mfin_apkey).trimmed());
        const QString password = Vault().encrypt(QString(typed.mer_pass).trimmed());
        if (!account.lock())
            throw ErrorForUser(rowIsHeld);
        if (!key.isEmpty())
            account.mfin_apkey = key;
        if (!password.isEmpty())
            account.mer_pass = password;
        account.mfin_nacin = typed.mfin_nacin;
        account.mer_nacin = typed.mer_nacin;
        account.mer_userid = typed.mer_userid;
        account.mer_compid = typed.mer_compid;
        account.store();
        account.unlock();
    }

    Open<SYS160> account{values().data};
    SYS160 typed;
};

FORM("ern_pristup", PristupEFakturama);
