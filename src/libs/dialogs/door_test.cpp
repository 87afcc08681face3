#include "door.h"
#include <gtest/gtest.h>
#include <QApplication>
#include <QFile>
#include <QMessageBox>
#include <QTemporaryDir>
#include <QTest>
#include <QTimer>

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
