// The user in tests of forms.
#pragma once
#include "libs/dialogs/door.h"
#include <deque>
#include <functional>
#include <QObject>

/// The user in a test of a form. He presses real keys in whatever window waits for him, and answers the boxes:
///
///     TestUser user;
///     user.types("<Ins>908<Enter>Nova banka<Enter>Nis<PgDown><Del>").says(0).types("<Esc>");
///     openForm("banke");
///     EXPECT_EQ(user.read, QStringList{"Zelite li brisanje?"});
///
/// He does all this when a form opens. When he has nothing left to do and a window still waits, the test has failed.
class TestUser : public Door
{
public:
    TestUser();
    ~TestUser() override;

    /// Characters as they stand, other keys as "<Enter>", "<Ctrl+PgUp>".
    TestUser& types(const QString& keys);
    /// Presses the button of this number in the next box; boxes for which nothing was said get their preset answer.
    TestUser& says(int button);
    /// Gives this path to the next dialog that asks for a file or folder.
    TestUser& chooses(const QString& path);
    /// Looks at something, or uses the mouse, when it is its turn.
    TestUser& does(std::function<void()>);

    QStringList read; ///< what all boxes and waiting windows said

    /// Sees the window that waits for him before each step. False: it has closed that window.
    std::function<bool(QWidget&)> looks;
    bool leaves = false; ///< it is no failure that windows are open after his last key: he closes them

    int answer(const Message&) override;
    QString choose(FileKind, const QString& title, const QString& type, const QString& start) override;
    void wait(const QString* text) override;

private:
    void next();
    void waitForTurn();

    std::deque<std::function<void()>> steps_;
    std::deque<int> answers_;
    QStringList paths_;
    Door* before_;
    bool isProgramIdle_ = false; ///< timers also run amid work, a call to a server say; keys do not come then
    QObject turn_;               ///< ends with him, and so do his turns
};
