// Runs the command of a menu entry.
#include "commands.h"
#include "libs/forms/form_name.h"

bool isAvailable(const Command& command)
{
    return formExists(command.name);
}

static QString lastName;

void run(const Command& command)
{
    lastName = command.name;
    openForm(command.name, command.argument);
}

const QString& lastCommand()
{
    return lastName;
}
