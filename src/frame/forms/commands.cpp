#include "commands.h"
#include "libs/form_name.h"
#include "platform/os/files.h"
#include <QFile>

bool isAvailable(const Command& command)
{
    const bool isDocument = command.name == "hlink" && !command.argument.contains("://");
    return formExists(command.name) && (!isDocument || QFile::exists(files::find(command.argument)));
}

void run(const Command& command)
{
    openForm(command.name, command.argument);
}
