// Reads and stores a user's choice of menus.
#include "user_menus.h"
#include "libs/session/kod_dekod.h"
#include "platform/tables/change.h"
#include "schema/system.h"

QString menuFolder(const Folder& data)
{
    return data.path + "/SYS/MENI/";
}

QString standardMenu(const Folder& data)
{
    return menuFolder(data) + "zevil_main";
}

std::vector<UserMenu> menusFor(const Folder& data, const QString& application, const QString& user)
{
    std::vector<UserMenu> menus;
    Open<APP_MENI> all(data);
    Open<SYS130> his(data);
    for (const auto& menu : all.range(application)) {
        const QString path = menuFolder(data) + Decrypt_It(application).trimmed() + "_" + menu.naziv;
        const bool isHis = his.find(application, user, menu.id_menu);
        menus.push_back({menu.id_menu, menu.naziv, path, isHis, isHis && his.pocetni == "*"});
    }
    return menus;
}

void storeMenus(const Folder& data, const QString& application, const QString& user, const std::vector<UserMenu>& menus)
{
    Open<SYS130> his(data);
    tables::Change change(data.path);
    for (auto& row : his.range(application, user))
        row.erase();
    for (const auto& menu : menus) {
        if (!menu.isHis)
            continue;
        his.blank();
        his.id_apl = application;
        his.userid = user;
        his.id_menu = menu.id;
        his.pocetni = menu.isStart ? "*" : "";
        his.append();
    }
    change.commit();
}
