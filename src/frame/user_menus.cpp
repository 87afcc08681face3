// Reads and stores a user's choice of menus.
#include "user_menus.h"
#include "libs/session/kod_dekod.h"
#include "libs/session/values.h"
#include "platform/os/files.h"
#include "platform/tables/change.h"
#include <QFile>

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

/// In the business suite some kinds of firms have one menu, whoever keeps them.
static QString menuFixedByFirm(const Values& v)
{
    return v.zprogram != "VOQ" ? "" : v.zprosto ? "00019" : v.zooblik == "02" ? "00021" : "";
}

std::vector<UserMenu> currentMenus(const Values& v)
{
    auto menus = menusFor(v.data, v.zaplikacija, v.zuserid);
    if (const QString fixed = menuFixedByFirm(v); !fixed.isEmpty())
        for (auto& menu : menus)
            menu.isHis = menu.isStart = menu.id == fixed;
    std::erase_if(menus,
                  [](const UserMenu& menu) { return !menu.isHis || !QFile::exists(files::find(menu.path + ".meni")); });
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
