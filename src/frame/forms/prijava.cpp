// The login: nobody gets any further without it.
#include "frame/login.h"
#include "frame/users.h"
#include "libs/dialogs/door.h"
#include "libs/forms/dialog.h"
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "platform/os/files.h"
#include "prog_init.h"

class Prijava : public Dialog
{
public:
    Prijava()
        : Dialog("Prijava za rad")
    {
        heading("ZEVIL3  PROGRAM ZA OBRACUN ZARADA");
        box("Korisnik", typed_.userid).capitals().zahtevaj_enter().check([this] { return findUser(); });
        box("Lozinka", typed_.lozinka).capitals().stars().zahtevaj_enter();
        display([this] { return name_; }, 31, "Ime  i prezime");
        photo_ = &put("", new QLabel);
        photo_->hide();
    }

protected:
    bool load() override { return prog_init() && Dialog::load(); }

    bool proveraunosa() override
    {
        if (typed_.lozinka.isEmpty())
            return refusePassword("Niste uneli lozinku!");
        switch (checkLogin(values().data, typed_.userid, typed_.lozinka, values().zaplikacija, user_)) {
        case LoginAnswer::welcome:
            enter(values(), user_);
            return true;
        case LoginAnswer::wrongPassword:
            return refusePassword("Pogresna lozinka!");
        case LoginAnswer::inactive:
            return refusePassword("Neaktivan korisnik!");
        case LoginAnswer::unknown:
            return refusePassword("Ne postoji korisnik!");
        case LoginAnswer::noAccess:
            break;
        }
        return findUser();
    }

private:
    /// Says at once whether somebody of this name may come in at all, and shows who he is.
    bool findUser()
    {
        name_.clear();
        photo_->hide();
        if (typed_.userid.isEmpty())
            return must(false, "Niste uneli ime korisnika.");
        const auto answer = checkUser(values().data, typed_.userid, values().zaplikacija, user_);
        if (answer == LoginAnswer::unknown)
            return must(false, "Pogresno ime korisnika!\nPokusajte ponovo ili \npritisnite ESC za kraj.");
        if (answer == LoginAnswer::inactive) {
            refuse("Vi ste u ovom trenutku NEAKTIVNI KORISNIK.\nPozovite administratora sistema!");
            reject();
            return false;
        }
        const Korisnik person(user_);
        name_ = person.ime + " " + person.prezime;
        showPhoto();
        if (answer == LoginAnswer::noAccess)
            refuse("Nemate ovlascenje za rad sa ovim programom.\nPritisnite ESC za kraj.");
        return answer == LoginAnswer::welcome;
    }

    void showPhoto()
    {
        const QPixmap photo(user_.slika.isEmpty() ? QString() : files::find(user_.slika));
        if (photo.isNull())
            return;
        const int side = fontMetrics().height() * 7;
        photo_->setPixmap(photo.scaled(side, side, Qt::KeepAspectRatio, Qt::SmoothTransformation));
        photo_->show();
    }

    bool refusePassword(const QString& why)
    {
        return mustIn(typed_.lozinka, false, why + "\nPokusajte ponovo ili\nPritisnite ESC za kraj.");
    }

    Korisnik typed_;
    SYS110 user_;
    QString name_;
    QLabel* photo_;
};

FORM("prijava", Prijava);
