// Makes the folder of a test, and logs in.
#include "office.h"
#include "frame/firm.h"
#include "frame/login.h"
#include "libs/session/values.h"

Office::Office(Contents contents, int workers, QDate today)
    : before_(QDir::currentPath())
    , sample_{folder_.path(), workers, today}
{
    QDir::setCurrent(folder_.path());
    const QString password = contents == workersOnly ? sample_.makeFirm() : sample_.makePayroll();
    if (contents == everything)
        sample_.addTheRest();
    Values& v = values();
    v.data = data();
    SYS110 user;
    checkLogin(v.data, "ADMIN", password, v.zaplikacija, user);
    enter(v, user);
    enterFirm(v, sample_.ok);
}

Office::~Office()
{
    QDir::setCurrent(before_);
}
