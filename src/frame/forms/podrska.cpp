// How users reach those who made the program.
#include "frame/errors.h"
#include "libs/dialogs/door.h"
#include "libs/forms/form_name.h"
#include "platform/os/access.h"
#include "platform/os/files.h"
#include "platform/os/programs.h"
#include <QFile>

namespace
{

bool writeMail(const Argument& address)
{
    QFile log(files::find(errorLog()));
    if (!log.open(QFile::Append))
        return false;
    files::takeAccessOfFolder(log.fileName());
    if (log.write(" ... Poruka za tolivran") < 0 || !askYes("Salji poruku TOLIVRAN-u?"))
        return false;
    mail(address.as<QString>(), "Korisnik programa", " ");
    return true;
}

bool call(const Argument& account)
{
    for (const char* folder : {"c:\\Program Files (x86)", "c:\\Program Files"})
        if (startProgram(files::find(QString(folder) + "\\Skype\\Phone\\skype.exe"),
                         {"/callto:" + account.as<QString>()}))
            return true;
    inform("Nisam pronasao SKYPE na vasem racunaru!\nInstalirajte SKYPE ili pozovite TOLIVRAN");
    return false;
}

PROCEDURE("poruka", writeMail);
PROCEDURE("poziv", call);

} // namespace
