// The register of forms by their names.
#include "form_name.h"
#include "form.h"
#include "libs/dialogs/door.h"
#include "libs/session/pristup.h"
#include <QScopedValueRollback>

namespace
{

struct Opener {
    QString area;
    FormName::Kind kind;
    std::function<bool(const Argument&)> open;
};

QHash<QString, Opener>& openers()
{
    static QHash<QString, Opener> all;
    return all;
}

QString areaNow;

} // namespace

FormName::FormName(const char* name, const char* area, Kind kind, std::function<bool(const Argument&)> run)
{
    if (formExists(name))
        qFatal("Two forms are called %s", name);
    openers().insert(QString(name).toLower(), {area, kind, std::move(run)});
}

bool formExists(const QString& name)
{
    return openers().contains(name.trimmed().toLower());
}

const QString& currentArea()
{
    return areaNow;
}

bool openForm(const QString& name, const Argument& argument)
try {
    const auto [area, kind, open] = openers().value(name.trimmed().toLower());
    if (!open) {
        refuse("Ne postoji forma " + name.trimmed());
        return false;
    }
    // A form asks by itself, since it may have a job of its own.
    if (kind == FormName::procedure && !mustHaveRight(!zabranjeno(area, akcijaPregled)))
        return false;
    const QScopedValueRollback inArea(areaNow, area);
    const RadUPoslu atWork(area);
    bool isDone = false;
    return withinRights([&] { isDone = open(argument); }) && isDone;
} catch (const NoRow&) { // menus are texts that anybody may write
    refuse("Forma " + name.trimmed() + " se otvara samo iz druge forme.");
    return false;
} catch (const TableError& error) {
    if (!error.isOfFolder())
        throw;
    refuse(error.message());
    return false;
}
