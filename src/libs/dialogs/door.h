// What the program says to its user and asks him in boxes. All of it goes through one door, which tests replace by
// a user of their own (testing/test_user.h): so a form can be tried with real keys and without a screen.
//
// Boxes bear the program's name unless they are given a title; "" is a box without one. None may open inside a
// change of the tables.
#pragma once
#include <QString>
#include <QStringList>

void say(const QString& text, const QString& title = {});    ///< no icon
void inform(const QString& text, const QString& title = {}); ///< notices, and most refusals of what was entered
void warn(const QString& text, const QString& title = {});
void refuse(const QString& text, const QString& title = {}); ///< errors, and what is not allowed
void notice(const QString& text, int seconds = 5);           ///< closes by itself

/// Da or Ne. Whoever just presses ENTER has said Ne.
bool ask(const QString& text, const QString& title = {});
/// The same for questions that need no second thought: ENTER says Da.
bool askYes(const QString& text, const QString& title = {});

/// Asks whether what is unusual in a form is meant, unless it was so before.
bool isMeant(QStringList unusual, const QStringList& known = {});

/// Before a file or folder is written: asks when there is one already. `otherwise` says what else he can do.
bool mayReplace(const QString& path, const QString& otherwise);

/// A condition of what was entered, and what the user reads when it does not hold.
bool must(bool holds, const QString& otherwise);
/// The same in a box that closes by itself.
bool noticeUnless(bool holds, const QString& otherwise);

// Files and folders of the user's choice; no text when he chose none. `type` is an ending such as "xml"; a file to
// save gets it when he left it out.
QString fileToOpen(const QString& title, const QString& type, const QString& start = {}); ///< from this folder or file
QString fileToSave(const QString& title, const QString& type, const QString& proposed = {});
QString folderToUse(const QString& title, const QString& start = {});

/// The waiting window, "SACEKAJTE" with a line on what is going on. It only tells: the work goes on behind it.
void cekaj(const QString& text = {});
void cekaj_kraj();
/// The same window with nothing but this line. The work rests a moment, or until a key, so that it can be read.
void PORUKA(const QString& text);
/// `cekaj` for one block, also when it is left by an error.
struct Waiting {
    explicit Waiting(const QString& text = {}) { cekaj(text); }
    ~Waiting() { cekaj_kraj(); }
    Waiting(const Waiting&) = delete;
};

struct Message {
    enum Icon { none, information, exclamation, stop, question } icon = none;
    QString text;
    QString title;
    QStringList buttons{"OK"};
    int preset = 0;  ///< the button that ENTER presses; the last one is what ESC means
    int seconds = 0; ///< after which the box closes by itself; 0: it waits
};
/// For boxes that the functions above do not know. Gives the number of the button.
int answer(const Message&);

/// Who stands behind the door.
class Door
{
public:
    virtual ~Door() = default;
    virtual int answer(const Message&) = 0;
    enum FileKind { openFile, saveFile, folder };
    virtual QString choose(FileKind, const QString& title, const QString& type, const QString& start) = 0;
    virtual void wait(const QString* text) = 0; ///< null: no longer
    virtual void keepWaiting() {}               ///< now and then while the tables wait for another workstation
    virtual void waitToBeRead(const QString& text) { wait(&text); }

    /// From now on this one, until it is replaced; null is the screen. Gives the one before.
    static Door* replace(Door*);
};
