#include "form_name.h"
#include "libs/dialogs/door.h"

namespace
{

using Openers = QHash<QString, std::function<bool(const Argument&)>>;

Openers& openers()
{
    static Openers all;
    return all;
}

} // namespace

FormName::FormName(const char* name, std::function<bool(const Argument&)> run)
{
    openers().insert(QString(name).toLower(), std::move(run));
}

bool formExists(const QString& name)
{
    return openers().contains(name.trimmed().toLower());
}

bool openForm(const QString& name, const Argument& argument)
try {
    const auto open = openers().value(name.trimmed().toLower());
    if (!open) {
        refuse("Ne postoji forma " + name.trimmed());
        return false;
    }
    return open(argument);
} catch (const NoRow&) { // menus are texts that anybody may write
    refuse("Forma " + name.trimmed() + " se otvara samo iz druge forme.");
    return false;
}
