// The waiting window, files that would be replaced, and paths that are typed.
#include "door.h"
#include "platform/tables/sharing/waiting.h"
#include <gtest/gtest.h>
#include <QApplication>
#include <QDir>
#include <QKeyEvent>
#include <QLabel>
#include <QLineEdit>
#include <QMessageBox>
#include <QTemporaryDir>
#include <QTest>
#include <QTimer>

static QString waitingText()
{
    for (QWidget* window : QApplication::topLevelWidgets())
        if (auto* label = qobject_cast<QLabel*>(window); label && label->isVisible())
            return label->text();
    return {};
}

TEST(WaitingOfTheTables, isShownWithoutWakingOthersAndLeavesAnOuterWindow)
{
    QObject form;
    bool isWoken = false;
    QTimer::singleShot(0, &form, [&] { isWoken = true; });
    const QDeadlineTimer end(5000);
    tables::waitForOthers([&] { return waitingText().contains("radna stanica") || end.hasExpired(); });
    EXPECT_FALSE(end.hasExpired());
    EXPECT_FALSE(isWoken) << "it would read the tables in the middle of a write";
    EXPECT_EQ(waitingText(), "");

    const Waiting outer("Obracun");
    tables::waitForOthers([enough = QDeadlineTimer(600)] { return enough.hasExpired(); });
    EXPECT_TRUE(waitingText().contains("Obracun"));
}

TEST(WaitingOfTheTables, dropsTheKeysPressedMeanwhileAndLetsTheFormCloseThatHasSaved)
{
    QLineEdit behind;
    behind.show(); // the program ends with its last window
    const auto press = [&] {
        QCoreApplication::postEvent(&behind, new QKeyEvent(QEvent::KeyPress, Qt::Key_X, Qt::NoModifier, "x"));
    };
    QDialog form;
    form.show();
    press();
    tables::waitForOthers([enough = QDeadlineTimer(600)] { return enough.hasExpired(); });
    form.accept();
    EXPECT_FALSE(form.isVisible());
    QTest::qWait(200);
    EXPECT_EQ(behind.text(), "");
    press();
    QTest::qWait(1);
    EXPECT_EQ(behind.text(), "x");
}

TEST(Poruka, keepsTheKeyThatEndsItsPauseAndStaysUntilTheWorkEnds)
{
    QLineEdit behind;
    QCoreApplication::postEvent(&behind, new QKeyEvent(QEvent::KeyPress, Qt::Key_X, Qt::NoModifier, "x"));
    PORUKA("Prenos");
    EXPECT_EQ(behind.text(), "");
    EXPECT_EQ(waitingText(), "<p>Prenos</p>");
    cekaj_kraj();
    EXPECT_EQ(waitingText(), "");
}

TEST(FileToSave, isNotReplacedUnasked)
{
    const QTemporaryDir folder;
    ASSERT_TRUE(QFile(folder.filePath("radnici.xls")).open(QFile::WriteOnly));
    bool isAsked = false;
    QTimer::singleShot(0, [&] {
        auto* dialog = QApplication::activeModalWidget();
        QTimer::singleShot(0, [&] {
            auto* question = qobject_cast<QMessageBox*>(QApplication::activeModalWidget());
            isAsked = question;
            if (question)
                question->reject();
        });
        QTest::keyClick(dialog, Qt::Key_Return);
        dialog->close();
    });
    EXPECT_EQ(fileToSave("Eksport", "xls", folder.filePath("radnici")), "");
    EXPECT_TRUE(isAsked);
}

TEST(FolderToUse, isTheOneThatWasTypedAndNotItsParent)
{
    const QTemporaryDir top;
    const QString parent = top.filePath("d/t"), wanted = parent + "/arhiva";
    for (const char* folder : {"d/a", "d/t/arhiva", "d/t/b", "d/z", "a", "z"})
        QDir().mkpath(top.filePath(folder));
    QTimer::singleShot(0, [&] {
        QWidget* dialog = QApplication::activeModalWidget();
        EXPECT_TRUE(QTest::qWaitForWindowActive(dialog));
        for (const QChar letter : wanted + '\r')
            QTest::keyClick(dialog->windowHandle(), letter.toLatin1());
        dialog->close();
    });
    EXPECT_EQ(folderToUse("Arhiviranje", parent), wanted);
}

TEST(Message, belongsToTheWindowInFrontAlsoWhileNoneIsActive)
{
    QDialog front; // as the updater's, behind which a box of its own would be lost
    front.setModal(true);
    front.setAttribute(Qt::WA_ShowWithoutActivating);
    front.show();
    QTimer::singleShot(0, [&] {
        auto* box = QApplication::activeModalWidget();
        EXPECT_EQ(box->parentWidget(), &front);
        box->close();
    });
    inform("Jos jednom");
}

TEST(Message, isNotAsRedAsTheWaitingWindowBelowIt)
{
    const Waiting work("Uvoz");
    QColor ground;
    QTimer::singleShot(0, [&] {
        auto* box = QApplication::activeModalWidget();
        ground = box->grab().toImage().pixelColor(5, 5);
        box->close();
    });
    inform("Jos jednom");
    EXPECT_EQ(ground, QApplication::palette().color(QPalette::Window));
}
