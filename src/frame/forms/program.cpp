#include "program.h"
#include "frame/application.h"
#include "frame/errors.h"
#include "installation/installation.h"
#include "libs/door.h"
#include "libs/form.h"
#include "libs/form_name.h"
#include "libs/settings.h"
#include "libs/values.h"
#include "main_window.h"
#include "pictures.h"
#include "platform/os/files.h"
#include "platform/os/programs.h"
#include "platform/tables/error.h"
#include "platform/tables/paths.h"

Program::Program(int& argc, char** argv)
    : QApplication(argc, argv)
{
    setApplicationDisplayName("ZEVIL3");
    setApplicationVersion(programVersion());
}

// --- errors -------------------------------------------------------------------------------------------------------

static bool isDamage(int number)
{
    return number == TableError::damaged || number == TableError::indexMismatch || number == TableError::indexMissing;
}

void report(const UnexpectedError& error)
{
    say(messageOf(error));
    if (isDamage(error.number) && formExists("oporavak_baze"))
        openForm("oporavak_baze", error.place);
    const QString line = logLineOf(error, values().cuser);
    if (!files::appendLine(errorLog(), line))
        return;
    if (askYes("Salji poruku TOLIVRAN-u?"))
        hlink(mailLink(setting("PODRSKA_MAIL"), "Greska u programu " + values().zprogram, "Poruka\n\n" + line));
    else
        startProgram(QCoreApplication::applicationFilePath());
}

/// Ends the program, whatever was thrown. `method` is where it surfaced.
[[noreturn]] static void endWithError(const QString& method)
{
    UnexpectedError error;
    try {
        throw;
    } catch (const TableError& e) {
        error.number = e.code;
        error.text = e.message();
        error.place = e.file;
    } catch (const std::exception& e) {
        error.text = QString::fromUtf8(e.what());
    }
    if (const Form* form = Form::front())
        error.form = form->objectName();
    error.method = method;
    try {
        report(error);
    } catch (const std::exception&) { // what is broken may be needed here too
    }
    std::_Exit(0);
}

bool Program::notify(QObject* receiver, QEvent* event)
try {
    return QApplication::notify(receiver, event);
} catch (const std::exception&) {
    endWithError(receiver->metaObject()->className());
}

// --- start --------------------------------------------------------------------------------------------------------

/// The folder `install` lies in the program folder, or above the program file where that was built.
static QString findMaterial()
{
    for (QDir folder : {QDir::current(), QDir(QCoreApplication::applicationDirPath())}) {
        do {
            if (folder.exists("install/starter"))
                return folder.filePath("install");
        } while (folder.cdUp());
    }
    throw std::runtime_error("Nedostaje folder install, iz kog se prave podaci.");
}

/// The first start in a folder makes its data. Until there is a user, they may be incomplete.
static void prepare(const Folder& data)
{
    if (!tables::findFile(SYS110::pathIn(data) + ".DBF").isEmpty() && hasUsers(data))
        return;
    const QString material = findMaterial();
    const Waiting waiting("Priprema podataka");
    makeInstallation(data, material);
    prepareApplication(data, material);
}

int Program::run()
try {
    files::removeStale();
    prepare(values().data);
    if (const QStringList asked = arguments(); asked.value(1) == "--pictures") {
        drawForms(asked.value(2));
        QTextStream(stdout) << asked.value(2) << Qt::endl;
        return 0;
    }
    keysEverywhere().set(Qt::Key_F2, [] { openForm("calc"); });
    keysEverywhere().set(Qt::ALT | Qt::Key_F2, [] { openForm("digi"); });
    MainWindow window;
    window.showMaximized();
    if (!hasUsers(values().data) && !openForm("prvi_administrator"))
        return 0;
    if (!openForm("prijava"))
        return 0;
    openForm("uzmi_ok", "ZEVIL >>> ");
    return exec();
} catch (const std::exception&) {
    endWithError("run");
}
