// Runs the command of a menu entry.
#include "commands.h"
#include "libs/forms/form_name.h"
#include "libs/session/values.h"

bool isAvailable(const Command& command)
{
    return formExists(command.name);
}

static QString lastName;

void run(const Command& command)
{
    lastName = command.name;
    const bool hadFirm = !values().zok.isEmpty();
    openForm(command.name, command.argument);
    if (hadFirm && values().zok.isEmpty()) // it was deleted, or has another code now
        openForm("uzmi_ok", "ZEVIL >>> ");
}

const QString& lastCommand()
{
    return lastName;
}
