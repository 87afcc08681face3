// Which menus there are, and which of them a user has.
#pragma once
#include "platform/tables/table.h"

class Values;

/// The folder of all menus and trees.
QString menuFolder(const Folder& data);
/// The menu of everybody who has none of his own.
QString standardMenu(const Folder& data);

/// A menu that exists for an application, and whether a user has it.
struct UserMenu {
    QString id, name;
    QString path; ///< of the menu and its tree, without their endings
    bool isHis = false;
    bool isStart = false; ///< he finds it when he comes in
};

/// All menus of the application. User and application are meant as the tables hold them.
std::vector<UserMenu> menusFor(const Folder& data, const QString& application, const QString& user);
/// Those that the current user is offered in the current firm.
std::vector<UserMenu> currentMenus(const Values&);
void storeMenus(const Folder& data, const QString& application, const QString& user, const std::vector<UserMenu>&);
