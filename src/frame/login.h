// Who may work with the program.
#pragma once
#include "schema/system.h"

class Values;

enum class LoginAnswer { welcome, unknown, inactive, noAccess, wrongPassword };

/// Whether somebody of this name may log in at all. Puts his row into `user` when there is one.
LoginAnswer checkUser(const Folder& data, const QString& id, const QString& application, SYS110& user);
/// The whole check: a name alone opens nothing.
LoginAnswer checkLogin(const Folder& data, const QString& id, const QString& password, const QString& application,
                       SYS110& user);
/// Of a user who is logged in, before he does something delicate.
bool isPasswordOf(const Folder& data, const QString& user, const QString& password);

/// From now on he is the one who works: fills his part of the values, and makes the object that knows his rights.
void enter(Values&, const SYS110& user);
