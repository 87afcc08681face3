// Adds users, gives them access, and takes away what was theirs.
#include "users.h"
#include "libs/session/kod_dekod.h"
#include "libs/session/values.h"
#include "platform/secrets/passwords.h"
#include "platform/tables/change.h"
#include "user_menus.h"

void Korisnik::read(const SYS110& user)
{
    blank();
    userid = unscrambled(user.userid);
    ime = unscrambled(user.ime);
    prezime = unscrambled(user.prezime);
    userbrlk = unscrambled(user.userbrlk);
    userjmbg = unscrambled(user.userjmbg);
    status = user.status;
    const QString level = unscrambled(user.nivo);
    tipkorisnika = level.startsWith('1') ? 1 : 2;
    tippristupa = level.mid(1, 1) == "2" ? 2 : 1;
    samo_svoja_dok = level.endsWith('T');
}

QString hashOf(const QString& password)
{
    return hashPassword(password.trimmed().toUpper());
}

void Korisnik::writeTo(SYS110& user) const
{
    user.userid = scrambledId(userid);
    scramble(ime, user.ime);
    scramble(prezime, user.prezime);
    scramble(userbrlk, user.userbrlk);
    scramble(userjmbg, user.userjmbg);
    user.status = status;
    scramble(QString::number(tipkorisnika.toInt()) + QString::number(tippristupa.toInt()) +
                 (samo_svoja_dok ? 'T' : 'F'),
             user.nivo);
    if (!lozinka.isEmpty())
        user.lozinka = hashOf(lozinka);
}

void addAdministrator(const Folder& data, const QString& id, const QString& password)
{
    Korisnik user;
    user.userid = id.trimmed().toUpper();
    user.lozinka = password.trimmed().toUpper();
    Open<SYS110> users(data);
    if (user.userid.isEmpty() || user.userid != id.trimmed().toUpper() || users.find(scrambledId(user.userid)))
        throw std::invalid_argument("Ime korisnika mora biti slobodno i imati najvise 10 slova.");
    if (user.lozinka.isEmpty() || user.lozinka != password.trimmed().toUpper())
        throw std::invalid_argument("Lozinka mora imati od 1 do 15 slova.");
    users.blank();
    user.writeTo(users);
    users.append();

    auto menus = menusFor(data, values().zaplikacija, users.userid);
    for (auto& menu : menus)
        menu.isHis = true;
    if (!menus.empty())
        menus.front().isStart = true;
    storeMenus(data, values().zaplikacija, users.userid, menus);
}

bool mayKeepUsers(const Folder& data, const QString& id)
{
    bool isThereAnAdministrator = false;
    Open<SYS110> users(data);
    for (const auto& row : users.rows()) {
        const Korisnik user(row);
        if (user.isAdministrator() && user.userid == id)
            return true;
        isThereAnAdministrator |= user.isAdministrator();
    }
    return !isThereAnAdministrator;
}

bool isLastAdministrator(const Folder& data, const QString& id)
{
    bool isOne = false;
    Open<SYS110> users(data);
    for (const auto& row : users.rows()) {
        const Korisnik user(row);
        if (user.isActiveAdministrator() && user.userid != id)
            return false;
        isOne |= user.isActiveAdministrator();
    }
    return isOne;
}

void giveAccess(const Folder& data, const QString& user, const QString& application)
{
    Open<SYS120> access(data);
    if (access.find(user, application))
        return;
    access.blank();
    access.userid = user;
    access.id_apl = application;
    access.append();
}

void removeBelongings(const Folder& data, const QString& user, const QString& application)
{
    Open<SYS130> menus(data);
    menus.setFilter([&] { return menus.userid == user && (application.isEmpty() || menus.id_apl == application); });
    Open<SYS350> rights(data);
    rights.setFilter([&] { return application.isEmpty() || rights.id_app == application; });
    Open<SYS120> access(data);
    Open<SYS160> accounts(data);
    accounts.setFilter([&] { return scrambledId(accounts.userid) == user; });
    tables::Change change(data.path);
    for (auto& row : menus.rows())
        row.erase();
    for (auto& row : rights.range(user))
        row.erase();
    if (application.isEmpty()) {
        for (auto& row : access.range(user))
            row.erase();
        for (auto& row : accounts.rows())
            row.erase();
    }
    change.commit();
}

void removeAllUsers(const Folder& data)
{
    Open<SYS350> rights(data, AnyTable::exclusive);
    Open<SYS110> users(data);
    Open<SYS120> access(data);
    Open<SYS130> menus(data);
    Open<SYS160> accounts(data);
    tables::Change change(data.path);
    for (AnyTable* table : std::initializer_list<AnyTable*>{&rights, &users, &access, &menus, &accounts})
        while (table->first())
            table->erase();
    change.commit();
}
