// The window of the program.
#pragma once
#include <QMainWindow>

class MeniZevil;
class QMenu;
struct MenuEntry;

/// The window of the program: the menu bar, and the main screen behind all forms.
class MainWindow : public QMainWindow
{
public:
    MainWindow();
    ~MainWindow() override;
    static MainWindow* theOne(); ///< null in programs and tests without it

    MeniZevil& mainScreen() const { return *screen_; }
    /// Chooses and puts up the menus of the user, as they are for the current firm.
    void ucitaj_menije();

protected:
    bool event(QEvent*) override;

private:
    void runMenu(const QString& path);
    void add(QWidget* to, const std::vector<MenuEntry>&);

    MeniZevil* screen_;
};
