// How users reach those who made the program.
#include "frame/errors.h"
#include "libs/door.h"
#include "libs/form_name.h"
#include "platform/os/files.h"
#include "platform/os/programs.h"
#include <QFile>

namespace
{

bool writeMail(const Argument& address)
{
    QFile log(files::find(errorLog()));
    if (!log.open(QFile::Append) || log.write(" ... Poruka za tolivran") < 0 || !askYes("Salji poruku TOLIVRAN-u?"))
        return false;
    mail(address.as<const QString>(), "Korisnik programa", " ");
    return true;
}

bool call(const Argument& account)
{
    for (const char* folder : {"c:\\Program Files (x86)", "c:\\Program Files"})
        if (startProgram(files::find(QString(folder) + "\\Skype\\Phone\\skype.exe"),
                         {"/callto:" + account.as<const QString>()}))
            return true;
    inform("Nisam pronasao SKYPE na vasem racunaru!\nInstalirajte SKYPE ili pozovite TOLIVRAN");
    return false;
}

const Procedure poruka("poruka", writeMail);
const Procedure poziv("poziv", call);

} // namespace
