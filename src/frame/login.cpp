// Checks name and password, and takes over the user's values.
#include "login.h"
#include "libs/session/kod_dekod.h"
#include "libs/session/pristup.h"
#include "libs/session/values.h"
#include "platform/secrets/passwords.h"
#include "users.h"

static bool matches(const QString& password, const SYS110& user)
{
    return passwordMatches(password.trimmed().toUpper(), user.lozinka);
}

LoginAnswer checkUser(const Folder& data, const QString& id, const QString& application, SYS110& user)
{
    Open<SYS110> users(data);
    if (id.trimmed().isEmpty() || !users.find(scrambledId(id.toUpper())))
        return LoginAnswer::unknown;
    user.take(users);
    if (user.status == "N")
        return LoginAnswer::inactive;
    if (Korisnik(user).isAdministrator())
        return LoginAnswer::welcome;
    Open<SYS120> access(data);
    return access.find(user.userid, application) && access.status != "N" ? LoginAnswer::welcome : LoginAnswer::noAccess;
}

LoginAnswer checkLogin(const Folder& data, const QString& id, const QString& password, const QString& application,
                       SYS110& user)
{
    const auto answer = checkUser(data, id, application, user);
    return answer != LoginAnswer::welcome || matches(password, user) ? answer : LoginAnswer::wrongPassword;
}

bool isPasswordOf(const Folder& data, const QString& user, const QString& password)
{
    Open<SYS110> users(data);
    return users.find(user) && matches(password, users);
}

/// Only these two products of the suite have switches for the whole installation.
static void takeSwitches(Values& values)
{
    if (values.zprogram != "VOQ" && values.zprogram != "FALMI")
        return;
    Open<SYS100> application(values.data);
    application.find(values.zaplikacija);
    values.znoautorepare = application.no_repare;
    values.znbs_auto = application.nbs_auto;
    values.znbs_kuppro = application.nbs_kuppro;
    values.znbs_eho = application.nbs_eho;
}

void enter(Values& values, const SYS110& user)
{
    const Korisnik person(user);
    values.cuser = person.userid;
    values.zuserid = user.userid;
    values.zuserbrlk = person.userbrlk;
    values.zuserjmbg = person.userjmbg;
    values.zimeprezime = QString(person.ime + " " + person.prezime).trimmed();
    values.zisklj_drvo = user.isklj_drvo;
    values.zisklj_zvuk = user.isklj_zvuk;
    values.ztema = user.tema;
    values.zgrp_knjiz = user.grp_knjiz;
    takeSwitches(values);

    objPristup = std::make_unique<pravapristupa>(values.data);
    objPristup->euserid_assign(values.cuser);
    objPristup->eidapp_assign(unscrambled(values.zaplikacija));
}
