// The menu bar, built from the user's menu file.
#include "main_window.h"
#include "commands.h"
#include "frame/user_menus.h"
#include "libs/forms/form_name.h"
#include "libs/look/look.h"
#include "libs/session/values.h"
#include "menizevil.h"
#include "platform/os/files.h"
#include <QApplication>
#include <QMenuBar>
#include <QScreen>

static MainWindow* theWindow = nullptr;

MainWindow::MainWindow()
{
    look::apply();
    theWindow = this;
    setCentralWidget(screen_ = new MeniZevil);
    resize(screen()->availableSize());
    screen_->menuChosen = [this](const QString& path) { runMenu(path); };
}

MainWindow::~MainWindow()
{
    theWindow = nullptr;
}

MainWindow* MainWindow::theOne()
{
    return theWindow;
}

bool MainWindow::event(QEvent* event)
{
    if (event->type() == QEvent::WindowActivate)
        screen_->refresh();
    return QMainWindow::event(event);
}

void MainWindow::ucitaj_menije()
{
    const auto menus = currentMenus(values());
    QString start = standardMenu(values().data);
    for (const auto& menu : menus)
        if (menu.isStart)
            start = menu.path;
    runMenu(start);
    screen_->offerMenus(menus);
    screen_->refresh();
}

// --- the menu bar -------------------------------------------------------------------------------------------------

/// Those that can be chosen have a letter; the letters of others would only stand in their way.
static void refresh(QAction& action, const MenuEntry& entry)
{
    const bool isOff =
        holds(entry.offWhen, values()) || (entry.entries.empty() && !isAvailable(Command(entry.command)));
    action.setEnabled(!isOff);
    action.setText(isOff ? entry.caption : look::withLetter(entry.caption));
}

void MainWindow::runMenu(const QString& path)
{
    setMenuBar(new QMenuBar); // the old one goes when its entry that led here has ended
    add(menuBar(), readMenu(path + ".meni"));
}

/// Whether an entry is off is asked anew each time it is shown; those of the bar are always shown, and a firm or
/// another menu brings a new bar.
void MainWindow::add(QWidget* to, const std::vector<MenuEntry>& entries)
{
    for (const auto& entry : entries) {
        auto* action = new QAction(to);
        action->setSeparator(entry.caption.isEmpty());
        refresh(*action, entry);
        if (!entry.entries.empty()) {
            auto* menu = new QMenu(to);
            action->setMenu(menu);
            add(menu, entry.entries);
        }
        // A letter of the bar opens it by itself.
        if (to != menuBar())
            action->setShortcut(QKeySequence(entry.key));
        connect(action, &QAction::triggered, this, [this, action, command = Command(entry.command)] {
            if (action->menu())
                action->menu()->popup(screen_->mapToGlobal(QPoint()));
            else
                run(command);
        });
        if (auto* menu = qobject_cast<QMenu*>(to))
            connect(menu, &QMenu::aboutToShow, action, [action, entry] { refresh(*action, entry); });
        to->addAction(action);
    }
}

PROCEDURE("izborslike", [](const Argument&) {
    theWindow->mainScreen().setWallpaper(files::find("photos\\G0" + values().zok + ".JPG"));
    return true;
});
PROCEDURE("izlaz", [](const Argument&) {
    qApp->quit();
    return true;
});
