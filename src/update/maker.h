// The maker's side: what goes into the package of this build.
#pragma once
#include "platform/zip/archive.h"

namespace updater
{

struct Delivery {
    QString programFolder; ///< new, as tools/folder makes it
    QString installation;  ///< a program folder in which only the first start has been: layouts, menus, empty tables
    QString service;       ///< the program that completes an older installation
    QString extras;        ///< a folder whose files go into the package as they lie there; may be none
};

zip::Entries packageOf(const Delivery&);

} // namespace updater
