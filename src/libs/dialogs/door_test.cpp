// The waiting window, and files that would be replaced.
#include "door.h"
#include "platform/tables/sharing/waiting.h"
#include <gtest/gtest.h>
#include <QApplication>
#include <QFile>
#include <QLabel>
#include <QMessageBox>
#include <QTemporaryDir>
#include <QTest>
#include <QTimer>

TEST(WaitingOfTheTables, isShownWithoutWakingOthersAndLeavesAnOuterWindow)
{
    const auto shown = [] {
        for (QWidget* window : QApplication::topLevelWidgets())
            if (auto* label = qobject_cast<QLabel*>(window); label && label->isVisible())
                return label->text();
        return QString();
    };
    QObject form;
    bool isWoken = false;
    QTimer::singleShot(0, &form, [&] { isWoken = true; });
    const QDeadlineTimer end(5000);
    tables::waitForOthers([&] { return shown().contains("radna stanica") || end.hasExpired(); });
    EXPECT_FALSE(end.hasExpired());
    EXPECT_FALSE(isWoken) << "it would read the tables in the middle of a write";
    EXPECT_EQ(shown(), "");

    const Waiting outer("Obracun");
    tables::waitForOthers([enough = QDeadlineTimer(600)] { return enough.hasExpired(); });
    EXPECT_TRUE(shown().contains("Obracun"));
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
