// The waiting window, and files that would be replaced.
#include "door.h"
#include "platform/tables/sharing/waiting.h"
#include <gtest/gtest.h>
#include <QApplication>
#include <QFile>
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
