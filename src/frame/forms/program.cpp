// Start, login, and the last stop of every error.
#include "program.h"
#include "commands.h"
#include "frame/application.h"
#include "frame/errors.h"
#include "installation/installation.h"
#include "installation/program_use.h"
#include "libs/dialogs/attempt.h"
#include "libs/forms/form.h"
#include "libs/forms/form_name.h"
#include "libs/look/hang_question.h"
#include "libs/look/look.h"
#include "libs/look/qt_texts.h"
#include "libs/session/settings.h"
#include "libs/session/values.h"
#include "main_window.h"
#include "oporavak_baze.h"
#include "pictures.h"
#include "platform/os/files.h"
#include "platform/os/programs.h"
#include "platform/tables/error.h"
#include "platform/tables/salvage.h"
#include "system/firm_folders.h"
#include <future>
#include <QAbstractButton>
#include <QDir>
#include <QFile>

Program::Program(int& argc, char** argv)
    : QApplication(argc, argv)
{
    setApplicationName("ZEVIL3");
    setApplicationVersion(programVersion());
    translateQt();
    letNoDesktopAsk();
    look::apply();
}

// --- errors -------------------------------------------------------------------------------------------------------

/// The program is started with this word to mend a table: the one that failed still has it open.
static const char* const recovery = "--oporavak";

void reportError(const UnexpectedError& error)
{
    say(messageOf(error));
    const QString line = logLineOf(error, values().cuser);
    const bool canBeMended = tables::isDamage(error.number) && !values().znoautorepare;
    if (!canBeMended || !startProgram(QCoreApplication::applicationFilePath(),
                                      {recovery, QString::number(error.number), error.place, line}))
        logAndGoOn(line);
}

void logAndGoOn(const QString& line)
{
    if (!files::appendLine(errorLog(), line))
        return;
    if (askYes("Salji poruku TOLIVRAN-u?"))
        mail(setting("PODRSKA_MAIL"), "Greska u programu " + values().zprogram, "Poruka\n\n" + line);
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
    for (QWidget* window : QApplication::topLevelWidgets())
        window->setUpdatesEnabled(false); // to paint it, what is broken may be read again
    try {
        reportError(error);
    } catch (const std::exception&) { // what is broken may be needed here too
    }
    std::_Exit(0);
}

/// What the user has pressed or chosen. Never what he has typed.
static QString nameOf(const QObject* receiver)
{
    if (const auto* button = qobject_cast<const QAbstractButton*>(receiver); button && !button->text().isEmpty())
        return button->text().remove('&');
    return Form::front() || lastCommand().isEmpty() ? receiver->metaObject()->className() : lastCommand();
}

bool Program::notify(QObject* receiver, QEvent* event)
try {
    bool isDone = false;
    return withinRights([&] { isDone = QApplication::notify(receiver, event); }) && isDone;
} catch (const std::exception&) {
    static bool isEnding = false;
    if (std::exchange(isEnding, true))
        return false; // the user is just reading of the first error
    endWithError(nameOf(receiver));
}

// --- start --------------------------------------------------------------------------------------------------------

/// The first start in a folder makes its data. Until there is a user, they may be incomplete.
static void prepare(const Folder& data)
{
    if (hasUsers(data))
        return;
    const QString material = materialOfProgram();
    const Waiting waiting("Priprema podataka");
    makeInstallation(data, material);
    prepareApplication(data, material);
}

/// A double click starts a program in whatever folder. Its own is meant, unless the current one has its tables.
static void enterProgramFolder()
{
    const QDir own(QCoreApplication::applicationDirPath());
    if (own.exists("install/starter") && !isInstallation(values().data))
        QDir::setCurrent(own.path());
}

/// No update reaches the copy that a workstation has on its own disk: it would work by older rules on newer data, and
/// what it sends to a bank would be sent again by the others.
static bool isOfThisVersion()
{
    const QFileInfo own(QCoreApplication::applicationFilePath()), shared(QDir::current(), own.fileName());
    const QString version = shared == own ? QString() : programVersion(shared.filePath());
    return must(
        version.isEmpty() || version == programVersion(),
        QString("Ovaj program je verzije %1, a u zajednickom folderu je verzija %2.\nPokrenite taj program:\n%3")
            .arg(programVersion(), version, QDir::toNativeSeparators(shared.filePath())));
}

bool comeIn(std::optional<ProgramUse>& use)
{
    if (!isOfThisVersion())
        return false;
    const bool isFree = use.emplace(QDir::currentPath()).work();
    if (isFree && !QFile::exists(unfinishedUpdate))
        return true;
    use.reset(); // the updater does not wait for him to read
    refuse(isFree ? "Azuriranje programa je prekinuto.\nPokrenite program \"update\", koji vraca staru verziju."
                  : "Program se upravo azurira, ili se sredjuju podaci.\nPokrenite ga ponovo kada se to zavrsi.");
    return false;
}

bool mayWorkWithout(const QStringList& missing)
{
    constexpr int enough = 6;
    if (missing.isEmpty())
        return true;
    QString names = missing.first(std::min<qsizetype>(missing.size(), enough)).join(", ");
    if (missing.size() > enough)
        names += " ...";
    const QString question =
        "U podacima nedostaje ono sto trazi verzija programa %1:\n%2\n\n"
        "Nova verzija se ne kopira preko stare, nego se ugradjuje azuriranjem: ono dopunjava i "
        "podatke.\nIzaberite u njemu paket verzije %1. Ako ga ne prihvata, kopirajte prvo i program "
        "\"update\" te verzije.\n\nPokrenuti azuriranje?";
    if (askYes(question.arg(programVersion(), names)))
        openForm("update", "0 1 1 1");
    return false;
}

int Program::run()
try {
    const QStringList asked = arguments();
    enterProgramFolder();
    std::optional<ProgramUse> use;
    if (!comeIn(use))
        return 1;
    if (asked.value(1) == recovery) {
        oporavak_baze(asked.value(2).toInt(), asked.value(3));
        logAndGoOn(asked.value(4));
        return 0;
    }
    files::removeStale();
    settleFolders(values().data);
    if (!attempt([] { prepare(values().data); }))
        return 1;
    if (asked.value(1) == "--pictures") {
        if (!drawForms(asked.value(2), asked.value(3), QTextStream(stdin).readLine(), asked.value(4)))
            return 1;
        QTextStream(stdout) << asked.value(2) << Qt::endl;
        return 0;
    }
    keysEverywhere().set(Qt::Key_F1, [] { openForm("hlink", "help\\zevil.html"); });
    keysEverywhere().set(Qt::Key_F2, [] { openForm("calc"); });
    keysEverywhere().set(Qt::ALT | Qt::Key_F2, [] { openForm("digi"); });
    if (values().zprogram == "VOQ" || values().zprogram == "BROX") {
        keysEverywhere().set(Qt::Key_F3, [] { openForm("info_osoba"); });
        keysEverywhere().set(Qt::ALT | Qt::Key_F3, [] { openForm("info_artikal"); });
    }
    // It takes a moment on a network drive, and he types his password meanwhile.
    std::future missing = std::async(std::launch::async, missingIn, values().data);
    MainWindow window;
    window.showMaximized();
    if (!hasUsers(values().data) && !openForm("prvi_administrator"))
        return 0;
    if (!openForm("prijava"))
        return 0;
    if (!mayWorkWithout(missing.get()))
        return 1;
    openForm("uzmi_ok", "ZEVIL >>> ");
    return exec();
} catch (const std::exception&) {
    endWithError("run");
}
