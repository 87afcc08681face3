// The users of the installation: SYS110 with what belongs to each of them in other tables, that is the applications
// he may use (SYS120), his menus (SYS130), his rights (SYS350), and his mail accounts and keys of services (SYS160).
#pragma once
#include "schema/system.h"

/// A user as people read him. The table keeps his id, names and level scrambled and his password hashed.
struct Korisnik : Row {
    Text userid{this, "USERID", 10};
    Text ime{this, "IME", 15};
    Text prezime{this, "PREZIME", 15};
    Text lozinka{this, "LOZINKA", 15}; ///< only a new one; nobody can read the old one
    Text status{this, "STATUS", 1};    ///< N: he cannot log in
    Text userbrlk{this, "USERBRLK", 10};
    Text userjmbg{this, "USERJMBG", 13};
    Number tipkorisnika{this, "TIPKOR", 1};  ///< 1 administrator, 2 with restricted access
    Number tippristupa{this, "TIPPRIST", 1}; ///< 1 all is allowed, 2 all is forbidden, except what his rights mark
    YesNo samo_svoja_dok{this, "SAMOSVOJA"};

    /// A new one is an administrator until somebody says otherwise.
    Korisnik() { tipkorisnika = tippristupa = 1; }
    explicit Korisnik(const SYS110& user) { read(user); }
    void read(const SYS110&);
    /// The old password stays when there is no new one.
    void writeTo(SYS110&) const;

    bool isAdministrator() const { return tipkorisnika == 1; }
    bool isActiveAdministrator() const { return isAdministrator() && status != "N"; }
    bool mayAllButMarked() const { return tippristupa != 2; }
};

/// The password of a user as his row keeps it. Capitals and blanks around it make no difference.
QString hashOf(const QString& password);

/// For a new installation, whose first user must be able to make the others. He gets the first menu that exists. An id
/// that is taken, and an id or password that is empty or too long to be typed at the login, is refused with
/// std::invalid_argument; its text is for the user.
void addAdministrator(const Folder& data, const QString& id, const QString& password);

/// Administrators keep the users. While there is none, everybody does.
bool mayKeepUsers(const Folder& data, const QString& id);
/// Whether nobody else could keep them, should he no longer log in or be one.
bool isLastAdministrator(const Folder& data, const QString& id);

// Users and applications below are meant as the tables hold them.

/// Lets a user into an application, if he is not in already.
void giveAccess(const Folder& data, const QString& user, const QString& application);
/// What a user has in other tables: his menus and rights in one application, or all of it when he himself goes.
void removeBelongings(const Folder& data, const QString& user, const QString& application = {});
void removeAllUsers(const Folder& data);
