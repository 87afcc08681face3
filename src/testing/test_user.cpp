// Presses the keys of a test whenever the program waits for them.
#include "test_user.h"
#include <gtest/gtest.h>
#include <QAbstractEventDispatcher>
#include <QApplication>
#include <QDialog>
#include <QTest>
#include <QThread>
#include <QTimer>

TestUser::TestUser()
    : before_(Door::replace(this))
{
    auto* events = QAbstractEventDispatcher::instance();
    QObject::connect(events, &QAbstractEventDispatcher::aboutToBlock, &turn_, [this] { isProgramIdle_ = true; });
    QObject::connect(events, &QAbstractEventDispatcher::awake, &turn_, [this] { isProgramIdle_ = false; });
    waitForTurn();
}

TestUser::~TestUser()
{
    EXPECT_TRUE(steps_.empty()) << "the program did not wait for " << steps_.size() << " of the keys";
    Door::replace(before_);
}

// --- what he will do -------------------------------------------------------------------------------------------

static QWidget* windowInFront()
{
    if (auto* popup = QApplication::activePopupWidget())
        return popup;
    return QApplication::activeModalWidget();
}

static void press(QKeyCombination key, const QString& text)
{
    // Not by `sendKeyEvent`: that presses Ctrl as a key of its own, and the next step may then come before the rest.
    auto* window = windowInFront()->windowHandle();
    for (bool down : {true, false})
        QTest::simulateEvent(window, down, key.key(), key.keyboardModifiers(), text, false);
}

TestUser& TestUser::types(const QString& keys)
{
    for (qsizetype i = 0; i < keys.size(); ++i) {
        const qsizetype end = keys[i] == '<' ? keys.indexOf('>', i) : -1;
        if (end < 0) {
            const QString sign = keys[i];
            steps_.push_back([=] { press(Qt::Key(sign.toUpper()[0].unicode()), sign); });
            continue;
        }
        const auto key = QKeySequence::fromString(keys.mid(i + 1, end - i - 1))[0];
        steps_.push_back([=] { press(key, key.key() == Qt::Key_Space ? " " : QString()); });
        i = end;
    }
    return *this;
}

TestUser& TestUser::does(std::function<void()> what)
{
    steps_.push_back(std::move(what));
    return *this;
}

TestUser& TestUser::says(int button)
{
    answers_.push_back(button);
    return *this;
}

TestUser& TestUser::chooses(const QString& path)
{
    paths_ += path;
    return *this;
}

// --- when it is his turn ---------------------------------------------------------------------------------------

/// Each step is due as soon as the program waits for input again, be it in a form that the last step has opened.
void TestUser::waitForTurn()
{
    QTimer::singleShot(1, &turn_, [this] { next(); });
}

/// A window or menu that was just closed still finishes its round of events, and the one below does not wait yet.
static bool isBelowAClosingOne(QWidget& window)
{
    const int level = QThread::currentThread()->loopLevel();
    if (const QVariant own = window.property("loopLevel"); own.isValid() && own.toInt() < level)
        return true;
    window.setProperty("loopLevel", level);
    return false;
}

void TestUser::next()
{
    if (!isProgramIdle_)
        return waitForTurn();
    QWidget* window = windowInFront();
    if (window && isBelowAClosingOne(*window))
        return waitForTurn();
    if (!window || !window->isActiveWindow()) {
        if (window)
            window->activateWindow(); // there is no desktop that would do it
        return waitForTurn();
    }
    if (looks && !looks(*window))
        return waitForTurn();
    if (!steps_.empty()) {
        const auto step = std::move(steps_.front());
        steps_.pop_front();
        waitForTurn();
        step();
        return;
    }
    EXPECT_TRUE(leaves) << "the user has no more keys, and this window waits: " << window->windowTitle().toStdString();
    if (auto* dialog = qobject_cast<QDialog*>(window))
        dialog->done(0);
    else
        window->close();
    waitForTurn();
}

int TestUser::answer(const Message& message)
{
    read += message.text;
    if (answers_.empty())
        return message.preset;
    const int button = answers_.front();
    answers_.pop_front();
    return button;
}

QString TestUser::choose(FileKind, const QString&, const QString&, const QString&)
{
    return paths_.isEmpty() ? QString() : paths_.takeFirst();
}

void TestUser::wait(const QString* text)
{
    if (text)
        read += *text;
}
