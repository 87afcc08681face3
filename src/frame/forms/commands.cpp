// Runs the command of a menu entry.
#include "commands.h"
#include "libs/forms/form_name.h"
#include "platform/os/files.h"
#include <QFile>

bool isAvailable(const Command& command)
{
    const bool isDocument = command.name == "hlink" && !command.argument.contains("://");
    return formExists(command.name) && (!isDocument || QFile::exists(files::find(command.argument)));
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
