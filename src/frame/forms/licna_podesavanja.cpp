// What a user keeps of his own row in SYS110 without an administrator: password, telephone, preferences. And the
// question for his password before something delicate.
#include "frame/login.h"
#include "frame/users.h"
#include "libs/dialogs/door.h"
#include "libs/forms/dialog.h"
#include "libs/forms/form_name.h"
#include "libs/forms/under_lock.h"
#include "libs/session/pristup.h"
#include "libs/session/values.h"
#include <QPushButton>

namespace
{

/// The boxes lie on the user's row itself, which is stored with OK.
class SvojiPodaci : public Dialog
{
public:
    using Dialog::Dialog;

    int exec() override
    {
        if (!must(user.find(values().zuserid), "Nisam te pronasao") || !mustLock(user))
            return 0;
        const int saved = Dialog::exec();
        saved ? user.store() : user.reread();
        user.unlock();
        return saved;
    }

protected:
    Open<SYS110> user{values().data};
};

struct Lozinke : Row {
    Text stara{this, "STARA", 15};
    Text nova{this, "NOVA", 15};
    Text potvrda{this, "POTVRDA", 15};
};

bool again(bool holds, const QString& otherwise)
{
    return must(holds, otherwise + "\nPokusajte ponovo ili\nPritisnite ESC za kraj.");
}

class Pass : public SvojiPodaci
{
public:
    Pass()
        : SvojiPodaci("Promena  lozinke korisnika")
    {
        box("Stara", typed.stara).stars().zahtevaj_enter().check([this] { return isOldRight(); });
        box("Unesi novu", typed.nova).stars().zahtevaj_enter();
        box("Potvrdi novu", typed.potvrda).stars().zahtevaj_enter();
    }

protected:
    bool proveraunosa() override
    {
        if (!isOldRight() || !again(!typed.nova.isEmpty(), "Niste uneli novu lozinku!") ||
            !again(typed.nova == typed.potvrda, "Niste dobro potvrdili lozinku!"))
            return false;
        user.lozinka = hashOf(typed.nova);
        return true;
    }

private:
    bool isOldRight()
    {
        return again(!typed.stara.isEmpty(), "Niste uneli staru lozinku!") &&
               again(isPasswordOf(values().data, values().zuserid, typed.stara), "Neispravna stara lozinka!");
    }

    Lozinke typed;
};

class UserData : public SvojiPodaci
{
public:
    UserData()
        : SvojiPodaci("Promena  licnih podataka")
    {
        box("Telefon", user.telefon);
        box("e-mail", user.email).length(50);
    }
};

class AzurUser : public SvojiPodaci
{
public:
    AzurUser()
        : SvojiPodaci("PRILAGODI PROGRAM SEBI")
    {
        tick("Iskljuci zvuk", user.isklj_zvuk);
        tick("Iskljuci donji meni", user.isklj_drvo);
        tick("Ukljuci temu", user.tema);
        tick("Grupno knjizenje dokumenata", user.grp_knjiz);
        cmdSacuvaj->setDisabled(zabranjeno(akcijaKnjizi));
    }

    int exec() override
    {
        if (!SvojiPodaci::exec())
            return 0;
        values().zisklj_drvo = user.isklj_drvo;
        values().zgrp_knjiz = user.grp_knjiz;
        return 1;
    }
};

class LozinkaPar : public Dialog
{
public:
    LozinkaPar()
        : Dialog("POTVRDA IDENTITETA")
    {
        box("Lozinka :", typed.stara).capitals().stars().zahtevaj_enter();
    }

protected:
    /// There is one attempt.
    bool proveraunosa() override
    {
        const bool isRight = must(isPasswordOf(values().data, values().zuserid, typed.stara), "Neispravna lozinka");
        if (!isRight)
            reject();
        return isRight;
    }

private:
    Lozinke typed;
};

FORM("pass", Pass);
FORM("userdata", UserData);
FORM("azuruser", AzurUser);
FORM("lozinka_par", LozinkaPar);

} // namespace
