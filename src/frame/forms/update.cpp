// Hands over to the updater, which can replace the program only when it has ended.
#include "frame/updater.h"
#include "libs/dialogs/door.h"
#include "libs/forms/form_name.h"
#include "libs/session/settings.h"
#include "platform/os/programs.h"
#include <QCoreApplication>

static bool update(const Argument& choices)
{
    const QStringList arguments = updaterArguments(QCoreApplication::applicationFilePath(), choices.as<QString>());
    for (const char* updater : {"./update.exe", "./update"})
        if (startProgram(updater, arguments))
            std::_Exit(0);
    const QString telephone = setting("PODRSKA_TELEFON");
    say("Trenutno niste u mogucnosti da azurirate program." + (telephone.isEmpty() ? "" : "\nPozovite " + telephone));
    return false;
}

PROCEDURE("update", update);
