// In a new installation there is nobody who could log in. Whoever starts it first makes the administrator.
#include "frame/users.h"
#include "installation/installation.h"
#include "libs/dialogs/door.h"
#include "libs/forms/dialog.h"
#include "libs/forms/form_name.h"
#include "libs/session/values.h"

class PrviAdministrator : public Dialog
{
public:
    PrviAdministrator()
        : Dialog("Prvi administrator")
    {
        heading("Program jos nema korisnika. Unesite administratora.");
        box("Korisnik", user_.userid).capitals().required();
        box("Lozinka", user_.lozinka).capitals().stars().required();
        box("Potvrdi lozinku", again_.lozinka).capitals().stars().required();
    }

protected:
    bool load() override { return !hasUsers(values().data) && Dialog::load(); }

    bool proveraunosa() override
    {
        if (!must(user_.lozinka == again_.lozinka, "Niste dobro potvrdili lozinku!"))
            return false;
        try {
            addAdministrator(values().data, user_.userid, user_.lozinka);
            return true;
        } catch (const std::invalid_argument& error) {
            return must(false, QString::fromUtf8(error.what()));
        }
    }

private:
    Korisnik user_, again_;
};

FORM("prvi_administrator", PrviAdministrator);
